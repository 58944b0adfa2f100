/*
 * Checks the tip rules with tables: when tips are offered, how a percentage is rounded and which
 * typed amounts pass.
 */
import {
  calculateTipValueByPercent,
  isAcceptedTip,
  offersTips,
  type TipSituation,
} from './tip-rules';

it.each<[Partial<TipSituation>, boolean]>([
  [{}, false],
  [{ hasPolicy: true }, true],
  [{ enableTipping: true }, false],
  [{ hasPolicy: true, enableTipping: true, mode: 'byod' }, false],
  [{ hasPolicy: true, enableTipping: true, method: 'cod' }, false],
  [{ hasPolicy: true, cashPaymentAcceptTips: true, method: 'cash' }, false],
  [{ hasPolicy: true, enableTipping: true, cashPaymentAcceptTips: true, method: 'cod' }, true],
])('%j offers tips: %s', (changes, expected) => {
  // The row's changes are spread last, so they can replace the mode as well as the switches.
  const none = { hasPolicy: false, enableTipping: false, cashPaymentAcceptTips: false };
  expect(offersTips({ mode: 'dinein', ...none, ...changes })).toBe(expected);
});

// At precision -1, 10 percent of 250 is 25, or 2.5 steps of ten, which rounds up to 30.
it.each([
  [15, 32.5, 2, 4.88],
  [15, 28.5, 2, 4.27],
  [15, 32.5, 0, 5],
  [10, 250, -1, 30],
  [10, 1490, -2, 100],
])('%d percent of %d at precision %d is %d', (percentage, subtotal, precision, tip) => {
  expect(calculateTipValueByPercent(subtotal, percentage, precision)).toBe(tip);
});

it.each([
  [2, [5, 5.25, 0.07], [5.255, 0, -1, null]],
  [0, [7], [7.5]],
  [-1, [20], [25, 5, 4]],
])('precision %d accepts %j and refuses %j', (precision, accepted, refused) => {
  // Filtering both lists together shows in one comparison that the accepted amounts pass and the
  // refused ones do not.
  const all = [...accepted, ...refused];
  expect(all.filter((amount) => isAcceptedTip(amount, precision))).toEqual(accepted);
});
