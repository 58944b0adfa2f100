import type { Order } from '../../model/order/order';
import type { OrderItem } from '../../model/order/order-item';
import type { OrderManager } from '../order/order-manager';

/** The lines of an order. A food-court order has none of its own: its stores' orders hold them. */
export function linesOf(order: Order | null | undefined): OrderItem[] {
  if (!order) return [];
  return order.subs?.length ? order.subs.flatMap((sub) => sub.orderitems) : order.orderitems;
}

/** Whether a category of this type holds what a discount unlocks. */
export function isUnlockCategoryType(type: string | null | undefined): boolean {
  return type === 'unlock' || type === 'unlockItem';
}

/** The manager of the store that the line was ordered from; without a line, the active one. */
export function storeManagerOf(manager: OrderManager, line?: OrderItem | null) {
  return manager.findOm(line?.storeId) ?? manager.getActiveManager();
}

/** Runs a change with the line's store active, as a food-court order needs it, and switches back. */
export function inStoreOf(manager: OrderManager, line: OrderItem, change: () => void): void {
  const activeId = manager.getStoreFromActiveManager()?.id;
  const holder = manager.getManagers().find(({ order }) => order?.orderitems.includes(line));
  if (holder) manager.switchManager(holder.store.id);
  change();
  manager.switchManager(activeId);
}
