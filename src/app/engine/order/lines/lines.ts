import { OrderItemBuilder } from '../../../model/builders/order-item-builder';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { OrderItem } from '../../../model/order/order-item';
import type { Store } from '../../../model/store/store';

/** A line of one item, not yet in any order. */
export function singleItemLine(
  store: Store,
  category: Category,
  group: ItemGroup,
  item: Item,
  quantity = 1,
): OrderItem {
  const builder = new OrderItemBuilder(store);
  builder.setCategory(category);
  builder.setItem(group, item, 0);
  const line = builder.build(quantity);
  if (!line) throw new Error(`Item ${item.id} cannot be ordered without a category`);
  return line;
}

/** Whether the line is one of this single item, with any modifiers or with none. */
export function holds(
  { groups }: Pick<OrderItem, 'groups'>,
  item: Item,
  anyModifiers = true,
): boolean {
  const first = groups[0]?.items[0];
  return groups.length === 1 && first?.id === item.id && (anyModifiers || !first.mgroups?.length);
}

/**
 * The line that one more unit of the item may join. Coupons never share a line, nor do paid units
 * and rewards: the reward's line goes when its discount ends.
 */
export function lineToJoin(
  lines: readonly OrderItem[],
  { type }: Category,
  item: Item,
  anyModifiers: boolean,
): OrderItem | undefined {
  if (item.type === 'coupon') return undefined;
  const reward = type === 'unlock' || type === 'unlockItem';
  return lines.find(
    (line) => holds(line, item, anyModifiers) && OrderItem.isUnlockOrderItem(line) === reward,
  );
}

/** Puts a line at its place: dishes, then special lines, then accessories; within a type by group. */
export function insertLine(lines: OrderItem[], line: OrderItem): void {
  // Different types of one rank have no order among them, so `sort` could not be trusted.
  const place = lines.findIndex((other) => comesBefore(line, other));
  lines.splice(place < 0 ? lines.length : place, 0, line);
}

function comesBefore(line: OrderItem, other: OrderItem): boolean {
  return (line.categoryType || '') === (other.categoryType || '')
    ? groupKey(line) < groupKey(other)
    : rank(line) < rank(other);
}

function groupKey(line: OrderItem): string {
  return String(line.groups[0]?.id ?? '');
}

function rank({ categoryType }: OrderItem): number {
  if (!categoryType) return 0;
  return categoryType === 'accessory' ? 2 : 1;
}
