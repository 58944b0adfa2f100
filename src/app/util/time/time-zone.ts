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
  return time + storeClockLead(zone);
}

/** The moment at which the store's clock shows what `time` shows on this device. */
export function fromStoreClock(zone: string | null | undefined, time: number): number {
  return time - storeClockLead(zone);
}

/** A date whose device-local fields show the store's wall clock at the given moment. */
export function convertNowDateToStoreTimeZone(
  zone?: string | null,
  date: Date | number = Date.now(),
): Date {
  return new Date(toStoreClock(zone, Number(date)));
}

/** How many milliseconds the store's clock is ahead of the device's today. */
function storeClockLead(zone?: string | null): number {
  return (zoneHours(zone) * 60 + new Date().getTimezoneOffset()) * MINUTE;
}
