/* The rules for a day's time slots. All times are on the store's clock. */
import dayjs, { type ConfigType } from 'dayjs';
import { Data } from '../../../model/data';
import { sameId } from '../../../model/id';
import { addDays, atClock } from '../../../model/rules/time/clock';
import { Slot } from '../../../model/time/slot';
import { MINUTE } from '../../../util/time/clock-text';

/** The id of the slot that we make for "as soon as possible". */
export const ASAP_ID = 'asap';
/** The start time of such a slot of the back end, and the expected delivery time of either. */
export const ASAP = 'ASAP';
/** How the back end writes a day. */
export const DAY_FORMAT = 'YYYY-MM-DD';

const CLOCK_TIME = /^\d{1,2}:\d{2}/;

export function asapSlot(when: Pick<Slot, 'startDate' | 'startTime'> = {}): Slot {
  return Data.toData(Slot, { id: ASAP_ID, used: 0, quota: 99, ...when });
}

/** The moment at which the clock shows that text on the day; none for a text such as "ASAP". */
function momentOf(day: ConfigType, text: string | null | undefined): number | undefined {
  return text && CLOCK_TIME.test(text) ? atClock(text, dayjs(day).valueOf()) : undefined;
}

/** A slot of the back end, with the day and the moments that it stands for. */
export function placeOnDay(slot: Partial<Slot>, day: string): Slot {
  const start = momentOf(day, slot.startTime);
  let end = momentOf(day, slot.endTime);
  // The evening's last slot may end at "00:00".
  if (start && end && end < start) end = addDays(end, 1);
  return Data.toData(Slot, { ...slot, startDate: day, endDate: day, start, end });
}

/** Drops the slots that end within the last minutes of the day's last one. */
export function applyCutOff(slots: Slot[], minutes: number): Slot[] {
  const isAsap = (slot: Slot) => slot.startTime === ASAP;
  const ends = slots.filter((slot) => !isAsap(slot)).map(({ end }) => end ?? 0);
  const limit = Math.max(...ends) - minutes * MINUTE;
  return slots.filter((slot) => isAsap(slot) || (slot.end ?? 0) <= limit);
}

export interface Booking {
  time: number;
  /** None for "as soon as possible". */
  slot?: Partial<Slot> | null;
  /** Whether "as soon as possible" may take its place. */
  allowsAsap: boolean;
}

/** Whether a booking stands among the slots that have room; else the one that replaces it, if any. */
export function revalidate(available: Slot[], booking: Booking): 'stands' | Slot | undefined {
  const { time, slot: booked, allowsAsap } = booking;
  const matching = available.filter(
    ({ start, end }) => start && end && start <= time && time <= end,
  );
  if (!matching.length) return available.find(({ start }) => allowsAsap || start);
  const isBooked = ({ id, storeId }: Slot) =>
    sameId(id, booked?.id) && sameId(storeId, booked?.storeId);
  if (!booked || matching.some(isBooked)) return 'stands';
  // On the hour two slots match: the one that ends then, and the one that was meant.
  return matching.find(({ start }) => start === (booked.start ?? time)) ?? matching[0];
}

/**
 * When a delivery arrives that leaves at the slot's start, in the given format. The date moves along
 * past midnight. Without a clock time it is "ASAP".
 */
export function arrivalText(
  day: ConfigType,
  startTime: string | null | undefined,
  courierMinutes: number | null | undefined,
  format: string,
): string {
  const start = momentOf(day, startTime);
  return start ? dayjs(start + Number(courierMinutes ?? 0) * MINUTE).format(format) : ASAP;
}
