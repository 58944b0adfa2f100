/*
 * Opens item dialogs through `DialogService.openAux` and does the follow-up work in the callback
 * that receives the answer. A tap becomes the input of a route; nothing is read from the answers
 * of the single-item, combo and multi-step dialogs, so what follows them is mainly the choice of
 * which dialogs to close. The variation and modifiers dialogs answer with a value: an item for the
 * caller's `onChosen`, or a line for the given order manager. Services are injected in field
 * initialisers, so an instance has to be created in an injection context.
 */
import { inject } from '@angular/core';
import type { Item } from '../../model/menu/item';
import type { OrderItem } from '../../model/order/order-item';
import type { AuxExtras } from '../../platform/navigation/history/aux-profile';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { CartService } from '../cart/cart.service';
import { ITEM_DIALOGS } from '../cart/dialog-routes';
import { isUnlockCategoryType } from '../cart/order-lines';
import { OrderManager } from '../order/order-manager';
import type {
  ItemDialogInput,
  ItemTap,
  ModifiersDialogResult,
  VariationsDialogResult,
} from './item-dialog-input';

/** The screen from which items are picked. */
export interface Opener {
  isFromSearchItemFlow(): boolean;
  isCloseAllDialogAfterAddToCart(): boolean;
}

export const MENU: Opener = {
  isFromSearchItemFlow: () => false,
  isCloseAllDialogAfterAddToCart: () => true,
};

/** Opens the dialogs in which an item is put together, and closes them when they have answered. */
export class ItemDialogs {
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly cartService = inject(CartService);
  private readonly orderManager = inject(OrderManager);

  /**
   * The opener is asked when a dialog answers, not here, so its reply may change after
   * construction.
   */
  constructor(private readonly opener = MENU) {}

  popUpAlacarteDialog(tap: ItemTap, isUnlockItem = false): void {
    this.openItemDialog(ITEM_DIALOGS.alacarte, inputOf(tap, isUnlockItem), () =>
      this.closeAfterAdding(isUnlockItem),
    );
  }

  comboHandle(tap: ItemTap): void {
    // Derived from the category, whereas `popUpAlacarteDialog` relies on its caller, which passes
    // false in the flow 'order' even for an unlock category.
    const isUnlockItem = isUnlockCategoryType(tap.category.type);
    this.openItemDialog(ITEM_DIALOGS.combo, inputOf(tap, isUnlockItem), () =>
      this.closeAfterAdding(isUnlockItem),
    );
  }

  variationsItemsHandle_MultiStepsCombo(tap: ItemTap, variationsItems: Item[]): void {
    const { category, itemgroup, item, isRecommend = false, isCoupon = false, opt, editOi } = tap;
    const isUnlockItem = isUnlockCategoryType(category.type);
    // The tapped item travels as `baseItem`, not `mainItem`. `inputOf` would also drop `editOi`
    // and `isCoupon`, which this dialog needs to edit a line.
    const place = { category, mainItemGroup: itemgroup, baseItem: item, variationsItems };
    const input = { ...place, isUnlockItem, isRecommend, opt, editOi, isCoupon };
    this.openItemDialog(ITEM_DIALOGS.multiSteps, input, () => {
      this.orderManager.setSelectedOffer(this.orderManager.currentOfferId, 'add');
      this.closeAfterAdding(isUnlockItem);
    });
  }

  /** A variation that is sold out leaves the dialog open for another choice. */
  askForVariation(
    route: string,
    input: ItemDialogInput,
    opt: ItemTap['opt'],
    onChosen: (item: Item) => void,
  ): void {
    const onAnswer = (result?: VariationsDialogResult) => {
      if (result?.item && !this.cartService.isSoldout(result.item)) onChosen(result.item);
    };
    this.dialogService.openAux(route, input, getItemHandleModalOptions(opt), onAnswer);
  }

  /** Asks for the modifiers of a line that is in no order yet, and adds it to the target. */
  openModifier(
    orderItem: OrderItem,
    { isRecommend = false, opt }: ItemTap,
    target: OrderManager,
    isUnlockItem: boolean,
    closeAll: boolean,
  ): void {
    const onAnswer = (result?: ModifiersDialogResult) => {
      // An answer without a line adds nothing, yet the opener's callback still runs, with
      // undefined for both items, and the closing below still happens.
      const line = result?.orderItem;
      if (line) target.addOrderItem(line, isRecommend);
      opt?.callbackAfterAddToCart?.(line, line, opt);

      // With both flags false just one dialog is closed; `closeAll` comes from flows that had a
      // variation dialog open first.
      if (isUnlockItem || closeAll) this.closeAfterAdding(isUnlockItem);
      else this.routingService.navigateCloseModal();
    };
    const input = { orderItem, edit: false };
    this.dialogService.openAux(ITEM_DIALOGS.modifiers, input, { autoClose: false }, onAnswer);
  }

  private openItemDialog(route: string, input: ItemDialogInput, onAnswer: () => void): void {
    this.dialogService.openAux(route, input, getItemHandleModalOptions(input.opt), onAnswer);
  }

  /** A variation dialog that stayed open above its opener would seem to ask for a second item. */
  private closeAfterAdding(isUnlockItem: boolean): void {
    // The unlock flag wins over the opener's reply: even `MENU`, which replies true, keeps its
    // dialog for an unlock pick.
    const keepsOpener = isUnlockItem || !this.opener.isCloseAllDialogAfterAddToCart();
    if (keepsOpener) this.routingService.navigateCloseModalTo();
    else this.routingService.navigateCloseAllModal();
  }
}

function inputOf(tap: ItemTap, isUnlockItem: boolean): ItemDialogInput {
  const { category, itemgroup, item, isRecommend = false, opt } = tap;
  const place = { mainItem: item, category, mainItemGroup: itemgroup };
  return { ...place, isUnlockItem, isRecommend, opt };
}

/**
 * Flags that are not set leave no key behind: `{ mandatory: true }` gives `queryParams` of `{
 * disableClose: true }` without `src`, and with neither flag there are no `queryParams`.
 */
function getItemHandleModalOptions(opt: ItemTap['opt']): AuxExtras {
  if (!opt?.mandatory && !opt?.deepLinkMode) return { autoClose: false };
  const queryParams = {
    ...(opt.mandatory && { disableClose: true }),
    ...(opt.deepLinkMode && { src: 'deepLink' }),
  };
  return { autoClose: false, queryParams };
}
