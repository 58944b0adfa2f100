/*
 * Passes navigations around as plain data and builds those that open a page.
 */
import type { NavigationExtras, Params } from '@angular/router';
import type { AuxInput } from '../history/aux-profile';

/** One navigation, decided but not yet made. */
export interface Destination {
  via: 'page' | 'dialog';
  path: string;
  extras: NavigationExtras;
  input?: AuxInput;
}

export function page(path: string, queryParams: Params, extras?: NavigationExtras): Destination {
  // A `queryParams` inside `extras` replaces the argument as a whole.
  return { via: 'page', path, extras: { queryParams, ...extras } };
}
