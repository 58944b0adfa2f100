import { DestroyRef, ErrorHandler, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { debounce, filter, merge, Subject, timer } from 'rxjs';
import { DELAYS } from '../../../util/delays';
import { isPageShown } from '../pages/page-shown';
import { RoutingService } from '../routing.service';
import { DialogKit } from './dialog-kit';

/** Opens something. When it answers a promise, the next one waits for that too. */
export type Prompt = () => unknown;

/**
 * Lets a page open its dialogs one at a time, and only while it is on the screen. Dialogs are
 * routes: of two that are opened in one turn the first would be lost.
 */
export class PromptQueue<Turn extends string> {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly kit = inject(DialogKit);
  private readonly routingService = inject(RoutingService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly destroyRef = inject(DestroyRef);

  private readonly changed = new Subject<void>();
  private waiting: { turn: Turn; prompt: Prompt }[] = [];
  private running = false;

  /**
   * The turns are what the page may open by itself, in the order in which it comes before the
   * guest. One that is not due is passed over, and keeps its prompts for later.
   */
  constructor(
    private readonly turns: readonly Turn[],
    private readonly isDue: (turn: Turn) => boolean = () => true,
  ) {
    merge(this.changed, this.router.events, this.kit.allClosed)
      .pipe(
        filter(() => this.waiting.length > 0),
        // A dialog's opener hears its answer a moment after it has closed, and may open the next.
        debounce(() => timer(DELAYS.promptTurn)),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.runNext());
  }

  /** False while the page is kept alive under another one. */
  get isPageShown(): boolean {
    return !this.destroyRef.destroyed && isPageShown(this.router, this.route);
  }

  add(turn: Turn, prompt: Prompt): void {
    this.waiting.push({ turn, prompt });
    this.changed.next();
  }

  /** Forgets what is waiting for these turns. */
  drop(...turns: Turn[]): void {
    this.waiting = this.waiting.filter(({ turn }) => !turns.includes(turn));
  }

  private async runNext(): Promise<void> {
    if (!this.waiting.length) return;
    await this.routingService.historySettled();
    const next = this.turns
      .filter(this.isDue)
      .map((due) => this.waiting.find(({ turn }) => turn === due))
      .find(Boolean);
    if (!next || !this.isFree()) return;

    this.waiting = this.waiting.filter((entry) => entry !== next);
    this.running = true;
    try {
      await next.prompt();
    } catch (error) {
      this.errorHandler.handleError(error);
    }
    this.running = false;
    this.changed.next();
  }

  private isFree(): boolean {
    return (
      !this.running &&
      this.isPageShown &&
      !this.router.currentNavigation() &&
      !this.routingService.isAux() &&
      !this.kit.dialogs?.openDialogs.length
    );
  }
}
