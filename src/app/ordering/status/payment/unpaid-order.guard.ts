import { inject, Injectable } from '@angular/core';
import { OrderManager } from '../../../engine/order/order-manager';
import { MenuFallbackGuard } from '../../checkout/menu-fallback.guard';

/** Paying again needs an order that the back end knows; a cart has no id. */
@Injectable({ providedIn: 'root' })
export class UnpaidOrderGuard extends MenuFallbackGuard {
  private readonly orderManager = inject(OrderManager);

  protected isAllowed(): boolean {
    return !!this.orderManager.order?.id;
  }
}
