import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import { MemberContext } from '../../core/context/member/member-context';
import { SignInInstead } from '../../shared/member/sign-in-instead';

/** Lets members order, and whoever has chosen to go on as a guest. Anybody else may choose now. */
@Injectable({ providedIn: 'root' })
export class MemberOrGuestGuard {
  private readonly memberContext = inject(MemberContext);
  private readonly signInInstead = inject(SignInInstead);

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): boolean {
    const { member, membership, continueAsGuest } = this.memberContext;
    if ((member && membership) || continueAsGuest) return true;
    this.memberContext.returnUrl = url;
    this.signInInstead.open({ allowSkip: true });
    return false;
  }
}
