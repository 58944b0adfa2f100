import { inject, Injectable } from '@angular/core';
import dayjs, { type ConfigType } from 'dayjs';
import { map, type Observable } from 'rxjs';
import type { Id } from '../../../model/id';
import type { Store } from '../../../model/store/store';
import type { Period, PeriodWindow } from '../../../model/time/period';
import type { Slot } from '../../../model/time/slot';
import { hasNotice, orderablePeriods } from './period-rules';
import { placeOnDay } from './slot-rules';
import { TimeSlotsService } from './time-slots.service';

/** When a store hands out orders, whatever the guest has chosen. Times are on the store's clock. */
@Injectable({ providedIn: 'root' })
export class PickupTimesService {
  private readonly timeSlots = inject(TimeSlotsService);

  /** The pickup times of a day, which is given as "YYYY-MM-DD". */
  getTimeSlots(storeId: Id, date: string, mode: string, useCache = true): Observable<Slot[]> {
    return this.timeSlots
      .fetch('/api/v1/shop/pickup.json', { storeId, date, mode }, useCache)
      .pipe(map((slots) => slots.map((slot) => placeOnDay(slot, date))));
  }

  /** The menu periods of that day, today by default, that leave time for the notice they ask for. */
  getValidPeriod(time: number | null | undefined, store: Store): PeriodWindow[] {
    const now = this.timeSlots.now(store);
    return orderablePeriods(store, time || now, now);
  }

  /** False once the period starts too soon for an order. */
  checkPeriodAgainstPrestopFromStart(day: ConfigType, period: Period): boolean {
    return hasNotice(period, dayjs(day).valueOf(), this.timeSlots.now());
  }
}
