import type { Offer } from '../../../model/order/offer';
import { usableOffers } from '../../../shared/member/refresh/usable-offers';

export interface SplitOffers {
  active: Offer[];
  used: Offer[];
  expired: Offer[];
}

/** Sorts a member's coupons by what can still be done with them. A used one is never expired. */
export function splitOffers(
  offers: readonly Offer[] | null | undefined,
  { now = Date.now(), latestFirst = false } = {},
): SplitOffers {
  const [used, unused] = [true, false].map((state) =>
    (offers ?? []).filter((offer) => !!offer.used === state),
  );
  return {
    active: usableOffers(unused, { now, latestFirst }),
    used,
    expired: unused.filter(({ expire }) => !!expire && expire < now),
  };
}
