import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import { OrderItem } from '../../model/order/order-item';

/** The item and its variations, cheapest first. At equal prices an item that is its own parent leads. */
export function variationListOf(item: Item): Item[] {
  const variations = item.variations ?? [];
  const list = item.id === item.parentId ? [item, ...variations] : [...variations, item];
  return list.sort((a, b) => a.price - b.price);
}

/** The "from" price of an item that is offered without its variations. Only a set has one. */
export function minPriceAlone({ groupIds, minPrice }: Item): number {
  return (groupIds?.length && minPrice) || 0;
}

/** Whether the guest narrows the variations down by two sets of tags instead of picking from a list. */
export function isChosenByFilters(group: ItemGroup, variations: Item[]): boolean {
  return !!group.filters?.length && !!group.filters2?.length && variations.length > 1;
}

/** Whether the line's main item is this item or one of its variations. */
export function isLineOf(line: OrderItem, item: Item): boolean {
  const mainId = OrderItem.getMainItem(line)?.id;
  return item.id === mainId || !!item.variations?.some(({ id }) => id === mainId);
}
