/*
 * Raises or lowers the quantity of a cart line and keeps the add-ons in step with it. The change
 * itself runs with the line's own store active, because the limits, stock and order consulted are
 * those of the active manager. Adding passes a chain of checks first; removing is followed by a
 * sync of the add-ons, whose outcome decides whether they are recalculated.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { OrderItem } from '../../model/order/order-item';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { OrderManager } from '../order/order-manager';
import { Accessory2Service } from './accessory2.service';
import { type CartNotice, showCartNotice, showStockAlert } from './cart-notices';
import { CartService } from './cart.service';
import { inStoreOf, isUnlockCategoryType } from './order-lines';

/** One more and one less of a line in the cart, as far as limits and stock allow. */
@Injectable({ providedIn: 'root' })
export class LineUnits {
  private readonly t = inject(TranslateService);
  private readonly dialogService = inject(DialogService);
  private readonly orderManager = inject(OrderManager);
  private readonly cartService = inject(CartService);
  private readonly addOns = inject(Accessory2Service);

  /** One more unit of a line, unless a limit or the stock forbids it; the guest is told which. */
  addHandle(oi: OrderItem): void {
    inStoreOf(this.orderManager, oi, () => this.addUnit(oi));
  }

  /** One unit less, or the whole line at its minimum. Add-ons that lose their footing go with it. */
  minusHandle(oi: OrderItem): void {
    const { addOns, orderManager: orders } = this;
    const isAddOn = OrderItem.isAccessory2OrderItem(oi);
    // An add-on that may not be removed stops here, without a message and before anything has
    // changed.
    if (isAddOn && !addOns.canRemoveAccessory2Item(oi.category, OrderItem.getMainItem(oi))) return;

    // The second argument asks for the whole line to go: with a minimum of 2, a line of 3 drops to
    // 2, and the next call removes it.
    inStoreOf(orders, oi, () => orders.minusOrderItem(oi, !this.cartService.canMinusOrderItem(oi)));

    const lostMainItems = addOns.syncAccessory2WithMainItems();
    // Both syncs are stored first, not joined with `||`, because each must run even if the other
    // has already removed something.
    const lostThreshold = addOns.syncAccessory2WithGrandTotal();
    if (lostThreshold) this.notify('addOnsRemoved');
    if (isAddOn || lostMainItems || lostThreshold) addOns.scheduleAccessory2Calculate();
  }

  /**
   * The first check that fails decides what the guest is told, and each early return leaves the
   * cart unchanged.
   */
  private addUnit(oi: OrderItem): void {
    const { addOns, cartService: cart, orderManager: orders } = this;
    const isAddOn = OrderItem.isAccessory2OrderItem(oi);
    // Read before the unit is added, so that the end of the method can tell whether this very unit
    // reached the threshold.
    const wasReached = addOns.isGrandTotalReached();
    const item = OrderItem.getMainItem(oi);

    if (orders.checkOrderMaxItem(1)) {
      const amount = orders.getStoreFromActiveManager()?.menu?.maxItems;
      return showCartNotice(this.dialogService, this.t, 'orderFull', { amount });
    }
    // Unlock lines cannot grow from the cart, and this return gives no notice.
    if (!item || isUnlockCategoryType(oi.categoryType)) return;
    if (isAddOn && !wasReached) return this.notify('addOnLocked');
    if (isAddOn && !addOns.canAddAccessory2Item(oi.category, item)) return this.notify('itemMax');
    if (!cart.checkAddOrderItemInventory(oi)) {
      const key = 'byod.components.cart.cart-insufficient-stock';
      return showStockAlert(this.dialogService, this.t, item, orders.getInv(item), key);
    }
    if (!cart.canAddItem(item)) return this.notify('itemMax');

    // A set gets a new line unless combos are grouped; among other items, coupons do. Everything
    // else raises the quantity of the existing line.
    const needsOwnLine = OrderItem.isSet(oi) ? !cart.isGroupCombo() : item.type === 'coupon';
    if (needsOwnLine) orders.duplicateOrderItem(oi);
    else orders.addExistingOrderItem(oi);

    // A unit that is no add-on triggers this when it lifts the total over the threshold, not when
    // the total was already there.
    if (isAddOn || (!wasReached && addOns.isGrandTotalReached())) {
      addOns.scheduleAccessory2Calculate();
    }
  }

  private notify(notice: CartNotice): void {
    showCartNotice(this.dialogService, this.t, notice);
  }
}
