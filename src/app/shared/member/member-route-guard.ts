import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import { MemberContext } from '../../core/context/member/member-context';
import { SignInInstead } from './sign-in-instead';

/** The route data that the guard reads. Pages of a module take them from the route that mounts it. */
export interface MemberRouteData {
  /** Spelled so wherever it is written or read. */
  authGurard?: { requireMember?: boolean };
}

/** Keeps guests out of the pages that need a member, and brings them back after signing in. */
@Injectable({ providedIn: 'root' })
export class MemberRouteGuard {
  private readonly memberContext = inject(MemberContext);
  private readonly signInInstead = inject(SignInInstead);

  canActivate({ data }: Pick<ActivatedRouteSnapshot, 'data'>, { url }: RouterStateSnapshot) {
    const { authGurard }: MemberRouteData = data;
    if (!authGurard?.requireMember || this.holdsMember()) return true;
    this.signInInstead.open({ returnUrl: url });
    return false;
  }

  private holdsMember(): boolean {
    const { memberContext } = this;
    const isMember = memberContext.isSignedIn() && !memberContext.isGuest();
    return isMember || !!memberContext.member?.membership;
  }
}

/** The name under which the app's own pages list the guard. */
export const AppMemberRouteGuard = MemberRouteGuard;
