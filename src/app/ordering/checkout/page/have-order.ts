import { linesOf } from '../../../engine/cart/order-lines';
import type { OrderManager } from '../../../engine/order/order-manager';
import type { Order } from '../../../model/order/order';
import { isAtTable } from '../../../model/order/order-mode';

type Cart = Pick<OrderManager, 'order' | 'mode' | 'isAllowCheckoutZeroTotal' | 'hasOfferAlone'>;

/** Whether there is something to check out. */
export function haveOrder(cart: Cart, allowEmptyOrder: boolean): boolean {
  const { order } = cart;
  if (!order) return false;
  return (
    order.usedPointsToItem > 0 ||
    order.total > 0 ||
    (isAtTable(cart.mode) && order.orderitems.length > 0) ||
    cart.isAllowCheckoutZeroTotal(order.total) ||
    cart.hasOfferAlone() ||
    allowEmptyOrder
  );
}

/** Whether there is something to place: lines, in a food court those of any store, or gifts. */
export function hasContent(order: Order | null | undefined): boolean {
  return !!(linesOf(order).length || order?.gifts?.length);
}
