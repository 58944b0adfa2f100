import { Directive, inject } from '@angular/core';
import { OrderContext } from '../../core/context/order/order-context';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import type { OrderItem } from '../../model/order/order-item';
import { DeepLinkService } from '../../platform/container/deep-link.service';
import { BasePage } from '../../ui/base-page';
import { showCartNotice } from '../cart/cart-notices';
import { CartService } from '../cart/cart.service';
import { ITEM_DIALOGS } from '../cart/dialog-routes';
import { linesOf } from '../cart/order-lines';
import { hasUnlockRoom } from '../cart/unlock/unlock-room';
import { LayoutService } from '../loading/layout.service';
import { OrderManager } from '../order/order-manager';
import type { ItemSelection, ModifiersDialogResult } from './item-dialog-input';
import { ItemFlow } from './item-flow';
import { OrderFlowManager } from './order-flow-manager';
import { isLineOf } from './variations';

/** The base of every screen and dialog from which an item can go into the cart. */
@Directive()
export class ItemSelectionPage extends BasePage {
  readonly orderManager = inject(OrderManager);
  readonly cartService = inject(CartService);
  readonly orderContext = inject(OrderContext);
  readonly layoutService = inject(LayoutService);
  readonly orderFlowManager = inject(OrderFlowManager);
  readonly deepLinkService = inject(DeepLinkService);
  private readonly itemFlow = new ItemFlow({
    isFromSearchItemFlow: () => this.isFromSearchItemFlow(),
    isCloseAllDialogAfterAddToCart: () => this.isCloseAllDialogAfterAddToCart(),
  });

  itemSelected(selection: ItemSelection): void {
    this.itemFlow.itemSelected(selection);
  }

  /** Asks for the modifiers of a line that is in no order yet; the answer closes all dialogs. */
  modifierClicked(orderItem: OrderItem): void {
    const onAnswer = (result?: ModifiersDialogResult) => {
      if (result?.orderItem) this.orderManager.addOrderItem(result.orderItem);
    };
    this.dialogService.openAux(ITEM_DIALOGS.modifiers, { orderItem, edit: false }, {}, onAnswer);
  }

  /** Reopens the flow of an item that was picked in an unlock dialog. */
  unlockOiEditHandle(
    item: Item,
    pick: {
      category: Category;
      itemgroup: ItemGroup;
      editOi?: OrderItem | null;
      isCoupon?: boolean;
    },
  ): void {
    this.itemFlow.menuLayoutHandle({ ...pick, item, opt: null });
  }

  canAddItem(item: Item): boolean {
    return this.cartService.canAddItem(item);
  }

  canMinusItem(item: Item): boolean {
    return this.cartService.canMinusItem(item);
  }

  /** Whether the unlock being filled has room for another unit, beyond `extra` not yet in it. */
  canAddUnlockItem(max?: number, extra = 0): boolean {
    return hasUnlockRoom(this.cartService, max, extra);
  }

  showUnlockItemMaxAlert(max?: number): void {
    showCartNotice(this.dialogService, this.t, 'unlockMax', { amount: max });
  }

  getItemQuantity(item: Item): number {
    return this.orderManager.getQuantity(item) ?? 0;
  }

  /** Whether the item, or one of its variations, went into the cart from this category. */
  checkSelected(category: Category, item: Item): boolean {
    const lines = linesOf(this.orderManager.getActiveManager()?.order);
    return lines.some((line) => line.categoryId === category.id && isLineOf(line, item));
  }

  /** The search dialog answers true. */
  isFromSearchItemFlow(): boolean {
    return false;
  }

  /** A dialog that stays open beneath the item dialogs answers false. */
  isCloseAllDialogAfterAddToCart(): boolean {
    return true;
  }
}
