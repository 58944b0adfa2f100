import { Condition } from '../../../model/discount/condition';
import type { Discount } from '../../../model/discount/discount';
import { sameId, type Id } from '../../../model/id';
import type { Offer } from '../../../model/order/offer';
import type { OrderManager } from '../../order/order-manager';
import { rewardDiscountId, type UnlockEntry, unlockTypeOf } from './unlock-entry';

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

/** Deselects the offer that brought the discount. */
export function dropOffer(manager: OrderManager, discount: Discount, offerId?: Id | null): void {
  const offers = manager.selectedOffers;
  const offer = offerFor(manager, discount, offerId);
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

/** Withdraws the code that brought the discount. */
export function dropPromoCode(manager: OrderManager, discount: Discount): void {
  const code = codeFor(manager, discount);
  if (!code) return;
  manager.removeFromPromoCodes(code);
  if (manager.promoCode === code) manager.promoCode = null;
}

/** Whether the guest has a code or coupon for nothing but this choice. */
export function bringsOnlyChoice(
  manager: OrderManager,
  { unlockDiscount }: Pick<UnlockEntry, 'unlockDiscount'>,
): boolean {
  const type = unlockTypeOf(unlockDiscount);
  const code = type === 'promoCode' && codeFor(manager, unlockDiscount);
  const ofCode = manager.order?.discounts.filter((one) => code && isBroughtBy(code, one, manager));
  return type !== 'others' && [unlockDiscount, ...(ofCode ?? [])].every(isChoice);
}

/** What has brought the choice, as `declined` names it. */
export function sourceOf(
  manager: OrderManager,
  { unlockDiscount, offerId }: Pick<UnlockEntry, 'unlockDiscount' | 'offerId'>,
): Id {
  const type = unlockTypeOf(unlockDiscount);
  const source =
    type === 'reward'
      ? offerFor(manager, unlockDiscount, offerId)?.id
      : type === 'promoCode' && codeFor(manager, unlockDiscount);
  return source || unlockDiscount.id;
}

/** Whether the order still has the code, coupon or discount of that name. */
export function holdsSource(manager: OrderManager, source: Id): boolean {
  const { codes, selectedOffers, order } = manager;
  const ids = [...selectedOffers, ...(order?.discounts ?? [])].map(({ id }) => id);
  return [...codes, ...ids].some((held) => sameId(held, source));
}

/** The last one when nothing tells which did. */
function offerFor(
  { selectedOffers: offers }: OrderManager,
  discount: Discount,
  offerId?: Id | null,
): Offer | undefined {
  return (
    offers.find(({ id }) => sameId(id, offerId)) ??
    offers.find((candidate) => sameId(rewardDiscountId(candidate), discount.id)) ??
    (offerId ? undefined : offers.at(-1))
  );
}

/** The last one when nothing tells which did. */
function codeFor(manager: OrderManager, discount: Discount): string | undefined {
  const { codes } = manager;
  return codes.find((code) => isBroughtBy(code, discount, manager)) ?? codes.at(-1);
}

function isBroughtBy(code: string, discount: Discount, { couponSets }: OrderManager): boolean {
  return acceptsPromoCode(discount, code) || sameId(couponSets[code], discount.id);
}

/** One that lets the guest choose, and gives nothing else, such as a price off. */
function isChoice({ benefits = [] }: Discount): boolean {
  return benefits.every(({ type }) => type === 'unlock' || type === 'unlockItem');
}
