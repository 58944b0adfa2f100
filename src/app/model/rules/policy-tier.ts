import type { MembershipRecord } from '../../core/context/member/member-record';

/**
 * The tier that a member's policy gives, as prices name it. Where the policy holds the tier's record
 * instead, the membership itself names it.
 */
export function policyTier(membership?: MembershipRecord | null): string | number | undefined {
  const tier = membership?.memberTierPolicy?.tier;
  return typeof tier === 'object' ? membership?.tier : tier;
}
