/*
 * Covers the name under which a detected address is saved and found again, and the choice of the
 * row below the tabs.
 */
import type { OrderMode } from '../../model/order/order-mode';
import { detectedAddress, detectedName } from './detected-address';
import { type Found, rowOf } from './found';

it.each([
  [{ street: 'Moon Street', building: 'Star House', full: 'All' }, 'Moon Street-Star House'],
  [{ street: 'Moon Street', full: 'All' }, 'Moon Street-'],
  [{ full: 'All' }, 'All'],
])('the address %j is found again as "%s"', (place, name) => {
  expect(detectedName(place)).toBe(name);
  expect(detectedAddress(place).name).toBe(name);
});

/**
 * An empty object will do, because rowOf only tests whether a store is there.
 */
const store = {} as Found['store'];

// Searching outranks everything, and the delivery tab goes by the address: a store alone still
// gives "prompt".
it.each<[OrderMode, Found | undefined, boolean, string]>([
  ['takeaway', undefined, true, 'waiting'],
  ['takeaway', undefined, false, 'prompt'],
  ['takeaway', { store }, false, 'store'],
  ['delivery', { store }, false, 'prompt'],
  ['delivery', { address: {} }, false, 'address'],
])('the %s tab with %j, searching %s, shows the row "%s"', (mode, found, isSearching, row) => {
  expect(rowOf(mode, found, isSearching)).toBe(row);
});
