/*
 * Feeds reconcileCodes held codes and a pricing answer, and compares the members it would write
 * back.
 */
import { type HeldCode, type PricedCodes, reconcileCodes } from './reconcile-codes';

/**
 * Both sets share discount 504, so a promotion cannot tell them apart; the result names whichever
 * one is held.
 */
const SET_A = { code: 'SET-A', discountId: 504 };
const SET_B = { code: 'SET-B', discountId: 504 };
const BIG = { code: 'BIG500', discountId: 502 };
const UNCHECKED = { code: 'MOON10' };
/**
 * The id is text while the held codes carry numbers, so the match must not depend on the type.
 */
const promotions = [{ id: '504' }];

// In the last row both ids are missing, and two missing ids must not count as a match.
it.each<[string, HeldCode[], PricedCodes, boolean, PricedCodes]>([
  ['an applied code that is not echoed', [SET_A], { promotions }, false, { promoCode: 'SET-A' }],
  ['only the held code of a set', [SET_B], { promotions }, true, { promoCodes: ['SET-B'] }],
  [
    'echoed and applied codes in their order, but none that does not apply',
    [SET_A, BIG, UNCHECKED],
    { promotions, promoCodes: ['MOON10'] },
    true,
    { promoCodes: ['SET-A', 'MOON10'] },
  ],
  ['the answer as it is when no code counts', [BIG], { promotions }, false, {}],
  ['no code without a discount that is not echoed', [UNCHECKED], { promotions: [{}] }, true, {}],
])('a pricing keeps %s', (_, held, answer, severalCodes, written) => {
  expect(reconcileCodes(held, answer, severalCodes)).toEqual(written);
});
