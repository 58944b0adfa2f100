import type { PlacedOrder, PlacedOrderItem } from '../../model/order/placed-order';

/** A food court's order keeps its lines in its sub-orders. */
export function linesOf({ orderitems, subs }: PlacedOrder): PlacedOrderItem[] {
  return orderitems?.length ? orderitems : (subs ?? []).flatMap(linesOf);
}
