/*
 * Keeps each member's address book and works out which stores deliver to a point. Addresses are
 * read from the form by `readAddress` and found again only within the requester's own book. For
 * availability, a saved address or the form's point goes to `entryOf`, which adds distance and
 * couriers to each store.
 */
import type { Context } from 'hono';
import { answer, type Area, type Env, idOf, memberOf, Refusal } from '../area.ts';
import { metresBetween } from '../places/distance.ts';
import type { Address, Json, Point, Store } from '../records.ts';

/**
 * In metres; a store at exactly this distance still delivers.
 */
const REACH = 3_000;

/** Address books, and who delivers to an address. */
export const delivery: Area = (app, world) => {
  // Guests have a book too; only a request without a session is refused. Callers add to and remove
  // from the returned array, so it must be the stored one, not a copy.
  function bookOf(c: Context): Address[] {
    const member = memberOf(c, world);
    if (!member) throw new Refusal(401, 'no-session', 'Please sign in again.');
    return world.addressBook(member);
  }

  function find(c: Context, id: string): Address {
    const address = bookOf(c).find((saved) => saved.id === Number(id));
    if (!address) throw new Refusal(404, 'unknown-address', 'We could not find this address.');
    return address;
  }

  app.get('/api/v1/store/address.json', (c) => answer(c, bookOf(c)));

  app.post('/api/v1/store/address.json', (c) => {
    // `id` and `enabled` come after the form's fields so that a form cannot set them.
    const address = { ...readAddress(c), id: ++world.lastAddressId, enabled: true };
    bookOf(c).push(address);
    return answer(c, address);
  });

  app.put('/api/v1/store/address/:file', (c) => {
    const address = find(c, idOf(c));
    const { id, enabled } = address;
    // The old `id` and `enabled` are put back over whatever the form says. Fields that the form
    // leaves out keep their values.
    return answer(c, Object.assign(address, readAddress(c), { id, enabled }));
  });

  app.delete('/api/v1/store/address/:file', (c) => {
    const book = bookOf(c);
    // `find` throws for an unknown address, so `splice` does not get the -1 that would remove the
    // last entry.
    book.splice(book.indexOf(find(c, idOf(c))), 1);
    return answer(c, { success: true });
  });

  app.get('/api/v1/shipping/availability.json', (c) => {
    const { addressId, storeId, courtId, limit } = c.var.params;
    const destination = addressId ? find(c, addressId) : readAddress(c);
    // A `storeId` takes precedence over a `courtId`.
    const isAsked = (store: Store) =>
      storeId ? store.id === Number(storeId) : String(store['courtId']) === String(courtId);
    // Nearest first; stores whose distance is unknown go to the end.
    const entries = world.stores
      .filter(isAsked)
      .map((store) => entryOf(store, destination))
      .sort((a, b) => (a.store.distance ?? Infinity) - (b.store.distance ?? Infinity));
    const served = entries.filter(({ couriers }) => couriers.length);
    // When a store or court is named, the answer is one entry at most: the nearest that delivers,
    // else the nearest at all, with its empty list of couriers.
    if (storeId || courtId) return answer(c, [...served, ...entries].slice(0, 1));
    return answer(c, served.slice(0, Number(limit ?? Infinity)));
  });
};

/** A form names its point `lat` and `lng`, or as the records do. */
function readAddress(c: Context<Env>): Json & Point {
  // `brandId` and `locale` are taken out only to keep them from being saved with the address.
  const { lat, lng, latitude, longitude, brandId: _brand, locale: _locale, ...rest } = c.var.params;
  const [north, east] = [lat ?? latitude, lng ?? longitude];
  // A point needs both halves, else neither is set. The values are still text here, so "0" counts
  // as given.
  return { ...rest, ...(north && east && { latitude: Number(north), longitude: Number(east) }) };
}

/** A courier takes 20 minutes, and 5 more for each kilometre begun. */
function entryOf(store: Store, destination: Point) {
  const distance = metresBetween(store['location'] ?? {}, destination);
  const delivers = (store['modes'] as string[]).includes('delivery');
  // At 1,200 metres two kilometres are begun, which makes 30 minutes; at 3,000 it is 35, and at
  // 3,001 there is no courier. An unknown distance gives none either.
  const couriers =
    delivers && distance !== undefined && distance <= REACH
      ? [{ id: 1, minutes: 20 + 5 * Math.ceil(distance / 1_000) }]
      : [];
  return { store: { ...store, menu: undefined, distance }, couriers };
}
