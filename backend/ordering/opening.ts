import type { Store } from '../records.ts';
import type { World } from '../world.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const STORE_ZONE = 8 * 60 * MINUTE;

/** The orders that one time slot holds, unless the store has a `slotQuota` of its own. */
const SLOT_QUOTA = 10;

interface Openings {
  always?: boolean;
  weekdays?: { weekday: number; startTime: string; endTime: string }[];
}

export function isOpen(store: Store, time: number): boolean {
  const { always, weekdays = [] } = (store['openings'] ?? {}) as Openings;
  if (store['closed']) return false;
  if (always) return true;

  const local = time + STORE_ZONE;
  const today = local - (local % DAY);
  // Yesterday's hours may run past midnight.
  return [today, today - DAY].some((day) =>
    weekdays.some(({ weekday, startTime, endTime }) => {
      const [start, end] = [startTime, endTime].map((clock) => day + sinceMidnight(clock));
      const closing = end > start ? end : end + DAY;
      return weekday === new Date(day).getUTCDay() && start <= local && local <= closing;
    }),
  );
}

/** How many orders a time slot has taken, and how many it may. Its id ends in its time: 1830. */
export function slotLoad(world: World, store: Store, slotId: unknown) {
  const orders = [...world.orders.values()].filter(
    (order) =>
      world.isTaken(order) &&
      String(order['timeSlotId']) === String(slotId) &&
      (order.subs ?? [order]).some(({ storeId }) => storeId === store.id),
  );
  // Every day, other guests have these times already.
  const bookings = (store['bookings'] ?? {}) as Partial<Record<string, number>>;
  const used = orders.length + (bookings[String(slotId).slice(-4)] ?? 0);
  return { used, quota: Number(store['slotQuota'] ?? SLOT_QUOTA) };
}

function sinceMidnight(clock: string): number {
  const [hours, minutes] = clock.split(':').map(Number);
  return (hours * 60 + minutes) * MINUTE;
}
