/*
 * Checks the figures that are derived from a priced order: what is left after the points, the
 * total summed anew and trimmed, and the lines that offers bring. `terms` supplies the currency
 * and settings that steer the rounding, and `bill` makes a fresh order for each case, because
 * formatting overwrites `grandTotal`.
 */
import { makeOrder } from '@test/records/order';
import { getNetAmount, getOfferItemPriceSafe, setStoreGrandTotalFormat } from './net-amount';
import type { Terms } from './terms';

const terms = (more: Partial<Terms> = {}): Terms => ({ currency: 'SGD', settings: {}, ...more });
/**
 * Holds mode and place but not the switch `checkoutTrimDecimals`. Without it the net amount stays
 * at 39.85, while the formatted total still goes up from 47.35 to 48.
 */
const roundUp = { checkoutTrimDecimalsMode: 'roundup', checkoutTrimDecimalsPlace: 0 };

// The points are worth 7.5. The parts of the bill come to 47.35.
const bill = () =>
  makeOrder({
    grandTotal: 47.35,
    usedPoints: 75,
    total: 40,
    discount: 2,
    handling: 3,
    serviceCharge: 4,
    taxes: [{ amount: 2.35 }, { amount: 3.6, inclusive: true }],
    offers: [{ orderitems: [{ total: 4.1 }, { total: 4.2 }] }, { orderitems: [{ total: 8 }] }],
  });

// prettier-ignore
it.each([
  ['without a value of points', terms(), 47.35, 47.35],
  ['in cents', terms({ pointsFactor: 0.1 }), 39.85, 47.35],
  ['in a currency of one place', terms({ pointsFactor: 0.1, currency: 'HKD' }), 39.9, 47.4],
  ['trimmed', terms({ pointsFactor: 0.1, settings: { checkoutTrimDecimals: true, ...roundUp } }), 40, 48],
  ['with the trimming switched off', terms({ pointsFactor: 0.1, settings: roundUp }), 39.85, 48],
  ['with points beyond the bill', terms({ pointsFactor: 1 }), -27.65, 47.35],
])('nets and formats a bill %s', (_, given, net, formatted) => {
  const order = bill();
  // Has to come before the formatting, which replaces the `grandTotal` that the points are taken
  // from.
  expect(getNetAmount(order, given)).toBe(net);
  setStoreGrandTotalFormat(order, given);
  expect(order.grandTotal).toBe(formatted);
});

it('sums the lines that offers bring, and the bill with them', () => {
  // Starting from 0 shows that the total is rebuilt from the parts: 40 - 2 + 3 + 4 + 2.35 = 47.35,
  // without the inclusive 3.6.
  const order = Object.assign(bill(), { grandTotal: 0 });
  expect([getOfferItemPriceSafe(order, terms()), order.grandTotal]).toEqual([16.3, 47.35]);
});
