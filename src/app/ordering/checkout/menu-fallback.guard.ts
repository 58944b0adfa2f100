import { inject } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type GuardResult,
  RedirectCommand,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
import { OrderContext } from '../../core/context/order/order-context';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';

/** A guard whose page makes sense only at some point of an order; otherwise the menu opens. */
export abstract class MenuFallbackGuard {
  protected readonly orderContext = inject(OrderContext);
  private readonly router = inject(Router);
  private readonly routeGuard = inject(RouteGuardService);

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): GuardResult {
    if (this.isAllowed()) return true;
    const { storeId, mode } = this.orderContext;
    if (!storeId || !mode) {
      this.routeGuard.goLastCheckpoint(url);
      return false;
    }
    // Not a refusal: the router would undo a step back, and the menu would replace the page left.
    const menu = this.router.createUrlTree(['/order/store', storeId, 'mode', mode], {
      queryParamsHandling: 'merge',
    });
    return new RedirectCommand(menu, { replaceUrl: true });
  }

  protected abstract isAllowed(): boolean;
}
