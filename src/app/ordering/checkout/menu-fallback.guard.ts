import { inject } from '@angular/core';
import { type GuardResult, RedirectCommand, Router } from '@angular/router';
import { OrderContext } from '../../core/context/order/order-context';
import { RoutingService } from '../../platform/navigation/routing.service';

/** A guard whose page makes sense only at some point of an order; otherwise the menu opens. */
export abstract class MenuFallbackGuard {
  protected readonly orderContext = inject(OrderContext);
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);

  canActivate(): GuardResult {
    if (this.isAllowed()) return true;
    const { storeId, mode } = this.orderContext;
    if (!storeId || !mode) {
      this.routingService.goHome('', { replaceUrl: true });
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
