import { answer, type Area, idOf, refuse } from '../area.ts';
import type { Store } from '../records.ts';

const DAY = 24 * 60 * 60_000;
const STORE_ZONE = 8 * 60 * 60_000;

const withoutMenu = (store: Store) => ({ ...store, menu: undefined });

/** Finding a store, and a time at which it serves. */
export const stores: Area = (app, world) => {
  const search = ({ q = '', offset = '0', limit = '20' }) =>
    world.stores
      .filter(({ name }) => name.toLowerCase().includes(q.toLowerCase()))
      .slice(Number(offset), Number(offset) + Number(limit))
      .map(withoutMenu);

  app.get('/api/v1/store/store.json', (c) => answer(c, search(c.var.params)));

  app.get('/api/v1/store/store/:file', (c) => {
    const store = world.store(idOf(c));
    return store
      ? answer(c, withoutMenu(store))
      : refuse(c, 404, 'unknown-store', 'We could not find this store.');
  });

  app.get('/api/v1/store/config.json', (c) => answer(c, { data: world.appVersions }));
  app.get('/api/v1/store/article.json', (c) => answer(c, world.articles));
  app.get('/api/v1/store/estimatedtime/:file', (c) => answer(c, { estimatedTimeInMins: 20 }));

  app.get('/api/v1/shop/slots.json', (c) => {
    const { type } = c.var.params;
    if (type === 'date') return answer(c, dates(world.now()));
    return answer(c, type === 'time' ? times() : search(c.var.params));
  });
};

/** Today and the three days after it. */
function dates(now: number) {
  return [0, 1, 2, 3].map((days) => ({
    startDate: new Date(now + STORE_ZONE + days * DAY).toISOString().slice(0, 10),
    quota: 100,
  }));
}

/** Half hours from 11:00 to 22:00. */
function times() {
  const clock = (halves: number) => `${Math.floor(halves / 2)}:${halves % 2 ? '30' : '00'}`;
  return Array.from({ length: 22 }, (_, id) => ({
    id: id + 1,
    startTime: clock(22 + id),
    endTime: clock(23 + id),
    used: 0,
    quota: 10,
  }));
}
