import { inStoreOf, storeManagerOf } from '../../../engine/cart/order-lines';
import type { OrderManager } from '../../../engine/order/order-manager';
import type { OrderItem } from '../../../model/order/order-item';

/**
 * Gives one unit of an order's line the choices of `changed`, a copy of it. A larger line gives
 * that unit up to a new one. Answers the line that holds the unit afterwards.
 */
export function changeOneUnit(
  manager: OrderManager,
  edited: OrderItem,
  changed: OrderItem,
): OrderItem {
  // Before any change, so that a refusal leaves the order as it was.
  storeManagerOf(manager, edited)?.requirePoints({ points: changed.points - edited.points });

  if (edited.quantity <= 1) {
    inStoreOf(manager, edited, () => manager.replaceOrderItem(edited, changed));
    return edited;
  }

  // A copy forgets how its line came into the order; an unlocked unit would become a paid one.
  const { categoryType, cgroupId, departmentId, offerId, unlockDiscountConditionType } = edited;
  Object.assign(changed, {
    categoryType,
    cgroupId,
    departmentId,
    offerId,
    unlockDiscountConditionType,
  });
  inStoreOf(manager, edited, () => {
    // The old unit goes first: its points pay for the new one.
    manager.minusOrderItem(edited);
    manager.addOrderItem(changed, edited.recommended, edited.discountId);
  });
  return changed;
}
