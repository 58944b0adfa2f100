import { answer, type Area } from '../../area.ts';
import { isOpen, slotLoad } from '../../ordering/opening.ts';
import type { Store } from '../../records.ts';
import type { World } from '../../world.ts';

const MINUTE = 60_000;
const HALF_HOUR = 30 * MINUTE;
const DAY = 48 * HALF_HOUR;
const STORE_ZONE = 8 * 60 * MINUTE;

/** "2026-01-05T13:00…" on the stores' clock. */
const localText = (time: number) => new Date(time + STORE_ZONE).toISOString();

/** When a store can have an order ready. */
export const times: Area = (app, world) => {
  app.get('/api/v1/store/estimatedtime/:file', (c) => answer(c, { estimatedTimeInMins: 20 }));

  app.on('GET', ['/api/v1/shop/slots.json', '/api/v1/shop/pickup.json'], async (c, next) => {
    const { type, storeId, date = '' } = c.var.params;
    // That asks for stores, not for times.
    if (type === 'location') return next();
    const store = world.store(storeId);
    if (!store || store['closed']) return answer(c, []);
    return answer(c, type === 'date' ? dates(world.now()) : halfHours(world, store, date));
  });
};

/** Today and the three days after it. */
function dates(now: number) {
  return [0, 1, 2, 3].map((days) => ({
    startDate: localText(now + days * DAY).slice(0, 10),
    quota: 100,
  }));
}

/** The half hours of the store's hours on that day that have not begun. */
function halfHours(world: World, store: Store, date: string) {
  const midnight = Date.parse(date) - STORE_ZONE;
  return Array.from({ length: 48 }, (_, position) => midnight + position * HALF_HOUR)
    .filter((start) => start > world.now())
    .filter((start) => isOpen(store, start) && isOpen(store, start + HALF_HOUR))
    .map((start) => {
      // Its day and time, as in 202601061230.
      const id = Number(localText(start).slice(0, 16).replace(/\D/g, ''));
      const [startTime, endTime] = [start, start + HALF_HOUR].map((time) =>
        localText(time).slice(11, 16),
      );
      return { id, startTime, endTime, ...slotLoad(world, store, id) };
    });
}
