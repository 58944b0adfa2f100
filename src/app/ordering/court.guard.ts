import { inject, Injector } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { unchanged } from '../core/answers';
import { MainContext } from '../core/context/main-context';
import { sameId } from '../model/id';
import { withoutParam } from '../platform/navigation/address';

/**
 * A visit that begins at a food court's menu or orders, as after a reload or back from a payment
 * page, knows the brand alone. Without the court, the cart with the lines of its stores would not
 * come back, and its stores would have no names. A store outside the court ends it: the back end
 * takes no order there that names a court.
 */
export const courtGuard: CanActivateFn = async ({ params, queryParams }, { url }) => {
  const context = inject(MainContext);
  const router = inject(Router);
  const courtId = params['courtId'] ?? queryParams['courtId'];
  if (!courtId && !context.court) return true;

  const injector = inject(Injector);
  const { isOutside, PlaceContext } = await import('../core/context/place-context');
  const place = injector.get(PlaceContext);
  if (courtId && !sameId(context.courtId, courtId)) {
    const isUnderWay = unchanged(() => router.currentNavigation()?.id);
    await place.adopt('court', courtId, isUnderWay);
    // The guest has gone elsewhere meanwhile, perhaps into another food court.
    if (!isUnderWay()) return false;
  }
  if (!isOutside(context.court, params['storeId'])) return true;
  place.leaveCourt();
  return !courtId || router.parseUrl(withoutParam(url, 'courtId'));
};
