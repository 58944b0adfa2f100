/*
 * Follows modifier choices from a builder into a line and back, checking their prices, their
 * counts and what stands in for a removed one. Both tests use a line with two burger entries, so a
 * choice that leaked from one entry to the other would change the expected figures.
 */
import { makeStore, placeOf } from '@test/records/store';
import { OrderItem } from '../order/order-item';
import { OrderItemBuilder } from './order-item-builder';
import { PricedModifierBuilder } from './priced-modifier-builder';

const EXTRAS = {
  id: 'extras',
  max: 9,
  items: [
    { id: 'cheese', price: 4, baseQty: 1, max: 3 },
    { id: 'bacon', price: 6.5 },
    { id: 'pickles', price: 2, baseQty: 1, min: 0, max: 3, absentId: 'no-pickles' },
    { id: 'no-pickles', price: 0, baseQty: 0, absentId: 'pickles' },
  ],
};

/** A line of two burgers, each with modifiers of its own. */
function twoBurgers() {
  const store = makeStore({ items: [{ id: 'burger', price: 30, modifiers: [EXTRAS] }] });
  const { category, group, item } = placeOf(store, 'burger');
  const lineBuilder = new OrderItemBuilder(store);
  lineBuilder.setCategory(category);
  lineBuilder.plusItem(group, item, 0);
  // The second call makes a second entry of one unit, not a quantity of 2, which is why line.items
  // yields two burgers below.
  lineBuilder.plusItem(group, item, 0);
  const line = lineBuilder.build()!;
  const builder = new PricedModifierBuilder(store, line);
  const [first, second] = line.items;
  const [extras] = item.mgroups!;
  const [cheese, bacon, pickles] = extras.items;
  return { store, line, builder, first, second, extras, cheese, bacon, pickles };
}

describe('PricedModifierBuilder', () => {
  it('prices the units beyond those included, and counts them by entry', () => {
    const { store, builder, line, first, second, extras, cheese, bacon } = twoBurgers();
    const figures = (of = builder) => [
      of.getTotal(),
      of.getPrice(first, extras, cheese),
      of.getSelectedModifierCount(first),
      of.getSelectedModifierCount(second),
    ];
    // Both start with their pickles.
    expect(figures()).toEqual([0, 0, 1, 1]);
    builder.plus(first, extras, cheese);
    builder.plus(first, extras, cheese);
    builder.plus(second, extras, bacon);
    // The first burger now has 3 cheese, 1 of them included: 2 at 4 is 8, and the second's bacon
    // at 6.5 makes 14.5. The counts take in included units too: 3 cheese and 1 pickles, then 1
    // bacon and 1 pickles.
    expect(figures()).toEqual([14.5, 4, 4, 2]);
    expect(Object.values(builder.pmap).filter(Boolean)).toEqual([8, 6.5]);

    // The choices must be in the line first, since transfer reads them from its entries' modifier
    // groups.
    builder.build();
    const other = new PricedModifierBuilder(store);
    other.transfer(line);
    expect(figures(other)).toEqual(figures());
    builder.clearForItem(first, extras);
    expect(figures()).toEqual([6.5, 0, 0, 2]);
  });

  it('names the absence of what was taken off, for each entry', () => {
    const { store, builder, line, first, second, extras, pickles } = twoBurgers();
    builder.minus(first, extras, pickles);
    builder.setMod(second, extras, pickles, 0);
    builder.build();
    OrderItem.flattenItems(line);

    // Pickles at 0 with a baseQty of 1 are dropped, and their absent partner gets quantity 1
    // within the same entry.
    const { items } = PricedModifierBuilder.build(line, store.menu?.imap);
    expect(items.map(({ id, quantity }) => `${quantity} ${id}`)).toEqual([
      '1 burger',
      '1 no-pickles',
      '1 burger',
      '1 no-pickles',
    ]);
  });
});
