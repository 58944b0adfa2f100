/*
 * Runs placeOf through the modes and compares each place as one line of text, its values joined in
 * the order they were set.
 */
import { makeStore } from '@test/records/store';
import type { OrderMode } from '../../../model/order/order-mode';
import { type PlaceFacts, placeOf } from './places';

/**
 * Every text differs by store and by source, so an expected line shows whether the phone came from
 * the store or its location.
 */
const shop = (name: string) =>
  makeStore({
    name,
    phone: `${name} phone`,
    location: { full: `${name} Road`, full_zh: `${name} 道`, phone: `${name} hotline` },
  });

const FACTS: PlaceFacts = {
  store: shop('Stall'),
  court: { name: 'Court' },
  catering: { delivered: false, store: shop('Kitchen') },
  language: 'zh',
};
/**
 * Without a name the address is called by its street, "Pier".
 */
const catered = { delivered: true, address: { street: 'Pier', full: '7 Pier' } };

describe('placeOf', () => {
  it.each<[OrderMode | null, Partial<PlaceFacts>, string | undefined]>([
    ['takeaway', {}, 'pickup-at, Court, Stall 道, Stall phone, true'],
    ['dinein', { court: null }, 'dinein-at, Stall, Stall 道, Stall phone'],
    ['preorder', {}, 'preorder-at, Stall, Stall Road, Stall phone'],
    ['catering', {}, 'pickup-at, Kitchen, Kitchen 道, Kitchen phone'],
    ['catering', { catering: catered }, 'delivery-card-subtitle, Pier, 7 Pier, Stall hotline'],
    ['takeaway', { store: {} }, undefined],
    ['byod', {}, undefined],
  ])('a %s order with %j: %s', (mode, facts, words) => {
    // The facts of a case come last and replace the defaults; without a place, text stays
    // undefined.
    const place = placeOf({ ...FACTS, mode, ...facts });
    const text = place && Object.values(place).join(', ');
    expect(text?.replace('byod.pages.checkout-page.', '')).toBe(words);
  });
});
