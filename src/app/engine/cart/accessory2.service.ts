import { inject, Injectable, type OnDestroy } from '@angular/core';
import { OrderContext } from '../../core/context/order/order-context';
import { SettingManager } from '../../core/context/setting-manager';
import { sameId, type Id } from '../../model/id';
import { MathUtil } from '../../model/math-util';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import { OrderItem } from '../../model/order/order-item';
import { unitsOf } from '../../model/rules/order-line';
import { DELAYS } from '../../util/delays';
import { MenuService } from '../loading/menu.service';
import { shallowCopy } from '../menu/copy-records';
import { MenuManager } from '../menu/menu-manager';
import { OrderManager } from '../order/order-manager';
import { inStoreOf, linesOf } from './order-lines';

/** An add-on category with what can be ordered from it now. */
export interface Accessory2Section {
  category: Category;
  itemGroup: ItemGroup;
  items: Item[];
}

export interface Accessory2ChangeHandlers {
  /** Redraws the add-on views. */
  onUiRefresh?: () => void;
  /** Prices the order again. */
  onCalculate?: () => void;
}

const ADD_ON = 'accessory2';

/**
 * Add-ons are the extras offered at checkout. They need an ordinary item beside them and, where the
 * brand sets a threshold, an order that reaches it without them.
 */
@Injectable({ providedIn: 'root' })
export class Accessory2Service implements OnDestroy {
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly menuManager = inject(MenuManager);
  private readonly menuService = inject(MenuService);
  private readonly settingManager = inject(SettingManager);

  readonly calculateDebounceMs = DELAYS.addOnPricing;

  private handlers: Accessory2ChangeHandlers = {};
  private calculateTimer?: ReturnType<typeof setTimeout>;
  private lastSave: Promise<unknown> = Promise.resolve();

  ngOnDestroy(): void {
    this.cancelScheduledAccessory2Calculate();
  }

  getAvailableAccessory2Sections(): Accessory2Section[] {
    this.menuService.initUsersTypes();
    this.menuManager.clearAvailableMap();
    const { store, mode } = this.orderContext;
    if (!store) return [];

    const time = this.menuManager.getTime(store);
    const takeout = mode === 'takeaway';
    return this.menuCategories()
      .map(shallowCopy)
      .flatMap((category) => {
        if (!this.menuManager.isAvailableCategory(store, category, takeout, false, time, mode))
          return [];
        const [itemGroup] = category.groups;
        const items = itemGroup.items.filter((item) =>
          this.menuManager.isAvailableItem(store, category, itemGroup, item, takeout, time, mode),
        );
        return items.length ? { category, itemGroup, items } : [];
      });
  }

  hasAccessory2Sections(): boolean {
    return this.getAvailableAccessory2Sections().length > 0;
  }

  /** The total from which add-ons may be ordered; null when the brand sets none. */
  getGrandTotalThreshold(): number | null {
    const setting: unknown = this.settingManager.get('accessory2MinGrandTotal', null);
    if (setting === null || setting === '') return null;
    return Number.isFinite(Number(setting)) ? Number(setting) : null;
  }

  isGrandTotalReached(): boolean {
    const threshold = this.getGrandTotalThreshold();
    return threshold === null || this.getThresholdBaseAmount() >= threshold;
  }

  /** The order's grand total without its add-ons. */
  getThresholdBaseAmount(): number {
    const addOns = this.addOnLines().reduce((sum, line) => sum + line.total * line.quantity, 0);
    return MathUtil.round((this.orderManager.order?.grandTotal ?? 0) - addOns, 2);
  }

  hasAccessory2InCart(): boolean {
    return this.addOnLines().length > 0;
  }

  /** Whether the order holds something that is neither an add-on nor an accessory. */
  hasValidMainItem(): boolean {
    return linesOf(this.orderManager.order).some((line) => !OrderItem.isDependentOrderItem(line));
  }

  /** The units of the item as an add-on of the category; without one, in the whole order. */
  getItemQuantity(item: Item, category?: Category): number {
    return category
      ? this.getAccessory2ItemQuantity(item, category)
      : (this.orderManager.getQuantity(item) ?? 0);
  }

  getAccessory2ItemQuantity(item?: Item, category?: Category): number {
    return unitsOf(this.linesOfItem(category?.id, item));
  }

  getAccessory2GroupQuantity(category?: Category): number {
    return unitsOf(this.linesOfCategory(category?.id));
  }

  canAddAccessory2Quantity(category: Category | undefined, item: Item, quantity: number): boolean {
    return quantity > 0 && this.isGrandTotalReached() && quantity <= this.roomFor(category, item);
  }

  canAddAccessory2Item(category: Category | undefined, item: Item): boolean {
    return this.canAddAccessory2Quantity(category, item, 1);
  }

  /** How many more units the limits of the item and its group allow; null without limits. */
  getMaxAddableQuantity(category: Category | undefined, item: Item): number | null {
    const room = this.roomFor(category, item);
    return room === Infinity ? null : Math.max(room, 0);
  }

  canRemoveAccessory2Item(category?: Category, item?: Item): boolean {
    return this.getAccessory2ItemQuantity(item, category) > Math.max(item?.min ?? 0, 0);
  }

  /** Takes one unit off; answers whether it did. */
  removeAccessory2Item(category: Category, item: Item): boolean {
    if (!this.canRemoveAccessory2Item(category, item)) return false;
    this.remove(this.linesOfItem(category.id, item).slice(0, 1), false);
    return true;
  }

  /** True when the cart holds more than a limit allows, as it may after the menu has changed. */
  hasAccessory2LimitExceeded(): boolean {
    return this.addOnLines().some((line) => {
      const category = line.category ?? this.findCategory(line.categoryId);
      const item = OrderItem.getMainItem(line);
      return !!item && this.roomFor(category, item) < 0;
    });
  }

  /** Answers whether there were any. */
  removeAllAccessory2Items(): boolean {
    const lines = this.addOnLines();
    if (lines.length) this.remove(lines, true);
    return lines.length > 0;
  }

  /** Removes the add-ons when nothing else is left; answers whether it did. */
  syncAccessory2WithMainItems(): boolean {
    return !this.hasValidMainItem() && this.removeAllAccessory2Items();
  }

  /** Removes the add-ons when the order has fallen below the threshold; answers whether it did. */
  syncAccessory2WithGrandTotal(): boolean {
    return !this.isGrandTotalReached() && this.removeAllAccessory2Items();
  }

  setAccessory2ChangeHandlers(handlers: Accessory2ChangeHandlers): void {
    this.handlers = handlers;
  }

  /** Redraws at once, and prices the order when the taps have stopped. */
  scheduleAccessory2Calculate(): void {
    this.handlers.onUiRefresh?.();
    if (!this.handlers.onCalculate) return;
    this.cancelScheduledAccessory2Calculate();
    this.calculateTimer = setTimeout(
      () => this.runScheduledAccessory2Calculate(),
      this.calculateDebounceMs,
    );
  }

  /** Does not wait any longer for further taps. */
  runScheduledAccessory2Calculate(): void {
    if (this.calculateTimer === undefined) return;
    this.cancelScheduledAccessory2Calculate();
    this.handlers.onCalculate?.();
  }

  cancelScheduledAccessory2Calculate(): void {
    clearTimeout(this.calculateTimer);
    this.calculateTimer = undefined;
  }

  /** Ends when the save that followed the last removal has ended, well or not. */
  async waitForOrderPersisted(): Promise<void> {
    await this.lastSave;
  }

  private remove(lines: OrderItem[], whole: boolean): void {
    for (const line of lines) {
      inStoreOf(this.orderManager, line, () => this.orderManager.minusOrderItem(line, whole));
    }
    this.lastSave = this.orderContext.save().catch(() => undefined);
  }

  /** The units left under the tighter of the two limits, as the current menu has them. */
  private roomFor(given: Category | undefined, item: Item): number {
    const category = this.findCategory(given?.id) ?? given;
    const group = category?.groups?.[0];
    const { max } = group?.items.find(({ id }) => sameId(id, item.id)) ?? item;
    return Math.min(
      (max || Infinity) - this.getAccessory2ItemQuantity(item, category),
      (group?.max || Infinity) - this.getAccessory2GroupQuantity(category),
    );
  }

  private menuCategories(): Category[] {
    const menu = this.orderContext.menu ?? this.orderManager.store?.menu;
    return menu?.accessories2?.filter(({ type }) => type === ADD_ON) ?? [];
  }

  private findCategory(categoryId?: Id): Category | undefined {
    return this.menuCategories().find(({ id }) => sameId(id, categoryId));
  }

  private addOnLines(): OrderItem[] {
    return linesOf(this.orderManager.order).filter((line) => OrderItem.isAccessory2OrderItem(line));
  }

  private linesOfCategory(id?: Id): OrderItem[] {
    return this.addOnLines().filter(
      (line) => sameId(line.categoryId, id) || sameId(line.category?.id, id),
    );
  }

  private linesOfItem(categoryId?: Id, item?: Item): OrderItem[] {
    return this.linesOfCategory(categoryId).filter((line) =>
      sameId(OrderItem.getMainItem(line)?.id, item?.id),
    );
  }
}
