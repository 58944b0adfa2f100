import { Data } from '../data';
import type { Id } from '../id';
import type { OrderMode } from '../order/order-mode';
import { atClock, isWithinHours } from '../rules/time/clock';
import type { OpeningHoursRecord } from './opening-hours';

/** A period placed on one day. Both bounds are inside. */
export type PeriodWindow = Period & { startNum: number; endNum: number };

/** A stretch of the day with its own dishes: breakfast, lunch, late night. */
export class Period extends Data {
  override class = 'Period';
  id?: Id;
  code?: string;
  name?: string;
  /** "HH:mm" */
  startTime?: string;
  endTime?: string;
  /** Milliseconds of the day; a start after the end runs past midnight. */
  start?: number;
  end?: number;
  /** Minutes before the end at which ordering stops; 1440 stops it altogether. */
  prestop?: number;
  /** Minutes before the start from which it can no longer be ordered ahead. */
  prestopFromStart?: number;
  modes?: (OrderMode | 'all')[];
  openings?: OpeningHoursRecord;

  // Set on the copies that `MenuUtil` places on a day.
  startNum?: number;
  endNum?: number;
  /** The end before the store's hours narrowed it. */
  originalEndTime?: string;
  /** On the part of a period that lies after midnight: that period's id. */
  cloneFromId?: Id;

  /** Whether the period's own hours hold the time, on any day. */
  static isTimeOpen(period: Pick<Period, 'startTime' | 'endTime'>, time: number): boolean {
    const { startTime, endTime } = period;
    if (!startTime || !endTime) return false;
    return isWithinHours(atClock(startTime, time), atClock(endTime, time), time);
  }

  static between(start: number, end: number, time: number): boolean {
    return start <= time && time <= end;
  }
}
