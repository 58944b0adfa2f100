import type { Discount } from '../../../model/discount/discount';
import { type Id, sameId } from '../../../model/id';
import type { Offer } from '../../../model/order/offer';
import type { OrderMode } from '../../../model/order/order-mode';

export interface OfferLists {
  available: Offer[];
  unavailable: Offer[];
}

/** The brand's own offers, and those of the partner programme. */
export type Programme = 'own' | 'partner';

/** When, how and where the order is placed. Without a selection, no coupon is known to fit. */
export interface Occasion {
  time: number;
  selection?: { mode?: OrderMode | null; storeId?: Id | null } | null;
}

/** Sorts a member's coupons by whether they fit. Used and expired ones are in neither list. */
export function filterRewards(
  offers: readonly Offer[],
  { time, selection }: Occasion,
  newestFirst: boolean,
): OfferLists {
  const live = offers.filter(({ used, expire }) => !used && !(expire && expire < time));
  if (newestFirst) live.sort((a, b) => (b.start ?? 0) - (a.start ?? 0));
  const fits = ({ reward }: Offer) =>
    !!selection &&
    appliesInMode(reward?.discount, selection.mode) &&
    appliesInStore(reward?.discount, selection.storeId);
  return { available: live.filter(fits), unavailable: live.filter((offer) => !fits(offer)) };
}

export function appliesInStore(discount: Discount | undefined, storeId?: Id | null): boolean {
  const storeIds = discount?.enabledStoreIds;
  return !storeIds?.length || storeIds.some((id) => sameId(id, storeId));
}

function appliesInMode(discount: Discount | undefined, mode?: OrderMode | null): boolean {
  return !discount?.modes?.length || discount.modes.includes(mode ?? '');
}

/** The lists of one programme, without the available offers that are `hidden`. */
export function listsOf(
  programme: Programme,
  { available, unavailable }: OfferLists,
  hidden: readonly Offer[] = [],
): OfferLists {
  const belongs = ({ source }: Offer) => (source === 'kavrilo') === (programme === 'partner');
  return {
    available: available.filter((offer) => belongs(offer) && !hasOffer(hidden, offer)),
    unavailable: unavailable.filter(belongs),
  };
}

export function hasOffer(offers: readonly Offer[], { id }: Offer): boolean {
  return offers.some((offer) => sameId(offer.id, id));
}
