/*
 * Checks how store, role and priority together choose the discount that limits the number of
 * cards.
 */
import type { Discount } from '../../../model/discount/discount';
import { cardDiscounts, mostCards } from './card-limits';

const discount = (demos: string[], max?: number, more?: object) =>
  ({ conditions: [{ type: 'demo', demos }], benefits: [{ max }], ...more }) as Discount;

const discounts = [
  discount(['elder'], 1, { priority: 1, enabledStoreIds: ['92'] }),
  discount(['disability'], 3, { priority: 2, enabledStoreIds: [92, 93] }),
  discount(['student'], 9, { priority: 9 }),
];

// Store 92 without a role gets 3, since priority 2 sorts before 1; the student discount is dropped
// despite its priority 9.
it.each([
  [92, undefined, 3],
  [92, 'elder', 1],
  [93, 'elder', Infinity],
  [5, undefined, Infinity],
])('store %i takes, for the role %s, at most %d cards', (storeId, role, most) => {
  expect(mostCards(cardDiscounts(discounts, storeId), role)).toBe(most);
});
