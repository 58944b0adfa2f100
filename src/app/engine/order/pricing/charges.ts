import { MathUtil } from '../../../model/math-util';
import type { Menu } from '../../../model/menu/menu';
import type { Order } from '../../../model/order/order';
import { OrderItem } from '../../../model/order/order-item';

type PackingPrices = Pick<Menu, 'pickupCharge' | 'pickupItemCharge'>;

/** Whether the order leaves the store in a bag. */
export function isPacked(order: Order): boolean {
  return order.type === 'takeaway' || (order.type === 'kiosk' && !!order.takeout);
}

/** The packing charge and the delivery charge; nothing for an empty order. */
export function handlingCharge(order: Order, menu?: Menu): number {
  if (!order.orderitems.length) return 0;
  return takeawayCharge(order, menu) + deliveryCharge(order, menu);
}

/** For the order, for packing each line's units, and for its main item's own handling. */
export function takeawayCharge(order: Order, menu?: PackingPrices): number {
  if (!isPacked(order)) return 0;
  let sum = menu?.pickupCharge ?? 0;
  for (const line of order.orderitems) {
    const packing = (menu?.pickupItemCharge ?? 0) * packsOf(line);
    if (packing > 0) sum += line.handling = MathUtil.round(line.quantity * packing, 2);
    const handling = OrderItem.getMainItem(line)?.handling;
    if (handling) sum += line.handling = MathUtil.round(line.quantity * handling, 2);
  }
  return MathUtil.round(sum, 2);
}

/** The containers that one unit of the line needs. */
export function packsOf(line: OrderItem): number {
  return OrderItem.getMainItem(line)?.packing ?? 0;
}

export function deliveryCharge(order: Order, menu?: Menu): number {
  return order.type === 'delivery' ? (menu?.deliveryCharge ?? 0) : 0;
}

/**
 * The service charge, which is also added to `grandTotal`. It comes from the unrounded sum, so it
 * may differ by a cent from what the lines show. Included units are served like any other.
 */
export function addServiceCharge(order: Order, menu?: Menu): number {
  const onlyFor = menu?.settings?.serviceChargeApplyOrderType;
  const rate = (menu?.serviceCharge ?? 0) / 100;
  if ((onlyFor && onlyFor !== order.type) || !(rate > 0)) return 0;

  let chargeable = 0;
  for (const line of order.orderitems) {
    let ofLine = 0;
    for (const item of line.items) {
      if (item.serviceChargeable) ofLine += (item.price ?? 0) * item.quantity * line.quantity;
    }
    line.serviceCharge = MathUtil.round(ofLine * rate, 2);
    chargeable += ofLine;
  }
  if (menu?.settings?.serviceChargeApplyAfterDiscounted) {
    // The discount is spread evenly over the order; beyond the total it must not earn money back.
    chargeable *= order.grandTotal > 0 ? Math.max(0, 1 - order.discount / order.grandTotal) : 0;
  }
  const charge = MathUtil.round(chargeable * rate, 2);
  order.grandTotal = MathUtil.round(order.grandTotal + charge, 2);
  return charge;
}
