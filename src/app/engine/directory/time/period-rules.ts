/* The notice that menu periods ask for. All times are on the store's clock. */
import { atClock, weekdayOf } from '../../../model/rules/time/clock';
import { MenuUtil } from '../../../model/rules/time/menu-util';
import type { Store } from '../../../model/store/store';
import type { Period, PeriodWindow } from '../../../model/time/period';
import { cloneDeep } from '../../../util/clone-deep';
import { MINUTE } from '../../../util/time/clock-text';

/** False once the period's start is nearer than the notice that it asks for. */
export function hasNotice(period: Period, day: number, now: number): boolean {
  const ofWeekday = period.openings?.weekdays?.[weekdayOf(day)]?.prestopFromStart;
  const minutes = ofWeekday || period.prestopFromStart || 0;
  const start = period.startNum ?? atClock(period.startTime ?? '', day);
  return minutes <= 0 || start - minutes * MINUTE > now;
}

/** The day's periods, if there is still time for their notice. Late nights stand first, from "00:00". */
export function orderablePeriods(store: Store, day: number, now: number): PeriodWindow[] {
  const windows = cloneDeep(MenuUtil.getValidPeriod(day, store));
  const isLateNight = ({ cloneFromId }: PeriodWindow) => cloneFromId != null;
  const periods = windows.filter((window) => !isLateNight(window) && hasNotice(window, day, now));
  const lateNights = windows
    .filter(isLateNight)
    .filter(({ cloneFromId }) => periods.some(({ id }) => id === cloneFromId))
    .map((window) => Object.assign(window, { startTime: '00:00' }));
  return [...lateNights, ...periods];
}
