import type { MembershipRecord, TierPolicy } from '../../../../core/context/member/member-record';
import { GOLD_TIER, tierByName } from '../tiers';

type Membership = MembershipRecord | null | undefined;

export function isTopTier(membership: Membership): boolean {
  const tier = membership?.memberTierPolicy?.tier;
  const name = (typeof tier === 'object' && tier.name) || membership?.tierName;
  return GOLD_TIER.includes(name ?? '');
}

/** What a member has to spend in all to reach the next tier; 0 when nobody says. */
export function nextTierThreshold(membership: Membership): number {
  const { nextTierPolicy, pointsToNextTier } = membership?.memberTierPolicy ?? {};
  if (nextTierPolicy?.pointsToAdvance) return nextTierPolicy.pointsToAdvance;
  const tierPoints = membership?.tierPoints;
  if (pointsToNextTier == null || tierPoints == null) return 0;
  return pointsToNextTier + tierPoints;
}

/** In percent, and over 100 for who has spent more. */
export function calcProgress(membership: Membership): number {
  const threshold = nextTierThreshold(membership);
  return threshold ? ((membership?.tierPoints ?? 0) / threshold) * 100 : 0;
}

/** The policy after the one of the member; the last one is its own next. */
export function genNextTierName(
  membership: Membership,
  policies: readonly TierPolicy[],
): string | undefined {
  const name = membership?.memberTierPolicy?.name;
  const position = name ? policies.findIndex(({ tier }) => tier === name) : -1;
  return position < 0 ? undefined : (policies[position + 1] ?? policies[position])?.name;
}

/** The key of the line under the bar, with its parameters. */
export function genTierHint(
  membership: Membership,
  nextTierName?: string,
): { key: string; money?: number; tierKey?: string } {
  if (isTopTier(membership)) return { key: 'crm.home.member-header-card.top-tier-msg' };
  if (membership?.tierPoints === 0) return { key: 'crm.home.member-header-card.no-spending' };
  return {
    key: 'crm.home.member-header-card.progress-desc',
    money: membership?.memberTierPolicy?.pointsToNextTier ?? 0,
    tierKey:
      tierByName(nextTierName) === 'gold'
        ? 'crm.membership.membership-hub-page.tier.gold'
        : 'crm.home.member-header-card.next-tier',
  };
}
