import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, pairwise } from 'rxjs';
import { sameId } from '../../../model/id';
import { SubscribeService } from '../bus/subscribe.service';
import { memberOf } from './member-record';

/**
 * For a service that holds something personal: `forget` runs whenever a member leaves the device to
 * somebody else. A guest who signs in stays the same person. Call it in a constructor.
 */
export function onSignOut(forget: () => void): void {
  inject(SubscribeService)
    .getObservable('member')
    .pipe(
      pairwise(),
      filter(([before, now]) => !!memberOf(before) && !sameId(before?.id, now?.id)),
      takeUntilDestroyed(),
    )
    .subscribe(forget);
}
