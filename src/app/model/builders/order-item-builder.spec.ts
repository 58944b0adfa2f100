/*
 * Checks how one order line is put together from a main item and the choices of its set, and how a
 * finished line is opened again. The main item sits at index 0 and the single step at index 1,
 * which is why the tests pass 1 for sides. Unit and weight tallies are kept beside the entries, so
 * several tests compare both.
 */
import { makeStore, placeOf } from '@test/records/store';
import { ModifierBuilder } from './modifier-builder';
import { OrderItemBuilder } from './order-item-builder';

/**
 * `sides` is spread last, so a test can override the step's limits.
 */
function setMeal(sides: object = {}) {
  const store = makeStore({
    items: [
      {
        id: 'meal',
        price: 20,
        name_zh: '套餐',
        steps: [
          {
            id: 'sides',
            items: [
              { id: 'rice', price: 5, baseQty: 1, weighting: 200 },
              { id: 'bag', price: 0, marker: 'takeaway', weighting: 150 },
              {
                id: 'tea',
                price: 3,
                modifiers: [{ id: 'ice', items: [{ id: 'cube', price: 1 }] }],
              },
            ],
            ...sides,
          },
        ],
      },
    ],
  });
  const { category, group, item } = placeOf(store, 'meal');
  const builder = new OrderItemBuilder(store);
  builder.setCategory(category);
  builder.setItem(group, item, 0);
  const [step] = item.groups;
  const [rice, bag, tea] = step.items;
  return { store, builder, category, meal: item, step, rice, bag, tea };
}

const units = (builder: OrderItemBuilder) => builder.findItems(1).map((i) => [i.id, i.quantity]);

describe('OrderItemBuilder', () => {
  // Rice merges into one entry; tea offers modifiers, so two taps give two entries, told apart by
  // `addTime`.
  it('counts plain choices up and down, and keeps each unit with modifiers apart', () => {
    const { builder, step, rice, tea } = setMeal();
    for (const item of [rice, rice, tea, tea]) builder.plusItem(step, item, 1);
    expect(units(builder)).toEqual([
      ['rice', 2],
      ['tea', 1],
      ['tea', 1],
    ]);
    expect(['rice', 'tea'].map((id) => builder.getQuantityInGroup(1, id))).toEqual([2, 2]);

    const [, firstTea, secondTea] = builder.findItems(1);
    // With false, the entry whose `addTime` matches goes, not the latest tea.
    builder.minusItem(firstTea, 1, false);
    // The third tap finds no rice entry and returns early, so the tally stays at 0 instead of
    // falling to -1.
    for (let tap = 0; tap < 3; tap++) builder.minusItem(rice, 1);
    expect(builder.findItems(1)).toEqual([secondTea]);
    expect(['rice', 'tea'].map((id) => builder.getQuantityInGroup(1, id))).toEqual([0, 1]);

    builder.setItem(step, rice, 1, 3);
    expect(builder.getItemGroupItemsQuantity(step)).toBe(4);
  });

  it('builds a priced line that shares its groups with the builder', () => {
    const { builder, step, rice, bag } = setMeal();
    builder.plusItem(step, rice, 1);
    builder.plusItem(step, bag, 1);
    const line = builder.build(2)!;
    // The total is for one unit: rice is covered by its `baseQty` of 1 and the bag is free, so the
    // meal's 20 remains. The bag's marker sets `takeout`.
    expect(line).toMatchObject({
      quantity: 2,
      total: 20,
      takeout: true,
      storeId: 5,
      categoryId: 'c1',
    });
    expect(line.items[0]['name_zh']).toBe('套餐');
    // The same object, not an equal copy: modifier edits made through the line must reach the
    // builder.
    expect(line.groups[1]).toBe(builder.groups[1]);

    builder.setCategory(undefined);
    expect(builder.build()).toBeNull();
  });

  // Rice weighs 200, so one unit gives 200, below 300, and two give 400. `skippable` excuses an
  // empty group only when `min` is 0 or absent.
  it.each([
    [{ min: 2, max: 3 }, 1, false],
    [{ min: 2, max: 3 }, 2, true],
    [{ min: 0, optional: true, skippable: true }, 0, true],
    [{ min: 1, optional: true, skippable: true }, 0, false],
    [{ itemCountType: 'weighting', minItemWeighting: 300, maxItemWeighting: 500 }, 1, false],
    [{ itemCountType: 'weighting', minItemWeighting: 300, maxItemWeighting: 500 }, 2, true],
  ])('judges the group %j with %i chosen as complete: %s', (rules, chosen, complete) => {
    const { builder, step, rice } = setMeal(rules);
    // A quantity of 0 would mean "add one unit" to `setItem`, so nothing is called for an empty
    // group.
    if (chosen) builder.setItem(step, rice, 1, chosen);
    expect(builder.isGroupCompleted(step)).toBe(complete);
  });

  it('lets an optional group be left empty until the guest touches it again', () => {
    const { builder, step, rice } = setMeal({ optional: true });
    builder.noNeedConfirm[step.id] = true;
    expect(builder.isGroupCompleted(step)).toBe(true);
    // Adding a unit deletes the agreement, and taking it off does not bring it back.
    builder.plusItem(step, rice, 1);
    builder.minusItem(rice, 1);
    expect(builder.isGroupCompleted(step)).toBe(false);
  });

  it('keeps to a weight limit, and forgets the weight of an emptied group', () => {
    const { builder, step, rice, bag } = setMeal({ maxItemWeighting: 500 });
    builder.setItem(step, rice, 1, 2);
    // 2 * 200 + 150 = 550, over the limit of 500.
    expect(builder.isWeightValidForNextAdd(step, bag, 1)).toBe(false);
    builder.clearItems(1);
    builder.plusItem(step, bag, 1);
    expect(builder.getTotalWeightOfAllSelectedItemsInItemGroup(step)).toBe(150);
  });

  it('reopens a line with its entries and modifiers, leaving the line itself alone', () => {
    const { store, builder, category, meal, step, tea } = setMeal();
    builder.plusItem(step, tea, 1);
    const line = builder.build()!;
    const modifiers = new ModifierBuilder(store, line);
    const [ice] = tea.mgroups!;
    modifiers.setMod(modifiers.items[0], ice, ice.items[0], 1);
    modifiers.build();

    const editor = new OrderItemBuilder(store);
    // This also sets the editor's category, without which `build` returns null.
    expect(editor.findOrigins(line)).toMatchObject({ category, item: meal });
    // The main group is not among the steps, so its index is -1 + 1 = 0; the sides get 0 + 1 = 1.
    editor.transferAllItems(line, meal.groups);
    expect(editor.findItems(1)[0].addTime).toBe(line.groups[1].items[0].addTime);
    // 20 for the meal, 3 for the tea and 1 for the ice cube.
    expect(editor.build()?.total).toBe(24);
    editor.clearItems(1);
    expect([editor.build()?.total, line.groups[1].items.length]).toEqual([20, 1]);
  });
});
