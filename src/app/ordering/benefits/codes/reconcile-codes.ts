import { type Id, sameId } from '../../../model/id';

/** What a pricing answer says about codes. */
export interface PricedCodes {
  promotions?: { id?: Id }[] | null;
  promoCode?: string | null;
  promoCodes?: string[] | null;
}

/** A code of the order as the guest typed it, with the discount that its check named. */
export interface HeldCode {
  code: string;
  discountId?: Id;
}

/**
 * The members to write into a pricing answer, so that the order keeps each code that counts. The
 * back end applies the code of a coupon set without echoing it.
 */
export function reconcileCodes(
  held: readonly HeldCode[],
  { promotions, promoCode, promoCodes }: PricedCodes,
  severalCodes: boolean,
): PricedCodes {
  const echoed = severalCodes ? (promoCodes ?? []) : [promoCode];
  const counts = ({ code, discountId }: HeldCode) =>
    promotions?.some(({ id }) => sameId(id, discountId)) || echoed.includes(code);
  const kept = held.filter(counts).map(({ code }) => code);
  if (!kept.length) return {};
  return severalCodes ? { promoCodes: kept } : { promoCode: kept[0] };
}
