import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SettingManager } from '../../../core/context/setting-manager';
import { type CartNotice, showCartNotice, showStockAlert } from '../../../engine/cart/cart-notices';
import { CartService } from '../../../engine/cart/cart.service';
import { linesOf, storeManagerOf } from '../../../engine/cart/order-lines';
import { hasUnlockRoom } from '../../../engine/cart/unlock/unlock-room';
import { InventoryManager } from '../../../engine/menu/inventory-manager';
import { OrderManager } from '../../../engine/order/order-manager';
import type { Item } from '../../../model/menu/item';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { ItemDialogState } from './item-dialog-state';

/** The rules of an item dialog's quantity panel: where it starts, and what plus and minus do. */
@Injectable()
export class ItemQuantityRules {
  private readonly state = inject(ItemDialogState);
  private readonly cartService = inject(CartService);
  private readonly orderManager = inject(OrderManager);
  private readonly inventoryManager = inject(InventoryManager);
  private readonly settingManager = inject(SettingManager);
  private readonly dialogService = inject(DialogService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly t = inject(TranslateService);

  /** The quantity in the panel. */
  totalQty = 1;

  /** An edited line keeps its units. */
  start(): void {
    this.totalQty = this.editedUnits() || this.getDefaultItemQty();
  }

  /** A press that changes nothing may still have a reason to tell. */
  changeTotalQty(action: 'add' | 'minus'): void {
    const { mainItem, isUnlockItem } = this.state;
    if (!mainItem || this.isQuantityFixed()) return;
    if (action === 'add') return isUnlockItem ? this.raiseUnlocked() : this.raise();
    if (!this.canMinusItem()) return;
    if (!isUnlockItem) this.track('minus');
    this.totalQty--;
  }

  /** Whether plus is enabled. The limits of an unlock are explained when it is pressed. */
  canAddItems(): boolean {
    const { mainItem, isUnlockItem } = this.state;
    if (!mainItem || this.isQuantityFixed()) return false;
    return isUnlockItem || this.isWithinLimits(this.totalQty + 1);
  }

  /** Whether minus is enabled. */
  canMinusItem(): boolean {
    const { mainItem, isUnlockItem } = this.state;
    if (!mainItem || this.isQuantityFixed() || this.totalQty <= 1) return false;
    return isUnlockItem || this.orderedUnits() + this.totalQty > this.enforcedMinimum();
  }

  /** The quantity with which the panel starts for a new line. */
  getDefaultItemQty(): number {
    const { mainItem, isUnlockItem, itemSelectionOpt } = this.state;
    const { maxQty, validateCanAddQty } = itemSelectionOpt ?? {};
    if (this.isQuantityFixed()) return maxQty ?? 1;

    const ordered = this.orderedUnits();
    if (validateCanAddQty) {
      return Math.max(1, Math.min((mainItem.min ?? 0) - ordered, maxQty ?? Infinity));
    }
    const minimum = isUnlockItem ? 0 : this.enforcedMinimum();
    return ordered < minimum ? minimum : 1;
  }

  /**
   * Whether a category that counts by weight has room for more, or with `inclusive` for what the
   * panel says. The guest is told when not.
   */
  validWeighting(inclusive = false): boolean {
    const group = this.state.category?.groups?.[0];
    const limit = group?.maxItemWeighting;
    const isLimited = group?.itemCountType === 'weighting' && (group.repeat || this.totalQty === 0);
    if (!limit || !isLimited) return true;
    const weight = this.getTotalWeightOfAllSelectedItemsInItemGroup();
    if (inclusive ? weight <= limit : weight < limit) return true;
    this.showUnlockLimit();
    return false;
  }

  /** Whether the opener's limit, or else those of the order and the item, allow that many units. */
  isWithinLimits(units: number): boolean {
    const { mainItem, editOi, storeManager, itemSelectionOpt } = this.state;
    const openerAllows = itemSelectionOpt?.validateCanAddQty;
    if (openerAllows) return openerAllows(mainItem, units);

    const extra = units - this.editedUnits();
    const checksItem = this.settingManager.get('checkItemMax');
    return !(
      storeManagerOf(this.orderManager, editOi)?.checkOrderMaxItem(extra) ||
      (checksItem && storeManager?.checkAddItemMax(mainItem, extra))
    );
  }

  /** Whether the stock covers that many units beside those ordered. */
  isInStock(units: number): boolean {
    const { currentOrderManager, mainItem } = this.state;
    return currentOrderManager.checkInventory(mainItem, units + this.orderedUnits());
  }

  showStockAlert(): void {
    const { mainItem } = this.state;
    const stock = this.inventoryManager.getInv(mainItem);
    showStockAlert(this.dialogService, this.t, mainItem, stock);
  }

  showOpenerLimitToast(): void {
    this.tell('itemMax');
  }

  private raise(): void {
    if (!this.canAddItems()) {
      if (this.state.itemSelectionOpt?.validateCanAddQty) this.showOpenerLimitToast();
      return;
    }
    this.track('add');
    if (this.isInStock(this.totalQty + 1)) this.totalQty++;
    else this.showStockAlert();
  }

  private raiseUnlocked(): void {
    this.track('add');
    if (!this.validWeighting()) return;
    const extra = this.totalQty - this.editedUnits();
    if (hasUnlockRoom(this.cartService, this.cartService.unlockItemsMaxAmount, extra)) {
      this.totalQty++;
    } else {
      this.showUnlockLimit();
    }
  }

  /** The weight of the panel's units and of the earlier picks from the category's group. */
  private getTotalWeightOfAllSelectedItemsInItemGroup(): number {
    const { category, editOi, mainItem } = this.state;
    const group = category?.groups?.[0];
    const weightOf = (item?: Item) =>
      group?.items.find(({ id }) => id === item?.id)?.weighting ?? 0;
    return linesOf(this.cartService.unlockCatOrderManager?.getActiveManager()?.order)
      .filter((line) => line !== editOi && line.groups[0]?.id === group?.id)
      .reduce(
        (sum, line) => sum + line.quantity * weightOf(line.items[0]),
        this.totalQty * weightOf(mainItem),
      );
  }

  /** The item's units in the order, without those of the edited line: the panel stands for them. */
  private orderedUnits(): number {
    const { mainItem, storeManager } = this.state;
    return Math.max(0, (storeManager?.getQuantity(mainItem) ?? 0) - this.editedUnits());
  }

  private editedUnits(): number {
    return this.state.editOi?.quantity ?? 0;
  }

  private enforcedMinimum(): number {
    return this.settingManager.get('checkItemMin') ? (this.state.mainItem.min ?? 0) : 0;
  }

  private isQuantityFixed(): boolean {
    return this.state.itemSelectionOpt?.canModifyQty === false;
  }

  private showUnlockLimit(): void {
    this.tell('unlockMax', this.cartService.unlockItemsMaxAmount);
  }

  private tell(notice: CartNotice, amount?: number): void {
    showCartNotice(this.dialogService, this.t, notice, { amount });
  }

  private track(action: string): void {
    this.analyticsService.trackItemDialogAction(action, this.state.mainItem);
  }
}
