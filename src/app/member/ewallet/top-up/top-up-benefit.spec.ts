/*
 * Checks what fills the gaps in a benefit: the usual saving of 5, and a price that stops at 0.
 */
import { getTopUpBenefit } from './top-up-benefit';

it.each([
  [{}, 100, { currency: 'HKD', currencySign: '$', savingMoney: 5, realPay: 95 }],
  [{}, 3, { currency: 'HKD', currencySign: '$', savingMoney: 5, realPay: 0 }],
  [{ savingMoney: 10, realPay: 0, currency: 'SGD' }, 100, { currency: 'SGD', realPay: 90 }],
])('the benefit of %j at a price of %d', (item, price, benefit) => {
  const context = { currency: 'HKD', currencySign: '$' };
  // In the last row a realPay of 0 counts as not given, so 100 less 10 makes 90.
  expect(getTopUpBenefit(item, price, context)).toMatchObject(benefit);
});
