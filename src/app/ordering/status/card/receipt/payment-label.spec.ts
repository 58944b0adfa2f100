/*
 * Pins what decides the label: a known `subpay` wins over `payment`, a full name over a part of
 * it, and without a `payment` there is none.
 */
import { paymentLabel } from './payment-label';

it.each([
  ['payme', 'apple', 'payments.applepay'],
  ['empty', 'ecredit', 'payments.ewallet'],
  ['mpgs', 'unknown', 'payments.creditcard'],
  ['gcash', undefined, 'payments.gcash'],
  ['CASH_ON_SITE', undefined, 'payments.cash'],
  ['MPAY-Octopus-cash', undefined, 'payments.oepay'],
  ['Store-Octopus', undefined, ''],
  ['ecredit', undefined, ''],
  [undefined, 'cash', ''],
])('the payment %s with %s is labelled "%s"', (payment, subpay, label) => {
  expect(paymentLabel({ payment, subpay })).toBe(label);
});
