import { sameId } from '../../../model/id';
import { unitsOf } from '../../../model/rules/order-line';
import type { CartService } from '../cart.service';
import { linesOf } from '../order-lines';

/** Whether the unlock being filled has room for another unit, beyond `extra` not yet in it. */
export function hasUnlockRoom(cart: CartService, max?: number, extra = 0): boolean {
  const picks = linesOf(cart.unlockCatOrderManager?.getActiveManager()?.order);
  const held = picks.filter(
    (line) =>
      sameId(line.categoryId, cart.unlockCatCurrent?.id) &&
      !cart.unlockPicksOfOthers.includes(line),
  );
  return !!max && unitsOf(held) + extra < max;
}
