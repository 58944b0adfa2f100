import { inject, Injectable } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  NavigationEnd,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
import { filter, take } from 'rxjs';
import { MemberContext } from '../../core/context/member/member-context';
import { RoutingService } from '../../platform/navigation/routing.service';
import { brandOrGroup } from '../../platform/navigation/targets/home';

/** The route data that the guard reads. Pages of a module take them from the route that mounts it. */
export interface MemberRouteData {
  /** Spelled so wherever it is written or read. */
  authGurard?: { requireMember?: boolean };
}

/** Keeps guests out of the pages that need a member, and brings them back after signing in. */
@Injectable({ providedIn: 'root' })
export class MemberRouteGuard {
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly memberContext = inject(MemberContext);

  canActivate({ data }: Pick<ActivatedRouteSnapshot, 'data'>, { url }: RouterStateSnapshot) {
    const { authGurard }: MemberRouteData = data;
    if (!authGurard?.requireMember || this.holdsMember()) return true;
    console.log('redirect to login');
    // Sign-in lies above a page. As the first address of a visit, this one has none below it.
    if (this.router.url !== '/') this.openSignIn(url);
    else this.showHome(() => this.openSignIn(url));
    return false;
  }

  private holdsMember(): boolean {
    const { memberContext } = this;
    const isMember = memberContext.isSignedIn() && !memberContext.isGuest();
    return isMember || !!memberContext.member?.membership;
  }

  private openSignIn(returnUrl: string): void {
    const path = `auth/login/${brandOrGroup(this.memberContext)}`;
    this.routingService.navigateModal(
      path,
      {},
      { state: { returnUrl }, skipLocationChange: false },
    );
  }

  private showHome(then: () => void): void {
    const shown = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
    shown.pipe(take(1)).subscribe(then);
    this.routingService.goHome('', { replaceUrl: true });
  }
}

/** The name under which the app's own pages list the guard. */
export const AppMemberRouteGuard = MemberRouteGuard;
