import type { MembershipRecord, TierPolicy } from '../../../core/context/member/member-record';
import { sameId } from '../../../model/id';
import type { Crm } from '../../../model/store/crm';
import { canRenew } from '../renewal';

type Membership = MembershipRecord | null | undefined;

export function isPresentTier({ id }: TierPolicy, membership: Membership): boolean {
  const present = membership?.memberTierPolicy?.id;
  return present !== undefined && sameId(id, present);
}

/** Whether the programme sells the tier to holders of the member's. */
export function isSoldTo(membership: Membership, { purchasableForTierIds }: TierPolicy): boolean {
  const present = membership?.memberTierPolicy?.id;
  return !!present && !!purchasableForTierIds?.some((id) => sameId(id, present));
}

/** The tiers that the member may buy now: the present one only once it can be renewed. */
export function purchasableTiers(membership: Membership, crm?: Crm | null): TierPolicy[] {
  const renewable = !!membership && canRenew(membership, crm);
  return (crm?.memberTierPolicies ?? [])
    .filter((policy) => isSoldTo(membership, policy))
    .filter((policy) => renewable || !isPresentTier(policy, membership));
}
