import type { TranslateService } from '@ngx-translate/core';
import type { Item } from '../../model/menu/item';
import type { DialogService } from '../../ui/dialogs/dialog.service';
import { DELAYS } from '../../util/delays';
import { localized } from '../../util/localized';

/** The toasts that tell the guest why the cart did not do as asked. */
const NOTICES = {
  orderFull: { key: 'byod.components.cart.max-order-amount-reached', duration: DELAYS.toast },
  itemMax: { key: 'byod.pages.base-page.item-max-message', duration: DELAYS.itemLimitToast },
  openerMax: { key: 'byod.pages.base-page.item-max-message', duration: DELAYS.toast },
  unlockMax: {
    key: 'byod.dialogs.unlock-dialog.max-unlock-item-amount-reached',
    duration: DELAYS.toast,
  },
  addOnLocked: {
    key: 'byod.pages.checkout-page.alert-accessory2-grand-total-not-reached',
    duration: DELAYS.toast,
  },
  addOnAlone: {
    key: 'byod.pages.checkout-page.alert-accessory2-require-main-item',
    duration: DELAYS.toast,
  },
  addOnsRemoved: {
    key: 'byod.pages.checkout-page.alert-accessory2-items-removed',
    duration: DELAYS.toast,
  },
} as const;

export type CartNotice = keyof typeof NOTICES;

/** Shows the notice at the top, clear of the cart bar. */
export function showCartNotice(
  dialogService: DialogService,
  t: TranslateService,
  notice: CartNotice,
  params?: { amount?: number },
): void {
  const { key, duration } = NOTICES[notice];
  dialogService.showToast(t.instant(key, params), duration, 'top');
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
