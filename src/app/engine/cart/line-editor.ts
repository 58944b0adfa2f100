/*
 * Turns a press on a cart line's button into a change of quantity or into the dialog for editing
 * that line. Quantity changes go straight to LineUnits; for an edit, the layout of the main item,
 * whether the line is a set, and its flags choose the route. The dialog receives the line as
 * `editOi`, mostly with the menu's present item beside it, and its answer comes back in a callback
 * that closes the modal. No state is kept here between calls.
 */
import { inject, Injectable } from '@angular/core';
import { originsOf } from '../../model/builders/origins';
import type { Item } from '../../model/menu/item';
import { OrderItem } from '../../model/order/order-item';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { LayoutService } from '../loading/layout.service';
import { OrderManager } from '../order/order-manager';
import type {
  ItemDialogInput,
  ItemSelectionOpt,
  ModifiersDialogInput,
  ModifiersDialogResult,
} from '../selection/item-dialog-input';
import { CartService } from './cart.service';
import { ITEM_DIALOGS } from './dialog-routes';
import { LineUnits } from './line-units';
import { storeManagerOf } from './order-lines';

type Opt = ItemSelectionOpt | null;
type CartOperation = 'add' | 'remove' | 'edit' | 'editComboModifier';

/** What the buttons of a line in the cart do. Editing opens the dialog in which it was put together. */
@Injectable({ providedIn: 'root' })
export class LineEditor {
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly layoutService = inject(LayoutService);
  private readonly orderManager = inject(OrderManager);
  private readonly cartService = inject(CartService);
  private readonly units = inject(LineUnits);

  /**
   * The two edit operations differ in the combo-modifier flag alone. `isCoupon` matters to them
   * and is ignored when a unit is added or removed.
   */
  cartOiByOperateType(oi: OrderItem, operation: CartOperation, isCoupon = false): void {
    if (operation === 'remove') this.units.minusHandle(oi);
    else if (operation === 'add') this.units.addHandle(oi);
    else this.editHandle(oi, operation === 'editComboModifier', null, isCoupon);
  }

  /** Opens the dialog that fits the line; with `isComboModifier`, the one for a set's modifiers. */
  editHandle(oi: OrderItem, isComboModifier = false, opt?: Opt, isCoupon = false): void {
    const item = OrderItem.getMainItem(oi);
    const isSet = OrderItem.isSet(oi);

    // The layout is tested first because it overrides the rest: here even a line that is not
    // `modifiable` gets the modifiers dialog, and a set goes to the steps with or without
    // `isComboModifier`.
    if (this.layoutService.getSetLayout(item) === 'multi-steps') {
      if (isComboModifier || isSet) this.multiStepsEditHandle(oi, opt, isCoupon);
      else this.alacarteModifierOiEditHandle(oi, opt, isCoupon);
    } else if (isSet && !isComboModifier) {
      this.comboOiEditHandle(oi, opt, isCoupon);
    } else if (oi.modifiable) {
      // A set also arrives here when `isComboModifier` is true, since the branch above lets it
      // pass. A line that fits no branch opens nothing.
      this.alacarteModifierOiEditHandle(oi, opt, isCoupon);
    } else if (item?.custom?.isEgiftFlow) {
      // Such an item gets two dialogs in one go: its own is requested first, then the one for
      // modifiers, without waiting for an answer in between.
      this.alaCarteOiEditHandle(oi, isCoupon);
      this.alacarteModifierOiEditHandle(oi, opt, isCoupon);
    }
  }

  private comboOiEditHandle(oi: OrderItem, opt?: Opt, isCoupon = false): void {
    const { category } = oi;
    const input = { mainItem: this.menuItemOf(oi), category, editOi: oi, opt, isCoupon };
    this.openDialog(ITEM_DIALOGS.combo, input, () => this.routingService.navigateCloseModal());
  }

  private multiStepsEditHandle(oi: OrderItem, opt?: Opt, isCoupon = false): void {
    const baseItem = this.menuItemOf(oi);
    // When the menu no longer yields the item, the dialog gets an empty list, not a list holding
    // undefined.
    const variationsItems = baseItem ? [baseItem] : [];
    const input = { baseItem, variationsItems, category: oi.category, editOi: oi, opt, isCoupon };
    this.openDialog(ITEM_DIALOGS.multiSteps, input, () => {
      // The unlock dialog beneath still holds the guest's picks.
      if (opt?.unlockItemMode) this.routingService.navigateCloseModal();
      else this.routingService.navigateCloseAllModal();
    });
  }

  private alacarteModifierOiEditHandle(oi: OrderItem, opt?: Opt, isCoupon = false): void {
    const input: ModifiersDialogInput = { editOi: oi, edit: true, opt, isCoupon };
    const onAnswer = (result?: ModifiersDialogResult) => {
      // Runs before the modal closes, and also when the dialog answers without a result; the
      // callback must then cope with an undefined order item.
      opt?.callbackAfterAddToCart?.(null, result?.orderItem, opt);
      this.routingService.navigateCloseModal();
    };
    this.dialogService.openAux(ITEM_DIALOGS.modifiers, input, { autoClose: false }, onAnswer);
  }

  private alaCarteOiEditHandle(oi: OrderItem, isCoupon = false): void {
    const mainItem = this.menuItemOf(oi);
    const custom = OrderItem.getMainItem(oi)?.custom;
    const input = { mainItem, category: oi.category, custom, editOi: oi, isCoupon };
    this.dialogService.openAux(ITEM_DIALOGS.alacarte, input);
  }

  /** An unlock's new choice may have another price. */
  private openDialog(route: string, input: ItemDialogInput, close: () => void): void {
    // With `autoClose` off, closing is left to this callback. That lets the checkout calculation
    // for an unlock line start before the dialog goes, and lets each caller choose between closing
    // one modal and closing all.
    this.dialogService.openAux(route, input, { autoClose: false }, () => {
      if (OrderItem.isOrderItemHasCategoryType(input.editOi, 'unlock')) {
        this.cartService.runCalculateOrderCheckoutCallback();
      }
      close();
    });
  }

  /**
   * Looks in the menu of the store that the line came from, since in a food court the active store
   * may be another one. Falls back to the active store when no manager has the line's store id.
   */
  private menuItemOf(line: OrderItem): Item | undefined {
    return originsOf(line, storeManagerOf(this.orderManager, line)?.store.menu).item;
  }
}
