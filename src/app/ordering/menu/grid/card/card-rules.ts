import { minPriceAlone } from '../../../../engine/selection/variations';
import type { Badge } from '../../../../model/menu/badge';
import type { Item } from '../../../../model/menu/item';

/** The price from which an item with choices starts; none for an item that has one price. */
export function fromPrice(item: Item, singleChildShowVariation: boolean): number | undefined {
  if (item.variations?.length) {
    return item.minPrice || Math.min(item.price, ...item.variations.map(({ price }) => price));
  }
  return singleChildShowVariation && item.parentId === item.id ? item.price : item.minPrice;
}

/** What others pay for an item with a member's price. A set's choices come on top of both prices. */
export function ordinaryPrice(item: Item): number | undefined {
  const withChoices = minPriceAlone(item);
  const choices = withChoices && withChoices - item.price;
  return item.originalPrice && item.originalPrice + choices;
}

/** Whether a badge stands for no other tier than the given one, or ones. */
function coversTiers(tiers: string | readonly string[], badgeTiers?: string[]): boolean {
  const allowed = [tiers].flat();
  return badgeTiers?.every((tier) => allowed.includes(tier)) ?? false;
}

/** The badges for an item's member tiers. When `combined`, one that names them all stands alone. */
export function memberBadges(
  tiers: readonly string[] | undefined,
  badges: readonly Badge[],
  combined: boolean,
): Badge[] {
  if (!tiers?.length) return [];
  const candidates = badges.filter(({ type }) => type === 'item');
  const forAll = candidates.find(
    ({ memberTier }) => memberTier?.length === tiers.length && coversTiers(tiers, memberTier),
  );
  if (combined && forAll) return [forAll];
  return candidates.flatMap((badge) =>
    tiers.filter((tier) => coversTiers(tier, badge.memberTier)).map(() => badge),
  );
}
