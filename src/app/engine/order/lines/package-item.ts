/*
 * Looks up the container item that the menu's settings name by code, and works out how many
 * containers an order calls for. Neither function changes the menu or the order.
 */
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { Menu } from '../../../model/menu/menu';
import type { Order } from '../../../model/order/order';
import { OrderItem } from '../../../model/order/order-item';
import { packsOf } from '../pricing/charges';

/** The container that a store sells with takeaway food, and where the menu keeps it. */
export interface PackageItem {
  category: Category;
  group: ItemGroup;
  item: Item;
}

export function findPackageItem(menu: Menu | undefined): PackageItem | undefined {
  const code = menu?.settings?.packageCode;
  if (!code) return undefined;
  let found: PackageItem | undefined;
  for (const category of menu.unlocks ?? []) {
    const [group] = category.groups;
    for (const item of group?.items ?? []) {
      // The search runs on after a match, so with duplicates the last one wins.
      if (item.backendId === code) found = { category, group, item };
    }
  }
  return found;
}

/** The containers that the order's other lines need. */
export function packingCount(order: Order, packageItem: Item): number {
  // Lines of the container itself are left out, or they could raise their own count. A line of 2
  // units with 3 packs each adds 6; an empty order gives 0.
  return order.orderitems
    .filter((line) => OrderItem.getMainItem(line)?.id !== packageItem.id)
    .reduce((count, line) => count + line.quantity * packsOf(line), 0);
}
