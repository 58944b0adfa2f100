/*
 * Checks the JSON form of orders, and with it how lines are flattened and classified and when a
 * reward's conditions count. The tests build their orders and lines from plain objects through
 * `Data.toData`, so class defaults such as a `grandTotal` of 0 show up in the results. The record
 * tests then go through `Order.toOrderData`, once in full and once clean, while the others call
 * the model's methods directly. One burger line with three modifiers serves both the clean form
 * and the flattening.
 */
import { Data } from '../data';
import { Order } from './order';
import { OrderItem } from './order-item';

/**
 * The round trip through JSON drops undefined members, leaving what a receiver would read.
 */
const asSent = (record: unknown) => JSON.parse(JSON.stringify(record));
/**
 * Three cases for the clean form: 3 with 1 included leaves 2, 1 with 1 included leaves 0, and 0
 * stays 0.
 */
const modifiers = [
  { id: 'cheese', quantity: 3, baseQty: 1 },
  { id: 'pickles', quantity: 1, baseQty: 1 },
  { id: 'egg', quantity: 0 },
];
/**
 * Without a `baseQty` of its own the burger keeps its quantity of 1 when clean; at 0 it would be
 * dropped with its modifiers.
 */
const burger = { id: 'burger', quantity: 1, mgroups: [{ id: 'extras', items: modifiers }] };
const line = { groups: [{ id: 'g1', items: [burger] }] };

describe('the order record', () => {
  it('holds exactly the agreed members, in their order', () => {
    const item = { id: 'tea', name: 'Tea', name_zh: '茶', price: 4, quantity: 1, addTime: 1.5 };
    const category = { id: 'c1', name: 'Drinks', type: 'normal', cgroupId: 9, groupIds: ['g1'] };
    // `seats`, the empty `source` and the discount's `name` are given here to show that the record
    // leaves them out.
    const order = Data.toData(Order, {
      total: 8,
      storeId: 5,
      spot: '12',
      source: '',
      usedPoints: 120,
      seats: 2,
      orderitems: [{ total: 4, quantity: 2, category, groups: [{ id: 'g1', items: [item] }] }],
      offers: [
        { id: 1, publihed: true, reward: { id: 2, discount: { id: 3, name: 'x' } } },
        { id: 4 },
      ],
    });

    // prettier-ignore
    const expected = {
      total: 8, grandTotal: 0, itemsCount: 0, discount: 0, storeId: 5, payFee: 0, handling: 0,
      spot: '12', usedPoints: 120, usedPointsForItem: 0, usedPointsToMoney: 0, canUseEcredit: 0,
      eqvEcreditAmt: 0,
      orderitems: [{
        total: 4,
        groups: [{
          id: 'g1',
          items: [{
            id: 'tea', quantity: 1, inventory: -1, name: 'Tea', price: 4, modifiable: false,
            modifier: false, points: 0, usedPoints: 0, discounted: false, mgroups: [],
            combo: false, addtime: 1.5, baseQty: 0, name_zh: '茶',
          }],
        }],
        quantity: 2, category: { id: 'c1', name: 'Drinks', type: 'normal' }, categoryType: 'normal',
        combo: false, cgroupId: 9, handling: 0, recommended: false, points: 0,
      }],
      offers: [
        { id: 1, publihed: true, orderitems: [], reward: { id: 2, discount: { id: 3 } } },
        { id: 4, orderitems: [] },
      ],
    };
    // Comparing the texts also checks the order of the members, which `toEqual` would ignore.
    expect(JSON.stringify(Order.toOrderData(order))).toBe(JSON.stringify(expected));
  });

  it('counts only the units beyond those included when clean, but never in its subs', () => {
    const order = Data.toData(Order, { orderitems: [line] });
    // `Order.toProperty` does not convert `subs`, so the sub order is built as an `Order` here.
    order.subs = [Data.toData(Order, { orderitems: [line] })];
    const record = asSent(Order.toOrderData(order, true));
    const quantities = ({ orderitems }: typeof record) =>
      orderitems[0].groups[0].items[0].mgroups[0].items.map(
        ({ quantity }: { quantity: number }) => quantity,
      );

    expect(quantities(record)).toEqual([2]);
    expect(quantities(record.subs[0])).toEqual([3, 1, 0]);
    // `usedPoints` defaults to 0, and only a value above 0 is written.
    expect(record).not.toHaveProperty('usedPoints');
    expect(record.orderitems[0].category).toEqual({});
  });
});

describe('OrderItem', () => {
  it('flattens its items, each followed by its marked modifiers', () => {
    const built = Data.toData(OrderItem, line);
    expect(OrderItem.getMainItem(built)?.id).toBe('burger');
    OrderItem.flattenItems(built);
    // The egg is listed despite its quantity of 0: flattening does not filter by quantity.
    expect(built.items.map(({ id, modifier }) => [id, modifier])).toEqual([
      ['burger', false],
      ['cheese', true],
      ['pickles', true],
      ['egg', true],
    ]);
  });

  // An unlock is spelled "unlock" on the category but "unlockItem" on the line, whereas
  // accessories use the same word in both places.
  it.each([
    [{ category: { type: 'unlock' } }, true, false],
    [{ categoryType: 'unlockItem' }, true, false],
    [{ categoryType: 'accessory2' }, false, true],
    [{ category: { type: 'accessory' } }, false, true],
    [undefined, false, false],
  ])('%j is unlocked: %s, dependent: %s', (typed, unlocked, dependent) => {
    expect(OrderItem.isUnlockOrderItem(typed)).toBe(unlocked);
    expect(OrderItem.isDependentOrderItem(typed)).toBe(dependent);
  });
});

it('judges a reward by its conditions only once its discount was applied', () => {
  const discount = { id: 3, conditions: [{ type: 'total', amount: 100 }] };
  const judge = (members: object) => {
    // The nested conversion makes the plain reward a `Reward`, which gives it the method called
    // below.
    const order = Data.toData(Order, { offers: [{ reward: { discount } }], ...members });
    return order.offers[0].reward?.isReawardSatisfied(order);
  };
  expect(judge({ total: 50 })).toBe(true);
  // The promotion has the discount's id, 3, so the condition now counts and 50 falls short of 100;
  // exactly 100 is enough.
  expect(judge({ total: 50, promotions: [{ id: 3 }] })).toBe(false);
  expect(judge({ total: 100, promotions: [{ id: 3 }] })).toBe(true);
});
