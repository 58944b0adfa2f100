/*
 * Tries out how a draft's choices are copied, deleted, given modifiers and taken over from a built
 * line. Each test picks its own meal through chooseMeal, then mostly builds a line and reduces it
 * to group ids, item ids and quantities for comparison.
 */
import { makeStore, placeOf } from '@test/records/store';
import type { OrderItem } from '../order/order-item';
import { OrderItemDraft } from './order-item-draft';

const SIDES = { id: 'sides', items: [{ id: 'rice' }, { id: 'soup' }] };
const EXTRAS = [
  { id: 'sauce', items: [{ id: 'mild' }, { id: 'hot' }] },
  { id: 'topping', items: [{ id: 'egg' }] },
];

/** A meal with rice; its drinks, the second step, were never touched. */
function chooseMeal() {
  const drinks = { id: 'drinks', items: [{ id: 'tea' }] };
  const store = makeStore({ items: [{ id: 'meal', steps: [SIDES, drinks], modifiers: EXTRAS }] });
  const { category, group, item } = placeOf(store, 'meal');
  const draft = new OrderItemDraft(store);
  draft.setCategory(category);
  draft.setItem(group, item, 0);
  const [sides] = item.groups;
  draft.setItem(sides, sides.items[0], 1, 2);
  // Writing at 3 skips index 2, so the draft holds both an undefined gap and a null for the clone
  // to keep.
  draft.groups[3] = null;
  return { store, draft, meal: item, sides };
}

const contents = (line: OrderItem | null) =>
  line?.groups.map(({ id, items }) => [id, ...items.map((item) => `${item.quantity} ${item.id}`)]);

describe('OrderItemDraft', () => {
  it('changes a copy without touching the original', () => {
    const { draft, sides } = chooseMeal();
    const twin = draft.clone();
    expect(contents(twin.build())).toEqual(contents(draft.build()));
    expect([twin.groups[2], twin.groups[3]]).toEqual([undefined, null]);

    // Raises the 2 copied rice to 3; with a shared tally the draft would no longer build its 2.
    twin.plusItem(sides, sides.items[0], 1);
    twin.deleteItem(0);
    expect(contents(twin.build())).toEqual([['sides', '3 rice']]);
    expect(contents(draft.build())).toEqual([
      ['g1', '1 meal'],
      ['sides', '2 rice'],
    ]);
  });

  it('forgets the weight of a group that was taken out', () => {
    const { draft, sides } = chooseMeal();
    const [rice, soup] = sides.items;
    Object.assign(rice, { weighting: 200 });
    draft.setItem(sides, rice, 1, 2);
    draft.deleteItem(1);
    draft.plusItem(sides, soup, 1);
    // deleteItem nulls the tally in wmap and soup has no weighting, so anything above 0 would be
    // left from the rice.
    expect(draft.getTotalWeightOfAllSelectedItemsInItemGroup(sides)).toBe(0);
  });

  it('sets modifiers in any order, one for each modifier group', () => {
    const { draft, meal } = chooseMeal();
    const [sauce, topping] = meal.mgroups!;
    // In a list still empty, splice at 1 lands at 0; sauce then goes in before it, and hot
    // replaces mild because that group id is already held.
    draft.setModItem(0, topping, topping.items[0], 1);
    draft.setModItem(0, sauce, sauce.items[0], 0);
    draft.setModItem(0, sauce, sauce.items[1], 0);
    draft.setModItem(2, sauce, sauce.items[0], 0);
    expect(draft.build()?.items.map(({ id }) => id)).toEqual(['meal', 'hot', 'egg', 'rice']);
  });

  it("takes over a line's choices without its main item, or its groups alone", () => {
    const { store, draft, meal } = chooseMeal();
    const line = draft.build()!;
    const other = new OrderItemDraft(store);
    other.setCategory(draft.category);
    other.transferSubitems(line, meal.groups);
    // The transfer slices off the line's first group, so index 0 stays unset.
    expect([other.groups[0], contents(other.build())]).toEqual([undefined, [['sides', '2 rice']]]);

    other.updateByOi(line);
    expect(contents(other.build())).toEqual([['g1'], ['sides']]);
    expect(line.items).toHaveLength(2);
  });
});
