/*
 * Runs `recentItems` with both variants over the same orders and compares the dishes, written as
 * one letter each.
 */
import type { PlacedOrderItem } from '../../../model/order/placed-order';
import { BRAND_EDITION, MEMBER_AREA, recentItems } from './reorder-variants';

const dishes = (letters: string, more = {}): PlacedOrderItem[] =>
  [...letters].map((letter) => ({ quantity: 1, itemIds: [letter, 'modifier'], ...more }));

const sides = [
  ...dishes('n', { id: 'noCutlery' }),
  ...dishes('s', { categoryType: 'accessory' }),
  ...dishes('u', { categoryType: 'unlockItem' }),
];

// prettier-ignore
it.each<[string, PlacedOrderItem[][], string, string]>([
  ['repeats among the first ten', [dishes('aabbcc'), dishes('ddefghijkl')], 'abcdef', 'abcdefghij'],
  ['lines that came along', [[...sides, ...dishes('a')]], 'nsua', 'a'],
  ['lines without item ids', [dishes('123456789', { itemIds: undefined }), dishes('ab')], 'a', 'ab'],
])('the recent items of orders with %s', (_, lines, brandEdition, memberArea) => {
  // The leading order has no `orderitems` and must add nothing. In the first row, the brand
  // edition's ten lines are aabbccddef, hence six dishes; the member area searches all sixteen and
  // stops at ten dishes.
  const orders = [{ id: 0 }, ...lines.map((orderitems, id) => ({ id, orderitems }))];
  const shown = [BRAND_EDITION, MEMBER_AREA].map((variant) =>
    recentItems(orders, variant).map(({ itemIds }) => itemIds?.[0]).join(''),
  );
  expect(shown).toEqual([brandEdition, memberArea]);
});
