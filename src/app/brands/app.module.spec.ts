/*
 * Loads each edition through its entry in `EDITIONS` and compares the pages that require a member
 * with a fixed list. It reads route data only and draws nothing. A second test ties the editions
 * to the seeded brands and to the address lists of the journeys, so an edition that no journey can
 * reach fails here.
 */
import type { Routes } from '@angular/router';
import { smallBrands } from '../../../backend/seeds/editions/brands';
import { ADDRESSES } from '../../../e2e/whole/addresses/all';
import { EDITIONS } from './app.module';

const RONDIVO_ACCOUNT = [
  ...['address', 'myprofile', 'paymentMethods', 'reset', 'transactionHistory'],
  ...['shareCoupon', 'shareEstamp', 'shareEstampDetail', 'sharePoint', 'sharePointDetail'],
];

it.each([
  ['standard', ['membership', 'stamps']],
  ['wenlaki', ['membership', 'rewards']],
  ['quorel-zero', ['membership', 'rewards']],
  ['quilosg', ['directory', 'membership', 'rewards']],
  ['quilohk', ['directory', 'membership', 'rewards']],
  ['corvesh', ['membership', 'rewards']],
  ['dantoro', ['membership', 'rewards']],
  ['ph', ['membership', 'inbox']],
  ['rondivo-hk', ['membership', 'rewards', ...RONDIVO_ACCOUNT]],
])('a guest of the edition %s signs in for %j', async (name, pages) => {
  const edition = (await EDITIONS.get(name)!()) as unknown as { routes: Routes };
  // The first route with children holds the pages, and its first child has to be the home page.
  const { children = [] } = edition.routes.find((route) => route.children)!;
  const [{ path: home }, ...others] = children;
  // Only the first segment of a path is kept, and repeats are not merged.
  const closed = others
    .filter(({ data }) => data?.['authGurard']?.requireMember)
    .map(({ path }) => path?.split('/')[0]);
  expect(home).toBe('home/brand/:brandId');
  // `estamps` is closed in every edition, so the table leaves it out.
  expect(closed.toSorted()).toEqual(['estamps', ...pages].toSorted());
});

it('every edition is that of a brand of the stand-in, whose addresses journeys open', () => {
  const opened = ADDRESSES.map(({ programme }) => programme);
  const brands = smallBrands.filter(({ host }) => opened.includes(host));
  const tried = new Set<string | undefined>(brands.map(({ module }) => module));
  expect([...EDITIONS.keys()].filter((name) => !tried.has(name))).toEqual([]);
});
