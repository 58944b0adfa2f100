import type { Promotion } from '../records.ts';
import { honours } from './conditions.ts';
import type { Counter } from './discounts.ts';

/**
 * What the applied discounts unlock: categories to pick from, and single items. Each names the
 * offers that pay for it. The guest's application puts the lines into the order.
 */
export function unlocksOf(counters: Counter[], promotions: Promotion[]) {
  const withBenefit = (wanted: string) =>
    promotions.filter(({ benefits }) => benefits?.some(({ type }) => type === wanted));
  const grantOf = (promotion: Promotion) => {
    const { storeId, offers = [] } =
      counters.find(({ discounts }) => discounts.some(({ id }) => id === promotion.id))?.basket ??
      {};
    const offerIds = offers.filter((offer) => honours(promotion, offer)).map(({ id }) => id);
    return { storeId, offerIds, available: offerIds.length || 1 };
  };
  const byId = (some: Promotion[]) => Object.fromEntries(some.map((one) => [one.id, grantOf(one)]));
  return {
    availableUnlockDiscountIds: withBenefit('unlock').map(({ id }) => id),
    availableUnlockDiscounts: byId(withBenefit('unlock')),
    availableUnlockItemDiscounts: byId(withBenefit('unlockItem')),
  };
}
