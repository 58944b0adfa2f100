import type { Routes, UrlMatcher } from '@angular/router';

/** Also serves the addresses that only begin like the hub's, as old links do. */
export const membershipHubPageProvide: UrlMatcher = (segments) =>
  segments.length === 1 && segments[0]?.path.startsWith('membershipHub')
    ? { consumed: segments }
    : null;

/** Tried in order. A page that is built adds its row at its place. */
export const MEMBERSHIP_ROUTES: Routes = [];
