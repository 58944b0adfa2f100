import { inject, Injectable } from '@angular/core';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { CartAvailability, type SplitOrder } from '../../../engine/cart/cart-availability';
import { OrderManager } from '../../../engine/order/order-manager';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { loadCartDialog } from '../../../shared/dialogs/cart/load-cart-dialog';
import { Questions } from '../../menu/actions/questions';

/** Lines that can no longer be had: the time has moved on, or another member has signed in. */
@Injectable()
export class InvalidItems {
  private readonly availability = inject(CartAvailability);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly routingService = inject(RoutingService);
  private readonly questions = new Questions();

  exist(): boolean {
    return this.splitCart().invalidOrderItems.length > 0;
  }

  /** True when there are any. The guest is then asked to go back to the cart without them. */
  checkInvalidItems(trigger: 'checkout' | 'changeUsergroup'): boolean {
    const { validOrder, invalidOrderItems: orderItems } = this.splitCart();
    if (!orderItems.length) return false;
    const data = { orderItems, trigger };
    void this.questions.choose(loadCartDialog, data).then((action) => {
      if (action !== 'yes') return;
      this.orderManager.clearOrderItems();
      this.orderManager.reconstructOrder(validOrder);
      if (trigger === 'checkout') this.orderContext.refreshMenu = true;
      this.routingService.back();
    });
    return true;
  }

  private splitCart(): SplitOrder {
    return this.availability.checkAvailabilityOrderItemOnCart(this.directoryContext.getUnixTime());
  }
}
