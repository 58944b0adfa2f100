import { DestroyRef, inject } from '@angular/core';
import { type Observable, Subscription } from 'rxjs';
import { DELAYS } from '../../../../util/delays';

/** What to ask for a text, and what to do with the outcome. */
export interface Question<Answer> {
  ask(text: string): Observable<Answer>;
  answered(answer: Answer): void;
  failed?(error: unknown): void;
}

/**
 * Asks once the guest has stopped typing, and not again for the text that was asked last. A later
 * question drops the answer to an earlier one. Make one where `inject()` works.
 */
export class TypedSearch<Answer> {
  private timer?: ReturnType<typeof setTimeout>;
  private running = Subscription.EMPTY;
  private last = '';

  constructor(private readonly question: Question<Answer>) {
    inject(DestroyRef).onDestroy(() => this.forget());
  }

  get inProgress(): boolean {
    return !this.running.closed;
  }

  push(text: string): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.ask(text), DELAYS.addressTyping);
  }

  /** Drops what is under way. The same text may then be asked again. */
  forget(): void {
    clearTimeout(this.timer);
    this.running.unsubscribe();
    this.last = '';
  }

  private ask(text: string): void {
    if (text === this.last) return;
    this.forget();
    this.last = text;
    if (!text) return;
    this.running = this.question.ask(text).subscribe({
      next: (answer) => this.question.answered(answer),
      error: (error) => {
        this.last = '';
        this.question.failed?.(error);
      },
    });
  }
}
