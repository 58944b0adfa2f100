/*
 * Lets the guest pick a quantity of one item and puts it in the order. An item without modifiers
 * is added on the first press of add. For an item with modifiers, the first press builds a line
 * outside the order, and the modifiers dialog may replace that line; a later press adds it. Two
 * flags remember whether that dialog was opened and whether it answered: the first limits
 * prompting, the second decides whether the line may join a plain one.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ITEM_DIALOGS } from '../../../engine/cart/dialog-routes';
import { offersModifiers } from '../../../engine/cart/group-choices';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import type { ModifiersDialogResult } from '../../../engine/selection/item-dialog-input';
import { sameId } from '../../../model/id';
import type { Item } from '../../../model/menu/item';
import type { OrderItem } from '../../../model/order/order-item';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { PointDisplayPipe } from '../../../ui/pipes/amounts/point-display.pipe';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { ITEM_DIALOG_PROVIDERS, ItemDialogBase } from '../kit/item-dialog-base';
import { addAsOneLine, addPlainItem } from '../kit/line-changes';
import { AddRowComponent } from '../parts/foot/add-row.component';
import { CustomiseButtonComponent } from '../parts/foot/customise-button.component';
import { QuantityStepperComponent } from '../parts/foot/quantity-stepper.component';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';
import { ItemHeadingComponent } from '../parts/item/item-heading.component';

/** One item that is not a set. Its modifiers are chosen in a dialog above this one. */
@Component({
  selector: 'app-alacarte-dialog',
  imports: [
    AddRowComponent,
    CustomiseButtonComponent,
    DialogFrameComponent,
    ImgComponent,
    ItemHeadingComponent,
    PointDisplayPipe,
    PriceDisplayPipe,
    QuantityStepperComponent,
    TranslatePipe,
  ],
  providers: ITEM_DIALOG_PROVIDERS,
  templateUrl: './alacarte-dialog.component.html',
  styleUrl: './alacarte-dialog.component.scss',
  host: { '[class.coupon-store]': 'isCouponStore' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AlacarteDialogComponent extends ItemDialogBase implements OnInit {
  private readonly digitalCouponService = inject(DigitalCouponService);

  /**
   * Set at the end of ngOnInit, and stays false when the dialog closes itself there.
   */
  isHasModifier = false;
  /** The line with its modifiers, once there is one. It is in no order until it is added. */
  orderItem?: OrderItem;
  /** The brand's picture for items that have none. */
  readonly logoUrl = this.getItemUrl();
  /** Whether the modifiers dialog has answered. */
  private modified = false;
  /** Whether the modifiers dialog has been opened. */
  private modifierShown = false;

  /**
   * Both must hold: the coupon store is in use, and the store of this dialog is that very store.
   */
  get isCouponStore(): boolean {
    const coupons = this.digitalCouponService;
    return coupons.isDigitalCouponStore() && sameId(this.state.store?.id, coupons.storeId);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    if (!this.initData() || !this.state.input.mainItemGroup) return this.closeItself();
    this.isHasModifier = offersModifiers([this.state.mainItem], false);
  }

  /**
   * The checks run from the quantity itself to the stock to the opener's own limit. The first that
   * fails shows its notice and ends the press, before any line is built or the order is touched.
   */
  addToCartClicked(): void {
    const { quantity, toOrder } = this;
    const { itemSelectionOpt, mainItem, orderItemBuilder: builder } = this.state;
    if (quantity.totalQty < 1) return toOrder.showQtyAlert();
    if (!quantity.isInStock(quantity.totalQty)) return quantity.showStockAlert();
    // Only an explicit false refuses. Without options or without a validator the result is
    // undefined, and the item passes.
    if (itemSelectionOpt?.validateCanAddQty?.(mainItem, quantity.totalQty) === false) {
      return quantity.showOpenerLimitToast();
    }

    if (this.isHasModifier) {
      // Built once and kept, so that the press after the modifiers dialog adds the line it
      // answered with, not a fresh one without choices.
      if (!this.orderItem) {
        builder.autoAddAbsentItem();
        this.orderItem = builder.build() ?? undefined;
      }
      if (this.needsModifiers()) return this.modifierClicked();
    }
    this.putInOrder();
  }

  /** Asks for the line's modifiers. The guest then presses add again. */
  modifierClicked(): void {
    // Set on opening, not on the answer, so the alwaysPromptModifier setting forces the dialog at
    // most once.
    this.modifierShown = true;
    const input = { orderItem: this.orderItem ?? this.currentOi, edit: false };
    this.openAbove<ModifiersDialogResult | undefined>(ITEM_DIALOGS.modifiers, input, (result) => {
      // An answer without a line clears the old one, and the next press of add builds it anew.
      this.orderItem = result?.orderItem;
      this.modified = true;
    });
  }

  /** On smaller screens the picture is as large as it can be already. */
  override enlargeImage(item: Item): void {
    if (this.platformService.isDesktop()) super.enlargeImage(item);
  }

  /**
   * Unfinished required modifiers send the guest back on each press. The setting adds one prompt
   * at most, even when nothing is required.
   */
  private needsModifiers(): boolean {
    return (
      !this.choices.isCompletedModifierByAllModifierItem() ||
      (!this.modifierShown && this.settingManager.get('menu.alwaysPromptModifier'))
    );
  }

  private putInOrder(): void {
    const { orderItem, toOrder } = this;
    const { currentOrderManager, input, mainItem } = this.state;
    if (orderItem) {
      // A line that went through the modifiers dialog skips the search and stays on its own. An
      // untouched one may join the plain line of the same item: one steak in the order becomes '2
      // steak'.
      const plainLine = this.modified ? null : currentOrderManager.findOrderItem(mainItem, false);
      addAsOneLine(toOrder.addition, orderItem, plainLine);
      // Answers with the line that is really in the order: the plain line if the new one was
      // merged into it.
      toOrder.answer(plainLine ?? orderItem);
    } else if (input.category && input.mainItemGroup) {
      addPlainItem(toOrder.addition, input.category, input.mainItemGroup, mainItem);
      toOrder.answer();
    }
  }
}
