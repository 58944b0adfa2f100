import type { Route } from '@angular/router';
import type { FrameData } from '../../../root/outlets/frame-styles';
import { type GuardedRouteData, RouteGuardService } from '../route-guard.service';

interface DialogRouteData extends GuardedRouteData, FrameData {
  /** A dialog that is left forward stands as it was when the guest comes back. */
  reuse?: boolean;
}

/**
 * The route of a dialog, whose code is loaded on use. No visit begins there.
 *
 * @param screen Its name in the statistics.
 */
export function dialogRoute(
  path: string,
  screen: string,
  loadComponent: Route['loadComponent'],
  data: DialogRouteData = {},
): Route {
  return {
    path,
    loadComponent,
    canActivate: [RouteGuardService],
    data: { reuse: false, auth: false, entry: false, checkpoint: false, screen, ...data },
  };
}
