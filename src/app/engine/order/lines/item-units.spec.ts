/*
 * Checks how units of an item are added to and taken from the lines of an order. `fillOrder`
 * builds one order that mixes paid lines, a set and rewards, and the table applies a single change
 * to a fresh copy of it, then compares all lines as short texts. The last two tests cover items
 * that cost points and gifts with a recipient.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { makeStore, placeOf } from '@test/records/store';
import { OrderManager } from '../order-manager';
import { findOrderItemEgift, minusItem, minusUnlockItem, setItemQuantity } from './item-units';

/** A paid cake, three wings, a set that begins with soup, and two free cakes. */
function fillOrder() {
  // Has to come before the injection below.
  setUpApp();
  const orders = TestBed.inject(OrderManager);
  const store = makeStore({
    items: [{ id: 'cake' }, { id: 'wing', min: 3 }, { id: 'soup' }, { id: 'mug', points: 40 }],
    unlocks: [{ id: 'gifts', items: [{ id: 'cake', price: 0 }] }],
  });
  // With 100 points to spend and mugs at 40, two are affordable (80) and three are not (120).
  orders.createOrder(store, 'takeaway', {}, { membership: { usablePoints: 100 } });
  const at = (id: string) => {
    const { category, group, item } = placeOf(store, id);
    return [category, group, item] as const;
  };
  const set = (id: string, units: number, useMinimum?: boolean) =>
    setItemQuantity(orders, ...at(id), units, false, undefined, useMinimum);
  // Writes a line as "2 free cake". Only the first item is named, so the set reads as "1 soup",
  // just like a plain soup would.
  const lines = () =>
    orders.order!.orderitems.map(({ quantity, items, categoryType }) =>
      [quantity, categoryType === 'unlock' && 'free', items[0].id].filter(Boolean).join(' '),
    );

  const [gifts] = store.menu!.unlocks!;
  // The rewards go in first but are expected last in the list, behind the paid lines.
  setItemQuantity(orders, gifts, gifts.groups[0], gifts.groups[0].items[0], 2);
  set('cake', 1);
  // One wing is asked for, but with the minimum in use the line gets 3.
  set('wing', 1, true);
  const soups = orders.createOrderItem(...at('soup'))!;
  // The wing's groups make this line a set, which is what keeps it apart from plain soups in the
  // cases below.
  soups.groups.push(...orders.createOrderItem(...at('wing'))!.groups);
  orders.addOrderItem(soups);
  return { orders, set, lines, item: (id: string) => at(id)[2] };
}

describe('units of an item', () => {
  type Change = (order: ReturnType<typeof fillOrder>) => unknown;
  // prettier-ignore
  it.each<[string, Change, string[]]>([
    ['are counted apart for paid lines and rewards', () => 0, ['1 cake', '3 wing', '1 soup', '2 free cake']],
    ['are set in the line that holds it', ({ set }) => set('wing', 5), ['1 cake', '5 wing', '1 soup', '2 free cake']],
    ['end a line at 0', ({ set }) => set('wing', 0), ['1 cake', '1 soup', '2 free cake']],
    ['never join a set', ({ set }) => set('soup', 2), ['1 cake', '3 wing', '1 soup', '2 soup', '2 free cake']],
    ['need a line to be none', ({ set }) => set('soup', 0), ['1 cake', '3 wing', '1 soup', '2 free cake']],
    ['go one by one', ({ orders, item }) => minusItem(orders, item('wing')), ['1 cake', '2 wing', '1 soup', '2 free cake']],
    ['go together at the minimum', ({ orders, item }) => minusItem(orders, item('wing'), { checkMinimum: true }), ['1 cake', '1 soup', '2 free cake']],
    ['leave a set alone', ({ orders, item }) => minusItem(orders, item('soup')), ['1 cake', '3 wing', '1 soup', '2 free cake']],
    ['go from a set when asked', ({ orders, item }) => minusItem(orders, item('soup'), { matchSets: true }), ['1 cake', '3 wing', '2 free cake']],
    ['go from a reward', ({ orders, item }) => minusUnlockItem(orders, item('cake')), ['1 cake', '3 wing', '1 soup', '1 free cake']],
    ['go from the line at a place', ({ orders, item }) => minusUnlockItem(orders, item('cake'), false, 1), ['1 cake', '3 wing', '1 soup', '2 free cake']],
  ])('%s', (_, change, expected) => {
    // A new order for each case, since the changes alter it in place.
    const order = fillOrder();
    change(order);
    expect(order.lines()).toEqual(expected);
  });

  it('cost points only where there are more of them', () => {
    const { set, orders } = fillOrder();
    set('mug', 2);
    expect(() => set('mug', 3)).toThrow(expect.objectContaining({ name: 'points-not-enough' }));
    // Without known points, going down from 2 mugs to 1 must still work; one mug then uses 40.
    orders.setMemberPoints(null);
    set('mug', 1);
    expect(orders.order?.usedPoints).toBe(40);
  });

  it('are found by the recipient of a gift', () => {
    const { set, orders, item } = fillOrder();
    // Writes the recipient onto the menu's own item and returns that same object. The line has to
    // keep the recipient it was made with: if it followed the change, Ben would match too.
    const gift = (recipient: string) => Object.assign(item('mug'), { custom: { recipient } });
    gift('Ann');
    const line = set('mug', 1);
    expect(findOrderItemEgift(orders, gift('Ann'))).toBe(line);
    expect(findOrderItemEgift(orders, gift('Ben'))).toBeNull();
  });
});
