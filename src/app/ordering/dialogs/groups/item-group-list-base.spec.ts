/*
 * Draws one group of a set in its three list styles, and checks which taps get through, which rows
 * are marked, and which prices, stock states and modifier buttons show. `drawList` builds a menu
 * with a single step, an order builder over a working copy of the set, and a host that applies the
 * reported taps to that builder. The lists read their state back from the same builder, so a press
 * changes what the next assertion finds on the page.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { BistroOptions } from '@test/records/bistro';
import { drawDialog, openSetMenu } from '@test/records/sets';
import type { GroupSketch } from '@test/records/store';
import { chooseItem, discardItem } from '../../../engine/cart/group-choices';
import { OfferedItems } from '../../../engine/cart/offered-items';
import { ModifierBuilder } from '../../../model/builders/modifier-builder';
import { workingCopyOf } from '../kit/set-groups';
import type { ItemGroupListBase } from './item-group-list-base';
import { MgItemGridComponent } from './lists/mg-item-grid.component';
import { MgItemListWithImgComponent } from './lists/mg-item-list-with-img.component';
import { MgItemListComponent } from './lists/mg-item-list.component';

/** Draws a list of the group, with a host that applies its taps. */
function drawList<T extends ItemGroupListBase>(
  type: Type<T>,
  sketch: Omit<GroupSketch, 'id'>,
  options: BistroOptions = {},
  inputs = {},
) {
  // The sketch is spread last, so its `items` replace the empty list. The one step becomes the
  // group under test.
  const menu = openSetMenu(
    [{ id: 'lunch', steps: [{ id: 'sides', items: [], ...sketch }] }],
    options,
  );
  menu.context.viewMode = options.mode === 'view';
  const offered = TestBed.runInInjectionContext(() => new OfferedItems());
  const { category, itemgroup, item } = menu.place('lunch');
  // Drawing a list narrows modifiers in place, hence the copy. `group` has to come from this same
  // copy, because the list and the tap handlers below work on it together with the builder.
  const mainItem = workingCopyOf(item);
  const [group] = mainItem.groups;
  const oibuilder = offered.createOrderItemBuilderByMainItem(
    menu.store,
    category,
    itemgroup,
    mainItem,
  );
  offered.flatten(category, mainItem, menu.store);

  const view = drawDialog(type, {}, { group, oibuilder, mainItem, ...inputs });
  const taps: unknown[] = [];
  // The emitter calls this synchronously, so the builder has already changed when the list's own
  // handler goes on. `taps` holds what the list let through, which can be less than what was
  // pressed.
  view.dialog.mgitemClick.subscribe((choice) => {
    taps.push(choice.id);
    chooseItem(oibuilder, choice, group);
  });
  view.dialog.minusClicked.subscribe((choice) => discardItem(oibuilder, choice, group));
  return { ...view, menu, oibuilder, taps, marked: (mark: string) => view.texts(`.${mark} .name`) };
}

const abc = [{ id: 'a', max: 2 }, { id: 'b' }, { id: 'c' }];
/**
 * With a limit of 6, one `a` leaves room for 1: `c` still fits, `b` would make 7 and a second `a`
 * 10.
 */
const byWeight = {
  itemCountType: 'weighting',
  maxItemWeighting: 6,
  items: [
    { id: 'a', weighting: 5 },
    { id: 'b', weighting: 2 },
    { id: 'c', weighting: 1 },
  ],
};

describe('the lists of a group', () => {
  // After the title and the group come the presses, the taps reported, the greyed rows and the
  // rows at their maximum. Two choices against a limit of 1 grey nothing, as the list tests for
  // equality. The third `a` stops at its own maximum of 2 although the group takes 9. By weight,
  // the second `a` is reported because this group does not repeat: the tap takes the item out and
  // needs no room.
  it.each([
    [
      'at the limit of different items',
      { repeat: true, max: 9, choiceLimit: 2, items: abc },
      'a b',
      'a b',
      ['c'],
      [],
    ],
    ['past that limit', { repeat: true, max: 9, choiceLimit: 1, items: abc }, 'a b', 'a b', [], []],
    ['at the most pieces', { repeat: true, max: 3, items: abc }, 'b b b', 'b b b', ['a', 'c'], []],
    ['at an item’s own maximum', { repeat: true, max: 9, items: abc }, 'a a a', 'a a', [], ['a']],
    ['near the weight limit', byWeight, 'a b', 'a', ['b'], ['a']],
    ['when a heavy choice is taken back', byWeight, 'a a', 'a a', [], []],
  ])('mark rows and let taps through %s', (_, group, pressed, reported, greyed, atMax) => {
    const { press, taps, marked } = drawList(MgItemListComponent, group);
    press(...pressed.split(' '));
    expect([taps.join(' '), marked('not-select'), marked('max-item-reached')]).toEqual([
      reported,
      greyed,
      atMax,
    ]);
  });

  it('count up and down in a group that repeats', () => {
    const { press, texts } = drawList(MgItemListWithImgComponent, {
      repeat: true,
      max: 9,
      items: abc,
    });
    // The quantity goes 1, 2, 3 and back to 2.
    press('b', 'One more: b', 'One more: b', 'One less: b');
    expect(texts('.quantity b')).toEqual(['x2']);
  });

  it('list variations after their item, and fold sub-groups', () => {
    // `big tea` is sketched last but must follow its parent `tea`. `cola` names a sub-group, so it
    // leaves the plain rows and stays hidden until its heading is pressed.
    const items = [
      { id: 'cola', group: 'cold' },
      { id: 'tea' },
      { id: 'water' },
      { id: 'big tea', parentId: 'tea' },
    ];
    const { press, texts } = drawList(
      MgItemListComponent,
      { items },
      {},
      { collapsibleMode: true },
    );
    expect(texts('.name')).toEqual(['tea', 'big tea', 'water']);
    press('cold');
    expect(texts('.name')).toEqual(['tea', 'big tea', 'water', 'cola']);
  });

  it('follow the stock', () => {
    const { menu, texts } = drawList(MgItemListComponent, { items: abc });
    expect(texts('.state')).toEqual([]);
    menu.setStock({ a: 0, b: -999 });
    expect(texts('.state')).toEqual(['Sold out', 'Being made']);
  });

  it('take no choice from a guest who only views the menu', () => {
    const items = [{ id: 'tea', modifiers: [{ id: 'ice', items: [{ id: 'less' }] }] }];
    const { dialog, taps, all } = drawList(MgItemListComponent, { items }, { mode: 'view' });
    // Calls the handler directly, so the result rests on its view mode check and not on how the
    // row is drawn.
    dialog._mgitemClick(dialog.items[0]);
    expect(taps).toEqual([]);
    expect(all('[aria-label="Options for tea"]')).toHaveLength(1);
  });

  // With zero prices hidden, rows drop the price of `a`, while tiles keep it and lose only the
  // plus sign. The last column counts the buttons for declining the group, which tiles do not
  // draw.
  it.each<[string, Type<ItemGroupListBase>, string[], number]>([
    ['plain rows', MgItemListComponent, ['+$ 3'], 1],
    ['picture rows', MgItemListWithImgComponent, ['+$ 3'], 1],
    ['tiles', MgItemGridComponent, ['$ 0', '+$ 3'], 0],
  ])('show prices and the way to decline as %s', (_, type, prices, declines) => {
    const group = {
      optional: true,
      items: [
        { id: 'a', price: 0 },
        { id: 'b', price: 3 },
      ],
    };
    const { texts, all } = drawList(type, group, {
      settings: { menu: { hideZeroItemPrice: true } },
    });
    expect([texts('.money'), all('app-no-need').length]).toEqual([prices, declines]);
  });

  it('offer the modifiers of a chosen item, and show when they are complete', () => {
    const ice = { id: 'ice', min: 1, items: [{ id: 'less' }, { id: 'warm', modes: ['byod'] }] };
    const { dialog, menu, oibuilder, press, all } = drawList(MgItemGridComponent, {
      items: [{ id: 'tea', modifiers: [ice] }],
    });
    expect(all('app-request-button')).toEqual([]);
    press('tea');
    const asked = vi.fn();
    dialog.showItemModifiers.subscribe(asked);
    press('Special request');
    expect(asked).toHaveBeenCalledExactlyOnceWith(dialog.items[0]);
    expect(all('app-request-button .done')).toEqual([]);

    const mdBuilder = new ModifierBuilder(menu.store, oibuilder.build()!);
    // `warm` is offered in `byod` only, so drawing the list has already cut it from the item's own
    // groups.
    const [group] = dialog.items[0].mgroups!;
    expect(group.items.map(({ id }) => id)).toEqual(['less']);
    // One unit of `less` meets the minimum of 1, which turns the button to done.
    mdBuilder.setMod(mdBuilder.items[0], group, group.items[0], 1);
    mdBuilder.build();
    expect(all('app-request-button .done')).toHaveLength(1);
  });
});
