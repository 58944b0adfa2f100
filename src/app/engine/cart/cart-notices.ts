import type { TranslateService } from '@ngx-translate/core';
import type { Item } from '../../model/menu/item';
import type { DialogService } from '../../ui/dialogs/dialog.service';
import { DELAYS } from '../../util/delays';
import { localized } from '../../util/localized';

/** The texts that tell the guest why the cart did not do as asked. */
const NOTICES = {
  orderFull: 'byod.components.cart.max-order-amount-reached',
  itemMax: 'byod.pages.base-page.item-max-message',
  unlockMax: 'byod.dialogs.unlock-dialog.max-unlock-item-amount-reached',
  addOnLocked: 'byod.pages.checkout-page.alert-accessory2-grand-total-not-reached',
  addOnAlone: 'byod.pages.checkout-page.alert-accessory2-require-main-item',
  addOnsRemoved: 'byod.pages.checkout-page.alert-accessory2-items-removed',
} as const;

export type CartNotice = keyof typeof NOTICES;

/** Shows the notice at the top, clear of the cart bar. */
export function showCartNotice(
  dialogService: DialogService,
  t: TranslateService,
  notice: CartNotice,
  params?: { amount?: number },
): void {
  dialogService.showToast(t.instant(NOTICES[notice], params), DELAYS.toast, 'top');
}

/** Tells the guest how many units of the item there are. */
export function showStockAlert(
  dialogService: DialogService,
  t: TranslateService,
  item: Item,
  stock: number,
  key = 'byod.components.cart.dialog-insufficient-stock',
): void {
  const name = localized(item, t.getCurrentLang());
  dialogService.showAlert('', t.instant(key, { item: name, stock }));
}
