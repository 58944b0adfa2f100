/*
 * Checks the three tier helpers together against one table, where each row gives a card and the
 * expected trio: top tier or not, name of the next tier, points still to earn.
 */
import { isTopTier, nextTierName, remainingPoints } from './tier-hint';

/**
 * The order counts: C, the last entry, is the top tier.
 */
const POLICIES = ['A', 'B', 'C'].map((tier) => ({ tier, name: `Card ${tier}` }));
const card = (tier: string, pointsToNextTier?: number, tierPoints?: number) => ({
  memberTierPolicy: { tier, pointsToNextTier },
  tierPoints,
});

// In the second row 500 - 487.5 leaves 12.5, which is no whole number and so reads 12.50.
it.each([
  ['on the way', card('A', 500, 300), [false, 'Card B', '200']],
  ['part of a point', card('B', 500, 487.5), [false, 'Card C', '12.50']],
  ['further than needed', card('B', 500, 620), [false, 'Card C', '0']],
  ['at the top', card('C', 0, 900), [true, 'Card C', '0']],
  ['at the top, with points to earn', card('C', 100), [false, 'Card C', '100']],
  ['of a tier that is gone', card('X', 100), [false, '', '100']],
  ['without a tier', {}, [false, '', '0']],
])('the way to the next tier of a member %s', (_, membership, expected) => {
  const hint = [
    isTopTier(POLICIES, membership),
    nextTierName(POLICIES, membership),
    remainingPoints(membership),
  ];
  expect(hint).toEqual(expected);
});
