/*
 * The one conversion between a moment and a clock elsewhere. A time on such a clock is a moment moved so
 * that its device-local fields (`getHours`, `getDay`) show what the clock shows.
 *
 * - The store clock is for what a store offers: opening hours, slots, the time for which one orders.
 * - The brand clock is for days and for reading: birthdays, days to pick, when something has happened.
 */
import { globalContext } from '../tessaly';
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
 * What the brand's clock shows at a moment.
 * @param zone That of a store, for what happens there.
 */
export function toBrandClock(time: number, zone = brandZone()): number {
  return toClock(exactOffset(zone), time);
}

/** The moment at which the brand's clock shows what `time` shows on this device. */
export function fromBrandClock(time: number): number {
  return fromClock(exactOffset(brandZone()), time);
}

function brandZone(): string | undefined {
  return globalContext().brand?.timezone;
}

/**
 * In minutes ahead of UTC, half hours included: a midnight that is too early lies in the day before. A
 * device that has this offset in summer or in winter lives there. It goes by its own clock, which knows
 * both, and so does every device where no zone is known.
 */
function exactOffset(zone = ''): number {
  const [, sign, hours, minutes = 0] = /^GMT([+-]?)(\d{0,2}):?(\d\d)?$/.exec(zone) ?? [];
  const offset = (Number(hours) * 60 + Number(minutes)) * (sign === '-' ? -1 : 1);
  const year = new Date().getFullYear();
  const livesThere = [0, 6].some((month) => deviceOffset(new Date(year, month)) === offset);
  return livesThere || Number.isNaN(offset) ? deviceOffset() : offset;
}

/** A device that shows the same now is taken to be there, and keeps its own calendar. */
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
