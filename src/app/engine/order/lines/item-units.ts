/** Units of an item in the active store's order, for who knows the item but not its line. */
import type { Id } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { OrderItem } from '../../../model/order/order-item';
import type { OrderManager } from '../order-manager';
import { holds, singleItemLine } from './lines';

/** Which of the item's lines is meant: without more, the first. */
interface LineSearch {
  /** False: one without modifiers. */
  anyModifiers?: boolean;
  /** Also a set that begins with the item. */
  matchSets?: boolean;
  /** The line at that place, if it holds the item. 0 is no place. */
  position?: number;
}

/** Brings an item to so many units, in its line or a new one. Null: it had none and gets none. */
export function setItemQuantity(
  orders: OrderManager,
  category: Category,
  group: ItemGroup,
  item: Item,
  quantity: number,
  recommended = false,
  discountId?: Id,
  useMinimum?: boolean,
): OrderItem | null {
  const manager = orders.getActiveManager();
  const [held] = linesWith(orders, item, OrderItem.isUnlockOrderItem({ category }));
  if (!manager || (!held && quantity <= 0)) return null;

  if (!held) {
    const units = useMinimum ? Math.max(quantity, item.min ?? 0) : quantity;
    const line = singleItemLine(manager.store, category, group, item, units);
    orders.addOrderItem(line, recommended, discountId);
    return line;
  }
  if (quantity > 0) {
    manager.requirePoints(held, quantity - held.quantity);
    held.quantity = quantity;
    orders.refreshOrderItem(held);
  } else {
    orders.minusOrderItem(held, true);
  }
  return held;
}

/** One unit of the item less. With `checkMinimum`, a line at the item's minimum goes whole. */
export function minusItem(
  orders: OrderManager,
  item: Item,
  { checkMinimum = false, ...search }: LineSearch & { checkMinimum?: boolean } = {},
  isReward = orders.findsUnlockLines,
): void {
  const [line] = linesWith(orders, item, isReward, search);
  orders.minusOrderItem(line, checkMinimum && line?.quantity === item.min);
}

/** The same for what a discount unlocked, sets included. */
export function minusUnlockItem(
  orders: OrderManager,
  item: Item,
  checkMinimum?: boolean,
  position?: number,
): void {
  minusItem(orders, item, { matchSets: true, checkMinimum, position }, true);
}

/** The line of a gift to the same recipient. */
export function findOrderItemEgift(
  orders: OrderManager,
  item: Item,
  search?: LineSearch,
): OrderItem | null {
  const recipientOf = ({ custom }: Item) => custom?.recipient;
  const lines = linesWith(orders, item, orders.findsUnlockLines, search);
  return lines.find(({ groups }) => recipientOf(groups[0].items[0]) === recipientOf(item)) ?? null;
}

/** Paid lines or rewards, never both: a reward's line goes when its discount ends. */
function linesWith(
  orders: OrderManager,
  item: Item,
  isReward: boolean,
  { anyModifiers, matchSets, position }: LineSearch = {},
): OrderItem[] {
  const lines = orders.getActiveManager()?.order?.orderitems ?? [];
  return (position ? lines.slice(position, position + 1) : lines).filter((line) => {
    const groups = matchSets ? line.groups.slice(0, 1) : line.groups;
    return OrderItem.isUnlockOrderItem(line) === isReward && holds({ groups }, item, anyModifiers);
  });
}
