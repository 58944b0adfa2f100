import type { Category } from '../menu/category';
import type { Item } from '../menu/item';
import type { ItemGroup } from '../menu/item-group';
import type { Menu } from '../menu/menu';
import { OrderItem } from '../order/order-item';

/** Where in the menu a line was picked. */
export interface Origins {
  category: Category | undefined;
  groups: ItemGroup[];
  item: Item | undefined;
}

export function originsOf(line: OrderItem, menu: Menu | undefined): Origins {
  const categoryId = line.categoryId ?? '';
  const category = menu?.cmap?.[categoryId];
  // Lines picked straight from an item group carry that group's id as their category.
  const standIn = menu?.gmap?.[categoryId];
  const mainId = OrderItem.getMainItem(line)?.id;
  return {
    category: category ?? line.category,
    groups: category?.groups ?? (standIn ? [standIn] : []),
    item: menu?.gmap?.[line.groups[0]?.id]?.items.find((item) => item.id === mainId),
  };
}
