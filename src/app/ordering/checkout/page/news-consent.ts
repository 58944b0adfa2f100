import type { MemberContext } from '../../../core/context/member/member-context';

/** What the member has answered when asked for news, in the profile or before; undefined if never. */
export function newsConsent({
  member,
  membership,
}: Pick<MemberContext, 'member' | 'membership'>): boolean | undefined {
  return membership?.marketing ?? member?.marketing;
}
