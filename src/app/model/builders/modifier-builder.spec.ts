/*
 * Checks how taps on modifiers change the recorded quantities, the price of one burger and the
 * data sent for the order. The setup builds a real line first, since ModifierBuilder works on the
 * entries of an existing line, and then drives the builder as a modifier dialog would.
 */
import { type ItemSketch, makeStore, placeOf } from '@test/records/store';
import { OrderItem } from '../order/order-item';
import { ModifierBuilder } from './modifier-builder';
import { OrderItemBuilder } from './order-item-builder';
import { unitTotal } from './unit-total';

/**
 * The half with `baseQty` 0 marks the pair as one that needs a regular choice from the start.
 */
const PICKLES: ItemSketch[] = [
  { id: 'pickles', baseQty: 1, min: 0, max: 3, price: 2, absentId: 'no-pickles' },
  { id: 'no-pickles', baseQty: 0, price: 0, absentId: 'pickles' },
];

/** Two burgers at 30, being given modifiers out of one group. */
function configure(items: ItemSketch[], max = 5) {
  const store = makeStore({
    items: [{ id: 'burger', price: 30, modifiers: [{ id: 'extras', max, items }] }],
  });
  const { category, group, item } = placeOf(store, 'burger');
  const lineBuilder = new OrderItemBuilder(store);
  lineBuilder.setCategory(category);
  lineBuilder.setItem(group, item, 0);
  const line = lineBuilder.build(2)!;

  const builder = new ModifierBuilder(store, line);
  // This is the menu's version with the line entry's `addTime`, so it lists the offered groups;
  // the line's own entry has none before `build`.
  const [entry] = builder.items;
  const [extras] = entry.mgroups!;
  const at = (index: number) => [entry, extras, extras.items[index]] as const;
  const quantities = (of = builder) => extras.items.map((_, i) => of.getQuantity(...at(i)));
  // The order matters: the choices are written into the line, then flattened, and the price is
  // taken from the flat list.
  const finish = () => {
    builder.build();
    OrderItem.flattenItems(line);
    line.total = unitTotal(line.items);
    return line;
  };
  /** What the modifiers add to one burger. */
  const extra = () => finish().total - 30;
  return { store, builder, entry, extras, at, quantities, finish, extra };
}

describe('ModifierBuilder', () => {
  it('charges and sends only the units beyond those included, up to the limit', () => {
    const { store, builder, at, quantities, finish, extra } = configure([
      { id: 'cheese', baseQty: 1, price: 4, max: 3 },
    ]);
    expect([quantities(), extra()]).toEqual([[1], 0]);
    for (let tap = 0; tap < 3; tap++) builder.plus(...at(0));
    // Taps go 1, 2, 3 and stop at `max` 3; one unit is included, so (3 - 1) * 4 = 8.
    expect([quantities(), extra()]).toEqual([[3], 8]);

    const line = finish();
    expect([line.total, line.total * line.quantity]).toEqual([38, 76]);
    const [burger] = OrderItem.toOrderItemData(line, true).groups[0].items;
    expect(burger.mgroups?.[0].items).toMatchObject([{ id: 'cheese', quantity: 2 }]);
    // The line keeps the full 3 although 2 are sent, so reopening shows what was chosen.
    expect(quantities(new ModifierBuilder(store, line))).toEqual([3]);
  });

  it('starts a pair as regular and free, and swaps its halves at 0', () => {
    const { builder, at, quantities, extra } = configure(PICKLES);
    // Taps add up from one call to the next, so each expectation starts where the last one ended.
    const after = (taps: number, tap: 'plus' | 'minus') => {
      for (let count = 0; count < taps; count++) builder[tap](...at(0));
      return [...quantities(), extra()];
    };
    expect(after(0, 'plus')).toEqual([1, 0, 0]);
    expect(after(2, 'plus')).toEqual([3, 0, 4]);
    expect(after(3, 'minus')).toEqual([0, 1, 0]);
    // At 0 with the partner already chosen, a further minus leaves the partner at 1.
    expect(after(1, 'minus')).toEqual([0, 1, 0]);
    expect(after(1, 'plus')).toEqual([1, 0, 0]);
  });

  // A missing `min` counts as Infinity, so minus changes nothing.
  it.each([
    [{ min: 0 }, 0],
    [{ min: 1 }, 1],
    [{}, 1],
  ])('takes the only unit of a modifier with %j down to %i', (limits, left) => {
    const { builder, at, quantities, finish } = configure([{ id: 'egg', ...limits }]);
    builder.plus(...at(0));
    builder.minus(...at(0));
    expect(quantities()).toEqual([left]);
    // Removing the last modifier removes its group too, and `build` then writes null.
    expect(finish().items[0].mgroups === null).toBe(left === 0);
  });

  it('swaps modifiers that exclude each other, while the group has room', () => {
    const { builder, entry, extras, at, quantities, extra } = configure(
      [
        { id: 'mild', mgroup: 'heat' },
        { id: 'hot', mgroup: 'heat' },
      ],
      2,
    );
    builder.plus(...at(0));
    expect(builder.canAdd(entry, extras)).toBe(true);
    // `plus` zeroes just an absent partner, so a rival of the same `mgroup` has to be cleared
    // before it.
    builder.clearSameMGroup(...at(1));
    for (let tap = 0; tap < 3; tap++) builder.plus(...at(1));
    expect([quantities(), builder.canAdd(entry, extras)]).toEqual([[0, 2], false]);

    builder.clearForItem(entry, extras);
    expect([quantities(), extra()]).toEqual([[0, 0], 0]);
  });
});
