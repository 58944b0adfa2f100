/*
 * Checks the sums and texts behind the progress bar on plain records, without rendering anything.
 * The tables cover the threshold with its percentage and the choice of hint; the last test looks
 * up the following tier in a list.
 */
import { expect, it } from 'vitest';
import type { MembershipRecord, TierPolicy } from '../../../../core/context/member/member-record';
import { calcProgress, genNextTierName, genTierHint, nextTierThreshold } from './tier-progress';

const basic = (tierPoints?: number, policy: TierPolicy = {}): MembershipRecord => ({
  tierPoints,
  memberTierPolicy: { name: 'Basic Card', tier: { name: 'Basic Card' }, ...policy },
});
/**
 * This amount is used as it stands, before any sum: 120 of 500 points make 24 percent.
 */
const toGold = { nextTierPolicy: { name: 'Gold Card', pointsToAdvance: 500 } };

// Without a next policy the threshold is the rest plus the points so far, 380 + 120 = 500. If
// either is null or undefined, it is 0, and so is the progress, which avoids a division by zero.
// 600 of 500 stays at 120, as nothing caps it.
it.each<[string, MembershipRecord | undefined, number, number]>([
  ['the next policy says', basic(120, toGold), 500, 24],
  ['only the rest is known', basic(120, { pointsToNextTier: 380 }), 500, 24],
  ['more than enough', basic(600, toGold), 500, 120],
  ['nothing spent', basic(0, toGold), 500, 0],
  ['a rest of null', basic(640, { pointsToNextTier: null as never }), 0, 0],
  ['no points told', basic(undefined, { pointsToNextTier: 380 }), 0, 0],
  ['no membership', undefined, 0, 0],
])('threshold and progress: %s', (_, membership, threshold, progress) => {
  expect([nextTierThreshold(membership), calcProgress(membership)]).toEqual([threshold, progress]);
});

it.each<[string, MembershipRecord | undefined, string | undefined, string, string?]>([
  ['gold by its tier record', { memberTierPolicy: { tier: { name: '金卡' } } }, '', 'top-tier-msg'],
  ['gold by the tier’s name', { tierName: 'gold card' }, '', 'top-tier-msg'],
  ['no other writing', { tierName: 'GOLD CARD' }, '', 'progress-desc', 'next-tier'],
  ['nothing spent', basic(0), 'Gold Card', 'no-spending'],
  ['towards gold', basic(120), 'Gold Card', 'progress-desc', 'tier.gold'],
  ['nobody', undefined, undefined, 'progress-desc', 'next-tier'],
])('hint: %s', (_, membership, nextTierName, key, tierKey) => {
  // For a row without a tier key both sides of the last check are undefined, so a hint that did
  // carry one would give false and fail.
  const hint = genTierHint(membership, nextTierName);
  expect(hint.key.split('member-header-card.')[1]).toBe(key);
  expect(hint.tierKey?.endsWith(tierKey ?? ' ')).toBe(tierKey && true);
});

// The member's policy name is compared with each entry's `tier`, hence the same word in both
// fields. 'Jade Card' is not in the list and gets undefined.
it('finds the next tier in the programme’s list, whose last one follows itself', () => {
  const policies = ['Basic Card', 'Gold Card'].map((name) => ({ name, tier: name }));
  const next = (name: string) => genNextTierName({ memberTierPolicy: { name } }, policies);
  expect(['Basic Card', 'Gold Card', 'Jade Card'].map(next)).toEqual([
    'Gold Card',
    'Gold Card',
    undefined,
  ]);
});
