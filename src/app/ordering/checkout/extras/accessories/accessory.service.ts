import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../../../core/context/order/order-context';
import { linesOf } from '../../../../engine/cart/order-lines';
import { MenuManager } from '../../../../engine/menu/menu-manager';
import { minusItem } from '../../../../engine/order/lines/item-units';
import { OrderManager } from '../../../../engine/order/order-manager';
import { type Id, sameId } from '../../../../model/id';
import { MathUtil } from '../../../../model/math-util';
import type { Item } from '../../../../model/menu/item';

export interface AddedAccessory {
  item: Item;
  quantity: number;
  /** What all its units cost. */
  amount: number;
}

/** Accessories are the small things beside the food, such as cutlery. They go by `backendId`. */
@Injectable({ providedIn: 'root' })
export class AccessoryService {
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly menuManager = inject(MenuManager);

  /** The accessories on sale at the order's time. Of two with one id, the later one counts. */
  getAccessoryMap(): Record<Id, Item> {
    const { store, menu, mode } = this.orderContext;
    if (!store) return {};
    const time = this.menuManager.getTime(store);
    const onSale = (menu?.accessories ?? []).flatMap((category) => {
      const group = category.groups?.at(0);
      return (group?.items ?? []).filter((item) =>
        this.menuManager.isAvailableItem(store, category, group, item, true, time, mode),
      );
    });
    return Object.fromEntries(
      onSale.flatMap((item) => (item.backendId ? [[item.backendId, item]] : [])),
    );
  }

  /** The units in the order, also those that are part of a set. */
  getAccessoryQuantityFromOrder(backendId: Id): number {
    return linesOf(this.orderManager.order)
      .flatMap((line) =>
        line.groups
          .flatMap((group) => group.items)
          .filter((item) => sameId(item.backendId, backendId))
          .map((item) => item.quantity * line.quantity),
      )
      .reduce((sum, units) => sum + units, 0);
  }

  /** The accessories that the order holds. */
  getAddedAdditionalItems(): AddedAccessory[] {
    return Object.entries(this.getAccessoryMap()).flatMap(([backendId, item]) => {
      const quantity = this.getAccessoryQuantityFromOrder(backendId);
      return quantity ? { item, quantity, amount: MathUtil.round(item.price * quantity, 2) } : [];
    });
  }

  /** Adds or takes away units until the order holds that many. Answers whether anything changed. */
  setAccessoryQuantity(item: Item, wanted: number): boolean {
    const held = () => this.getAccessoryQuantityFromOrder(item.backendId ?? '');
    const before = held();
    this.turnToMenusStore();
    for (let units = before; units < wanted; units++) this.orderManager.addSingleItemById(item.id);
    for (let units = before; units > wanted; units--) minusItem(this.orderManager, item);
    return held() !== before;
  }

  /** Adds one of each default accessory that the order lacks. Answers whether there was any. */
  addDefaults(): boolean {
    this.turnToMenusStore();
    const missing = (this.orderContext.menu?.accessories ?? []).flatMap(({ groups = [] }) =>
      (groups.at(0)?.items ?? []).filter(
        (item) =>
          groups.some(({ defaultId }) => sameId(defaultId, item.id)) &&
          !this.orderManager.getQuantity(item),
      ),
    );
    for (const { id } of missing) this.orderManager.addSingleItemById(id);
    return missing.length > 0;
  }

  /** In a food court, a tap on another store's line has made that store the active one. */
  private turnToMenusStore(): void {
    this.orderManager.switchManager(this.orderContext.storeId);
  }
}
