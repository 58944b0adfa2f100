import type { Id } from '../../model/id';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { Menu } from '../../model/menu/menu';
import type { Order } from '../../model/order/order';
import type { OrderItem } from '../../model/order/order-item';
import type { Store } from '../../model/store/store';
import { shallowCopy } from '../menu/copy-records';
import { MenuManager } from '../menu/menu-manager';
import type { OrderManager } from '../order/order-manager';
import { linesOf } from './order-lines';

/** An order split by what can still be had. */
export interface CartAvailability {
  /** A copy of the order with only the lines that can be ordered. */
  validOrder: Order;
  invalidOrderItems: OrderItem[];
}

export interface OutOfStockLine {
  oi: OrderItem;
  oosItems: { item: Item; stock: number }[];
}

/** Where, how and when a line is wanted. The time is on the store's clock. */
export interface Occasion {
  store: Store;
  menu: Menu;
  mode?: string | null;
  time: number;
}

/** Whether the line's category and all its choices are on offer on that occasion. */
export function isLineOnOffer(
  menuManager: MenuManager,
  line: OrderItem,
  wanted: Occasion,
): boolean {
  const { store, menu, mode } = wanted;
  const category = MenuManager.getCategory(menu, line.categoryId ?? '');
  if (!category) return false;

  // Unlocks, add-ons and their like are not published, and follow the time selected now.
  const isOrdinary = !category.type || category.type === 'normal';
  const time = isOrdinary ? wanted.time : menuManager.getTime(store);
  const takeout = mode === 'takeaway';
  return (
    menuManager.isAvailableCategory(
      store,
      shallowCopy(category),
      takeout,
      isOrdinary,
      time,
      mode,
    ) && areChoicesOnOffer(menuManager, line, category, { ...wanted, time })
  );
}

/** Whether every item chosen in the line is still in its group on the menu, and available. */
export function areChoicesOnOffer(
  menuManager: MenuManager,
  line: OrderItem,
  category: Category,
  { store, menu, mode, time }: Occasion,
): boolean {
  const takeout = mode === 'takeaway';
  return line.groups.every((chosen) => {
    const group = MenuManager.getItemGroup(menu, chosen.id);
    if (!group) return false;
    return chosen.items.every(({ id }) => {
      const item = MenuManager.getItem(menu, group, id);
      return (
        !!item && menuManager.isAvailableItem(store, category, group, item, takeout, time, mode)
      );
    });
  });
}

/** Leaves the valid lines in the order, and answers the others. */
export function takeOutInvalid(order: Order, isValid: (line: OrderItem) => boolean): OrderItem[] {
  const invalid = order.orderitems.filter((line) => !isValid(line));
  order.orderitems = order.orderitems.filter((line) => !invalid.includes(line));
  return invalid;
}

/** The lines for which the stock runs out. Earlier lines are served first. */
export function findOutOfStock(order: Order, orderManager: OrderManager): OutOfStockLine[] {
  const needs = new Map<Id, number>();
  return linesOf(order).flatMap((oi) => {
    const oosItems = oi.items.flatMap((item) => {
      const need = (needs.get(item.id) ?? 0) + item.quantity * oi.quantity;
      needs.set(item.id, need);
      return orderManager.checkInventory(item, need)
        ? []
        : { item, stock: orderManager.getInv(item) };
    });
    return oosItems.length ? { oi, oosItems } : [];
  });
}
