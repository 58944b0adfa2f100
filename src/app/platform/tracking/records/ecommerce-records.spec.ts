/*
 * Checks the record builders with plain objects, without Angular or a back end. The cases follow a
 * line's quantity into its items, add-ons and category names into item records, and an oversized
 * event through the cut.
 */
import { addonNames, itemRecord, orderItemRecord } from './ecommerce-records';
import { sanitizeEventParams } from './sanitize-event-params';

const shop = { currency: 'HKD', store: { backendId: 55 } };
const named = (...names: string[]) => names.map((name) => ({ name }));

describe('ecommerce records', () => {
  it('multiplies every item and the value by the quantity of the line', () => {
    // Covers each source of an item's id: `sku` wins over `backendId`, which wins over `id`. Item
    // 2 has its own quantity, so it counts 2 × 3 = 6; the others default to 1.
    const groups = [
      { items: [{ id: 1 }, { id: 2, quantity: 2 }] },
      {
        items: [
          { id: 3, sku: 'S3' },
          { id: 4, backendId: 44 },
        ],
      },
    ];
    const { items, value } = orderItemRecord(shop, { groups, quantity: 3, total: 20 });
    expect(items.map((item) => [item['item_id'], item.quantity])).toEqual([
      [1, 3],
      [2, 6],
      ['S3', 3],
      [44, 3],
    ]);
    // The value is the line's total times its quantity, 20 × 3; the items carry no price at all.
    expect(value).toBe(60);
  });

  it('names the add-ons of the first modifier group', () => {
    // "Lemon" sits in the second group, so `addon2` keeps its default.
    const mgroups = [{ items: named('Ice') }, { items: named('Lemon') }];
    expect(itemRecord(shop, [null, null, { mgroups }])).toMatchObject({
      addon1: 'Ice',
      addon2: 'N/A',
      addon4: 'N/A',
    });
    // The defaults stop at `addon4`, yet a fifth modifier still gets a key of its own.
    expect(addonNames({ mgroups: [{ items: named('a', 'b', 'c', 'd', 'e') }] })['addon5']).toBe(
      'e',
    );
  });

  it('finds both names of a category in the group that is called like it', () => {
    // The line has just `categoryName`, which matches `name` here, so `name_zh` is found as well.
    // The position -1 is raised to 0.
    const group = {
      id: 8,
      name: 'Drinks',
      name_zh: '飲品',
      items: [{ id: 1, name: 'Tea', price: 9, igPos: -1 }],
    };
    expect(orderItemRecord(shop, { categoryName: 'Drinks', groups: [group] }, true).items).toEqual([
      {
        item_id: 1,
        item_name: 'Tea',
        currency: 'HKD',
        discount: 0,
        index: 0,
        item_category: '飲品',
        item_category2: 'Drinks',
        item_list_id: 8,
        item_list_name: '飲品',
        location_id: '55',
        price: 9,
        quantity: 1,
      },
    ]);
  });

  it("cuts both item lists of an oversized event, and counts the record's own", () => {
    const items = (length: number) =>
      Array.from({ length }, () => ({ item_name: 'x'.repeat(300) }));
    // The count is 150, from the record's own list before the cut, not 120. Whole items are
    // dropped; the names that remain keep their 300 characters.
    expect(sanitizeEventParams({ items: items(150), ecommerce: { items: items(120) } })).toEqual({
      items: items(20),
      ecommerce: { items: items(20) },
      items_count: 150,
    });
  });
});
