/*
 * Checks the distance formula against known values, then how BrandStores sorts, limits and keeps
 * its stores.
 */
import { makeStore } from '@test/records/store';
import { BrandStores } from './brand-stores';
import { calDistance } from './distance';

const at = (latitude: number, longitude = 114) => ({ latitude, longitude });

it('a degree to the north is 111 km, and no way at all is none', () => {
  expect(calDistance(at(22), at(23))).toBeCloseTo(111.19, 2);
  expect(calDistance(at(22.3, 114.2), at(22.3, 114.2))).toBe(0);
});

it('sorts the stores around a place, and leaves the brand’s own records alone', () => {
  // Store 2 has no location and is dropped by the constructor.
  const records = [[1, at(24)], [2], [3, at(22)], [4, at(23)]].map(([id, location]) =>
    makeStore({ id, location }),
  );
  const source = new BrandStores(records);
  // The limit of 2 cuts store 1, two degrees away, from the answer only; the source still lists
  // it, in last place.
  const near = source.getCloestStores(at(22), 2);
  expect(near.map(({ id, distance = NaN }) => [id, Math.round(distance)])).toEqual([
    [3, 0],
    [4, 111],
  ]);
  expect(source.allStores.map(({ id }) => id)).toEqual([3, 4, 1]);
  // The distances were set on copies.
  expect(records.map(({ distance }) => distance)).toEqual(records.map(() => undefined));
});
