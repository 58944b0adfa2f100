import type { MemberRecord, SavedMember } from './member-record';

/** What the member holds in the e-wallet. */
export function ecreditOf({
  member,
  membership,
}: Pick<SavedMember, 'member' | 'membership'>): MemberRecord['ecredit'] {
  return member?.ecredit ?? membership?.member?.ecredit;
}
