import { answer, type Area, idOf, memberOf, refuse } from '../../area.ts';
import { metresBetween } from '../../places/distance.ts';
import { placeOfPostal } from '../../places/lookup.ts';
import type { Json, Point, Store } from '../../records.ts';

type Params = Partial<Record<string, string>>;

const withoutMenu = (store: Store): Json => ({ ...store, menu: undefined });

/** What a term of a search, such as "modes:takeaway", asks of a store. */
const TERMS: Record<string, (store: Store, value: string) => boolean> = {
  modes: (store, mode) => includes(store['modes'], mode),
  feature: (store, name) => includes(store['features'], name) || includes(store['modes'], name),
  // A store that names no channels is open to all.
  channels: (store, channel) => !store['channels'] || includes(store['channels'], channel),
};

/** Finding a store. */
export const stores: Area = (app, world) => {
  /** The stores that match, nearest first where the search is about a place. */
  function search({ q = '', offset = '0', limit, ...params }: Params): Store[] {
    const point = placeOfPostal(params['postal']) ?? (params as Point);
    const wanted = q.split(/\s+/).filter(Boolean);
    const found = world
      .listedStores(params['brandId'])
      .filter((store) => wanted.every((word) => matches(store, word)))
      .map((store) => ({ ...store, distance: metresBetween(point, store['location'] ?? {}) }));
    // A stable order: without a point, and among stores without a position, it stays that of the seeds.
    found.sort((a, b) => (a.distance ?? Infinity) - (b.distance ?? Infinity) || 0);
    return found.slice(Number(offset), Number(offset) + Number(limit ?? Infinity));
  }

  app.on(['GET', 'POST'], '/api/v1/store/store.json', (c) =>
    answer(c, search(c.var.params).map(withoutMenu)),
  );

  app.get('/api/v1/store/store/:file', (c) => {
    const store = world.store(idOf(c));
    return store
      ? answer(c, withoutMenu(store))
      : refuse(c, 404, 'unknown-store', 'We could not find this store.');
  });

  app.get('/api/v1/store/config.json', (c) => answer(c, { data: world.appVersions }));
  app.get('/api/v1/store/article.json', (c) => {
    const { storeId, brandId } = c.var.params;
    // An article without a store is the brand's.
    const isAsked = (article: Json) =>
      storeId
        ? article['storeId'] === Number(storeId)
        : !article['storeId'] && (article['brandId'] ?? 1) === Number(brandId || 1);
    return answer(c, world.articles.filter(isAsked));
  });

  // The places that have room for a mode. The times of one store are asked for at the same address.
  app.get('/api/v1/shop/slots.json', (c) => {
    const { q = '', mode, ...params } = c.var.params;
    const found = search({ ...params, q: `${q} modes:${mode}` }).map(withoutMenu);
    return answer(
      c,
      found.map((store) => ({ quota: 20, store, location: store['location'] })),
    );
  });

  // The member's last store. What they have marked is asked for at the same address.
  app.get('/api/v1/store/bookmark.json', async (c, next) => {
    if (!c.var.params['includeLastVisited']) return next();
    const member = memberOf(c, world);
    const last = [...world.orders.values()].findLast(
      (order) => member && order['memberId'] === member.id && world.isTaken(order),
    );
    const store = world.store(last?.storeId ?? last?.subs?.[0]?.storeId);
    return answer(c, store ? [{ lastVisited: true, store: withoutMenu(store) }] : []);
  });

  // What a table's code holds. Some codes carry their query in Base64.
  app.get('/scan', (c) => {
    const code = new URLSearchParams(atob(c.req.query('code') ?? ''));
    const query: Partial<Record<string, string>> = {
      ...Object.fromEntries(code),
      ...c.req.query(),
    };
    const { store = '', spot = '', key = '', mode = 'byod', format } = query;
    const brand = world.store(store)?.['brandId'];
    if (format === 'json') return c.json({ params: { store, spot, key, brand } });
    return c.redirect(`/order/store/${store}/mode/${mode}?${new URLSearchParams({ spot, key })}`);
  });
};

function matches(store: Store, word: string): boolean {
  const [term, value] = word.split(':');
  if (value && TERMS[term]) return TERMS[term](store, value);
  const { full, full_zh } = (store['location'] ?? {}) as Json;
  const text = [store.name, store['name_zh'], full, full_zh].join(' ').toLowerCase();
  return text.includes(word.toLowerCase());
}

function includes(list: unknown, value: string): boolean {
  return Array.isArray(list) && list.includes(value);
}
