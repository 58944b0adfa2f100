import { Injectable } from '@angular/core';
import type { GuardResult, MaybeAsync } from '@angular/router';

/** Lets a page that is in the middle of a payment decide whether it may be left. */
@Injectable({ providedIn: 'root' })
export class CanBackFromSecureVerifyGuard {
  canDeactivate(page: { canDeactivate?(): MaybeAsync<GuardResult> }): MaybeAsync<GuardResult> {
    return page?.canDeactivate?.() ?? true;
  }
}
