import { CacheMapService } from '../../util/caching/cache-map.service';
import { MethodPipe } from '../../util/caching/method-pipe';
import { Data } from '../data';
import type { Id } from '../id';
import {
  hasOpenHours,
  isEntryOpenAt,
  isInDayRange,
  isOpenType,
  type TimeEntry,
} from '../rules/time/time-entry';

export type { TimeEntry };

/** One entry of opening hours: a weekday, the hours of public holidays, or a range of dates. */
export class Slot extends Data implements TimeEntry {
  override class = 'Slot';
  weekday?: number;
  startTime?: string;
  endTime?: string;
  startDate?: string;
  endDate?: string;
  type?: string;
  prestopFromStart?: number;
  /** A slot that can be booked has an id, and room for `quota` orders. */
  id?: Id;
  /** The store whose slot it is. */
  storeId?: Id;
  used?: number;
  quota?: number;
  /** Its bounds on the day for which it was fetched, on the store's clock. */
  start?: number;
  end?: number;
  /** It has room for another order. */
  available?: boolean;

  static isOpenType(entry: TimeEntry): boolean {
    return isOpenType(entry);
  }

  static between(start: number, end: number, time: number, endExclusive = true): boolean {
    return start <= time && (endExclusive ? time < end : time <= end);
  }

  /** Whether the time lies on one of the entry's dates, or in the night that follows the last. */
  @MethodPipe()
  static isWithinDayRange(entry: TimeEntry, time: number): boolean {
    const bounds = [entry.startTime, entry.endTime, entry.startDate, entry.endDate];
    if (!bounds.every(Boolean)) return isInDayRange(entry, time);
    const key = [...bounds, time].join('-');
    const known = CacheMapService.SlotIsWithinDayRangeMap;
    const within = known.get(key) ?? isInDayRange(entry, time);
    known.set(key, within);
    return within;
  }

  /** Whether the entry opens at all. */
  static isDateOpen(entry: TimeEntry, _time?: number): boolean {
    return hasOpenHours(entry);
  }

  /** Whether the entry's hours hold the time, both ends included. */
  static isTimeOpen(entry: TimeEntry, time: number, checkWeekday = false): boolean {
    return isEntryOpenAt(entry, time, checkWeekday);
  }
}
