import { type Id, sameId } from '../../model/id';
import type { Order } from '../../model/order/order';
import { OrderItem } from '../../model/order/order-item';

/** What the guest has ordered at one stall. Lines that a reward has unlocked count as nothing. */
export interface StallOrder {
  grandTotal: number;
  count: number;
}

export function stallOrder(subs: Order[] | null | undefined, storeId: Id): StallOrder {
  const sum = { grandTotal: 0, count: 0 };
  for (const sub of subs ?? []) {
    if (!sameId(sub.storeId, storeId)) continue;
    sum.grandTotal += sub.total;
    for (const line of sub.orderitems) {
      if (OrderItem.isUnlockOrderItem(line)) sum.grandTotal -= line.quantity * line.total;
      else sum.count += line.quantity;
    }
  }
  return sum;
}
