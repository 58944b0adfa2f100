import { Directive } from '@angular/core';
import type { UnlockEntry } from '../../../engine/cart/unlock/unlock-entry';
import type { OrderManager } from '../../../engine/order/order-manager';
import { ItemSelectionPage } from '../../../engine/selection/item-selection-page';
import { isLineOf } from '../../../engine/selection/variations';
import type { Item } from '../../../model/menu/item';
import type { OrderItem } from '../../../model/order/order-item';

/** The base of what shows unlocked items. Picks wait in an order of their own until confirmed. */
@Directive()
export abstract class UnlockPicksBase extends ItemSelectionPage {
  /** Kept here, because the opener drops it while the dialog is still on its way out. */
  protected readonly picks: OrderManager | null = this.cartService.unlockCatOrderManager;

  isSoldout(item: Item): boolean {
    return this.cartService.isSoldout(item);
  }

  /** The picks from the entry's store. */
  protected linesFor({ store }: UnlockEntry): OrderItem[] {
    return this.picks?.findOm(store.id)?.order?.orderitems ?? [];
  }

  /** The first pick of the item, or of one of its variations. */
  protected lineOfItem(entry: UnlockEntry, item: Item): OrderItem | undefined {
    return this.linesFor(entry).find((line) => isLineOf(line, item));
  }

  protected pickedUnits({ store }: UnlockEntry, item: Item): number {
    return this.picks?.findOm(store.id)?.getQuantity(item) ?? 0;
  }

  /** Tells the item dialogs which unlock they are about to fill. */
  protected turnTo({ store, category, max }: UnlockEntry): void {
    this.picks?.switchManager(store.id);
    this.cartService.unlockItemsMaxAmount = max;
    this.cartService.unlockCatCurrent = category;
  }

  /** Leaves the picks behind, if the guest agrees. The opener gives back what brought them. */
  dismissDialog(): void {
    const question = this.t.instant('byod.dialogs.unlock-dialog.dismiss-unlock-alert');
    this.dialogService.showAlert('', question, (to) => to === 'confirm' && this.dismiss(), true);
  }

  protected dismiss(): void {
    this.dialogService.submitAuxDialog({ unlockItemChanged: false });
  }
}
