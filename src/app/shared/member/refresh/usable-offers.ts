import type { Offer } from '../../../model/order/offer';

/** The coupons that can be used now, as they came or with the latest first. */
export function usableOffers(
  offers: readonly Offer[] | null | undefined,
  { now = Date.now(), latestFirst = false } = {},
): Offer[] {
  const usable = (offers ?? []).filter(({ used, expire }) => !used && (!expire || expire >= now));
  return latestFirst ? usable.sort((a, b) => (b.start ?? 0) - (a.start ?? 0)) : usable;
}
