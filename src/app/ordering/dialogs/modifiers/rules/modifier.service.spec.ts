/*
 * Tests the tap rules, the completeness checks and the rule lines on a real builder for a dish
 * with one group. The taps go straight to the service, so the checks that the lists make first,
 * such as for sold-out modifiers, play no part.
 */
import { TestBed } from '@angular/core/testing';
import { openSetMenu } from '@test/records/sets';
import { ModifierBuilder } from '../../../../model/builders/modifier-builder';
import { ModifierService } from './modifier.service';

/** A dish with one modifier group of the options A, B and C. */
function configure(rules: object, options: Record<string, object> = {}) {
  // The `min` of 0 matters: a minus lowers only what is above the modifier's minimum, and a
  // missing one counts as infinite.
  const items = ['A', 'B', 'C'].map((id) => ({ id, price: 4, min: 0, ...options[id] }));
  const toppings = { id: 'toppings', min: 1, items, ...rules };
  const { store, add } = openSetMenu([{ id: 'dish', price: 30, modifiers: [toppings] }]);
  const service = TestBed.inject(ModifierService);
  const builder = new ModifierBuilder(store, add('dish'));
  const [item] = builder.items;
  const [group] = item.mgroups!;
  // The arguments that `itemClicked`, `minusClicked` and `isSelected` share, in their order.
  const at = (id: string) =>
    [builder, item, group, group.items.find((option) => option.id === id)!] as const;
  const tap = (ids: string) => [...ids].forEach((id) => service.itemClicked(...at(id)));
  const chosen = () =>
    (builder.build()?.groups[0].items[0].mgroups ?? [])
      .flatMap(({ items }) => items)
      .map(({ name, quantity }) => (quantity > 1 ? `${name} x ${quantity}` : name));
  return { service, builder, item, group, at, tap, chosen };
}

// With a `max` of 2, C finds no room in "ABC", and the second A in "ABA" takes A off. A single
// choice that is tapped again is let go, with `repeat` too, where the service turns the tap into a
// minus. A `max` of 0 takes nothing.
it.each([
  [{ max: 1 }, 'AB', ['B']],
  [{ max: 1 }, 'AA', []],
  [{ max: 2 }, 'ABC', ['A', 'B']],
  [{ max: 2 }, 'ABA', ['B']],
  [{ max: 0 }, 'A', []],
  [{ max: 1, repeat: true }, 'AA', []],
  [{ max: 3, repeat: true }, 'AAAA', ['A x 3']],
])('in a group of %j, the taps %s choose %j', (rules, taps, expected) => {
  const { tap, chosen } = configure(rules);
  tap(taps);
  expect(chosen()).toEqual(expected);
});

it('keeps one of two alternatives, and lists them together', () => {
  const { service, group, tap, chosen } = configure(
    { max: 3 },
    { A: { mgroup: 'ice' }, C: { mgroup: 'ice' } },
  );
  // C shares the key "ice" with A and so replaces it; B has no key and stays.
  tap('ABC');
  expect(chosen()).toEqual(['B', 'C']);
  expect(service.proccessClassifyData(group)).toMatchObject({
    keyValArr: ['ice'],
    classifyItemMap: [[{ id: 'A' }, { id: 'C' }], [{ id: 'B' }]],
  });
});

it('counts an included modifier as chosen only above its base quantity', () => {
  const { service, builder, item, group, at, tap } = configure(
    { min: 1, max: 5 },
    { A: { baseQty: 1, max: 3 } },
  );
  const state = () => [
    builder.getQuantity(item, group, group.items[0]),
    service.isSelected(...at('A')),
  ];
  expect(state()).toEqual([1, false]);
  // The included unit does count towards the group's minimum of 1, although A is not chosen.
  expect(service.isCompleted([item], builder)).toBe(true);
  // The last tap finds A at its own `max` of 3 and adds nothing, though the group has room for 5.
  for (const quantity of [2, 3, 3]) {
    tap('A');
    expect(state()).toEqual([quantity, true]);
  }
});

it('leaves a chosen modifier to an add-only tap, and one at its minimum to a minus', () => {
  const { service, at, tap, chosen } = configure({ max: 3 }, { A: { min: 1 } });
  tap('AB');
  // Without the flag this tap would take A off. The minus leaves A too, as 1 is not above its
  // minimum of 1, while B goes from 1 to 0.
  service.itemClicked(...at('A'), true);
  service.minusClicked(...at('A'));
  service.minusClicked(...at('B'));
  expect(chosen()).toEqual(['A']);
});

// The two checks differ where `min` exceeds `max`: one unit fills the group, which makes it
// complete, but the item still asks for two.
it.each([
  [{ min: 2, max: 3 }, 'A', false, false],
  [{ min: 2, max: 3 }, 'AB', true, true],
  [{ min: 2, max: 1 }, 'A', true, false],
  [{ min: 0, optional: true, skippable: true }, '', true, true],
])('a group of %j with "%s" is complete: %s, its item: %s', (rules, taps, groupDone, itemDone) => {
  const { service, builder, item, group, tap } = configure(rules);
  tap(taps);
  expect(service.isMGroupCompleted(builder, item, group)).toBe(groupDone);
  expect(service.isCompleted([item], builder)).toBe(itemDone);
});

// Equal bounds ask for an exact number, and 99 stands for no upper limit. Bounds sent as texts are
// converted first; reversed or missing ones give no line.
it.each([
  [0, 0, ''],
  [2, 2, 'Choose 2'],
  [0, 99, 'Optional'],
  [0, 3, 'Choose up to 3'],
  [1, 99, 'Choose at least 1'],
  ['1', '3', 'Choose 1 to 3'],
  [3, 1, ''],
  [1, undefined, ''],
])('the rule line from %j to %j is "%s"', (min, max, line) => {
  const { service, group } = configure({});
  expect(service.getSelectRules(Object.assign(group, { min, max }))).toBe(line);
});

// A limit of 1 gets no line, and neither does a group whose `max` is overwritten with undefined,
// as its bounds are then unknown.
it.each([
  [{ choiceLimit: 3 }, 'Up to 3 different kinds in all'],
  [{ choiceLimit: 1 }, ''],
  [{}, ''],
  [{ choiceLimit: 3, max: undefined }, ''],
])('the line on different kinds with %j is "%s"', (rules, line) => {
  const { service, group } = configure({});
  expect(service.getChoiceLimitRules(Object.assign(group, rules))).toBe(line);
});
