import type { MembershipRecord, TierPolicy } from '../../../core/context/member/member-record';

type Policies = readonly TierPolicy[] | null | undefined;
type Card = MembershipRecord | null | undefined;

/** Older records give the tier itself in the place of its key. */
function keyOf(policy?: TierPolicy): string {
  const tier = policy?.tier as string | { name?: string } | undefined;
  return (typeof tier === 'object' ? tier.name : tier) ?? '';
}

/** Whether the member holds the highest tier, with nothing left to earn. */
export function isTopTier(policies: Policies, card: Card): boolean {
  const top = keyOf(policies?.at(-1));
  const held = card?.memberTierPolicy;
  return !!top && keyOf(held) === top && !held?.pointsToNextTier;
}

/** That of the last tier has no next one, and keeps its own name. */
export function nextTierName(policies: Policies, card: Card): string {
  const held = keyOf(card?.memberTierPolicy);
  const position = held ? (policies ?? []).findIndex((policy) => keyOf(policy) === held) : -1;
  if (!policies || position < 0) return '';
  return policies[Math.min(position + 1, policies.length - 1)].name ?? '';
}

/** With two digits, unless it is a whole number. */
export function remainingPoints(card: Card): string {
  const rest = (card?.memberTierPolicy?.pointsToNextTier ?? 0) - (card?.tierPoints ?? 0);
  if (rest <= 0) return '0';
  return Number.isInteger(rest) ? String(rest) : rest.toFixed(2);
}
