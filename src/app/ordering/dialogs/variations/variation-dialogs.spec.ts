/*
 * Checks the two dialogs that answer with one variation of an item: a plain list, and one that
 * asks questions by tags. `openTeas` prepares the menu and records the answers instead of passing
 * them on, so one test can press several buttons and compare everything that was answered.
 */
import { TestBed } from '@angular/core/testing';
import { openSetMenu } from '@test/records/sets';
import type { ItemSketch } from '@test/records/store';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { FilterVariationsComponent } from './filter-variations.component';
import { VariationsItemsDialogComponent } from './variations-items-dialog.component';

/**
 * The items are variations of the first one, unless a sketch names another parent.
 */
function openTeas(items: ItemSketch[], group: object = {}, mode?: string) {
  const menu = openSetMenu(
    items.map((item) => ({ parentId: items[0].id, ...item })),
    { mode },
  );
  // The dialog reads the group's levels and questions as it opens, so they must be in place before
  // the tap.
  Object.assign(menu.place(items[0].id).itemgroup, group);
  const dialogs = TestBed.inject(DialogService);
  const answers = vi.spyOn(dialogs, 'submitAuxDialog').mockReturnValue();
  return { menu, answered: () => answers.mock.calls.map(([result]) => result) };
}

describe('the list of variations', () => {
  const teas = [
    { id: 'cup', price: 10 },
    { id: 'pot', price: 30, steps: [{ id: 'bites', items: [{ id: 'bun' }] }] },
  ];

  // The bun is the only choice in the pot's step, so without it the pot cannot be completed.
  // Pressing the pot therefore adds no answer, and the cup's is the only one.
  it('refuses a set as soon as its last choice sells out', () => {
    const { menu, answered } = openTeas(teas);
    const { press, texts } = menu.tapItem(VariationsItemsDialogComponent, 'cup');
    menu.setStock({ bun: 0 });
    expect(texts('app-picture-row')).toEqual(['cup $ 10', 'pot $ 30 Sold out']);
    press('pot', 'cup');
    expect(answered()).toMatchObject([{ item: { id: 'cup' } }]);
  });

  it('leads on only to sets while the menu is merely viewed', () => {
    const { menu, answered } = openTeas(teas);
    menu.context.viewMode = true;
    menu.tapItem(VariationsItemsDialogComponent, 'cup').press('cup', 'pot');
    expect(answered()).toMatchObject([{ item: { id: 'pot' } }]);
  });

  it.each([
    ['normal', 'all'],
    ['unlockItem', 'one'],
  ])('for a category of type %s closes %s', (type, closed) => {
    const { menu } = openTeas(teas);
    menu.place('cup').category.type = type;
    menu.tapItem(VariationsItemsDialogComponent, 'cup').press('Close');
    expect(menu.closed).toEqual([closed]);
  });
});

describe('variations by questions', () => {
  const levels = { filters: ['hot', 'iced'], filters2: ['small', 'large'] };

  // The group lists two levels, but tags that no variation carries are dropped, and a level left
  // empty is not asked. The first remaining level starts with its first tag, so Confirm answers
  // without a tap.
  it.each([
    ['hot', 'iced'],
    ['small', 'large'],
  ])('asks only the question whose tags are in use: %s or %s', (first, second) => {
    const { menu, answered } = openTeas(
      [first, second].map((tag) => ({ id: `${tag} tea`, filters: [tag] })),
      levels,
    );
    const { texts, press } = menu.tapItem(FilterVariationsComponent, `${first} tea`);
    expect(texts('[role=radio]')).toEqual([first, second]);
    press('Confirm');
    expect(answered()).toMatchObject([{ item: { id: `${first} tea` } }]);
  });

  it('sorts tags by their badges, and cannot confirm tags that no variation combines', () => {
    const { menu, answered } = openTeas(
      [
        { id: 'tea', filters: ['hot', 'small'] },
        { id: 'cooler', filters: ['iced', 'large'], originalPrice: 14 },
      ],
      { ...levels, filter: 'Heat', filter2: 'Size' },
    );
    const badge = (tag: string, sequence?: number) => ({ type: 'variation-filter', tag, sequence });
    // Sequence 5 puts `iced` before `hot`, which has no badge. The badge of `large` has no
    // sequence, so it ranks level with `small` and the listed order stays.
    Object.assign(menu.context.menu!, { badges: [badge('iced', 5), badge('large')] });
    const { texts, press } = menu.tapItem(FilterVariationsComponent, 'tea');
    expect(texts('section h2')).toEqual(['Heat', 'Size']);
    // `iced` is the answer from the start, so `large` shows the cooler's 14, while `small` has no
    // price because no iced variation carries it.
    expect(texts('[role=radio]')).toEqual(['iced', 'hot', 'small', 'large $ 14']);

    // No tea is both hot and large, so the filter yields no item, which `isSoldOut` treats as sold
    // out.
    press('large', 'hot', 'Confirm');
    expect(texts('footer app-picture-row')).toEqual([]);
    expect(answered()).toEqual([]);
  });
});
