import type { Route, Routes } from '@angular/router';
import { SignedOutGuard } from '../../signin/shell/signed-out.guard';

/** The pages of a flow by their paths, for whoever is not a member yet. */
export function guestPages(pages: Record<string, Route['loadComponent']>): Routes {
  return Object.entries(pages).map(([path, loadComponent]) => ({
    path,
    loadComponent,
    canActivate: [SignedOutGuard],
    // Whatever opens above a registration brings it back as it was.
    data: { reuse: path === 'register' },
  }));
}
