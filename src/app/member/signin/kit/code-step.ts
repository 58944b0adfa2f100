import type { DestroyRef } from '@angular/core';
import { FormControl } from '@angular/forms';
import { type Observable, NEVER } from 'rxjs';

export interface CodeStepOptions<Answer> {
  /** The number of digits. */
  length: number;
  /** How long until a new code can be asked for. */
  seconds: number;
  /** Whether the seconds run from the request on, or only from its answer. */
  countFrom: 'request' | 'answer';
  request: () => Observable<unknown>;
  check: (code: string) => Observable<Answer>;
  /** Runs when the last digit is typed. Without it a button sends the code. */
  lastDigit?: () => void;
}

/** A one-time code: asks for it, counts down to the next one, checks it, and keeps the answer. */
export class CodeStep<Answer = { token?: string }> {
  /** The code as typed; has the error `codeIncorrect` after a refusal, until it changes. */
  readonly control = new FormControl('');
  /** Until a new code can be asked for. */
  secondsLeft = 0;
  isRequesting = false;
  /** The answer to the right code, with the token for the next step. */
  answer?: Answer;

  constructor(
    readonly options: CodeStepOptions<Answer>,
    _destroyRef: DestroyRef,
  ) {}

  get canRequest(): boolean {
    return !this.secondsLeft;
  }

  get isComplete(): boolean {
    return this.control.value?.length === this.options.length;
  }

  /** Asks for a code. Errors when refused, and a new one can then be asked for at once. */
  request(): Observable<unknown> {
    return NEVER;
  }

  /** Checks the typed code. Errors when refused, with the code emptied. */
  check(): Observable<Answer> {
    return NEVER;
  }

  /** For a code that was sent before the page opened. */
  startCountdown(_seconds = this.options.seconds): void {}

  stopCountdown(): void {}
}
