import { Condition } from '../../../model/discount/condition';
import type { Discount } from '../../../model/discount/discount';
import { sameId, type Id } from '../../../model/id';
import type { OrderManager } from '../../order/order-manager';
import { rewardDiscountId } from './unlock-entry';

/** Whether one of the discount's code conditions accepts what the guest entered. */
export function acceptsPromoCode(discount: Discount, code: string): boolean {
  return !!discount.conditions?.some(
    (condition) =>
      condition.type === 'code' &&
      Condition.cloneCondition(condition).promoCodeCheck(code, condition.code),
  );
}

/** Whether the promo code that the guest has entered brought the order a discount. */
export function checkOrderIsHasCurrentPromoCodeDiscount({ order }: OrderManager): boolean {
  const { promoCode, discounts } = order ?? {};
  return !!promoCode && !!discounts?.some((discount) => acceptsPromoCode(discount, promoCode));
}

/** Deselects the offer that brought the discount; the last one when nothing tells which did. */
export function dropOffer(manager: OrderManager, discount: Discount, offerId?: Id | null): void {
  const offers = manager.selectedOffers;
  const offer =
    offers.find(({ id }) => sameId(id, offerId)) ??
    offers.find((candidate) => sameId(rewardDiscountId(candidate), discount.id)) ??
    (offerId ? undefined : offers.at(-1));
  if (offer) offers.splice(offers.indexOf(offer), 1);
}

/** Deselects the offers whose discount the order did not get. */
export function discountOfferHandle(manager: OrderManager): void {
  manager.selectedOffers = manager.selectedOffers.filter((offer) =>
    hasDiscount(manager, rewardDiscountId(offer)),
  );
}

export function hasDiscount({ order }: OrderManager, discountId?: Id): boolean {
  return !!order?.discounts?.some(({ id }) => sameId(id, discountId));
}

/** Withdraws the code that brought the discount; the last one when nothing tells which did. */
export function dropPromoCode(
  manager: OrderManager,
  discount: Discount,
  couponSets: Record<string, Id>,
): void {
  const code = [...manager.promoCodes, manager.promoCode].find(
    (entered) =>
      entered && (acceptsPromoCode(discount, entered) || sameId(couponSets[entered], discount.id)),
  );
  if (code) manager.removeFromPromoCodes(code);
  else manager.promoCodes.pop();
  if (!code || manager.promoCode === code) manager.promoCode = null;
}
