import type { MemberRecord, MembershipRecord } from './member-record';

/** What staff can type in when a scan fails: the card number, else the best id that a member has. */
export function membershipCode(
  member: MemberRecord | null | undefined,
  membership: MembershipRecord | null | undefined,
): string {
  if (member?.cardNo) return member.cardNo;
  return membership ? String(membership.backendId || membership.id || member?.id || '') : '';
}
