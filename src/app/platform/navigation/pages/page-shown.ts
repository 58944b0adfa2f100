import type { ActivatedRoute, Router } from '@angular/router';

/** Whether the route's page is on the screen, perhaps below a dialog, and not kept under another page. */
export function isPageShown(router: Router, page: ActivatedRoute): boolean {
  const holdsPage = (route: ActivatedRoute): boolean =>
    route === page || route.children.some(holdsPage);
  return holdsPage(router.routerState.root);
}
