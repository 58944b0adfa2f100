import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../core/context/order/order-context';
import { SettingManager } from '../../core/context/setting-manager';
import type { Category } from '../../model/menu/category';
import { Item } from '../../model/menu/item';
import { OrderItem } from '../../model/order/order-item';
import type { Store } from '../../model/store/store';
import { CacheMapService } from '../../util/caching/cache-map.service';
import { MINUTE } from '../../util/time/clock-text';
import type { Occasion } from '../menu/availability/record-availability';
import { InventoryManager } from '../menu/inventory-manager';
import { MenuManager } from '../menu/menu-manager';
import { OrderManager } from '../order/order-manager';

/**
 * Whether an item can be had, by its limits, its stock and its modifiers. The item dialogs use it as
 * it is, the ordering screens by way of its subclass `CartService`.
 */
@Injectable({ providedIn: 'root' })
export class CartBase {
  readonly orderContext = inject(OrderContext);
  private readonly menuManager = inject(MenuManager);
  readonly orderManager = inject(OrderManager);
  private readonly inventoryManager = inject(InventoryManager);
  readonly settingManager = inject(SettingManager);

  /** The minute in which the answers below were found. */
  private minute = 0;

  // Limits

  /** Whether the stock covers one more unit of the line's main item. */
  checkAddOrderItemInventory(oi: OrderItem): boolean {
    const item = OrderItem.getMainItem(oi);
    return !item || this.orderManager.checkInventory(item, this.quantityInCart(item) + 1);
  }

  canAddOrderItem(oi: OrderItem): boolean {
    const item = OrderItem.getMainItem(oi);
    return !!item && this.canAddItem(item);
  }

  canMinusOrderItem(oi: OrderItem): boolean {
    const item = OrderItem.getMainItem(oi);
    return !!item && this.canMinusItem(item);
  }

  canAddItem(item: Item): boolean {
    return !this.settingManager.get('checkItemMax') || !this.orderManager.checkAddItemMax(item, 1);
  }

  canMinusItem(item: Item): boolean {
    return !this.settingManager.get('checkItemMin') || this.quantityInCart(item) > (item.min ?? 0);
  }

  /** Whether the item has a modifier that the guest must choose. */
  isRequiredModifier(item: Item): boolean {
    return Item.isModifiable(item) && !!item.mgroups?.some((group) => group.min > 0);
  }

  // How the cart shows its lines

  isComboOi(oi: OrderItem): boolean {
    return OrderItem.isSet(oi);
  }

  /** Whether equal sets share one line. */
  isGroupCombo(): boolean {
    return this.settingManager.get('groupCombo');
  }

  isHidePrice(): boolean {
    return this.settingManager.get('menu.hidePrice');
  }

  isHideTotal(): boolean {
    return this.settingManager.get('menu.hideTotal');
  }

  // Availability, at the time for which the order is

  /** Out of stock, or short of a modifier that it cannot do without. */
  isSoldout(item: Item, category: Category | null = null): boolean {
    return this.remember('soldout', category, item, (store) => {
      if (this.inventoryManager.isSoldout(item)) return true;
      return !!store && !this.hasOrderableModifiers(store, category, item);
    });
  }

  /** Neither the item nor any variation can be had. With its category, a set must be complete, too. */
  isVariationsAllSoldout(item?: Item | null, category?: Category): boolean {
    if (!item) return false;
    return this.remember('all soldout', category, item, (store) =>
      withVariations(item).every(
        (entry) =>
          this.isSoldout(entry) ||
          (!!store && !!category && !this.canComplete(store, category, entry)),
      ),
    );
  }

  /** Whatever could be had of the item and its variations is in preparation. */
  isVariationsPreparing(item: Item | null | undefined, category: Category): boolean {
    if (!item) return false;
    return this.remember('all preparing', category, item, (store) => {
      const canHave = (entry: Item) =>
        !store ||
        this.menuManager.isAvailableComboCheckPrep(store, category, entry, ...this.occasion(store));
      return withVariations(item).every((entry) => this.isPreparing(entry) || !canHave(entry));
    });
  }

  isPreparing(item: Item): boolean {
    return this.inventoryManager.isPreparing(item);
  }

  /** Whether every group of a set has enough on offer. */
  canComplete(store: Store, category: Category | undefined, item: Item): boolean {
    return this.menuManager.isAvailableCombo(store, category, item, ...this.occasion(store));
  }

  /** Whether each of the item's modifier groups can be completed. */
  private hasOrderableModifiers(store: Store, category: Category | null, { mgroups }: Item) {
    const [takeout, time, mode] = this.occasion(store);
    return (mgroups ?? []).every(
      (group) =>
        !(group.min > 0 && !group.items?.length) &&
        this.menuManager.isAvailableGroup(store, category, group, takeout, time, true, mode),
    );
  }

  private occasion(store: Store): Occasion {
    const { mode } = this.orderManager;
    return [this.orderManager.isTakeout(), this.menuManager.getTime(store), mode];
  }

  /**
   * Every tile and every choice asks on each redraw. An answer lasts until stock, guest or the order's
   * time change, and no longer than the minute: "as soon as possible" moves on with the clock.
   */
  private remember(
    question: string,
    category: Category | null | undefined,
    item: Item,
    ask: (store?: Store) => boolean,
  ): boolean {
    const minute = Math.floor(Date.now() / MINUTE);
    if (minute !== this.minute) this.menuManager.clearAvailableMap();
    this.minute = minute;

    const { mode, store = this.orderContext.store ?? undefined } = this.orderManager;
    // The search asks about the same item without its variations.
    const subject = `${item.id}+${item.variations?.length ?? 0}`;
    const key = `${question}/${store?.id}/${mode}/${category?.id}/${subject}`;
    const answers = CacheMapService.SoldoutCacheMap;
    let answer = answers.get(key);
    if (answer === undefined) answers.set(key, (answer = ask(store)));
    return answer;
  }

  private quantityInCart(item: Item): number {
    return this.orderManager.getQuantity(item) ?? 0;
  }
}

function withVariations(item: Item): Item[] {
  return [item, ...(item.variations ?? [])];
}
