import { inject } from '@angular/core';
import { OrderContext } from '../../core/context/order/order-context';
import { RoutingService } from '../../platform/navigation/routing.service';

/** A guard whose page makes sense only at some point of an order; otherwise the menu opens. */
export abstract class MenuFallbackGuard {
  protected readonly orderContext = inject(OrderContext);
  private readonly routingService = inject(RoutingService);

  canActivate(): boolean {
    if (this.isAllowed()) return true;
    const { storeId, mode } = this.orderContext;
    if (!storeId || !mode) this.routingService.goHome('', { replaceUrl: true });
    else this.routingService.navigate(`/order/store/${storeId}/mode/${mode}`, { replaceUrl: true });
    return false;
  }

  protected abstract isAllowed(): boolean;
}
