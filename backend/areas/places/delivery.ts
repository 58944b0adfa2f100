/*
 * Keeps each member's saved addresses and works out which stores can deliver to a destination. All
 * access to saved addresses goes through `bookOf`, which refuses anyone without a member, so
 * `find` and `save` need no check of their own. The availability route takes a saved address, a
 * point or a postal code, measures every store in question against it and attaches the couriers
 * that reach it.
 */
import type { Context } from 'hono';
import { answer, type Area, idOf, memberOf, Refusal } from '../../area.ts';
import {
  type AddressForm,
  complete,
  placeOf,
  pointOf,
  suggest,
  toChange,
  toSave,
} from '../../places/address-of.ts';
import { metresBetween } from '../../places/distance.ts';
import type { Address, Point, Store } from '../../records.ts';

/**
 * In metres, the limit included.
 */
const REACH = 3_000;

/** Address books, and who delivers to an address. */
export const delivery: Area = (app, world) => {
  function bookOf(c: Context): Address[] {
    const member = memberOf(c, world);
    if (!member) throw new Refusal(401, 'no-session', 'Please sign in again.');
    return world.addressBook(member);
  }

  // Searches the asker's own book only, so the id of another member's address is answered like an
  // unknown one.
  function find(c: Context, id: string): Address {
    const address = bookOf(c).find((saved) => saved.id === Number(id));
    if (!address) throw new Refusal(404, 'unknown-address', 'We could not find this address.');
    return address;
  }

  app.get('/api/v1/store/address.json', (c) => answer(c, bookOf(c)));

  function save(c: Context, form: AddressForm): Address {
    const book = bookOf(c);
    // The id and `enabled` come after the form's values, so a form cannot set them.
    const address = { ...toSave(form), id: ++world.lastAddressId, enabled: true };
    book.push(address);
    return address;
  }

  app.post('/api/v1/store/address.json', (c) => answer(c, save(c, c.var.params)));

  // Looks an address up, unless it says that this is one to deliver to.
  app.put('/api/v1/store/address.json', (c) => {
    const form = c.var.params;
    return answer(c, form['type'] === 'shipping' ? save(c, form) : complete(form));
  });

  app.post('/api/v1/store/address/autofill.json', (c) => answer(c, suggest(c.var.params)));

  app.put('/api/v1/store/address/:file', (c) => {
    const address = find(c, idOf(c));
    const { id, enabled } = address;
    // Changes the saved object in place. Its old `id` and `enabled` are put back last, so that the
    // changes cannot replace them.
    return answer(c, Object.assign(address, toChange(c.var.params), { id, enabled }));
  });

  app.delete('/api/v1/store/address/:file', (c) => {
    const book = bookOf(c);
    // `find` throws for an unknown id before anything is removed. Without that, `indexOf` would
    // give -1 and `splice` would take out the last address.
    book.splice(book.indexOf(find(c, idOf(c))), 1);
    return answer(c, { success: true });
  });

  app.get('/api/v1/shipping/availability.json', (c) => {
    const { addressId, storeId, courtId, brandId, limit } = c.var.params;
    // A saved address needs a signed-in member; a point or postal code does not.
    const destination = addressId ? find(c, addressId) : whereTo(c.var.params);
    // With both given, `storeId` decides and `courtId` is ignored.
    const asked =
      storeId || courtId
        ? world.stores.filter(({ id, courtId: court }) =>
            storeId ? id === Number(storeId) : court === Number(courtId),
          )
        : world.listedStores(brandId);
    const entries = asked
      .map((store) => entryOf(store, destination))
      .sort((a, b) => (a.store.distance ?? Infinity) - (b.store.distance ?? Infinity));
    const served = entries.filter(({ couriers }) => couriers.length);
    // Whoever asks for a certain store or court still gets the nearest one when none delivers,
    // with an empty list of couriers. A general search lists only stores that do, up to the limit.
    if (storeId || courtId) return answer(c, served.length ? served : entries.slice(0, 1));
    return answer(c, served.slice(0, Number(limit ?? Infinity)));
  });
};

/** A point, or the place of a postal code. */
function whereTo(form: AddressForm): Point {
  return pointOf(form) ?? placeOf(form) ?? {};
}

/** A courier takes 20 minutes, and 5 more for each kilometre begun. */
function entryOf(store: Store, destination: Point) {
  const distance = metresBetween(store['location'] ?? {}, destination);
  const delivers = (store['modes'] as string[]).includes('delivery');
  // At 2,400 metres three kilometres have begun, which makes 20 + 15 = 35 minutes. At 3,001
  // metres, or with an unknown distance, there is no courier.
  const couriers =
    delivers && distance !== undefined && distance <= REACH
      ? [{ id: 1, minutes: 20 + 5 * Math.ceil(distance / 1_000) }]
      : [];
  return { store: { ...store, menu: undefined, distance }, couriers };
}
