import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, interval, type Subscription, take } from 'rxjs';
import { OrderContext } from '../../../../core/context/order/order-context';
import { DELAYS } from '../../../../util/delays';
import { DirectorySelection } from '../../loading/directory-selection';

const REMINDER_TICKS = 100;
const REMINDERS: Record<string, string | undefined> = {
  takeaway: 'byod.mode-selector.reminder-takeaway',
  delivery: 'byod.mode-selector.reminder-delivery',
};

/** Reminds a guest who has come to the menu, once and for a while, of how the order is served. */
@Injectable()
export class ModeReminder {
  private readonly destroyRef = inject(DestroyRef);
  private readonly orderContext = inject(OrderContext);
  private readonly selection = inject(DirectorySelection);

  showReminder = false;

  /** Until the menu has loaded the reminder's place is kept free, so that the menu does not jump. */
  private awaitsMenu = true;
  private countdown?: Subscription;

  constructor() {
    this.orderContext
      .listen('menuLoaded')
      .pipe(filter(Boolean), take(1), takeUntilDestroyed())
      .subscribe(() => this.startReminder());
  }

  /** The text to keep a place for. */
  get reminderKey(): string | undefined {
    const isDue = this.awaitsMenu || this.showReminder;
    if (!isDue) return undefined;
    if (this.selection.chosenTimeMoved) return 'byod.mode-selector.time-moved';
    return REMINDERS[this.orderContext.mode ?? ''];
  }

  dismissReminder(): void {
    this.showReminder = this.awaitsMenu = false;
    this.countdown?.unsubscribe();
  }

  private startReminder(): void {
    this.awaitsMenu = false;
    this.showReminder = true;
    this.countdown = interval(DELAYS.countdownTick)
      .pipe(take(REMINDER_TICKS), takeUntilDestroyed(this.destroyRef))
      .subscribe({ complete: () => this.dismissReminder() });
  }
}
