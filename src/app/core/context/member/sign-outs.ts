import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, pairwise } from 'rxjs';
import { sameId } from '../../../model/id';
import { SubscribeService } from '../bus/subscribe.service';
import { isNamed, memberOf, type MemberRecord } from './member-record';

/** Whether a member leaves the device to somebody else. A guest who signs in stays the same person. */
export function hasLeft(before?: MemberRecord | null, now?: MemberRecord | null): boolean {
  return !!memberOf(before) && isNamed(before) && isNamed(now) && !sameId(before?.id, now?.id);
}

/** For a service that holds something personal: `forget` runs whenever that happens. Call it in a constructor. */
export function onSignOut(forget: () => void): void {
  inject(SubscribeService)
    .getObservable('member')
    .pipe(
      filter(isNamed),
      pairwise(),
      filter(([before, now]) => hasLeft(before, now)),
      takeUntilDestroyed(),
    )
    .subscribe(forget);
}
