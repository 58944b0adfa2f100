import { Injectable } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';

/**
 * Brings a table's bill from the order history to the checkout. Only its `payments` are read there:
 * store, mode and session, and all that payment components use, stay on `OrderContext`.
 */
@Injectable({ providedIn: 'root' })
export class CheckoutOrderContext extends OrderContext {
  protected override keyType(): string {
    return 'checkout';
  }
}
