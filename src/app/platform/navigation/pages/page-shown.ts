import type { ActivatedRoute, Router } from '@angular/router';
import { unchanged } from '../../../core/answers';
import { pathOf } from '../address';

/** Whether the route's page is on the screen, perhaps below a dialog, and not kept under another page. */
export function isPageShown(router: Router, page: ActivatedRoute): boolean {
  const holdsPage = (route: ActivatedRoute): boolean =>
    route === page || route.children.some(holdsPage);
  return holdsPage(router.routerState.root);
}

/** The page on the screen, perhaps below a dialog. */
export function pageOnShow({ routerState }: Router): ActivatedRoute {
  let page = routerState.root;
  // The router lists the primary outlet first.
  while (page.firstChild) page = page.firstChild;
  return page;
}

/** Remembers the page of now, and tells later whether the guest is still there. For code without a route. */
export function stillHere(routing: { getPrimaryPath(): string }): () => boolean {
  return unchanged(() => pathOf(routing.getPrimaryPath()));
}
