import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../../../core/context/order/order-context';
import { MenuManager } from '../../../../engine/menu/menu-manager';
import { minusItem } from '../../../../engine/order/lines/item-units';
import { OrderManager } from '../../../../engine/order/order-manager';
import { type Id, sameId } from '../../../../model/id';
import { MathUtil } from '../../../../model/math-util';
import type { Category } from '../../../../model/menu/category';
import type { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import { countAccessories, hasRoom } from './accessory-limits';

export interface AddedAccessory {
  item: Item;
  quantity: number;
  /** What all its units cost. */
  amount: number;
}

export interface AccessoryCheck {
  isValid: boolean;
  errorMessage?: string;
}

/** Accessories are the small things beside the food, such as cutlery. They go by `backendId`. */
@Injectable({ providedIn: 'root' })
export class AccessoryService {
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly menuManager = inject(MenuManager);

  /** Those of all accessories on the menu, on sale or not. */
  getAccessoryBackendIds(): Set<Id> {
    const items = this.offers.flatMap(({ group }) => group.items);
    return new Set(items.flatMap(({ backendId }) => backendId || []).map(String));
  }

  /** The accessories on sale at the order's time. Of two with one id, the later one counts. */
  getAccessoryMap(): Record<Id, Item> {
    const { store, mode } = this.orderContext;
    if (!store) return {};
    const time = this.menuManager.getTime(store);
    const onSale = this.offers.flatMap(({ category, group }) =>
      group.items.filter((item) =>
        this.menuManager.isAvailableItem(store, category, group, item, true, time, mode),
      ),
    );
    return Object.fromEntries(
      onSale.flatMap((item) => (item.backendId ? [[item.backendId, item]] : [])),
    );
  }

  /**
   * The units of each in the order, also those that are part of a set. Of a food court's order only
   * one store's lines count: another may have the same `backendId` for something else.
   */
  getAccessoryQuantitiesFromOrder(backendIds = this.getAccessoryBackendIds()): Record<Id, number> {
    return countAccessories(this.orderManager.order, backendIds, this.orderContext.storeId);
  }

  getAccessoryQuantityFromOrder(backendId: Id): number {
    const ids = new Set([String(backendId)]);
    return this.getAccessoryQuantitiesFromOrder(ids)[backendId] ?? 0;
  }

  /** The most that one order may hold; unset or 0 without a limit. */
  getAccessoryMax(backendId: Id): number | undefined {
    return this.getAccessoryMap()[backendId]?.max;
  }

  /** Whether an order may hold that many. The message is for developers. */
  validateAccessoryQuantity(backendId: Id, quantity: number): AccessoryCheck {
    const accessory = this.getAccessoryMap()[backendId];
    if (!accessory) return { isValid: false, errorMessage: 'Accessory not found' };
    if (hasRoom(accessory.max, quantity)) return { isValid: true };
    return { isValid: false, errorMessage: `Maximum quantity is ${accessory.max}` };
  }

  canIncreaseAccessoryQuantity(backendId: Id, quantity: number, step = 1): boolean {
    return hasRoom(this.getAccessoryMax(backendId), quantity + step);
  }

  /** The accessories that the order holds. */
  getAddedAdditionalItems(): AddedAccessory[] {
    const quantities = this.getAccessoryQuantitiesFromOrder();
    return Object.entries(this.getAccessoryMap()).flatMap(([backendId, item]) => {
      const quantity = quantities[backendId];
      return quantity ? { item, quantity, amount: MathUtil.round(item.price * quantity, 2) } : [];
    });
  }

  /**
   * Adds or takes away units until the order holds that many. Answers whether anything changed. None
   * is added that may not be had: it may have gone off sale while the guest was choosing.
   */
  setAccessoryQuantity(item: Item, wanted: number): boolean {
    const { backendId = '' } = item;
    const held = () => this.getAccessoryQuantityFromOrder(backendId);
    const before = held();
    if (wanted > before && !this.validateAccessoryQuantity(backendId, wanted).isValid) return false;
    this.turnToMenusStore();
    for (let units = before; units < wanted; units++) this.orderManager.addSingleItemById(item.id);
    for (let units = before; units > wanted; units--) minusItem(this.orderManager, item);
    return held() !== before;
  }

  /** Adds one of each default accessory that the order lacks. Answers whether there was any. */
  addDefaults(): boolean {
    this.turnToMenusStore();
    const missing = this.offers.flatMap(({ category, group }) =>
      group.items.filter(
        (item) =>
          category.groups.some(({ defaultId }) => sameId(defaultId, item.id)) &&
          !this.orderManager.getQuantity(item),
      ),
    );
    for (const { id } of missing) this.orderManager.addSingleItemById(id);
    return missing.length > 0;
  }

  /** The categories of accessories, each with the group that holds them. */
  private get offers(): { category: Category; group: ItemGroup }[] {
    return (this.orderContext.menu?.accessories ?? []).flatMap((category) =>
      category.groups.slice(0, 1).map((group) => ({ category, group })),
    );
  }

  /** In a food court, a tap on another store's line has made that store the active one. */
  private turnToMenusStore(): void {
    this.orderManager.switchManager(this.orderContext.storeId);
  }
}
