/** How many of an accessory an order holds and may hold: what the cart asks, also beside the menu. */
import { type Id, sameId } from '../../../../model/id';
import type { Order } from '../../../../model/order/order';
import { OrderItem } from '../../../../model/order/order-item';

type Maybe<T> = T | null | undefined;

/** The units by `backendId`, also those that are part of a set. Of a food court, one store's. */
export function countAccessories(
  order: Maybe<Order>,
  backendIds: Set<Id>,
  storeId: Maybe<Id>,
): Record<Id, number> {
  const own = order?.subs?.find((sub) => sameId(sub.storeId, storeId)) ?? order;
  const quantities: Record<Id, number> = {};
  for (const line of own?.orderitems ?? []) {
    for (const { backendId, quantity } of line.groups.flatMap((group) => group.items)) {
      if (!backendId || !backendIds.has(String(backendId))) continue;
      quantities[backendId] = (quantities[backendId] ?? 0) + quantity * line.quantity;
    }
  }
  return quantities;
}

/** Whether a line may grow by one unit. It knows its limit, whichever store's menu is open. */
export function canAddUnit(order: Maybe<Order>, line: OrderItem): boolean {
  const { backendId = '', max } = OrderItem.getMainItem(line) ?? {};
  const held = countAccessories(order, new Set([String(backendId)]), line.storeId)[backendId] ?? 0;
  return hasRoom(max, held + 1);
}

/** A menu says 0 or nothing where there is no limit. */
export function hasRoom(max: number | undefined, quantity: number): boolean {
  return !max || quantity <= max;
}
