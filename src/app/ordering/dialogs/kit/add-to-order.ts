/*
 * Ends an item dialog by turning its state into a change of the order. `addLine` takes the units
 * from the quantity rules and the line from the builder, then replaces the edited line, adds a set
 * or adds a single item, and last reports the action and answers the opener. `isBlocked` looks at
 * the same state beforehand and tells whether adding is out of reach, which decides if a mandatory
 * dialog may be closed. The order itself is changed by the functions of `line-changes`.
 */
import { inject, Injectable } from '@angular/core';
import { CartBase } from '../../../engine/cart/cart-base';
import type { Item } from '../../../model/menu/item';
import type { OrderItem } from '../../../model/order/order-item';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { MethodPipe } from '../../../util/caching/method-pipe';
import { ItemDialogState } from './item-dialog-state';
import { ItemQuantityRules } from './item-quantity-rules';
import {
  addAsOneLine,
  addAsSeparateLines,
  type Addition,
  addPlainItem,
  findEqualLine,
  replaceLine,
} from './line-changes';
import { SetChoices } from './set-choices';

/** The end of an item dialog: its line goes into the order, and the opener is told. */
@Injectable()
export class AddToOrder {
  private readonly state = inject(ItemDialogState);
  private readonly quantity = inject(ItemQuantityRules);
  private readonly choices = inject(SetChoices);
  private readonly baseCartService = inject(CartBase);
  private readonly dialogService = inject(DialogService);
  private readonly analyticsService = inject(AnalyticsService);

  /** The units of the panel, for the dialog's order. */
  get addition(): Addition {
    // Built anew at each read, so it carries the quantity of that moment.
    return {
      manager: this.state.currentOrderManager,
      units: this.quantity.totalQty,
      recommended: !!this.state.input.isRecommend,
    };
  }

  /** Whether equal sets share one line. */
  isGroupCombo(): boolean {
    return !this.state.itemSelectionOpt?.ignoreGroupCombo && this.baseCartService.isGroupCombo();
  }

  /** Puts the complete line into the order, or in place of the edited one. */
  addLine(): void {
    if (this.quantity.totalQty < 1) return this.showQtyAlert();
    // Without a finished line nothing happens at all: the dialog stays open and the opener hears
    // nothing.
    const line = this.state.orderItemBuilder.build();
    if (!line) return;

    const { editOi, mainItem } = this.state;
    const isSet = this.choices.groups.length > 0;
    // Editing comes first, as an edited set must not be added a second time. The last argument
    // asks for one line per unit, which concerns only sets that are not grouped.
    if (editOi) replaceLine(this.addition, editOi, line, isSet && !this.isGroupCombo());
    else if (isSet) this.addSet(line);
    else this.addSingle(line);
    // Reached only when the change went through. If it throws, as for want of points, neither the
    // tracking nor the answer follows.
    this.analyticsService.trackItemDialogAction(editOi ? 'edit' : 'add_to_cart', mainItem);
    this.answer(isSet ? line : undefined);
  }

  showQtyAlert(): void {
    this.dialogService.showAlert('', 'QTY must greater than 0');
  }

  /** Tells the opener that the item is in the order. */
  answer(line?: OrderItem): void {
    // The dialog is submitted before the callback runs, so the opener's code does not run ahead of
    // it.
    this.dialogService.submitAuxDialog({});
    const { itemSelectionOpt: opt, mainItem } = this.state;
    opt?.callbackAfterAddToCart?.(mainItem, line, opt);
  }

  /** Whether the stock, a limit or want of points keeps the guest from adding, whatever they choose. */
  @MethodPipe()
  isBlocked(): boolean {
    const { quantity } = this;
    const { input, mainItem, orderItemBuilder } = this.state;
    if (!mainItem) {
      // Before a variation is chosen, one that can be completed is enough to keep the dialog open.
      // An empty list counts as blocked.
      return (input.variationsItems ?? []).every((item) => !this.canBeCompleted(item));
    }
    // The builder is checked first because `lacksPoints` reads from it.
    return (
      !orderItemBuilder ||
      quantity.totalQty < 1 ||
      !this.canBeCompleted(mainItem) ||
      !quantity.isInStock(quantity.totalQty) ||
      !quantity.isWithinLimits(quantity.totalQty) ||
      this.lacksPoints()
    );
  }

  private addSet(line: OrderItem): void {
    const { addition } = this;
    // Unlocked sets stay apart even where equal sets are grouped.
    if (!this.isGroupCombo() || this.state.isUnlockItem) addAsSeparateLines(addition, line, true);
    else addAsOneLine(addition, line, findEqualLine(addition.manager, line));
  }

  private addSingle(line: OrderItem): void {
    const { input, mainItem } = this.state;
    const { category, mainItemGroup } = input;
    // The short way needs the item's place in the menu and an item without modifiers. Otherwise
    // the built line is used, since it carries the choices.
    if (category && mainItemGroup && !mainItem.mgroups?.length) {
      addPlainItem(this.addition, category, mainItemGroup, mainItem);
    } else {
      addAsSeparateLines(this.addition, line, false);
    }
  }

  private canBeCompleted(item: Item): boolean {
    const { baseCartService: cart } = this;
    const { category, store } = this.state;
    return !cart.isSoldout(item) && !!store && cart.canComplete(store, category, item);
  }

  private lacksPoints(): boolean {
    const { editOi, mainItem, orderItemBuilder, storeManager } = this.state;
    // Only the difference has to be covered. Raising a line from 2 to 3 units at 40 points each
    // asks for 120 - 80 = 40.
    const paid = editOi ? editOi.points * editOi.quantity : 0;
    const price = (orderItemBuilder.orderItem ?? mainItem).points;
    const points = price * this.quantity.totalQty - paid;
    // A difference of zero or less never lacks points. A positive one does when there is no store
    // manager to vouch for it.
    return points > 0 && !storeManager?.isUsablePointsEnough({ points });
  }
}
