import { inject, Injector } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { MainContext } from '../core/context/main-context';
import { sameId } from '../model/id';

/**
 * A visit that begins at a food court's menu or orders, as after a reload or back from a payment
 * page, knows the brand alone. Without the court, the cart with the lines of its stores would not
 * come back, and its stores would have no names.
 */
export const courtGuard: CanActivateFn = async ({ params, queryParams }) => {
  const courtId = params['courtId'] ?? queryParams['courtId'];
  if (!courtId || sameId(inject(MainContext).courtId, courtId)) return true;
  const injector = inject(Injector);
  const { PlaceContext } = await import('../core/context/place-context');
  await injector.get(PlaceContext).adopt('court', courtId);
  return true;
};
