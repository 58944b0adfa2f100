/*
 * Checks how a relation table reorders the recommendations for a duck that is itself not on the
 * menu. Each case runs once without a limit and once with a limit of 2.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { makeStore } from '@test/records/store';
import { Data } from '../../../model/data';
import { Item } from '../../../model/menu/item';
import { OrderManager } from '../../order/order-manager';
import { ItemRecommendations } from './item-recommendations';

/** Without a relation: curry, then rice, then tea. */
const items = [
  { id: 'tea', backendId: 'T', rating: 1 },
  { id: 'rice', rating: 3 },
  { id: 'curry', rating: 4 },
];

// Ratings alone give curry 2.35, rice 1.95 and tea 1.15. A relation of 1 adds 5 by default, but
// only 0.5 at the low weight: rice then passes curry with 2.45, while tea stays behind with 1.65.
// A row for the duck, even one that holds just a zero, keeps the rows of the others from being
// read.
it.each([
  ['its own row', { duck: { rice: 1 } }, undefined, ['rice', 'curry', 'tea']],
  ['back-end ids', { D: { T: 1 } }, undefined, ['tea', 'curry', 'rice']],
  ['the rows of the others', { rice: { duck: 1 } }, undefined, ['rice', 'curry', 'tea']],
  [
    'its own row alone',
    { duck: { tea: 0 }, rice: { duck: 1 } },
    undefined,
    ['curry', 'rice', 'tea'],
  ],
  ['a low weight', { duck: { tea: 1, rice: 1 } }, 0.5, ['rice', 'curry', 'tea']],
  ['no table', undefined, undefined, []],
])('finds what goes with a dish by %s', (_, itemRelation, weight, expected) => {
  setUpApp();
  const store = makeStore({ items, menu: { itemRelation } });
  TestBed.inject(OrderManager).createOrder(store, 'takeaway');
  const duck = Data.toData(Item, { id: 'duck', backendId: 'D' });
  // An undefined weight falls back to the default of 5.
  const food = { weights: { itemRelation: weight } };

  const find = (limit?: number) =>
    TestBed.inject(ItemRecommendations)
      .makeItemRecommendations(store.menu, duck, null, food, 'main', limit)
      .map(({ item }) => item.id);
  expect(find()).toEqual(expected);
  // The limit comes first: a relation brings no weaker dish in.
  expect(find(2)).toEqual(expected.filter((id) => id !== 'tea'));
});
