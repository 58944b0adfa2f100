import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { OrderContext } from '../../core/context/order/order-context';
import { SettingManager } from '../../core/context/setting-manager';
import type { Id } from '../../model/id';
import type { Category } from '../../model/menu/category';
import { Item } from '../../model/menu/item';
import { OrderItem } from '../../model/order/order-item';
import type { Store } from '../../model/store/store';
import { MethodPipe } from '../../util/caching/method-pipe';
import { DELAYS } from '../../util/delays';
import { convertNowDateToStoreTimeZone } from '../../util/time/time-zone';
import { TimeService } from '../../util/time/time.service';
import { InventoryManager } from '../menu/inventory-manager';
import { InventoryService } from '../menu/inventory.service';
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
  readonly inventoryService = inject(InventoryService);
  readonly settingManager = inject(SettingManager);
  private readonly timeService = inject(TimeService);

  /** The answers of `isSoldout`, good until the stock changes. */
  soldoutCacheMap: Record<string, boolean> = {};

  constructor() {
    this.inventoryService.invChange$
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.soldoutCacheMap = {}));
  }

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
    return (
      !this.settingManager.get('checkItemMax', false) || !this.orderManager.checkAddItemMax(item, 1)
    );
  }

  canMinusItem(item: Item): boolean {
    return (
      !this.settingManager.get('checkItemMin', false) || this.quantityInCart(item) > (item.min ?? 0)
    );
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
    return this.settingManager.get('groupCombo', false);
  }

  isHidePrice(): boolean {
    return this.settingManager.get('menu.hidePrice', false);
  }

  isHideTotal(): boolean {
    return this.settingManager.get('menu.hideTotal', false);
  }

  // Availability

  /** Out of stock, or short of a modifier that it cannot do without. */
  @MethodPipe(DELAYS.soldoutMemoLifetime)
  isSoldout(item: Item, category: Category | null = null): boolean {
    const store = this.orderManager.store ?? this.orderContext.store;
    const key = [store?.id, this.getItemId(item), this.getItemId(category)].join('-');
    return (this.soldoutCacheMap[key] ??=
      this.inventoryManager.isSoldout(item) ||
      (!!store && !this.hasOrderableModifiers(store, category, item)));
  }

  /** Neither the item nor any variation can be had. */
  isVariationsAllSoldout(item?: Item | null): boolean {
    return !!item && [item, ...(item.variations ?? [])].every((entry) => this.isSoldout(entry));
  }

  isPreparing(item: Item): boolean {
    return this.inventoryManager.isPreparing(item);
  }

  getItemId(record?: Item | Category | null): Id {
    return record?.backendId || record?.id || '';
  }

  /** Whether every group of a set has enough on offer at the order's time, as its tile asks too. */
  canComplete(store: Store, category: Category | undefined, item: Item): boolean {
    const time = this.menuManager.getTime(store);
    const when = [this.orderManager.isTakeout(), time, this.orderManager.mode] as const;
    return this.menuManager.isAvailableCombo(store, category, item, ...when);
  }

  /** A date whose local fields read the store's wall clock: at the given time, else now. */
  @MethodPipe()
  convertNowDateToStoreTimeZone(timezone?: string | null, time?: number | null): Date {
    const instant = time || this.menuManager.debugTime || this.timeService.getTime();
    return convertNowDateToStoreTimeZone(timezone, instant);
  }

  /** Whether each of the item's modifier groups can be completed. */
  private hasOrderableModifiers(store: Store, category: Category | null, { mgroups }: Item) {
    const { mode } = this.orderManager;
    const takeout = this.orderManager.isTakeout();
    const time =
      this.menuManager.debugTime || this.convertNowDateToStoreTimeZone(store.timezone).getTime();
    return (mgroups ?? []).every(
      (group) =>
        !(group.min > 0 && !group.items?.length) &&
        this.menuManager.isAvailableGroup(store, category, group, takeout, time, true, mode),
    );
  }

  private quantityInCart(item: Item): number {
    return this.orderManager.getQuantity(item) ?? 0;
  }
}
