import { MINUTE } from '../../../util/time/clock-text';
import { addDays, atClock, spanOn, weekdayOf } from './clock';
import {
  hasOpenHours,
  HOLIDAY_WEEKDAYS,
  isEntryOpenAt,
  isInDayRange,
  isOpenType,
  nightEnd,
  type TimeEntry,
} from './time-entry';

export interface OpeningHoursRecord {
  always?: boolean;
  /** Ranges of dates that come before everything else. */
  overwrites?: TimeEntry[];
  /** The hours of public holidays, and further ranges of dates. */
  holidays?: TimeEntry[];
  /** Seven entries, Sunday first. */
  weekdays?: TimeEntry[];
  /** On a brand's record: the dates of the public holidays of the first and second kind. */
  ph1?: TimeEntry[];
  ph2?: TimeEntry[];
  _desc?: string[];
}

type Calendar = Pick<OpeningHoursRecord, 'ph1' | 'ph2'> | null | undefined;

const isHolidayHours = ({ weekday }: TimeEntry) =>
  weekday === HOLIDAY_WEEKDAYS.ph1 || weekday === HOLIDAY_WEEKDAYS.ph2;

/** The entry that replaces the weekday hours at a time, if any. */
function specialEntry(calendar: Calendar, hours: OpeningHoursRecord, time: number) {
  const dated =
    hours.overwrites?.find((entry) => isInDayRange(entry, time)) ??
    hours.holidays?.find((entry) => !isHolidayHours(entry) && isInDayRange(entry, time));
  if (dated) return dated;

  for (const kind of ['ph1', 'ph2'] as const) {
    const entry = hours.holidays?.filter(({ weekday }) => weekday === HOLIDAY_WEEKDAYS[kind]).pop();
    const covers = ({ startDate, endDate }: TimeEntry) =>
      isInDayRange({ ...entry, startDate, endDate }, time);
    if (entry && calendar?.[kind]?.some(covers)) return entry;
  }
  return undefined;
}

function openWeekdayEntry(hours: OpeningHoursRecord, time: number) {
  return hours.weekdays?.find((entry) => entry.weekday === weekdayOf(time) && hasOpenHours(entry));
}

export function isOpenAt(calendar: Calendar, hours: OpeningHoursRecord, time: number): boolean {
  if (hours.always) return true;
  const special = specialEntry(calendar, hours, time);
  if (special) return isEntryOpenAt(special, time, false);
  return hours.weekdays?.some((entry) => isEntryOpenAt(entry, time, true)) ?? true;
}

/** Whether it opens on the time's date. Public holidays come from the record itself. */
export function isOpenOnDate(hours: OpeningHoursRecord, time: number): boolean {
  if (hours.always) return true;
  const special = specialEntry(hours, hours, time);
  if (special) return isOpenType(special);
  return !hours.weekdays || !!openWeekdayEntry(hours, time);
}

/** Whether closing is more than `cutoff` minutes away. The opening time plays no part. */
export function isBeforeCutoff(
  calendar: Calendar,
  hours: OpeningHoursRecord,
  time: number,
  cutoff: number,
): boolean {
  if (hours.always) return true;
  // Asked at noon, where no night of the day before reaches.
  const entryOn = (day: number) =>
    specialEntry(calendar, hours, atClock('12:00', day)) ?? openWeekdayEntry(hours, day);

  const today = entryOn(time);
  const closing = runningNightEnd(entryOn(addDays(time, -1)), time) ?? closingOn(today, time);
  if (closing === undefined) return !today && !hours.weekdays;
  return time < closing - cutoff * MINUTE;
}

/** When yesterday's hours end, if they still run at the time. */
export function runningNightEnd(yesterday: TimeEntry | undefined, time: number) {
  const end = hasOpenHours(yesterday) ? nightEnd(yesterday, time) : undefined;
  return end !== undefined && time <= end ? end : undefined;
}

function closingOn(entry: TimeEntry | undefined, time: number): number | undefined {
  if (!entry?.endTime || !isOpenType(entry)) return undefined;
  return spanOn(entry.startTime || '00:00', entry.endTime, time).end;
}
