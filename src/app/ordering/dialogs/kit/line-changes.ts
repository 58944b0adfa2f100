/*
 * How a configured line gets into an order. Each change tests the points of all its units first,
 * so a refusal leaves the order as it was.
 */
import type { CartService } from '../../../engine/cart/cart.service';
import { inStoreOf, linesOf, storeManagerOf } from '../../../engine/cart/order-lines';
import type { OrderManager } from '../../../engine/order/order-manager';
import { cloneOrderItem } from '../../../model/builders/copies';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { OrderItem } from '../../../model/order/order-item';

/** So many units for this order. */
export interface Addition {
  manager: OrderManager;
  units: number;
  recommended: boolean;
}

/** The manager whose order holds the line: that of the unlock being filled, else the cart's. */
export function managerHolding(cart: CartService, line: OrderItem): OrderManager {
  const unlocks = cart.unlockCatOrderManager;
  return unlocks && linesOf(unlocks.order).includes(line) ? unlocks : cart.orderManager;
}

/** Adds an item without choices: to its plain line, if it has one. Coupons get a line each. */
export function addPlainItem(
  { manager, units, recommended }: Addition,
  category: Category,
  group: ItemGroup,
  item: Item,
): void {
  requirePoints(manager, item.points * units);
  const held = item.type !== 'coupon' && manager.findOrderItem(item, false);
  repeat(units, () => {
    if (held) manager.addExistingOrderItem(held);
    else manager.addSingleItem(category, group, item, false, recommended);
  });
}

/** Adds the units to `held`, or without one as the new line. */
export function addAsOneLine(
  { manager, units, recommended }: Addition,
  line: OrderItem,
  held?: OrderItem | null,
): void {
  requirePoints(manager, line.points * units);
  if (held) return repeat(units, () => manager.addExistingOrderItem(held));
  line.quantity = units;
  manager.addOrderItem(line, recommended);
}

/** Adds a copy of the line for each unit, so that each can be edited alone. */
export function addAsSeparateLines(
  { manager, units, recommended }: Addition,
  line: OrderItem,
  isSet: boolean,
): void {
  requirePoints(manager, line.points * units);
  repeat(units, () => manager.addOrderItem(unitCopy(line, isSet), recommended));
}

/** Gives the edited line the new choices. With `split` it keeps one unit and copies hold the rest. */
export function replaceLine(
  { manager, units, recommended }: Addition,
  edited: OrderItem,
  line: OrderItem,
  split: boolean,
): void {
  // The line's store is active only within `inStoreOf`, which a refusal must not leave half-way.
  const points = line.points * units - edited.points * edited.quantity;
  storeManagerOf(manager, edited)?.requirePoints({ points });

  inStoreOf(manager, edited, () => {
    manager.replaceOrderItem(edited, line, split ? 1 : units);
    repeat(split ? units - 1 : 0, () => {
      const { offerId, unlockDiscountConditionType, discountId } = edited;
      const copy = Object.assign(unitCopy(edited, true), { offerId, unlockDiscountConditionType });
      manager.addOrderItem(copy, recommended || edited.recommended, discountId);
    });
  });
}

/** The last paid line that holds exactly what this one does. */
export function findEqualLine(manager: OrderManager, line: OrderItem): OrderItem | undefined {
  const wanted = contentOf(line);
  return linesOf(manager.getActiveManager()?.order)
    .filter((other) => !other.discountId && contentOf(other) === wanted)
    .at(-1);
}

/** All that the kitchen and the till tell lines apart by, whatever order it was chosen in. */
function contentOf(line: OrderItem): string {
  const choices = (groups: readonly ItemGroup[] | null): string[] =>
    (groups ?? [])
      .flatMap((group) =>
        group.items.map(({ id, quantity, custom, mgroups }) =>
          JSON.stringify([group.id, id, quantity, custom?.message ?? '', choices(mgroups)]),
        ),
      )
      .sort();
  return [line.categoryId, ...choices(line.groups)].join();
}

function unitCopy(line: OrderItem, isSet: boolean): OrderItem {
  const { categoryType, cgroupId, departmentId } = line;
  const combo = isSet || line.combo;
  return Object.assign(cloneOrderItem(line, true), { categoryType, cgroupId, departmentId, combo });
}

function requirePoints(manager: OrderManager, points: number): void {
  manager.getActiveManager()?.requirePoints({ points });
}

function repeat(times: number, action: () => void): void {
  for (let done = 0; done < times; done++) action();
}
