import type { ActivatedRoute } from '@angular/router';
import type { AuxInput } from '../../platform/navigation/history/aux-profile';
import type { NavParams } from '../../platform/navigation/nav-params';

/** Gives a page's parameters what its address and its opener say at this moment. */
export function takeParams(
  navParams: NavParams,
  route: ActivatedRoute,
  input: AuxInput = {},
): void {
  const { queryParams: querys, params } = route.snapshot;
  Object.assign(navParams, { route, querys, params, input });
}

export function hasRouteFlag(route: ActivatedRoute, name: 'tab' | 'menu'): boolean {
  return isOn(route.snapshot.data[name]);
}

/** Switches arrive as true or as 1. */
export function isOn(flag: unknown): boolean {
  return Number(flag) === 1;
}
