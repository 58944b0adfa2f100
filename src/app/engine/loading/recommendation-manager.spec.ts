/*
 * Checks the scoring of tastes, the order of featured items, which dishes are recommended and how
 * their sizes are grouped. The first two tests need only loose items; the last two go through a
 * menu and a current order, which `menuOf` sets up.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { type ItemSketch, makeStore } from '@test/records/store';
import { Data } from '../../model/data';
import { Item } from '../../model/menu/item';
import type { Recommendation } from '../../model/menu/recommendation';
import { OrderManager } from '../order/order-manager';
import { RecommendationManager } from './recommendation-manager';
import { groupRecommendations } from './recommendations/grouping';
import { calculateScore, compileLikes } from './recommendations/scoring';

/**
 * "spicy" has its own `prop`, worth 40 / 20 = 2. The others share by the length of the list, 100 /
 * 4 / 20 = 1.25 each, so "bitter" counts towards that length even with no intensity.
 */
const food = {
  flavours: [
    { name: 'spicy', intensity: 80, prop: 40 },
    { name: 'sour', intensity: 50 },
    { name: 'sweet', intensity: 100 },
    { name: 'bitter', intensity: 0 },
  ],
};
const ids = (list: Recommendation[]) => list.map(({ item }) => item.id);

describe('RecommendationManager', () => {
  let manager: RecommendationManager;
  beforeEach(() => {
    setUpApp();
    manager = TestBed.inject(RecommendationManager);
  });

  function menuOf(items: ItemSketch[], menu = {}) {
    const store = makeStore({ items, menu });
    // Without a current order there is no store to check against, and nothing would be
    // recommended.
    TestBed.inject(OrderManager).createOrder(store, 'takeaway');
    return store.menu;
  }

  // An unrated item gets 2.5 × 0.4 + 2.5 × 0.3 = 1.75. "sour" and "sweet" average 0.75, times 1.1
  // for the second liked taste, times 5 × 0.3, which makes 1.2375.
  it.each([
    [[], 1.75],
    [['spicy', 'salty'], 1.75 + 1.2 + 0.3],
    [['sour', 'sweet'], 1.75 + 1.2375 + 0.375],
  ])('scores the tastes %j', (segments, score) => {
    const item = Data.toData(Item, { segments });
    const likes = compileLikes(food);
    expect(calculateScore(null, food, item, likes).score).toBeCloseTo(score, 9);
  });

  // Ids up to 10 are reserved, so 7 never sees the member's feature, and a record marked `guest`
  // counts as a guest whatever its id. Unfeatured, "promoted" comes last with 1.15.
  it.each([
    [null, 'member', ['good', 'plain', 'promoted']],
    [{ id: 7 }, 'member', ['good', 'plain', 'promoted']],
    [{ id: 11 }, 'member', ['promoted', 'good', 'plain']],
    [{ id: 11 }, 'guest', ['good', 'plain', 'promoted']],
    [{ id: 11, guest: true }, 'member', ['good', 'plain', 'promoted']],
    [{ id: 11, guest: true }, 'guest', ['promoted', 'good', 'plain']],
  ])('shows %j an item that is featured for a %s: %j', (customer, featuredFor, expected) => {
    const items = Data.toDataArray(Item, [
      { id: 'promoted', rating: 1, featuredRating: 3, featuredUsers: [featuredFor] },
      { id: 'plain' },
      { id: 'good', rating: 5 },
    ]);
    expect(manager.sortItems(items, customer).map(({ id }) => id)).toEqual(expected);
  });

  it('recommends dishes that can be had', () => {
    const menu = menuOf([
      { id: 'rice' },
      { id: 'curry', segments: ['spicy'] },
      { id: 'sauce', price: 1 },
      { id: 'crab', inventory: 0 },
      { id: 'secret', published: false },
    ]);
    // The sauce is left out because a price of exactly 1 still counts as a token. "curry" leads
    // through its liked taste.
    expect(ids(manager.makeRecommendations(menu, null, food))).toEqual(['curry', 'rice']);
    expect(manager.makeRecommendations(menu, null, null)).toEqual([]);
  });

  it('groups the sizes of a dish', () => {
    const menu = menuOf([
      { id: 'small', name: 'Latte (small)' },
      { id: 'tea', name: 'Tea', rating: 4 },
      { id: 'large', name: 'Latte (large)', rating: 5 },
    ]);
    // The list arrives sorted, so "large" (2.75) precedes "small" (1.75) within its group, and the
    // group ranks by its best score, ahead of "Tea" with 2.35.
    const groups = groupRecommendations(manager.makeRecommendations(menu, null, food));
    expect(groups.map((group) => [group.name, ids(group.recommendations)])).toEqual([
      ['Latte', ['large', 'small']],
      ['Tea', ['tea']],
    ]);
  });
});
