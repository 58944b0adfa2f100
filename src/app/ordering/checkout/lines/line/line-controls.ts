import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { OrderContext } from '../../../../core/context/order/order-context';
import { Accessory2Service } from '../../../../engine/cart/accessory2.service';
import { showCartNotice, showStockAlert } from '../../../../engine/cart/cart-notices';
import { CartService } from '../../../../engine/cart/cart.service';
import { LineEditor } from '../../../../engine/cart/line-editor';
import { storeManagerOf } from '../../../../engine/cart/order-lines';
import { OrderManager } from '../../../../engine/order/order-manager';
import { OrderItem } from '../../../../model/order/order-item';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { DELAYS } from '../../../../util/delays';
import { wait } from '../../../../util/time/wait';
import { Questions } from '../../../menu/actions/questions';
import { canAddUnit } from '../../extras/accessories/accessory-limits';

/** What the buttons of a line do. The view that lists the lines provides it. */
@Injectable()
export class LineControls {
  protected readonly orderManager = inject(OrderManager);
  protected readonly cartService = inject(CartService);
  private readonly lineEditor = inject(LineEditor);
  private readonly orderContext = inject(OrderContext);
  private readonly addOns = inject(Accessory2Service);
  private readonly dialogService = inject(DialogService);
  private readonly t = inject(TranslateService);
  private readonly questions = new Questions();

  /** A button was pressed. The change follows at once, after a dialog, or not at all. */
  readonly pressed = new Subject<void>();

  canAdd(line: OrderItem): boolean {
    // A discount grants so many units, and no more.
    if (OrderItem.isUnlockOrderItem(line)) return false;
    if (OrderItem.isAccessoryOrderItem(line)) return canAddUnit(this.orderManager.order, line);
    const item = OrderItem.isAccessory2OrderItem(line) && OrderItem.getMainItem(line);
    return !item || this.addOns.canAddAccessory2Item(line.category, item);
  }

  canRemove(line: OrderItem): boolean {
    const item = OrderItem.isAccessory2OrderItem(line) && OrderItem.getMainItem(line);
    return !item || this.addOns.canRemoveAccessory2Item(line.category, item);
  }

  /** Whether a set has a button for its modifiers, beside the one for its courses. */
  takesSetRequest(_line: OrderItem): boolean {
    return false;
  }

  addIconClick(line: OrderItem): void {
    this.pressed.next();
    this.lineEditor.cartOiByOperateType(line, 'add');
  }

  /** One unit less. The last of a set took work to choose, so the guest is asked. */
  async removeIconClick(line: OrderItem): Promise<void> {
    this.pressed.next();
    const isLastSet = this.cartService.isComboOi(line) && line.quantity <= 1;
    if (!isLastSet) return this.lineEditor.cartOiByOperateType(line, 'remove');

    const title = this.t.instant('byod.components.cart.removetitle');
    const message = this.t.instant('byod.components.cart.removemessage');
    if (!(await this.questions.confirm(title, message))) return;
    await wait(DELAYS.setLineChange);
    this.removeSet(line);
  }

  /** Puts a copy of a set right below it. */
  async addExistingOrderItem(line: OrderItem): Promise<void> {
    this.pressed.next();
    // Checked after the wait, so that the copy of a tap just before is counted.
    await wait(DELAYS.setLineChange);
    if (!this.cartService.checkAddOrderItemInventory(line)) return this.alertShortStock(line);
    if (!this.cartService.canAddOrderItem(line)) {
      return showCartNotice(this.dialogService, this.t, 'itemMax');
    }
    const lines = this.orderManager.order?.orderitems;
    const copy = lines?.includes(line) && this.orderManager.duplicateOrderItem(line);
    if (!lines || !copy) return;
    lines.splice(lines.indexOf(copy), 1);
    lines.splice(lines.indexOf(line) + 1, 0, copy);
  }

  /** Opens the line's dialog; with `isSetRequest`, the one for a set's modifiers. */
  oiEditHandle(line: OrderItem, isSetRequest = false): void {
    this.pressed.next();
    // In a food court the dialog reads the menu of the active store.
    this.orderManager.switchManager(storeManagerOf(this.orderManager, line)?.store.id);
    const operation = isSetRequest ? 'editComboModifier' : 'edit';
    this.lineEditor.cartOiByOperateType(line, operation, this.isPaidByCoupon(line));
  }

  /** Empties the cart if the guest agrees, and answers whether it did. */
  async resetClicked(): Promise<boolean> {
    const title = this.t.instant('byod.components.cart.title');
    const agreed = await this.questions.confirm(
      title,
      this.t.instant('byod.components.cart.message'),
    );
    if (agreed) this.clear();
    return agreed;
  }

  protected clear(): void {
    this.orderManager.clearOrderItems(true);
    const { order } = this.orderManager;
    // The charges of the last pricing would remain.
    if (order) order.grandTotal = order.total = 0;
    void this.orderContext.save();
  }

  protected removeSet(line: OrderItem): void {
    this.lineEditor.cartOiByOperateType(line, 'remove');
  }

  protected isPaidByCoupon(_line: OrderItem): boolean {
    return false;
  }

  private alertShortStock(line: OrderItem): void {
    const item = OrderItem.getMainItem(line);
    if (item) showStockAlert(this.dialogService, this.t, item, this.orderManager.getInv(item));
  }
}
