import type { CartBase } from '../../../engine/cart/cart-base';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { Store } from '../../../model/store/store';

/** Whether every group of a set has enough on offer at the store's present time. */
export function canComplete(
  cart: CartBase,
  store: Store,
  category: Category | undefined,
  item: Item,
): boolean {
  const { menuManager, orderManager: orders } = cart;
  const now = cart.convertNowDateToStoreTimeZone(store.timezone).getTime();
  const when = [orders.isTakeout(), now, orders.mode] as const;
  return menuManager.isAvailableCombo(store, category, item, ...when);
}
