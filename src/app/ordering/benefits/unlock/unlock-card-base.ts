/*
 * Gives the cards of unlocked lines a shared way to list, edit and remove them, while a subclass
 * supplies the rule that picks its lines. The list is filtered anew from the current order on each
 * read, so no copy has to be kept in step with the cart.
 */
import { Directive, inject } from '@angular/core';
import { LineEditor } from '../../../engine/cart/line-editor';
import { linesOf } from '../../../engine/cart/order-lines';
import { UnlockCategoryHandlerService } from '../../../engine/selection/unlock/unlock-category-handler.service';
import { type Id, sameId } from '../../../model/id';
import { OrderItem } from '../../../model/order/order-item';
import { OrderPageBase } from '../../base/order-page-base';
import { type CardRule, standsOn } from './card-rules';

/** A card of the checkout that lists what discounts have unlocked. */
@Directive()
export abstract class UnlockCardBase extends OrderPageBase {
  protected readonly unlockCategoryHandlerService = inject(UnlockCategoryHandlerService);
  private readonly lineEditor = inject(LineEditor);

  protected abstract readonly rule: CardRule;

  protected get unlockOrderItems(): OrderItem[] {
    return linesOf(this.orderManager.order).filter((line) => standsOn(this.rule, line));
  }

  protected linesOfKey(key: Id | undefined): OrderItem[] {
    return this.unlockOrderItems.filter(({ discountId }) => sameId(discountId, key));
  }

  protected unlockOiEditHandle(line: OrderItem): void {
    const options = {
      mandatory: false,
      canModifyQty: false,
      callbackAfterAddToCart: () => this.cartService.runCalculateOrderCheckoutCallback(),
    };
    const isGranted = OrderItem.isOrderItemHasCategoryType(line, 'unlockItem');
    // The item dialogs work on the active store's order.
    this.orderManager.switchManager(line.storeId);
    // An 'unlockItem' line goes in with a locked quantity and a pricing callback; a line of
    // another type passes null instead of options.
    this.lineEditor.editHandle(line, false, isGranted ? options : null);
  }

  /** Removes the lines whole, each in its own store. */
  protected removeLines(lines: OrderItem[]): void {
    // The getters above build a new array with `filter`, so taking a line out of the order does
    // not shift the ones still to be visited here.
    for (const { discountId, storeId } of lines) {
      if (discountId) this.cartService.removeUnlockItemByDiscountId(discountId, storeId);
    }
  }
}
