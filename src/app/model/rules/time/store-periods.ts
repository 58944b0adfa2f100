/*
 * Picks the menu periods that can take an order, the day's windows that serve a mode, and whether
 * ordering has stopped. Windows are filtered by mode and overlap, then joined where they touch.
 * The stop check tries the menu periods as one chain, then the given periods, and turns to closing
 * time only when none were given.
 */
import { getTodayMillisecondsFromTimeString, MINUTE } from '../../../util/time/clock-text';
import type { OrderMode } from '../../order/order-mode';
import type { Store } from '../../store/store';
import { Period, type PeriodWindow } from '../../time/period';
import { addDays, weekdayOf } from './clock';
import { MenuUtil, servesMode } from './menu-util';
import { runningNightEnd } from './opening-rules';
import { getClosedTime, isAvailablePeriod, isPeriodClosed } from './period-hours';
import { nightEnd } from './time-entry';

export type PreOrderStop = [stopped: boolean, period: Period | undefined];

export function availablePeriods(store: Store, time: number): Period[] {
  const date = new Date(time);
  return store.menu?.periods?.filter((period) => isAvailablePeriod(store, period, date)) ?? [];
}

/** Today's windows that serve a mode. Of two that overlap the first counts. */
export function periodsOfMode(store: Store, mode: OrderMode): PeriodWindow[] {
  const kept: PeriodWindow[] = [];
  for (const window of MenuUtil.getValidPeriod(undefined, store)) {
    const { modes, startNum, endNum } = window;
    const serves = !modes?.length || servesMode(modes, mode);
    // Strict comparisons let touching windows through for `mergePeriods`: 11:00-14:00 and
    // 14:00-17:00 both stay.
    const overlaps = kept.some((other) => startNum < other.endNum && endNum > other.startNum);
    if (serves && !overlaps) kept.push(window);
  }
  return mergePeriods(kept);
}

/** Joins windows that touch. It works on copies, because the day's windows are memoised. */
export function mergePeriods(windows: PeriodWindow[]): PeriodWindow[] {
  // A lone window comes back uncopied, so callers must not change it.
  if (windows.length < 2) return windows;
  const merged: PeriodWindow[] = [];
  // In order of start, only the last merged window can touch the next.
  for (const window of [...windows].sort((a, b) => a.startNum - b.startNum)) {
    const last = merged.at(-1);
    const { startNum, endNum, end, endTime } = window;
    if (!last || startNum > last.endNum) merged.push(Object.assign(new Period(), window));
    else if (endNum > last.endNum) Object.assign(last, { endNum, end, endTime });
  }
  return merged;
}

/** Whether each period starts one minute after the one before it ends. */
export function coversWholeDay(periods: readonly Period[]): boolean {
  // Ends are inclusive, so 10:59 is followed by 11:00. A missing end gives NaN and breaks the
  // chain.
  const follows = ({ start }: Period, index: number) =>
    index === 0 || start === Number(periods[index - 1].end) + MINUTE;
  // `every` holds for an empty list, hence the length check.
  return periods.length > 0 && periods.every(follows);
}

export function preOrderStop(store: Store, time: number, periods: readonly Period[]): PreOrderStop {
  const menuPeriods = store.menu?.periods ?? [];
  // As one period, a chain stops orders only by its last `prestop`, not at each seam.
  const period = coversWholeDay(menuPeriods)
    ? asOnePeriod(menuPeriods)
    : periods.find((candidate) => isAvailablePeriod(store, candidate, new Date(time)));
  if (period) return [isPeriodClosed(store, period, time), period];
  return [periods.length > 0 || time >= closingTime(store, time), undefined];
}

function asOnePeriod(periods: readonly Period[]): Period {
  const { startTime, start } = periods[0];
  const { endTime, end, prestop = 0 } = periods[periods.length - 1];
  return Object.assign(new Period(), { startTime, start, endTime, end, prestop });
}

/** When the store closes by its weekday hours: tonight, or in the night that is still running. */
function closingTime(store: Store, time: number): number {
  // `nightEnd` places hours on the day it is given, so tonight's 18:00-02:00 needs tomorrow to end
  // at 02:00 then.
  const entryOn = (day: number) => MenuUtil.getStoreOpeningsByDay(store, weekdayOf(day));
  return (
    runningNightEnd(entryOn(addDays(time, -1)), time) ??
    nightEnd(entryOn(time), addDays(time, 1)) ??
    getTodayMillisecondsFromTimeString(getClosedTime(store, new Date(time)), time)
  );
}
