/*
 * The one conversion between a moment and a store's wall clock. A "store clock" time is a moment
 * moved so that its device-local fields (`getHours`, `getDay`) show what the store's clock shows.
 */
import { MINUTE } from './clock-text';

const DEFAULT_TIME_ZONE = 'GMT+8';

/** The whole hours after "GMT" ("GMT+5:30" is 5); not a number for any other kind of zone text. */
export function zoneHours(zone?: string | null): number {
  const offset = (zone || DEFAULT_TIME_ZONE).split('GMT')[1];
  return offset === '' ? 0 : parseInt(offset, 10);
}

/** The store clock time of a moment. On a device in the store's zone it is the moment itself. */
export function toStoreClock(zone: string | null | undefined, time: number): number {
  return toClock(zoneHours(zone) * 60, time);
}

/** The moment at which the store's clock shows what `time` shows on this device. */
export function fromStoreClock(zone: string | null | undefined, time: number): number {
  return fromClock(zoneHours(zone) * 60, time);
}

/** A date whose device-local fields show the store's wall clock at the given moment. */
export function convertNowDateToStoreTimeZone(
  zone?: string | null,
  date: Date | number = Date.now(),
): Date {
  return new Date(toStoreClock(zone, Number(date)));
}

/**
 * The same for days, such as birthdays, and for what is past. Half hours count here, for a midnight that
 * is too early lies in the day before. Where no zone is known, the device's clock serves.
 */
export function toZoneClock(zone: string | null | undefined, time: number): number {
  return toClock(exactOffset(zone), time);
}

export function fromZoneClock(zone: string | null | undefined, time: number): number {
  return fromClock(exactOffset(zone), time);
}

/** In minutes ahead of UTC, as the framework's date pipe reads the text. */
function exactOffset(zone?: string | null): number {
  const offset = Date.parse(`Jan 01, 1970 00:00:00 ${zone || null}`) / -MINUTE;
  return Number.isNaN(offset) ? deviceOffset() : offset;
}

/**
 * A device that shows the same clock now is taken to be there, and keeps its own calendar: that knows
 * the summer time of other months, which "GMT+0" does not tell.
 */
function toClock(offset: number, time: number): number {
  if (offset === deviceOffset()) return time;
  const date = new Date(time);
  return date.setMinutes(date.getMinutes() + offset - deviceOffset(date));
}

function fromClock(offset: number, time: number): number {
  if (offset === deviceOffset()) return time;
  return time - (offset - deviceOffset(new Date(time))) * MINUTE;
}

function deviceOffset(date = new Date()): number {
  return 0 - date.getTimezoneOffset();
}
