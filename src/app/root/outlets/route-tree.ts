import type { ActivatedRouteSnapshot, Router } from '@angular/router';

/** The entry of the root table that is shown in an outlet. */
export function mountIn(router: Router, outlet: string): ActivatedRouteSnapshot | undefined {
  return router.routerState.snapshot.root.children.find((child) => child.outlet === outlet);
}

/** The page at the end of a route. It has inherited the data of all routes above it. */
export function leafOf(route: ActivatedRouteSnapshot): ActivatedRouteSnapshot {
  return route.firstChild ? leafOf(route.firstChild) : route;
}
