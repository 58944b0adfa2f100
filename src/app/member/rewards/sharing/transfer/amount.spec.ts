/*
 * Checks judgeAmount against a balance of 120; each case names only what differs from the
 * defaults.
 */
import { type AmountChoice, judgeAmount } from './amount';

const BEYOND = { isBeyondLimit: true };
const NOT_DIGITS = { isNumeric: false };

// A preset of 121 gives no amount and no flag, since the limit is reported only for typed amounts.
// A typed -5 raises both flags.
it.each<[string, Partial<AmountChoice>, object]>([
  ['nothing yet', {}, {}],
  ['a preset', { preset: 25 }, { amount: 25 }],
  ['a preset equal to the balance', { preset: 120 }, { amount: 120 }],
  ['a preset that the balance no longer covers', { preset: 121 }, {}],
  ['an entry, over a preset', { custom: '7', preset: 25 }, { amount: 7 }],
  ['leading zeros', { custom: '007' }, { amount: 7 }],
  ['the whole balance', { custom: '120' }, { amount: 120 }],
  ['more than that', { custom: '121' }, BEYOND],
  ['zero', { custom: '0' }, BEYOND],
  ['letters', { custom: '12a' }, NOT_DIGITS],
  ['a part', { custom: '2.5' }, NOT_DIGITS],
  ['a sign', { custom: '-5' }, { ...BEYOND, ...NOT_DIGITS }],
])('%s', (_, choice, expected) => {
  // For toEqual, an undefined amount equals a missing one.
  const defaults = { amount: undefined, isBeyondLimit: false, isNumeric: true };
  expect(judgeAmount({ custom: '', balance: 120, ...choice })).toEqual({
    ...defaults,
    ...expected,
  });
});
