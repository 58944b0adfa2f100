/* Which menu periods can still be ordered ahead. All times are on the store's clock. */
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

const hasZeroBound = ({ start, end }: Period) => start != null && end != null && !(start && end);

/** The day's periods that can be ordered now. What lies after midnight stands first, from "00:00". */
export function orderablePeriods(store: Store, day: number, now: number): PeriodWindow[] {
  const windows = cloneDeep(MenuUtil.getValidPeriod(day, store));
  const periods = windows.filter(
    (period) => period.cloneFromId == null && !hasZeroBound(period) && hasNotice(period, day, now),
  );
  const lateNights = windows
    .filter(
      ({ cloneFromId }) => cloneFromId != null && periods.some(({ id }) => id === cloneFromId),
    )
    .map((lateNight) => Object.assign(lateNight, { startTime: '00:00' }));
  return [...lateNights, ...periods];
}
