/*
 * Admits the guest while OrderManager holds an order, even one without lines, since only its
 * existence is tested.
 */
import { inject, Injectable } from '@angular/core';
import { OrderManager } from '../../../engine/order/order-manager';
import { MenuFallbackGuard } from '../menu-fallback.guard';

/** There is no cart without an order. */
@Injectable({ providedIn: 'root' })
export class CartGuard extends MenuFallbackGuard {
  private readonly orderManager = inject(OrderManager);

  protected isAllowed(): boolean {
    return !!this.orderManager.order;
  }
}
