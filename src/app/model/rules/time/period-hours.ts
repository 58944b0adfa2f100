/* Whether a store's menu period serves, or has stopped taking, orders at a time. */
import { atClockTime, MINUTE } from '../../../util/time/clock-text';
import { OpeningHours, type OpeningHoursRecord } from '../../time/opening-hours';
import { Period } from '../../time/period';
import { Slot, type TimeEntry } from '../../time/slot';

/** A pre-stop of a whole day switches the period off. */
const STOPPED_ALL_DAY = 1440;

interface HolidayCalendar {
  openings?: OpeningHoursRecord;
}

/** What these rules read of a store. */
interface StoreHours {
  brand?: HolidayCalendar;
  openings?: OpeningHoursRecord;
  pos?: { pickupDelay?: number | string; deliveryDelay?: number | string };
}

type PeriodHours = Pick<Period, 'startTime' | 'endTime' | 'prestop' | 'openings'>;

export type WeekdayStartAndEnd = [
  start: Date,
  startText: string | undefined,
  end: Date,
  endText: string | undefined,
  open: boolean,
];

/** The clock text at which the store closes on the date's weekday. */
export function getClosedTime(store: StoreHours | null | undefined, date = new Date()): string {
  return store?.openings?.weekdays?.[date.getDay()]?.endTime || '24:00';
}

/** The period's usual hours on a day. Hours that run past midnight end on the next day. */
export function getWeekdayStartAndEnd(period: PeriodHours, date = new Date()): WeekdayStartAndEnd {
  const entry = weekdayEntry(period, date);
  const { startTime, endTime } = entry ?? period;
  const start = atClockTime(date, startTime);
  const end = atClockTime(date, endTime);
  if (end < start) end.setDate(end.getDate() + 1);
  return [start, startTime, end, endTime, !entry || entry.type === 'open'];
}

/** The hours that replace the usual ones at a time: a dated entry, or those of a public holiday. */
export function hasHoliday(
  brand: HolidayCalendar | null | undefined,
  openings: OpeningHoursRecord | null | undefined,
  time = Date.now(),
): TimeEntry | undefined {
  if (!openings) return undefined;
  const covers = (slot: TimeEntry) => Slot.isWithinDayRange(slot, time);

  const overwrite = openings.overwrites?.find(covers);
  if (overwrite) return overwrite;
  if (brand?.openings?.ph1?.some(covers)) return openings.holidays?.[0];
  if (brand?.openings?.ph2?.some(covers)) return openings.holidays?.[1];
  return undefined;
}

/** Whether the period can serve an order at the date. */
export function isAvailablePeriod(
  store: StoreHours | null | undefined,
  period: Period,
  date: Date,
): boolean {
  const time = date.getTime();
  if (!period.openings) return !!(period.start || period.end) && Period.isTimeOpen(period, time);

  if (isInPauseBeforeStart(period.openings.weekdays?.[date.getDay()], time)) return false;
  return OpeningHours.isTimeOpen(store?.brand?.openings, period.openings, time);
}

/** Whether the period has stopped taking orders at the time, by the hours of that very day. */
export function isPeriodClosed(
  store: StoreHours | null | undefined,
  period: PeriodHours | null | undefined,
  time: number,
): boolean {
  if (!period) return false;
  const prestop = Number(period.prestop) || 0;
  if (prestop === STOPPED_ALL_DAY) return true;

  const eve = atClockTime(time, '12:00');
  eve.setDate(eve.getDate() - 1);
  const before = shiftOn(eve, store, period);
  const today = shiftOn(new Date(time), store, period);
  // After midnight the evening before decides, for as long as its hours run.
  const stillRunning =
    before.open && (time < before.end || (time === before.end && time < today.start));
  return (stillRunning ? before : today).end - prestop * MINUTE < time;
}

/** When the period starts and ends on a day, holidays considered. */
function shiftOn(day: Date, store: StoreHours | null | undefined, period: PeriodHours) {
  const hours: TimeEntry = hasHoliday(store?.brand, period.openings, day.getTime()) ??
    weekdayEntry(period, day) ?? { startTime: period.startTime, endTime: period.endTime };
  const start = atClockTime(day, hours.startTime);
  const end = atClockTime(day, hours.endTime);
  if (end <= start) end.setDate(end.getDate() + 1);
  return { start: start.getTime(), end: end.getTime(), open: Slot.isOpenType(hours) };
}

/** The period's entry for the date's weekday, when it names both times. */
function weekdayEntry(period: PeriodHours, date: Date): TimeEntry | undefined {
  const entry = period.openings?.weekdays?.[date.getDay()];
  return entry?.startTime && entry.endTime ? entry : undefined;
}

function isInPauseBeforeStart(entry: TimeEntry | undefined, time: number): boolean {
  if (!entry?.startTime || !entry.prestopFromStart) return false;
  const start = atClockTime(time, entry.startTime).getTime();
  return start - entry.prestopFromStart * MINUTE <= time && time < start;
}
