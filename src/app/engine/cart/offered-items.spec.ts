/*
 * Plays a guest's taps in the side group of a lunch set and reads the result from the order-item
 * builder. The setup copies the menu entry, narrows it to what is available and starts a builder
 * on it; choices then go through the group rules, with items taken from `itemMap`. Later cases
 * finish the required modifiers and reopen a built line for editing.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { ModifierBuilder } from '../../model/builders/modifier-builder';
import type { ItemGroup } from '../../model/menu/item-group';
import { cloneDeep } from '../../util/clone-deep';
import { chooseItem, discardItem } from './group-choices';
import { OfferedItems } from './offered-items';

describe('choosing in the groups of a set', () => {
  function startLunch(rules: Partial<ItemGroup> = {}) {
    const bistro = openBistro();
    const { store } = bistro;
    const offered = TestBed.runInInjectionContext(() => new OfferedItems());
    // `flatten` narrows groups in place, so it must work on a copy and not on the store's menu.
    const { category, itemgroup, item } = cloneDeep(bistro.place('lunch'));
    // Changes the group inside the copied item, so the rules hold for the builder as well as for
    // the taps.
    const sides = Object.assign(item.groups[0], rules);
    offered.flatten(category, item, store);
    const builder = offered.createOrderItemBuilderByMainItem(store, category, itemgroup, item);
    const tap = (...ids: string[]) =>
      ids.forEach((id) => chooseItem(builder, offered.itemMap[id], sides));
    // The main item sits at index 0, which makes the sides group 1.
    const chosen = () => builder.findItems(1).map(({ id, quantity }) => `${quantity} ${id}`);
    const isComplete = () =>
      builder.isGroupCompleted(sides) && offered.isRequiredModifierSelect(builder, sides);
    return { ...bistro, offered, builder, sides, tap, chosen, isComplete };
  }

  // At a maximum of 1 a new tap replaces the choice; at 2 a third item is ignored; 0 sets no
  // limit. A second tap takes an item out unless the group repeats, and the placeholder `none`
  // never stays beside a real choice.
  it.each<[Partial<ItemGroup>, string[], string[]]>([
    [{ max: 1 }, ['soup', 'salad'], ['1 salad']],
    [{ max: 1 }, ['soup', 'soup'], []],
    [{ max: 2 }, ['soup', 'salad', 'egg'], ['1 soup', '1 salad']],
    [{ max: 2 }, ['soup', 'salad', 'soup'], ['1 salad']],
    [{ max: 0 }, ['soup', 'salad'], ['1 soup', '1 salad']],
    [{ max: 2, repeat: true }, ['soup', 'soup', 'soup'], ['2 soup']],
    [{ max: 2, repeat: true, itemCountType: 'weighting' }, ['soup', 'soup', 'soup'], ['3 soup']],
    [{ max: 3, repeat: true }, ['soup', 'soup', 'none'], ['1 none']],
    [{ max: 3 }, ['none', 'soup'], ['1 soup']],
  ])('in a group of %j, taps on %j leave %j', (rules, taps, expected) => {
    const { tap, chosen } = startLunch(rules);
    tap(...taps);
    expect(chosen()).toEqual(expected);
  });

  it('puts the placeholder back when the last choice is discarded', () => {
    const { offered, builder, sides, tap, chosen } = startLunch();
    tap('soup');
    discardItem(builder, offered.itemMap['soup'], sides);
    expect(chosen()).toEqual(['1 none']);
  });

  it('is complete once every choice has its required modifiers', () => {
    const { offered, store, builder, tap, isComplete } = startLunch();
    expect(isComplete()).toBe(false);
    tap('egg');
    // Egg fills the group, but its required doneness is still open.
    expect(isComplete()).toBe(false);

    // The modifiers are written into the line that the builder holds, which is why the builder
    // itself counts as complete afterwards.
    const modifiers = new ModifierBuilder(store, builder.build()!);
    const [doneness] = offered.itemMap['egg'].mgroups!;
    modifiers.setMod(modifiers.items[0], doneness, doneness.items[0], 1);
    modifiers.build();
    expect(isComplete()).toBe(true);
  });

  it('reopens a line with its choices, leaving the menu whole', () => {
    const { offered, store, builder, tap, setStock } = startLunch();
    tap('salad');
    // Soup runs out after the line was put together, so reopening has to narrow the group anew.
    setStock({ soup: -1000 });

    const reopened = offered.createOrderItemBuilderByOrderItem(store, builder.build()!);
    expect(reopened.getQuantityInGroup(1, 'salad')).toBe(1);
    expect(offered.itemMap['soup']).toBeUndefined();
    // All four sides are still in the store's menu, though the reopened copy has lost the soup.
    expect(store.menu!.gmap!['sides']?.items).toHaveLength(4);
  });
});
