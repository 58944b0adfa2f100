import { ecreditRatio, priceOfUnits, unitsForPrice } from './ecredit-units';

// prettier-ignore
it.each([
  // places, ratio, units, their price
  [0,         1,    500,    500],
  [2,         0.01, 10_000, 100],
  [2,         0.01, 1999,   19.99],
  ['2',       0.01, 2990,   29.9],
  [null,      0,    10_000, 0],
  ['',        0,    10_000, 0],
])('with %j places a unit is worth %d, and %d units cost %d', (places, ratio, units, price) => {
  expect([ecreditRatio(places), priceOfUnits(units, places)]).toEqual([ratio, price]);
  if (ratio) expect(unitsForPrice(price, places)).toBe(units);
});
