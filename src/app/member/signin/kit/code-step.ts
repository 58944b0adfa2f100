import type { DestroyRef } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { finalize, type Observable, tap } from 'rxjs';
import { isRefusal } from '../../../core/backend/post-outcome';
import { DELAYS } from '../../../util/delays';

export interface CodeStepOptions<Answer> {
  /** The number of digits. */
  length: number;
  /** How long until a new code can be asked for. */
  seconds: number;
  /** Whether the seconds run from the request on, or only from its answer. */
  countFrom: 'request' | 'answer';
  request: () => Observable<unknown>;
  check: (code: string) => Observable<Answer>;
  /** Leaves a refused code in its field, to be corrected. */
  keepsRefused?: boolean;
  /** Runs when the last digit is typed. Without it a button sends the code. */
  lastDigit?: () => void;
}

/** A one-time code: asks for it, counts down to the next one, checks it, and keeps the answer. */
export class CodeStep<Answer = { token?: string }> {
  /**
   * The code as typed. Until it changes, it has the error `codeIncorrect` after a refusal, and
   * `codeUnchecked` when no answer came.
   */
  readonly control = new FormControl('', Validators.required);
  /** Until a new code can be asked for. */
  secondsLeft = 0;
  isRequesting = false;
  /** The answer to the right code, with the token for the next step. */
  answer?: Answer;

  private isChecking = false;
  private timer?: ReturnType<typeof setInterval>;

  constructor(
    readonly options: CodeStepOptions<Answer>,
    private readonly destroyRef: DestroyRef,
  ) {
    destroyRef.onDestroy(() => clearInterval(this.timer));
    this.control.valueChanges
      .pipe(takeUntilDestroyed(destroyRef))
      // A digit too many must not send the code again.
      .subscribe(() => this.isComplete && !this.isChecking && options.lastDigit?.());
  }

  get canRequest(): boolean {
    return !this.secondsLeft && !this.isRequesting;
  }

  get isComplete(): boolean {
    return (this.control.value?.length ?? 0) >= this.options.length;
  }

  /** Asks for a code. Errors when refused, and a new one can then be asked for at once. */
  request(): Observable<unknown> {
    const { countFrom, request } = this.options;
    this.isRequesting = true;
    if (countFrom === 'request') this.startCountdown();
    return request().pipe(
      tap({
        next: () => countFrom === 'answer' && this.startCountdown(),
        error: () => this.stopCountdown(),
      }),
      finalize(() => (this.isRequesting = false)),
      takeUntilDestroyed(this.destroyRef),
    );
  }

  /** Checks the typed code. Errors when refused, with the code emptied unless it is kept. */
  check(): Observable<Answer> {
    this.isChecking = true;
    return this.options.check(this.control.value ?? '').pipe(
      tap({
        next: (answer) => (this.answer = answer),
        error: (error) => {
          const isWrong = isRefusal(error);
          const { keepsRefused, lastDigit } = this.options;
          // Where no button sends the code, it has to be typed once more.
          if (isWrong ? !keepsRefused : lastDigit) this.control.reset('');
          this.control.setErrors({ [isWrong ? 'codeIncorrect' : 'codeUnchecked']: true });
          this.control.markAsTouched();
        },
      }),
      finalize(() => (this.isChecking = false)),
      takeUntilDestroyed(this.destroyRef),
    );
  }

  /** The same for a code that is needed once only: when it was right, nothing more can be typed. */
  checkForGood(): Observable<Answer> {
    return this.check().pipe(
      tap(() => {
        this.stopCountdown();
        this.control.disable({ emitEvent: false });
      }),
    );
  }

  /** Also for a code that was sent before the page opened. */
  startCountdown(seconds = this.options.seconds): void {
    this.stopCountdown();
    this.secondsLeft = seconds;
    this.timer = setInterval(() => {
      if (--this.secondsLeft <= 0) this.stopCountdown();
    }, DELAYS.countdownTick);
  }

  stopCountdown(): void {
    clearInterval(this.timer);
    this.secondsLeft = 0;
  }
}
