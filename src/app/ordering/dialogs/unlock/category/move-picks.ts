import {
  entryKey,
  unlockTypeOf,
  type UnlockEntry,
} from '../../../../engine/cart/unlock/unlock-entry';
import type { OrderManager } from '../../../../engine/order/order-manager';
import { sameId } from '../../../../model/id';
import type { OrderItem } from '../../../../model/order/order-item';
import { cloneDeep } from '../../../../util/clone-deep';

/** A picked line, with the entry that pays for it. */
export type PaidPick = [line: OrderItem, entry: UnlockEntry];

/**
 * Ties each pick to the entry of its category. An earlier pick from a category that is not offered
 * again stays with its discount: confirming replaces all lines of that discount.
 */
export function picksByCategory(picks: OrderManager, entries: UnlockEntry[]): PaidPick[] {
  return picks.getManagers().flatMap(({ store, order }) => {
    const ofStore = entries.filter((entry) => sameId(entry.store.id, store.id));
    return (order?.orderitems ?? []).flatMap((line): PaidPick[] => {
      const entry =
        ofStore.find(({ category }) => sameId(category.id, line.categoryId)) ??
        ofStore.find((other) => sameId(entryKey(other), line.discountId));
      return entry ? [[line, entry]] : [];
    });
  });
}

/** Replaces the entries' lines in the order by copies of the picks. */
export function movePicks(orders: OrderManager, entries: UnlockEntry[], picks: PaidPick[]): void {
  orders.takeRewards(() => {
    for (const entry of entries) {
      orders.findOm(entry.store.id)?.removeUnlockByDiscountId(entryKey(entry));
    }
    for (const [pick, entry] of picks) {
      const line = cloneDeep(pick);
      line.unlockDiscountConditionType = unlockTypeOf(entry.unlockDiscount);
      if (entry.offerId) line.offerId = entry.offerId;
      orders.switchManager(entry.store.id);
      orders.addOrderItem(line, false, entryKey(entry));
    }
  });
}
