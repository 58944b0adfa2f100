import { distinctUntilChanged, filter, map, type Observable, pairwise } from 'rxjs';
import type { MemberContext } from './member-context';
import { isNamed, memberOf } from './member-record';

export interface MemberChange {
  /** A member has signed out or made way for another; false when a guest has signed in. */
  hasLeft: boolean;
}

/** Tells of each sign-in and sign-out from now on, but not of a changed profile or a new guest. */
export function memberChanges(memberContext: MemberContext): Observable<MemberChange> {
  return memberContext.listen('member').pipe(
    filter(isNamed),
    map(memberOf),
    map((member) => member && String(member.id)),
    distinctUntilChanged(),
    pairwise(),
    map(([former]) => ({ hasLeft: former !== null })),
  );
}
