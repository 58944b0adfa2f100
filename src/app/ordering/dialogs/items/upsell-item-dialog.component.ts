/*
 * Shows the suggested items it was opened with and passes each tap to the selection logic it
 * inherits. Items, category and group are read from the input once, at creation. Only the checkout
 * button submits an answer here; adding or removing an item does not.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ItemSelectionPage } from '../../../engine/selection/item-selection-page';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import { CartActionComponent } from '../../menu/bars/cart-action.component';
import { ItemCardComponent } from '../../menu/grid/card/item-card.component';
import { DialogFrameComponent } from '../parts/frame/dialog-frame.component';

export interface UpsellDialogInput {
  items?: Item[];
  category?: Category;
  itemGroup?: ItemGroup;
}

/** A last look at suggested items between cart and checkout. It answers when the guest checks out. */
@Component({
  selector: 'app-upsell-item-dialog',
  imports: [CartActionComponent, DialogFrameComponent, ItemCardComponent, TranslatePipe],
  templateUrl: './upsell-item-dialog.component.html',
  styleUrl: './upsell-item-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UpsellItemDialogComponent extends ItemSelectionPage {
  private readonly input = this.navParams.input as UpsellDialogInput;

  /**
   * Every part of the input is optional. Missing items become an empty list, while category and
   * group may stay undefined and need a check before use.
   */
  readonly upsellItems = this.input.items ?? [];
  readonly category = this.input.category;
  readonly itemGroup = this.input.itemGroup;

  itemClicked(
    category: Category,
    itemgroup: ItemGroup,
    item: Item,
    type: 'add' | 'remove',
    isRecommend = false,
  ): void {
    // isRecommend travels with the selection and is false unless the caller says otherwise.
    this.itemSelected({ category, itemgroup, item, type, isRecommend });
  }

  override isCloseAllDialogAfterAddToCart(): boolean {
    return false;
  }

  checkoutClicked(): void {
    // The empty object holds no data: that there is an answer is itself the sign to go on to
    // checkout.
    this.dialogService.submitAuxDialog({});
  }
}
