import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { OrderContext } from '../../core/context/order/order-context';
import { SettingManager } from '../../core/context/setting-manager';
import { OrderItemBuilder } from '../../model/builders/order-item-builder';
import type { Id } from '../../model/id';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import { OrderItem } from '../../model/order/order-item';
import type { Store } from '../../model/store/store';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { CacheMapService } from '../../util/caching/cache-map.service';
import { MethodPipe } from '../../util/caching/method-pipe';
import { cloneDeep } from '../../util/clone-deep';
import { DELAYS } from '../../util/delays';
import { convertNowDateToStoreTimeZone } from '../../util/time/time-zone';
import { TimeService } from '../../util/time/time.service';
import { LayoutService } from '../loading/layout.service';
import { InventoryManager } from '../menu/inventory-manager';
import { InventoryService } from '../menu/inventory.service';
import { MenuManager } from '../menu/menu-manager';
import { OrderManager } from '../order/order-manager';
import { Accessory2Service } from './accessory2.service';
import { type CartNotice, showCartNotice, showStockAlert } from './cart-notices';
import {
  choicesOf,
  chooseItem,
  hasRequiredModifiers,
  isInvisibleGroup,
  offersModifiers,
  restorePlaceholder,
} from './group-choices';
import { inStoreOf, isUnlockCategoryType } from './order-lines';

/**
 * The rules that the cart screens and the item dialogs share. The dialogs use it as a service of its
 * own, so that their `itemMap` is theirs; the screens use its subclass `CartService`.
 */
@Injectable({ providedIn: 'root' })
export class CartBase {
  readonly t = inject(TranslateService);
  readonly orderContext = inject(OrderContext);
  readonly menuManager = inject(MenuManager);
  readonly dialogService = inject(DialogService);
  readonly orderManager = inject(OrderManager);
  readonly inventoryManager = inject(InventoryManager);
  readonly inventoryService = inject(InventoryService);
  readonly settingManager = inject(SettingManager);
  readonly layoutService = inject(LayoutService);
  readonly timeService = inject(TimeService);
  readonly accessory2Service = inject(Accessory2Service);

  /** The item being configured and every available item of its groups and modifier groups, by id. */
  itemMap: Record<Id, Item> = {};
  /** The answers of `isSoldout`, good until the stock changes. */
  soldoutCacheMap: Record<string, boolean> = {};
  /** The dialog service of the ordering screen in view; limit toasts need one. */
  byodDialogService: DialogService | null = null;

  constructor() {
    this.inventoryService.invChange$
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.soldoutCacheMap = {}));
  }

  setByodDialog(dialogService: DialogService): void {
    this.byodDialogService = dialogService;
  }

  // Lines of the cart

  /** One more unit of a line, unless a limit or the stock forbids it; the guest is told which. */
  addHandle(oi: OrderItem): void {
    inStoreOf(this.orderManager, oi, () => this.addUnit(oi));
  }

  /** One unit less, or the whole line at its minimum. Add-ons that lose their footing go with it. */
  minusHandle(oi: OrderItem): void {
    const addOns = this.accessory2Service;
    const isAddOn = OrderItem.isAccessory2OrderItem(oi);
    if (isAddOn && !addOns.canRemoveAccessory2Item(oi.category, this.getMainItem(oi))) return;

    const orders = this.orderManager;
    inStoreOf(orders, oi, () => orders.minusOrderItem(oi, !this.canMinusOrderItem(oi)));

    const lostMainItems = addOns.syncAccessory2WithMainItems();
    const lostThreshold = addOns.syncAccessory2WithGrandTotal();
    if (lostThreshold) this.notify('addOnsRemoved');
    if (isAddOn || lostMainItems || lostThreshold) addOns.scheduleAccessory2Calculate();
  }

  /** Whether the stock covers one more unit of the line's main item. */
  checkAddOrderItemInventory(oi: OrderItem): boolean {
    const item = this.getMainItem(oi);
    return !item || this.orderManager.checkInventory(item, this.quantityInCart(item) + 1);
  }

  canAddOrderItem(oi: OrderItem): boolean {
    const item = this.getMainItem(oi);
    return !!item && this.canAddItem(item);
  }

  canMinusOrderItem(oi: OrderItem): boolean {
    const item = this.getMainItem(oi);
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

  getMainItem(oi: OrderItem): Item | undefined {
    return OrderItem.getMainItem(oi);
  }

  /** The menu's version of the line's main item. */
  getOriginMainItem(store: Store, oi: OrderItem): Item | undefined {
    return new OrderItemBuilder(store).findOrigins(oi).item;
  }

  isComboOi(oi: OrderItem): boolean {
    return OrderItem.isSet(oi);
  }

  isCouponMainItemOi(oi: OrderItem): boolean {
    return this.getMainItem(oi)?.type === 'coupon';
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

  // Builders and their groups

  createOrderItemBuilderByMainItem(
    store: Store,
    category: Category,
    group: ItemGroup,
    item: Item,
  ): OrderItemBuilder {
    const builder = new OrderItemBuilder(store);
    builder.setOriginGroups(group, item);
    builder.setCategory(category);
    builder.setItem(group, item, 0);
    builder.build();
    return builder;
  }

  /** A builder that holds the choices of a line, for editing it. */
  createOrderItemBuilderByOrderItem(store: Store, oi: OrderItem): OrderItemBuilder {
    const builder = new OrderItemBuilder(store);
    // A copy, because `flatten` narrows the groups to what is available.
    const { item, groups, category, itemIg } = cloneDeep(builder.findOrigins(oi));
    if (item && category) {
      if (item.pgroupId && item.pgroup) {
        item.groups.push(item.pgroup);
        item.groupIds.push(item.pgroupId);
      }
      // The steps of such a set are the other groups of its category.
      if (!item.groups.length && itemIg) item.groups = groups.filter(({ id }) => id !== itemIg.id);
      this.flatten(category, item, store);
      builder.setOriginGroups(groups[0], item);
    }
    if (category) builder.setCategory(category);
    builder.transferAllItems(oi, item?.groups ?? []);
    builder.build();
    return builder;
  }

  /** `initItemMap` over the item's groups and modifier groups. */
  flatten(category: Category, item: Item, store = this.orderManager.store): void {
    this.initItemMap(category, item, [...(item.groups ?? []), ...(item.mgroups ?? [])], store);
  }

  /** Refills `itemMap`. Narrows the groups to their available items in place: hand it copies. */
  initItemMap(
    category: Category,
    item: Item,
    groups: ItemGroup[],
    store = this.orderManager.store,
  ): void {
    const { mode } = this.orderManager;
    const takeout = this.orderManager.isTakeout();
    this.itemMap = { [item.id]: item };
    if (!store) return;
    for (const group of groups) {
      group.items = this.menuManager.getAvailableItems(
        store,
        category,
        group,
        takeout,
        undefined,
        mode,
      );
      // Also when a parent gave way to its one variation, which leaves the length as it was.
      group.parentItems &&= group.items;
      for (const choice of choicesOf(group)) this.itemMap[choice.id] = choice;
    }
  }

  /** A tap on an item of a group; the callback runs when it added a unit. */
  add(builder: OrderItemBuilder, item: Item, group: ItemGroup, onAdded?: () => void): void {
    if (chooseItem(builder, item, group)) onAdded?.();
  }

  /** One unit of the item less in the group. */
  discard(builder: OrderItemBuilder, item: Item, group: ItemGroup): void {
    builder.minusItem(group, item, this.getGroupIndex(builder, group));
    builder.build();
    this.restoreInvisiblePlaceholder(builder, group, item);
  }

  restoreInvisiblePlaceholder(
    builder: OrderItemBuilder | undefined,
    group: ItemGroup | undefined,
    removed: Item,
  ): void {
    if (builder && group) restorePlaceholder(builder, group, removed);
  }

  /** The group's slot in the builder; -1 while nothing was chosen in it. */
  getGroupIndex(builder: OrderItemBuilder, group: ItemGroup): number {
    return builder.getItemGroupIndex_hasSelected(group);
  }

  getQuantity(builder: OrderItemBuilder, item: Item, group: ItemGroup): number {
    return builder.getQuantityInGroup(this.getGroupIndex(builder, group), item.id);
  }

  has(builder: OrderItemBuilder, item: Item, group: ItemGroup): boolean {
    return this.getQuantity(builder, item, group) > 0;
  }

  /** Every group has its choices, and every choice its required modifiers. */
  isAllCompletedByOiBuilder(builder: OrderItemBuilder): boolean {
    return builder
      .getOriginGroups()
      .every(
        (group) => builder.isGroupCompleted(group) && this.isRequiredModifierSelect(builder, group),
      );
  }

  /** Whether every item chosen in the group has its required modifiers. */
  @MethodPipe()
  isRequiredModifierSelect(builder: OrderItemBuilder | undefined, group: ItemGroup): boolean {
    const built = builder?.orderItem?.groups;
    if (!built?.length) return false;
    const chosen = built.filter(({ id }) => id === group.id).at(-1)?.items ?? [];
    return (
      !this.hasModifier(chosen, this.itemMap, true) ||
      chosen.every((item) => hasRequiredModifiers(item, this.itemMap[item.id]))
    );
  }

  isCompletedGroupMinMax(builder: OrderItemBuilder, group: ItemGroup): boolean {
    return builder.isGroupCompleted(group);
  }

  /** Whether an item chosen in the group has modifiers; also noted in `flags` under the group's id. */
  isCurrentGroupHasModifier(
    builder: OrderItemBuilder,
    group: ItemGroup,
    flags: Record<Id, boolean> = {},
  ): boolean {
    flags[group.id] = this.hasModifier(builder.getGroupById(group.id)?.items, this.itemMap);
    return flags[group.id];
  }

  /** Whether the menu's versions of these items, found in `itemMap`, have (required) modifiers. */
  hasModifier(items: Item[] | undefined, itemMap: Record<Id, Item>, requiredOnly = false): boolean {
    if (!items?.length) return false;
    const answers = CacheMapService.BaseCartHasModifierMap;
    const key = `${items.map(({ id }) => `${id},`).join('')}_${requiredOnly}`;
    const known = answers.get(key);
    if (known !== undefined && Object.keys(itemMap).length) return known;

    const menuItems = items.flatMap(({ id }) => itemMap[id] ?? []);
    const answer = offersModifiers(menuItems, requiredOnly);
    // An answer about items that the map lacks would be wrong once it is filled.
    if (menuItems.length === items.length) answers.set(key, answer);
    return answer;
  }

  /** The item has modifier groups, but none that the guest could see. */
  isAllMGroupInvisibleBySubItem(item: Item): boolean {
    return !!item.mgroups?.length && item.mgroups.every(isInvisibleGroup);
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

  isPreparing(item: Item): boolean {
    return this.inventoryManager.isPreparing(item);
  }

  getItemId(record?: Item | Category | null): Id {
    return record?.backendId || record?.id || '';
  }

  /** A date whose local fields read the store's wall clock: at the given time, else now. */
  @MethodPipe()
  convertNowDateToStoreTimeZone(timezone?: string | null, time?: number | null): Date {
    const instant = time || this.menuManager.debugTime || this.timeService.getTime();
    return convertNowDateToStoreTimeZone(timezone, instant);
  }

  /** Whether each of these modifier groups can be completed. */
  isAvailableItemWithValidModifierSettings(
    store: Store,
    category: Category | null,
    groups: ItemGroup[] | null | undefined,
    takeout: boolean,
    time: number,
    isModifier: boolean,
  ): boolean {
    const { mode } = this.orderManager;
    return (groups ?? []).every(
      (group) =>
        !(group.min > 0 && !group.items?.length) &&
        this.menuManager.isAvailableGroup(store, category, group, takeout, time, isModifier, mode),
    );
  }

  private addUnit(oi: OrderItem): void {
    const addOns = this.accessory2Service;
    const isAddOn = OrderItem.isAccessory2OrderItem(oi);
    const wasReached = addOns.isGrandTotalReached();
    const item = this.getMainItem(oi);

    if (this.orderManager.checkOrderMaxItem(1)) {
      const amount = this.orderManager.getStoreFromActiveManager()?.menu?.maxItems;
      return showCartNotice(this.dialogService, this.t, 'orderFull', { amount });
    }
    if (!item || isUnlockCategoryType(oi.categoryType)) return;
    if (isAddOn && !wasReached) return this.notify('addOnLocked');
    if (isAddOn && !addOns.canAddAccessory2Item(oi.category, item)) return this.notify('itemMax');
    if (!this.checkAddOrderItemInventory(oi)) return this.alertShortStock(item);
    if (!this.canAddItem(item)) return this.notify('itemMax');

    const needsOwnLine = this.isComboOi(oi) ? !this.isGroupCombo() : this.isCouponMainItemOi(oi);
    if (needsOwnLine) this.orderManager.duplicateOrderItem(oi);
    else this.orderManager.addExistingOrderItem(oi);

    if (isAddOn || (!wasReached && addOns.isGrandTotalReached())) {
      addOns.scheduleAccessory2Calculate();
    }
  }

  private hasOrderableModifiers(store: Store, category: Category | null, { mgroups }: Item) {
    const takeout = this.orderManager.isTakeout();
    const time =
      this.menuManager.debugTime || this.convertNowDateToStoreTimeZone(store.timezone).getTime();
    return this.isAvailableItemWithValidModifierSettings(
      store,
      category,
      mgroups,
      takeout,
      time,
      true,
    );
  }

  private quantityInCart(item: Item): number {
    return this.orderManager.getQuantity(item) ?? 0;
  }

  private notify(notice: CartNotice): void {
    showCartNotice(this.byodDialogService, this.t, notice);
  }

  private alertShortStock(item: Item): void {
    const stock = this.inventoryManager.getInv(item);
    const key = 'byod.components.cart.cart-insufficient-stock';
    showStockAlert(this.dialogService, this.t, item, stock, key);
  }
}
