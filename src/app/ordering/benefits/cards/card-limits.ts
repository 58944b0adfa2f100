import type { Discount } from '../../../model/discount/discount';
import type { Id } from '../../../model/id';
import { appliesInStore } from '../rewards/offer-lists';

/** A senior citizen's card, and that of a person with disability. */
export const CARD_ROLES = ['elder', 'disability'] as const;

const LARGEST_GROUP = 30;

const serves = (discount: Discount, role: string) =>
  !!discount.conditions?.[0]?.demos?.includes(role);

/** The store's discounts for card holders, the highest priority first. */
export function cardDiscounts(discounts: readonly Discount[], storeId?: Id | null): Discount[] {
  return discounts
    .filter((discount) => CARD_ROLES.some((role) => serves(discount, role)))
    .filter((discount) => appliesInStore(discount, storeId))
    .sort((a, b) => (b.priority ?? 0) - (a.priority ?? 0));
}

/** How many cards the role's discount accepts; without a role, the first discount. */
export function mostCards(discounts: readonly Discount[], role?: string): number {
  const discount = discounts.find((candidate) => !role || serves(candidate, role));
  const max = discount?.benefits?.[0]?.max;
  return max && max > 0 ? max : Infinity;
}

/** A party is at least its card holders. */
export function groupSizes(cards: number): number[] {
  return Array.from({ length: LARGEST_GROUP - cards + 1 }, (_, index) => cards + index);
}
