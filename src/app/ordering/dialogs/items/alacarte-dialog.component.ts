import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PointDisplayPipe } from '../../../ui/pipes/amounts/point-display.pipe';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { ITEM_DIALOGS } from '../../../engine/cart/dialog-routes';
import { sameId } from '../../../model/id';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { OrderItem } from '../../../model/order/order-item';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import type { ModifiersDialogResult } from '../../../engine/selection/item-dialog-input';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { ItemDialogBase } from '../base/item-dialog-base';
import { addAsOneLine, addPlainItem } from '../base/line-changes';
import { AddRowComponent } from '../parts/add-row.component';
import { CustomiseButtonComponent } from '../parts/customise-button.component';
import { DialogFrameComponent } from '../parts/dialog-frame.component';
import { ItemHeadingComponent } from '../parts/item-heading.component';
import { QuantityStepperComponent } from '../parts/quantity-stepper.component';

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
  templateUrl: './alacarte-dialog.component.html',
  styleUrl: './alacarte-dialog.component.scss',
  host: { '[class.coupon-store]': 'isCouponStore' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AlacarteDialogComponent extends ItemDialogBase implements OnInit {
  readonly digitalCouponService = inject(DigitalCouponService);

  mainItemGroup?: ItemGroup;
  isHasModifier = false;
  /** The line with its modifiers, once there is one. It is in no order until it is added. */
  orderItem?: OrderItem;
  /** Whether the modifiers dialog has answered. */
  modified = false;
  /** Whether the modifiers dialog has been opened. */
  modifierShown = false;
  /** The brand's picture for items that have none. */
  logoUrl?: string;

  get isCouponStore(): boolean {
    const coupons = this.digitalCouponService;
    return coupons.isDigitalCouponStore() && sameId(this.store?.id, coupons.storeId);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.logoUrl = this.getItemUrl();
    this.initData();
    this.isHasModifier = this.hasModifierItemGroup(this.mainItem.mgroups);
  }

  override initData(): void {
    super.initData();
    this.category = this.input.category;
    this.mainItemGroup = this.input.mainItemGroup;
    if (!this.mainItemGroup || !this.orderItemBuilder) this.closeItself();
  }

  override addToCartClicked(): void {
    const { mainItem, totalQty } = this;
    if (totalQty < 1) return this.showQtyAlert();
    this.currentQuantity = this.orderedUnits(mainItem);
    if (!this.isInStock(totalQty)) return this.showStockAlert();
    if (this.itemSelectionOpt?.validateCanAddQty?.(mainItem, totalQty) === false) {
      return this.showOpenerLimitToast();
    }

    if (this.isHasModifier) {
      if (!this.orderItem) {
        this.orderItemBuilder.autoAddAbsentItem();
        this.orderItem = this.orderItemBuilder.build() ?? undefined;
      }
      if (this.needsModifiers()) return this.modifierClicked();
    }
    this.putInOrder();
  }

  override modifierClicked(): void {
    this.modifierShown = true;
    const line = this.orderItem ?? this.orderItemBuilder.build();
    if (line) this.modifier(line);
  }

  /** Asks for the line's modifiers. The guest then presses add again. */
  modifier(orderItem: OrderItem): void {
    const onAnswer = (result?: ModifiersDialogResult) => {
      this.orderItem = result?.orderItem;
      this.modified = true;
      this.routingService.navigateCloseModal();
    };
    const input = { orderItem, edit: false };
    this.dialogService.openAux(ITEM_DIALOGS.modifiers, input, { autoClose: false }, onAnswer);
  }

  showNutrition(): void {
    this.dialogService.openAux(ITEM_DIALOGS.nutrition, this.mainItem);
  }

  /** On smaller screens the picture is as large as it can be already. */
  override enlargeImage(item: Item): void {
    if (this.platformService.isDesktop()) super.enlargeImage(item);
  }

  private needsModifiers(): boolean {
    return (
      !this.isCompletedModifierByAllModifierItem() ||
      (!this.modifierShown && this.settingManager.get('menu.alwaysPromptModifier', false))
    );
  }

  private putInOrder(): void {
    const { category, mainItemGroup, mainItem, orderItem } = this;
    if (orderItem) {
      const plainLine = this.modified
        ? null
        : this.currentOrderManager.findOrderItem(mainItem, false);
      addAsOneLine(this.addition, orderItem, plainLine);
      this.answer(plainLine ?? orderItem);
    } else if (category && mainItemGroup) {
      addPlainItem(this.addition, category, mainItemGroup, mainItem);
      this.answer();
    }
  }
}
