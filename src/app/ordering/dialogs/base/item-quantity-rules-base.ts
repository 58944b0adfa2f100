import { Directive, inject } from '@angular/core';
import { showCartNotice } from '../../../engine/cart/cart-notices';
import { linesOf, storeManagerOf } from '../../../engine/cart/order-lines';
import { InventoryManager } from '../../../engine/menu/inventory-manager';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { OrderItem } from '../../../model/order/order-item';
import type { OrderManager } from '../../../engine/order/order-manager';
import type { ItemSelectionOpt } from '../../../engine/selection/item-dialog-input';
import { ItemSelectionPage } from '../../../engine/selection/item-selection-page';

/** The rules of an item dialog's quantity panel: where it starts, and what plus and minus do. */
@Directive()
export class ItemQuantityRulesBase extends ItemSelectionPage {
  readonly inventoryManager = inject(InventoryManager);

  /** The dialog's own copy. The multi-step dialog has none until a variation is chosen. */
  mainItem!: Item;
  category?: Category;
  /** The line being edited. */
  editOi?: OrderItem | null;
  itemSelectionOpt?: ItemSelectionOpt | null;
  /** The cart's manager, or the one in which unlocked items are being picked. */
  currentOrderManager: OrderManager = this.orderManager;

  /** The quantity in the panel. */
  totalQty = 1;
  /** The units of the main item that were in the order at the last change of the panel. */
  currentQuantity = 0;

  /** The order of the dialog's store. An edited line of a food court need not be the active store's. */
  protected get storeManager() {
    return storeManagerOf(this.currentOrderManager, this.editOi);
  }

  changeTotalQty(action: 'add' | 'minus', isUnlockItem = false): void {
    if (!this.mainItem) return;
    if (isUnlockItem) {
      if (action === 'add') this.raiseUnlocked();
      else if (this.totalQty > 1) this.totalQty--;
      return;
    }

    this.currentQuantity = this.orderedUnits(this.mainItem);
    if (action === 'add') {
      this.raise();
    } else if (this.canMinusItem(this.mainItem)) {
      this.trackAction('minus');
      this.totalQty--;
    }
  }

  /** Whether a category that counts by weight has room for more. The guest is told when not. */
  validWeighting(unlockMax?: number, inclusive = false): boolean {
    const group = this.category?.groups?.[0];
    const isLimited = group?.itemCountType === 'weighting' && (group.repeat || this.totalQty === 0);
    if (!isLimited || this.isWeightValidForNextAdd(group, inclusive)) return true;
    this.showUnlockItemMaxAlert(unlockMax);
    return false;
  }

  /** The weight of the panel's units and of the earlier picks from the category's group. */
  getTotalWeightOfAllSelectedItemsInItemGroup(): number {
    const group = this.category?.groups?.[0];
    const weightOf = (item?: Item) =>
      group?.items.find(({ id }) => id === item?.id)?.weighting ?? 0;
    return linesOf(this.cartService.unlockCatOrderManager?.getActiveManager()?.order)
      .filter((line) => line !== this.editOi && line.groups[0]?.id === group?.id)
      .reduce(
        (sum, line) => sum + line.quantity * weightOf(line.items[0]),
        this.totalQty * weightOf(this.mainItem),
      );
  }

  isWeightValidForNextAdd({ maxItemWeighting: limit }: ItemGroup, inclusive = false): boolean {
    if (!limit) return true;
    const weight = this.getTotalWeightOfAllSelectedItemsInItemGroup();
    return inclusive ? weight <= limit : weight < limit;
  }

  /** Whether plus is enabled. The limits of an unlock are explained when it is pressed. */
  canAddItems(item: Item | undefined, isUnlockItem = false): boolean {
    if (!item || this.isQuantityFixed()) return false;
    return isUnlockItem || this.isWithinLimits(item, this.totalQty + 1);
  }

  /** Whether minus is enabled. */
  override canMinusItem(item: Item | undefined, isUnlockItem = false): boolean {
    if (!item || this.isQuantityFixed() || this.totalQty <= 1) return false;
    return isUnlockItem || this.orderedUnits(item) + this.totalQty > this.enforcedMinimum(item);
  }

  /** The quantity with which the panel starts for a new line. */
  getDefaultItemQty(item: Item, isUnlockItem = false): number {
    const { maxQty, validateCanAddQty } = this.itemSelectionOpt ?? {};
    if (this.isQuantityFixed()) return maxQty ?? 1;

    const ordered = this.orderedUnits(item);
    if (validateCanAddQty) {
      return Math.max(1, Math.min((item.min ?? 0) - ordered, maxQty ?? Infinity));
    }
    const minimum = isUnlockItem ? 0 : this.enforcedMinimum(item);
    return ordered < minimum ? minimum : 1;
  }

  /** Whether the opener's limit, or else those of the order and the item, allow that many units. */
  protected isWithinLimits(item: Item, units: number): boolean {
    const openerAllows = this.itemSelectionOpt?.validateCanAddQty;
    if (openerAllows) return openerAllows(item, units);

    const extra = units - this.editedUnits();
    const checksItem = this.settingManager.get('checkItemMax', false);
    return !(
      storeManagerOf(this.orderManager, this.editOi)?.checkOrderMaxItem(extra) ||
      (checksItem && this.storeManager?.checkAddItemMax(item, extra))
    );
  }

  /** Whether the stock covers that many units beside those ordered. */
  protected isInStock(units: number): boolean {
    const wanted = units + this.orderedUnits(this.mainItem);
    return this.currentOrderManager.checkInventory(this.mainItem, wanted);
  }

  protected showStockAlert(): void {
    const item = this.getLangValue(this.mainItem, 'name');
    const stock = this.inventoryManager.getInv(this.mainItem);
    const key = 'byod.components.cart.dialog-insufficient-stock';
    this.dialogService.showAlert('', this.t.instant(key, { item, stock }));
  }

  protected showOpenerLimitToast(): void {
    showCartNotice(this.dialogService, this.t, 'openerMax');
  }

  /** The item's units in the order, without those of the edited line: the panel stands for them. */
  protected orderedUnits(item: Item): number {
    return Math.max(0, (this.storeManager?.getQuantity(item) ?? 0) - this.editedUnits());
  }

  /** Reports a step of the guest in this dialog. */
  protected trackAction(action: string): void {
    this.analyticsService.trackItemDialogAction(action, this.mainItem);
  }

  private raise(): void {
    if (!this.canAddItems(this.mainItem)) {
      if (this.itemSelectionOpt?.validateCanAddQty) this.showOpenerLimitToast();
      return;
    }
    this.trackAction('add');
    if (this.isInStock(this.totalQty + 1)) this.totalQty++;
    else this.showStockAlert();
  }

  private raiseUnlocked(): void {
    this.trackAction('add');
    const max = this.cartService.unlockItemsMaxAmount;
    if (!this.validWeighting(max)) return;
    if (this.canAddUnlockItem(max, this.totalQty - this.editedUnits())) this.totalQty++;
    else this.showUnlockItemMaxAlert(max);
  }

  private editedUnits(): number {
    return this.editOi?.quantity ?? 0;
  }

  private enforcedMinimum(item: Item): number {
    return this.settingManager.get('checkItemMin', false) ? (item.min ?? 0) : 0;
  }

  private isQuantityFixed(): boolean {
    return this.itemSelectionOpt?.canModifyQty === false;
  }
}
