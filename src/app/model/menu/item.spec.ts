/*
 * Turns plain records into menu models and checks the rules of Item on them: sets, variations,
 * level prices and publication, also through ItemGroup.
 */
import { Data } from '../data';
import { Category } from './category';
import { Item } from './item';
import { ItemGroup } from './item-group';

describe('Item', () => {
  it('is told apart from all others that are made in the same moment', () => {
    // Many of these share a millisecond; they differ because each value is at least 1/1024 above
    // the last.
    const addTimes = Array.from({ length: 10_000 }, () => new Item().addTime);
    expect(new Set(addTimes).size).toBe(addTimes.length);
  });

  // "single" overrules the item's own choice lists. A category needs two groups, as its first only
  // holds the items.
  it.each([
    [{ igMode: 'single' }, { groups: [{}] }, false],
    [{}, { groups: [{}] }, true],
    [{ groups: [{}, {}] }, {}, true],
    [{ groups: [{}] }, {}, false],
  ])('in the category %j the item %j is a set: %s', (category, item, expected) => {
    expect(Item.isSet(Data.toData(Category, category), Data.toData(Item, item))).toBe(expected);
  });

  it('is the parent of itself alone only where the brand wants that', () => {
    const item = Data.toData(Item, { id: 1, parentId: 1 });
    expect([Item.isVariations(item, true), Item.isVariations(item, false)]).toEqual([true, false]);
  });

  it('takes the price of a level, 0 included, else the one in force', () => {
    // Levels 0 and 10 lie outside the table and fall back to price1; level 3 has no price and
    // takes 30.
    const item = Data.toData(Item, { price: 30, price1: 28, price2: 25, price4: 0 });
    const prices = [0, 1, 2, 3, 4, 10].map((level) => Item.getPrice(item, level));
    expect(prices).toEqual([28, 28, 25, 30, 0, 28]);
  });

  it('is published up to and including its end', () => {
    const group = Data.toData(ItemGroup, { items: [{ end: 100 }, { published: false }] });
    expect([100, 101].map((time) => ItemGroup.getPublishedItems(group, time).length)).toEqual([
      1, 0,
    ]);
  });

  // An entry for the position replaces the owner's entry entirely, so item 8 is hidden in the
  // first row. A listed item shows even when its own flag is false, as 9 does in the second.
  it.each([
    ['its position', { '12.0': { 7: 1 }, 12: { 8: 1 } }, [7]],
    ['its owner', { '12.1': { 7: 1 }, 12: { 9: 1 } }, [9]],
    ['its own flag', { 13: { 9: 1 } }, [7, 8]],
  ])('is published by %s', (_, cmap, expected) => {
    const items = [{ id: 7 }, { id: 8 }, { id: 9, published: false }];
    const group = Data.toData(ItemGroup, { items, cmap });
    expect(ItemGroup.getPublishedItemsWithMap(12, group, 0).map(({ id }) => id)).toEqual(expected);
  });
});
