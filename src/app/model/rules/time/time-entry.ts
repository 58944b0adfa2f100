import dayjs from 'dayjs';
import { addDays, atClock, isWithinHours, weekdayOf } from './clock';

/** The `weekday` of the hours on public holidays of the first and of the second kind. */
export const HOLIDAY_WEEKDAYS = { ph1: 101, ph2: 102 } as const;

export interface TimeEntry {
  /** 0 (Sunday) to 6, or one of `HOLIDAY_WEEKDAYS`; absent on a range of dates. */
  weekday?: number;
  /** "HH:mm". An end before the start runs past midnight. */
  startTime?: string;
  endTime?: string;
  /** "YYYY-MM-DD", the first and the last day. */
  startDate?: string;
  endDate?: string;
  /** Anything but none or "open" means closed. */
  type?: string;
  /** Minutes before the start in which no order is taken. */
  prestopFromStart?: number;
}

export type TimedEntry = TimeEntry & { startTime: string; endTime: string };

const midnightOf = (date: string) => dayjs(date).startOf('day').valueOf();

export function isOpenType({ type }: TimeEntry): boolean {
  return !type || type === 'open';
}

export function hasOpenHours(entry: TimeEntry | undefined): entry is TimedEntry {
  return !!entry?.startTime && !!entry.endTime && isOpenType(entry);
}

/** Where hours that run past midnight end on the day of `time`; nothing for other hours. */
export function nightEnd({ startTime, endTime }: TimeEntry, time: number): number | undefined {
  if (!startTime || !endTime) return undefined;
  const end = atClock(endTime, time);
  return end < atClock(startTime, time) ? end : undefined;
}

/** A range covers its days whole, and with hours past midnight the night after its last. */
export function isInDayRange(entry: TimeEntry, time: number): boolean {
  if (!entry.startDate || !entry.endDate) return false;
  const dayAfter = addDays(midnightOf(entry.endDate), 1);
  return midnightOf(entry.startDate) <= time && time < (nightEnd(entry, dayAfter) ?? dayAfter);
}

export function isEntryOpenAt(entry: TimeEntry, time: number, checkWeekday: boolean): boolean {
  if (!hasOpenHours(entry)) return false;
  const start = atClock(entry.startTime, time);
  const end = atClock(entry.endTime, time);
  const overnight = end < start;
  const { weekday, startDate } = entry;

  if (weekday == null) {
    // A range's first morning belongs to the day before the range.
    const nightIsOurs = !!startDate && time >= addDays(midnightOf(startDate), 1);
    return isWithinHours(start, end, time) && (time >= start || nightIsOurs);
  }
  if (weekday >= HOLIDAY_WEEKDAYS.ph1) return isWithinHours(start, end, time);

  const today = weekdayOf(time);
  if (overnight && (weekday + 1) % 7 === today) return time <= end;
  if (checkWeekday && weekday !== today) return false;
  return time >= start && (overnight || time <= end);
}
