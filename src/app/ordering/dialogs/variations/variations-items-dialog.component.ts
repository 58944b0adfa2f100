/*
 * Lets the guest pick one variation of an item and hands the pick back as the answer of the
 * dialog. A click enters at clickVariationsItem, which passes it on to confirmClicked or drops it,
 * depending on the view mode of the order and on whether the variation is a set.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Item } from '../../../model/menu/item';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ItemPricePipe } from '../../../ui/pipes/amounts/item-price.pipe';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { MethodPipe } from '../../../util/caching/method-pipe';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';
import { PictureRowComponent } from '../parts/item/picture-row.component';
import { VariationDialogBase } from './variation-dialog-base';

/** The variations of an item as a list. */
@Component({
  selector: 'app-variations-items-dialog',
  imports: [
    DialogFrameComponent,
    IconComponent,
    ItemPricePipe,
    LocaleStringPipe,
    PictureRowComponent,
    PriceDisplayPipe,
    TranslatePipe,
  ],
  templateUrl: './variations-items-dialog.component.html',
  styleUrl: './variations-items-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class VariationsItemsDialogComponent extends VariationDialogBase {
  /**
   * The result is the inherited one, unchanged; the override gives the decorator a method of this
   * class to sit on.
   */
  @MethodPipe()
  override isSoldOut(item?: Item): boolean {
    return super.isSoldOut(item);
  }

  /**
   * Without a category nothing counts as a set, so in view mode a click then has no effect.
   */
  isCombo(item: Item): boolean {
    return !!this.category && Item.isSet(this.category, item);
  }

  /** On a menu that is only viewed, nothing but a set has more to show. */
  clickVariationsItem(item: Item): void {
    if (!this.orderContext.viewMode || this.isCombo(item)) this.confirmClicked(item);
  }

  confirmClicked(item: Item): void {
    this.answer({ item });
  }
}
