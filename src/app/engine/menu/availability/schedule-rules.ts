/* When a record of the menu is offered. Times are on the store's clock. */
import { Item } from '../../../model/menu/item';
import type { OrderMode } from '../../../model/order/order-mode';
import { atClock, weekdayOf } from '../../../model/rules/time/clock';
import { MenuUtil, servesMode } from '../../../model/rules/time/menu-util';
import type { Store } from '../../../model/store/store';
import { OpeningHours, type OpeningHoursRecord } from '../../../model/time/opening-hours';
import { Period } from '../../../model/time/period';
import { MINUTE } from '../../../util/time/clock-text';
import { toStoreClock } from '../../../util/time/time-zone';

/** Longer codes never name a period of the store. */
const LONGEST_PERIOD_CODE = 10;

export interface Scheduled {
  start?: number;
  end?: number;
  periods?: string[];
  openings?: OpeningHoursRecord;
}

/** By its own hours where it has some, else by its dates and periods. */
export function isScheduled(store: Store, record: Scheduled, time: number): boolean {
  if (record.openings) return OpeningHours.isTimeOpen(store.brand?.openings, record.openings, time);
  return Item.isPublished(record, time) && isInStorePeriod(store, record.periods, time);
}

/** An item's own hours come on top of its dates and periods. */
export function isItemScheduled(store: Store, item: Item, time: number): boolean {
  const hours = item.ohId ? store.menu?.itemOpenings?.[item.ohId] : undefined;
  return (
    (!hours || OpeningHours.isTimeOpen(store.brand?.openings, hours, time)) &&
    Item.isPublished(item, time) &&
    isInStorePeriod(store, item.periods, time)
  );
}

export function isInStorePeriod(store: Store, codes: string[] | undefined, time: number): boolean {
  if (!codes?.length) return true;
  const now = toStoreClock(store.timezone, Date.now());
  return codes.some((code) => {
    const period = store.periods?.find((candidate) => candidate.code === code);
    if (!period || code.length > LONGEST_PERIOD_CODE) return false;
    return isPeriodRunning(store.brand?.openings, period, time, now);
  });
}

export function isPeriodRunning(
  calendar: OpeningHoursRecord | null | undefined,
  period: Period,
  time: number,
  now: number,
): boolean {
  if (!period.openings) return Period.isTimeOpen(period, time);
  return (
    !isAboutToStart(period, time, now) && OpeningHours.isTimeOpen(calendar, period.openings, time)
  );
}

/** In the last minutes before a period starts on the day of `time`, it takes no orders ahead. */
export function isAboutToStart(period: Period, time: number, now: number): boolean {
  const { startTime, prestopFromStart } = period.openings?.weekdays?.[weekdayOf(time)] ?? {};
  if (!startTime || !prestopFromStart) return false;
  const wait = atClock(startTime, time) - now;
  return wait > 0 && wait <= prestopFromStart * MINUTE;
}

/** Of the named menu periods, those that are running may limit the modes. */
export function isModeServed(
  store: Store,
  codes: string[] | undefined,
  time: number,
  mode: OrderMode | null | undefined,
): boolean {
  if (!codes?.length) return true;
  const running = MenuUtil.getRelatedMenuPeriod(time, store);
  const modes = codes
    .filter((code) => running.some((window) => window.code === code))
    .flatMap((code) => store.menu?.periods?.find((period) => period.code === code)?.modes ?? []);
  return !modes.length || servesMode(modes, mode);
}
