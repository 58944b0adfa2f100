import { inject, Injectable } from '@angular/core';
import type { Id } from '../../model/id';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { Menu } from '../../model/menu/menu';
import { Order } from '../../model/order/order';
import { OrderItem } from '../../model/order/order-item';
import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import { cloneDeep } from '../../util/clone-deep';
import { shallowCopy } from '../menu/copy-records';
import { MenuManager } from '../menu/menu-manager';
import { OrderManager } from '../order/order-manager';
import { linesOf } from './order-lines';

/** An order split by what can still be had. */
export interface SplitOrder {
  /** A copy of the order with only the lines that can be ordered. */
  validOrder: Order;
  invalidOrderItems: OrderItem[];
}

export interface OutOfStockLine {
  oi: OrderItem;
  oosItems: { item: Item; stock: number }[];
}

/** Where, how and when a line is wanted. The time is on the store's clock. */
interface Occasion {
  store: Store;
  menu: Menu;
  mode?: OrderMode | null;
  time: number;
}

/** What of an order can still be had: at another time, in another mode or store, from the stock. */
@Injectable({ providedIn: 'root' })
export class CartAvailability {
  private readonly menuManager = inject(MenuManager);
  private readonly orderManager = inject(OrderManager);

  /** Splits the cart, or the given order, by what is on offer at that time, in that mode and store. */
  checkAvailabilityOrderItemOnCart(
    time: number,
    mode: OrderMode | null = null,
    store: Store | null = null,
    order: Order | null = null,
    skipUnlock = false,
  ): SplitOrder {
    const { orderManager: orders } = this;
    const validOrder = cloneDeep(order ?? orders.order) ?? new Order();
    const judge = (part: Order, at: Store | null | undefined, how?: OrderMode | null) => {
      const menu = at?.menu;
      if (!at || !menu) return [];
      const clock = this.menuManager.getTime(at, time);
      return takeOutInvalid(part, (line) =>
        this.isOrderItemValid(at, menu, mode ?? how, line, clock, skipUnlock),
      );
    };

    const invalidOrderItems = orders.multi
      ? (validOrder.subs ?? []).flatMap((sub) => {
          const manager = orders.findOm(sub.storeId);
          return judge(sub, manager?.store, manager?.mode);
        })
      : judge(validOrder, store ?? orders.store, orders.mode);
    return splitOrder(validOrder, invalidOrderItems);
  }

  /** Whether the line can be ordered at that time, which is on the store's clock. */
  isOrderItemValid(
    store: Store,
    menu: Menu,
    mode: OrderMode | null | undefined,
    line: OrderItem,
    time: number,
    skipUnlock = false,
  ): boolean {
    if (line.isContainer || (skipUnlock && OrderItem.isUnlockOrderItem(line))) return true;
    const category = MenuManager.getCategory(menu, line.categoryId ?? '');
    if (!category) return false;

    // Unlocks, add-ons and their like are not published, and follow the time selected now.
    const isOrdinary = !category.type || category.type === 'normal';
    const when = isOrdinary ? time : this.menuManager.getTime(store);
    const copy = shallowCopy(category);
    const takeout = mode === 'takeaway';
    return (
      this.menuManager.isAvailableCategory(store, copy, takeout, isOrdinary, when, mode) &&
      this.areChoicesOnOffer(line, category, { store, menu, mode, time: when })
    );
  }

  /** The lines for which the stock runs out. Earlier lines are served first. */
  checkOutOfStockOrder(order: Order): OutOfStockLine[] {
    const needs = new Map<Id, number>();
    return linesOf(order).flatMap((oi) => {
      // What a dish includes and the guest has taken off stays listed, with no units.
      const taken = oi.items.filter(({ quantity }) => quantity > 0);
      const oosItems = taken.flatMap((item) => {
        const need = (needs.get(item.id) ?? 0) + item.quantity * oi.quantity;
        needs.set(item.id, need);
        return this.orderManager.checkInventory(item, need)
          ? []
          : { item, stock: this.orderManager.getInv(item) };
      });
      return oosItems.length ? { oi, oosItems } : [];
    });
  }

  /** Whether every item chosen in the line is still in its group on the menu, and available. */
  areChoicesOnOffer(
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
          !!item &&
          this.menuManager.isAvailableItem(store, category, group, item, takeout, time, mode)
        );
      });
    });
  }
}

/** With fewer lines it is another order, which must not pass for one that was posted before. */
export function splitOrder(validOrder: Order, invalidOrderItems: OrderItem[]): SplitOrder {
  if (invalidOrderItems.length) validOrder.uuid = undefined;
  return { validOrder, invalidOrderItems };
}

/** Leaves the valid lines in the order, and answers the others. */
export function takeOutInvalid(order: Order, isValid: (line: OrderItem) => boolean): OrderItem[] {
  const invalid = order.orderitems.filter((line) => !isValid(line));
  order.orderitems = order.orderitems.filter((line) => !invalid.includes(line));
  return invalid;
}
