import { MethodPipe } from '../../../util/caching/method-pipe';
import { cloneDeep } from '../../../util/clone-deep';
import type { OrderMode } from '../../order/order-mode';
import type { Store } from '../../store/store';
import type { Period, PeriodWindow } from '../../time/period';
import { addDays, atClock, clockText, spanOn, weekdayOf } from './clock';
import type { TimeEntry } from './time-entry';

const LAST_MINUTE = '23:59';
const ALL_DAY: TimeEntry = { type: 'open', startTime: '00:00', endTime: LAST_MINUTE };

const hasNoLength = ({ start, end }: Period) => (!!start || start === 0) && start === end;
const runsPastMidnight = ({ start, end }: Period) => start != null && end != null && start > end;

/** Whether a period's list of modes names the mode, or all of them. */
export function servesMode(
  modes: readonly (OrderMode | 'all')[],
  mode: OrderMode | null | undefined,
): boolean {
  return modes.some((listed) => listed === mode || listed === 'all');
}

/** The part of a period after the day's last minute. It takes the period's `prestop` with it. */
function splitOffLateNight(period: PeriodWindow, day: number): PeriodWindow {
  const endTime = period.originalEndTime ?? LAST_MINUTE;
  const lateNight = Object.assign(cloneDeep(period), {
    cloneFromId: period.id,
    startTime: LAST_MINUTE,
    endTime,
    startNum: atClock(LAST_MINUTE, day),
    endNum: addDays(atClock(endTime, day), 1),
  });
  period.prestop = 0;
  return lateNight;
}

/** Places a menu's periods on one day. Times are on the store's clock; none means now. */
export class MenuUtil {
  /** The day's windows: copies of the periods within the store's hours, late nights first. */
  @MethodPipe()
  static getValidPeriod(time: number | null | undefined, store?: Store | null): PeriodWindow[] {
    if (!store?.menu?.periods) return [];
    const day = time || Date.now();
    const windows = store.menu.periods
      .filter((period) => !hasNoLength(period))
      .flatMap(
        (period) => MenuUtil.syncPeriodWithOpeningStore(cloneDeep(period), day, store) ?? [],
      );
    const lateNights = windows
      .filter(runsPastMidnight)
      .map((window) => splitOffLateNight(window, day));
    return [...lateNights, ...windows];
  }

  /** The windows that contain the time. */
  @MethodPipe()
  static getRelatedMenuPeriod(
    time: number | null | undefined,
    store?: Store | null,
  ): PeriodWindow[] {
    const moment = time || Date.now();
    return MenuUtil.getValidPeriod(time, store).filter(
      ({ startNum, endNum }) => startNum <= moment && moment <= endNum,
    );
  }

  /** False only when the first window around the time lists its modes without this one. */
  static isModeAvailableWithinMenuPeriod(
    time: number | null | undefined,
    store: Store | null | undefined,
    mode: OrderMode,
  ): boolean {
    const modes = MenuUtil.getRelatedMenuPeriod(time, store).at(0)?.modes;
    return !modes || servesMode(modes, mode);
  }

  /** Narrows the period, in place, to the store's hours of a day; nothing when none is left. */
  static syncPeriodWithOpeningStore(
    period: Period,
    date: Date | number,
    store: Store,
  ): PeriodWindow | undefined {
    const day = Number(date);
    const weekday = weekdayOf(day);
    const { startTime, endTime } = MenuUtil.coverPeriod(period, weekday);
    const hours = store.openings?.always ? ALL_DAY : MenuUtil.getStoreOpeningsByDay(store, weekday);
    if (!startTime || !endTime || hours.type === 'close') return undefined;

    let { start, end } = spanOn(startTime, endTime, day);
    if (hours.type === 'open' && hours.startTime && hours.endTime) {
      const open = spanOn(hours.startTime, hours.endTime, day);
      start = Math.max(start, open.start);
      end = Math.min(end, open.end);
    }
    if (end <= start) return undefined;
    return Object.assign(period, {
      originalEndTime: endTime,
      startTime: clockText(start),
      endTime: clockText(end),
      startNum: start,
      endNum: end,
    });
  }

  /** Gives the period, in place, its own times of a weekday: none on a day that it is off. */
  static coverPeriod(period: Period, weekday: number): Period {
    const entry = period.openings?.weekdays?.[weekday];
    if (entry) {
      const open = entry.type === 'open';
      period.startTime = open ? entry.startTime || period.startTime : undefined;
      period.endTime = open ? entry.endTime || period.endTime : undefined;
    }
    return period;
  }

  static getStoreOpeningsByDay(store: Store, weekday: number): TimeEntry {
    return store.openings?.weekdays?.[weekday] ?? {};
  }
}
