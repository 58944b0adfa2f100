import { toStoreClock } from '../../../util/time/time-zone';
import { type DirectoryState, scheduledTime } from './directory-state';

/** A store, or a brand in its place. */
export interface Zoned {
  timezone?: string;
  brand?: { timezone?: string };
}

/** The times that the user has picked. They were read off the store's clock in the first place. */
export interface PickedTimes {
  state?: DirectoryState | null;
  tempState?: DirectoryState | null;
  debugTime?: number | null;
}

/**
 * The time to test a store's hours with: one whose device-local fields show the store's wall clock.
 * A scheduled or preview time stays as it is, any other is shifted. Whoever holds the
 * `DirectoryContext` calls its `storeClock`, which knows the picked times.
 */
export function storeClock(
  store: Zoned | null | undefined,
  time: number,
  { state, tempState, debugTime }: PickedTimes = {},
): number {
  const picked = [scheduledTime(state), scheduledTime(tempState), debugTime];
  if (picked.includes(time)) return time;
  const shifted = toStoreClock(store?.timezone || store?.brand?.timezone, time);
  // A zone that cannot be read must not shut the store: the device's clock serves then.
  return Number.isNaN(shifted) ? time : shifted;
}
