import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { StatusDisplayPipe } from '../../../ui/pipes/order/status-display.pipe';
import { TimeService } from '../../../util/time/time.service';

/** An order that is due later than this, in ms, is not being cooked yet. */
const LATER = 3_600_000;

/** What the brand calls the statuses of an order, in the user's language. */
@Injectable({ providedIn: 'root' })
export class StatusNames {
  private readonly context = inject(MainContext);
  private readonly timeService = inject(TimeService);
  private readonly statusDisplay = new StatusDisplayPipe();

  of(status: string | undefined, order: PlacedOrder): string | undefined {
    const { context } = this;
    const text = status === 'scheduled' && !this.isForLater(order) ? 'preparing' : status;
    return this.statusDisplay.transform(status, order.type, context.userLang, context, text);
  }

  /** An order for as soon as possible names a time, too: when it will be ready. */
  private isForLater({ schedule, pickup }: PlacedOrder): boolean {
    return (schedule || pickup || 0) > this.timeService.getTime() + LATER;
  }
}
