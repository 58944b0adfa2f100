import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../core/context/order/order-context';
import { sameId } from '../../model/id';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import { Order } from '../../model/order/order';
import type { OrderItem } from '../../model/order/order-item';
import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import { cloneDeep } from '../../util/clone-deep';
import { InventoryManager } from '../menu/inventory-manager';
import { MenuManager } from '../menu/menu-manager';
import { OrderManager } from '../order/order-manager';
import { CartAvailability, type SplitOrder, splitOrder, takeOutInvalid } from './cart-availability';
import { linesOf, storeManagerOf } from './order-lines';

/** Which lines stay valid in another mode, or after the time of the order has changed. */
@Injectable({ providedIn: 'root' })
export class LineAvailability {
  private readonly cartAvailability = inject(CartAvailability);
  private readonly inventoryManager = inject(InventoryManager);
  private readonly menuManager = inject(MenuManager);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);

  /**
   * Splits the cart by whether the chosen items are on offer then, whatever their categories say. Of a
   * food court's order, it judges the store that joined last.
   */
  checkAvailabilityOrderItemOnCartBeforeChangeMode(time: number, mode: OrderMode): SplitOrder {
    const validOrder = cloneDeep(this.orderManager.order) ?? new Order();
    const judged = validOrder.subs?.at(-1) ?? validOrder;
    const store = this.orderManager.findOm(judged.storeId)?.store;
    const menu = store?.menu;
    const invalidOrderItems = takeOutInvalid(judged, (line) => {
      const category = MenuManager.getCategory(menu, line.categoryId ?? '');
      if (!store || !menu || !category) return false;
      const when = { store, menu, mode, time: this.menuManager.getTime(store, time) };
      return this.cartAvailability.areChoicesOnOffer(line, category, when);
    });
    return splitOrder(validOrder, invalidOrderItems);
  }

  isCanOrderAfterChangeTime(order: Order): boolean {
    return this.isCanOrder(linesOf(order));
  }

  isCanOrder(lines: readonly OrderItem[]): boolean {
    return lines.every((line) => this.isCanOrderByOI(line));
  }

  /** Whether the menu shows the line's category, and each of its items can be had. */
  isCanOrderByOI(line: OrderItem): boolean {
    const store = storeManagerOf(this.orderManager, line)?.store;
    const mode = this.orderContext.mode ?? undefined;
    return (
      this.categoriesOf(store).some(({ id }) => sameId(id, line.categoryId)) &&
      line.items.every((item) => this.isCanOrderByItem(item, mode, store))
    );
  }

  /** Whether the item, as the menu has it now, is served at the order's time in the mode, and left. */
  isCanOrderByItem(
    chosen: Item,
    mode: OrderMode = 'takeaway',
    store = this.orderManager.getStoreFromActiveManager(),
  ): boolean {
    if (!store) return false;
    const { inventoryManager, menuManager } = this;
    const item = store.menu?.imap?.[chosen.id] ?? chosen;
    return (
      menuManager.isAvailabeByPeriods(store, item.periods, menuManager.getTime(store)) &&
      menuManager.isAvailablebyModes(item, mode === 'takeaway', mode) &&
      !inventoryManager.isSoldout(item)
    );
  }

  /** Those that the menu shows now. Of a food court, only one store's menu is open. */
  private categoriesOf(store: Store | undefined): Category[] {
    const { availableCategories, mode, store: opened } = this.orderContext;
    if (sameId(store?.id, opened?.id)) return availableCategories ?? [];
    return this.menuManager.getAvailableCategories(store, null, mode === 'takeaway', mode);
  }
}
