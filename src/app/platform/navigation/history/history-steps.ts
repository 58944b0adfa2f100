import { Location } from '@angular/common';
import { DestroyRef, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import {
  asapScheduler,
  NEVER,
  observeOn,
  race,
  Subscription,
  type SubscriptionLike,
  timer,
  type Observable,
} from 'rxjs';
import { DELAYS } from '../../../util/delays';
import type { AuxState } from './aux-profile';
import { historyNavigationEnded } from './history-navigation';

/**
 * Steps back through the browser's history, and knows when a step is over. Until then the address
 * and the history state still describe the entry being left, so whatever depends on them waits.
 */
@Injectable({ providedIn: 'root' })
export class HistorySteps {
  private readonly router = inject(Router);
  private readonly location = inject(Location);

  private readonly waiting: (() => void)[] = [];
  private step = Subscription.EMPTY;
  private underWay = false;

  constructor() {
    const historyEvents = this.location.subscribe(() => {
      this.holdUntil(historyNavigationEnded(this.router));
      // What had that entry has closed long since.
      if (this.state.isLayer) this.whenSettled(() => this.back());
    });
    inject(DestroyRef).onDestroy(() => {
      historyEvents.unsubscribe();
      this.step.unsubscribe();
    });
  }

  /** The dialog members of the current history entry. */
  get state(): AuxState {
    return this.location.getState() ?? {};
  }

  /** Whether a step has begun that is not over. */
  get isUnderWay(): boolean {
    return this.underWay;
  }

  /** Goes back that many entries; none for a number below 1. */
  back(steps = 1): void {
    if (steps <= 0) return;
    // The history event takes over from here. It never comes when there is no such entry.
    this.holdUntil(NEVER);
    this.location.historyGo(-steps);
  }

  /**
   * Gives what opens over a page without an address an entry of its own, so that Back closes it alone.
   * Call the answer once it has closed: the entry then goes, too.
   */
  addLayer(close: () => void): () => Promise<void> {
    const { location } = this;
    let backSteps: SubscriptionLike | undefined;
    this.whenSettled(() => {
      location.go(location.path(true), '', { ...this.state, isLayer: true });
      backSteps = location.subscribe(close);
    });
    return () =>
      new Promise((resolve) => {
        this.whenSettled(() => {
          backSteps?.unsubscribe();
          // Back has left the entry already, and so has whatever opened a page meanwhile.
          if (this.state.isLayer) this.back();
          this.whenSettled(resolve);
        });
      });
  }

  /** Runs the action at once, or after the step under way and the actions that came before it. */
  whenSettled(action: () => void): void {
    if (this.underWay) this.waiting.push(action);
    else action();
  }

  /** Like `whenSettled`, but not before the delay has passed. */
  whenSettledAfter(delay: number, action: () => void): void {
    setTimeout(() => this.whenSettled(action), delay);
  }

  private holdUntil(ended: Observable<unknown>): void {
    this.step.unsubscribe();
    this.underWay = true;
    this.step = race(ended, timer(DELAYS.historyStepLimit))
      // Lets the router finish telling everybody about this navigation before the next one starts.
      .pipe(observeOn(asapScheduler))
      .subscribe(() => this.release());
  }

  private release(): void {
    this.underWay = false;
    // An action may begin the next step; the rest then waits for that one.
    while (!this.underWay && this.waiting.length) this.waiting.shift()?.();
  }
}
