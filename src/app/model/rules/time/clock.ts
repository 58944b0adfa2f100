/* Clock texts ("HH:mm") and days, read in the device's calendar. */
import dayjs from 'dayjs';
import { atClockTime, MINUTE } from '../../../util/time/clock-text';
import { zoneHours } from '../../../util/time/time-zone';

const HOUR = 60 * MINUTE;

/** The moment at which the clock shows the text on the day of `time`. */
export function atClock(text: string, time: number): number {
  return atClockTime(time, text).getTime();
}

export function clockText(time: number): string {
  return dayjs(time).format('HH:mm');
}

/** The same clock time on another day. */
export function addDays(time: number, days: number): number {
  const date = new Date(time);
  return date.setDate(date.getDate() + days);
}

export function weekdayOf(time: number): number {
  return new Date(time).getDay();
}

/** Hours on the day of `time`. An end before the start lies on the next day. */
export function spanOn(startTime: string, endTime: string, time: number) {
  const start = atClock(startTime, time);
  const end = atClock(endTime, time);
  return { start, end: end < start ? addDays(end, 1) : end };
}

/** For three moments of one day. An end before the start means both the evening and the night. */
export function isWithinHours(start: number, end: number, time: number): boolean {
  return end < start ? time >= start || time <= end : time >= start && time <= end;
}

/** A clock text less some minutes, wrapping past midnight. */
export function clockMinus(text: string, minutes: number): string {
  const [hour, minute] = text.split(':').map(Number);
  return new Date(hour * HOUR + (minute - minutes) * MINUTE).toISOString().slice(11, 16);
}

/** The date that a moment has in a time zone, as "YYYY-MM-DD". */
export function businessDate(zone: string | undefined, date: Date): string {
  return new Date(date.getTime() + (zoneHours(zone) || 0) * HOUR).toISOString().slice(0, 10);
}
