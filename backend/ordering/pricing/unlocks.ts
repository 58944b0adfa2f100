import type { Promotion } from '../records.ts';
import { honours } from './conditions.ts';
import type { Counter } from './discounts.ts';

/**
 * What the applied discounts unlock: categories to pick from, and single items. The guest's
 * application puts the lines into the order.
 */
export function unlocksOf(counters: Counter[], promotions: Promotion[]) {
  const grantsOf = (benefit: string) =>
    Object.fromEntries(
      promotions
        .filter(({ benefits }) => benefits?.some(({ type }) => type === benefit))
        .map((promotion) => [promotion.id, grantOf(promotion, counters)] as const)
        .filter(([, { available }]) => available > 0),
    );
  const categories = grantsOf('unlock');
  return {
    availableUnlockDiscountIds: Object.keys(categories).map(Number),
    availableUnlockDiscounts: categories,
    availableUnlockItemDiscounts: grantsOf('unlockItem'),
  };
}

/** What the order has not taken yet. A reward unlocks once for each of its offers. */
function grantOf(promotion: Promotion, counters: Counter[]) {
  const counter = counters.find(({ discounts }) => discounts.some(({ id }) => id === promotion.id));
  const { storeId, offers = [], lines = [] } = counter?.basket ?? {};
  const isOpen = (key: string) => !lines.some(({ discountId }) => String(discountId) === key);
  const paying = offers.filter((offer) => honours(promotion, offer)).map(({ id }) => id);
  const offerIds = paying.filter((id) => isOpen(`${promotion.id}#${id}`));
  const available = paying.length ? offerIds.length : Number(isOpen(`${promotion.id}`));
  return { storeId, offerIds, available };
}
