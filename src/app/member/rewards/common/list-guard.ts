import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { MemberContext } from '../../../core/context/member/member-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { RouteGuardService } from '../../../platform/navigation/route-guard.service';

/** The route guard wants a session. On a first visit the device is still being signed in for one. */
export const afterGuestLogin: CanActivateFn = async (route, state) => {
  const routeGuard = inject(RouteGuardService);
  const manager = inject(MemberContextManager);
  if (!inject(MemberContext).isSignedIn()) await manager.checkGuestLogin();
  return routeGuard.canActivate(route, state);
};
