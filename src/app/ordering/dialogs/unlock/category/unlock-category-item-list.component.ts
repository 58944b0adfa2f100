import { SlicePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, type OnChanges } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { countsByWeight } from '../../../../engine/cart/group-choices';
import type { UnlockEntry } from '../../../../engine/cart/unlock/unlock-entry';
import { isLineOf } from '../../../../engine/selection/variations';
import type { Category } from '../../../../model/menu/category';
import { Item } from '../../../../model/menu/item';
import type { ItemGroup } from '../../../../model/menu/item-group';
import type { OrderItem } from '../../../../model/order/order-item';
import { unitsOf } from '../../../../model/rules/order-line';
import { QuantityButtonsComponent } from '../../../../shared/forms/quantity-buttons.component';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { RemoveItemVariationsPipe } from '../../../../ui/pipes/order/remove-item-variations.pipe';
import { afterFirstFrame } from '../../../../util/page/later-frames';
import { ItemTagsComponent } from '../../parts/item/item-tags.component';
import { PictureRowComponent } from '../../parts/item/picture-row.component';
import { StoreHeadingComponent } from '../store-heading.component';
import { UnlockPicksBase } from '../unlock-picks-base';

const ROWS_IN_SIGHT = 8;

/** The items of one unlocked category, to be picked within the unlock's count and weight. */
@Component({
  selector: 'app-unlock-category-item-list',
  imports: [
    ItemTagsComponent,
    LocaleStringPipe,
    PictureRowComponent,
    PriceDisplayPipe,
    QuantityButtonsComponent,
    RemoveItemVariationsPipe,
    SlicePipe,
    StoreHeadingComponent,
    TranslatePipe,
  ],
  templateUrl: './unlock-category-item-list.component.html',
  styleUrl: './unlock-category-item-list.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UnlockCategoryItemListComponent extends UnlockPicksBase implements OnChanges {
  @Input({ required: true }) unlock!: UnlockEntry;
  @Input() isCoupon = false;
  @Input() isEditCoupon = false;
  /** With coupons: the line that this tab's choice made. */
  @Input() couponLine?: OrderItem;

  min = 0;
  /** The text of the count badge. */
  displayTitle = '';
  /** The rows below the first screen wait until the dialog has appeared. */
  protected rowLimit = ROWS_IN_SIGHT;

  constructor() {
    super();
    afterFirstFrame(() => (this.rowLimit = Infinity));
  }

  /** Only a category's first group is offered. */
  protected get itemGroup(): ItemGroup {
    return this.unlock.category.groups[0];
  }

  ngOnChanges(): void {
    this.initData();
  }

  initData(): void {
    const { min, max } = this.unlock;
    this.min = max ? Math.min(min, max) : min;
    const atLeast =
      this.min === max
        ? 'byod.dialogs.unlock-dialog.chooseExactly'
        : 'byod.dialogs.unlock-dialog.chooseTo';
    const key = min ? atLeast : 'byod.dialogs.unlock-dialog.chooseAtMost';
    this.displayTitle = max ? this.t.instant(key, { min: this.min, max }) : '';
  }

  // Counts

  getQuantity(item: Item): number {
    return this.pickedUnits(this.unlock, item);
  }

  /** False for a coupon that has no choice yet. Its first one is held to no limit. */
  checkedOfferId(): boolean {
    const isNoted = this.orderManager.offerIds.includes(this.unlock.offerId ?? '');
    return !this.isCoupon || isNoted || !!this.couponLine;
  }

  qtyItemCoupon(): number {
    return this.couponLine?.quantity ?? 0;
  }

  /** With coupons, counts in this tab's line alone. */
  getItemCouponQty(item: Item): number {
    if (!this.isCoupon) return this.getQuantity(item);
    return unitsOf(this.couponLine?.items.filter(({ id }) => id === item.id) ?? []);
  }

  getGroupSelectedQy(): number {
    return this.itemGroup.items.reduce((sum, item) => sum + this.getItemCouponQty(item), 0);
  }

  getTotalWeightOfAllSelectedItemsInItemGroup(): number {
    return this.itemGroup.items.reduce(
      (sum, item) => sum + this.getQuantity(item) * (item.weighting ?? 0),
      0,
    );
  }

  isWeightValidForNextAdd({ maxItemWeighting: limit }: ItemGroup, weighting = 0): boolean {
    return !limit || this.getTotalWeightOfAllSelectedItemsInItemGroup() + weighting <= limit;
  }

  isComboItem(item: Item, category: Category): boolean {
    return Item.isSet(category, item);
  }

  // Taps

  itemclicked(item: Item): void {
    if (this.isSoldout(item)) return;
    this.turnTo(this.unlock);
    if (this.checkedOfferId() && !this.hasRoomFor(item)) {
      return this.showUnlockItemMaxAlert(this.unlock.max);
    }
    this.itemSelected({ ...this.place, item });
  }

  /** A plain item loses one unit. A set goes whole, once the guest has agreed. */
  removeUnlockItemclicked(item: Item): void {
    this.turnTo(this.unlock);
    if (!this.isComboItem(item, this.unlock.category)) {
      this.orderManager.setSelectedOffer(this.unlock.offerId ?? '', 'remove');
      return this.takeOff(item, 1);
    }
    const onAnswer = (answer: string) => {
      if (answer !== 'confirm') return;
      this.orderManager.clearSelectedOffer();
      this.takeOff(item, this.isCoupon ? 1 : this.getQuantity(item));
    };
    const question = this.t.instant('byod.dialogs.unlock-dialog.removemessage');
    this.dialogService.showAlert('', question, onAnswer, true);
  }

  /** Only the multi-step dialog edits a pick. Any other would add one, so the limits must hold. */
  override unlockOiEditHandle(item: Item): void {
    if (this.layoutService.getSetLayout(item) !== 'multi-steps') return this.itemclicked(item);
    this.turnTo(this.unlock);
    super.unlockOiEditHandle(item, { ...this.place, editOi: this.chosenLine(item) });
  }

  protected override turnTo(entry: UnlockEntry): void {
    super.turnTo(entry);
    this.orderManager.currentOfferId = entry.offerId ?? '';
    this.cartService.unlockPicksOfOthers = this.isCoupon
      ? this.linesFor(entry).filter((line) => line !== this.couponLine)
      : [];
  }

  /** The minus button goes with the last unit, so the item's card takes over the focus. */
  protected takeOne(item: Item, card: PictureRowComponent): void {
    const isLast = this.getItemCouponQty(item) <= 1 || this.isComboItem(item, this.unlock.category);
    if (isLast) card.focus();
    this.removeUnlockItemclicked(item);
  }

  /** The line on which the item's card works. */
  protected chosenLine(item: Item): OrderItem | undefined {
    if (!this.isCoupon) return this.lineOfItem(this.unlock, item);
    return this.couponLine && isLineOf(this.couponLine, item) ? this.couponLine : undefined;
  }

  private get place() {
    const isCoupon = this.isCoupon || this.isEditCoupon;
    return { category: this.unlock.category, itemgroup: this.itemGroup, isCoupon };
  }

  /** Without `repeat`, only an item's first unit is held to the weight. */
  private hasRoomFor(item: Item): boolean {
    const group = this.itemGroup;
    const isWeighed = countsByWeight(group) && (group.repeat || !this.getQuantity(item));
    const isTooHeavy = isWeighed && !this.isWeightValidForNextAdd(group, item.weighting);
    return !isTooHeavy && this.canAddUnlockItem(this.unlock.max);
  }

  private takeOff(item: Item, units: number): void {
    for (let left = units; left > 0; left--) this.picks?.minusOrderItem(this.chosenLine(item));
  }
}
