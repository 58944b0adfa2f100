import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type GuardResult,
  RedirectCommand,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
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
  private readonly router = inject(Router);
  private readonly location = inject(Location);

  canActivate(
    { data }: Pick<ActivatedRouteSnapshot, 'data'>,
    { url }: RouterStateSnapshot,
  ): GuardResult {
    const { authGurard }: MemberRouteData = data;
    if (!authGurard?.requireMember || this.holdsMember()) return true;
    // A member who has signed out steps back past these pages, and is not held up at each of them.
    if (this.isHistoryStep()) return this.stay();
    this.signInInstead.open({ returnUrl: url });
    return false;
  }

  /** Only the router's own entries have an id. */
  private isHistoryStep(): boolean {
    const entry = this.location.getState() as { navigationId?: number } | null;
    return this.router.currentNavigation()?.trigger === 'popstate' && !!entry?.navigationId;
  }

  /** Not a refusal, which the router would undo: the page on show takes the place of the refused one. */
  private stay(): RedirectCommand {
    const here = this.router.parseUrl(this.router.url);
    return new RedirectCommand(here, { replaceUrl: true, onSameUrlNavigation: 'reload' });
  }

  private holdsMember(): boolean {
    const { memberContext } = this;
    return memberContext.holdsMember() || !!memberContext.member?.membership;
  }
}

/** The name under which the app's own pages list the guard. */
export const AppMemberRouteGuard = MemberRouteGuard;
