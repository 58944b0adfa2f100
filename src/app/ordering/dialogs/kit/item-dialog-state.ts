import { inject, Injectable } from '@angular/core';
import { CartService } from '../../../engine/cart/cart.service';
import { storeManagerOf } from '../../../engine/cart/order-lines';
import type { ItemDialogInput } from '../../../engine/selection/item-dialog-input';
import type { OrderItemBuilder } from '../../../model/builders/order-item-builder';
import type { Item } from '../../../model/menu/item';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { managerHolding } from './line-changes';

/** What an item dialog was opened for, and the line that it puts together. */
@Injectable()
export class ItemDialogState {
  private readonly cartService = inject(CartService);

  readonly input = inject(RoutingService).getAuxInput() as ItemDialogInput;
  readonly itemSelectionOpt = this.input.opt;
  /** The line being edited. It changes only when the guest confirms. */
  readonly editOi = this.input.editOi ?? this.input.oi;
  readonly isUnlockItem = this.input.isUnlockItem ?? this.itemSelectionOpt?.unlockItemMode ?? false;
  /** The manager whose order changes: the cart's, or the one in which unlocked items are picked. */
  readonly currentOrderManager = this.editOi
    ? managerHolding(this.cartService, this.editOi)
    : (this.isUnlockItem && this.cartService.unlockCatOrderManager) ||
      this.cartService.orderManager;
  readonly store = this.storeManager?.store;

  /** The dialog's own copy. The multi-step dialog has none until a variation is chosen. */
  mainItem!: Item;
  category = this.input.category;
  /** Slot 0 holds the main item, the others the choices of the set. Find them by group id. */
  orderItemBuilder!: OrderItemBuilder;

  /** The order of the dialog's store. An edited line of a food court need not be the active store's. */
  get storeManager() {
    return storeManagerOf(this.currentOrderManager, this.editOi);
  }
}
