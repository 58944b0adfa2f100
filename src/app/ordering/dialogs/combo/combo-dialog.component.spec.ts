/*
 * Opens a set in a test store, presses its buttons by label and compares the drawn texts, the
 * folding and the cart lines. Dialogs that the set opens above itself are recorded in
 * `menu.opened`. A test draws one from its recorded input with `drawDialog`, or replies for it
 * with `menu.answer`, which hands the result back to the set.
 */
import type { BistroOptions } from '@test/records/bistro';
import { drawDialog, openSetMenu } from '@test/records/sets';
import type { GroupSketch } from '@test/records/store';
import { ItemRemarkDialogComponent } from '../groups/remark/item-remark-dialog.component';
import { SegmentModifiersDialogComponent } from '../modifiers/tabbed/segment-modifiers-dialog.component';
import { ComboDialogComponent } from './combo-dialog.component';

const sides = {
  id: 'sides',
  items: [
    { id: 'soup', price: 0 },
    { id: 'salad', price: 4 },
  ],
};
const drinks = { id: 'drinks', optional: true, items: [{ id: 'tea' }, { id: 'cola' }] };
const withMessage = (id: string) => ({ id, messageLimit: 2, messageMaxLength: 20 });

function openLunch(steps: GroupSketch[], options?: BistroOptions, stock = {}) {
  const menu = openSetMenu([{ id: 'lunch', price: 70, steps }], options);
  // Must come before the tap: the dialog drops sold-out optional groups once, in `ngOnInit`.
  menu.setStock(stock);
  return { menu, ...menu.tapItem(ComboDialogComponent, 'lunch') };
}

describe('the set on one page', () => {
  it('numbers its groups without an optional one that is sold out, and keeps a required one', () => {
    const extras = { id: 'extras', min: 0, items: [{ id: 'egg' }] };
    // `extras` has min 0 and its one item is out of stock, so it goes. `sides` has nothing left
    // either, but its minimum keeps it, and the steps are numbered over what remains.
    const { texts } = openLunch([extras, sides, drinks], {}, { egg: 0, soup: 0, salad: 0 });
    expect(texts('h3')).toEqual(['Step 1 sides', 'Step 2 drinks']);
    expect(texts('.state')).toEqual(['Sold out', 'Sold out']);
  });

  describe('longer than the screen', () => {
    const courses = ['starters', 'mains', 'sweets'].map((id) => ({
      id,
      items: Array.from({ length: 12 }, (_, n) => ({ id: `${id} ${n}` })),
    }));
    beforeEach(() => void vi.useFakeTimers());

    it('opens with its first screenful, and draws the rest in the next frames', () => {
      const { all } = openLunch(courses);
      // Just the first group's 12 choices; the other 24 wait for frames that the fake clock holds
      // back.
      expect(all('.pick')).toHaveLength(12);
      vi.advanceTimersByTime(100);
      expect(all('.pick')).toHaveLength(36);
    });

    it('leads to an incomplete group that has not been drawn yet', () => {
      // The clock is not advanced, so `mains`, at position 1, is undrawn until `scrollTo` finishes
      // the lists. Without that, `scrollToSection` would find no section and do nothing.
      openLunch(courses).press('starters 0', 'Next');
      expect(document.activeElement?.closest('section')?.id).toBe('section-1');
    });
  });

  it('follows the choices with the label and the price of its button', () => {
    const { texts, press, menu } = openLunch([sides, drinks]);
    expect(texts('.next span')).toEqual(['Next', '$ 70']);
    press('salad', 'No, thanks');
    expect(texts('.next span')).toEqual(['Add', '$ 74']);
    press('Add');
    expect(menu.lines()).toEqual(['1 lunch salad']);

    const edit = menu.editLine(ComboDialogComponent);
    // The saved line holds nothing for `drinks`. `initNoNeedBtn` counts that as declined, so the
    // edit starts out complete.
    expect(edit.texts('.next span')).toEqual(['Save changes', '$ 74']);
    expect(edit.all('app-quantity-stepper')).toEqual([]);
  });

  it.each(['tea', 'iced tea'])('asks for the required modifiers of %s', (choice) => {
    const modifiers = [{ id: 'sugar', min: 1, items: [{ id: 'half' }, { id: 'full' }] }];
    // Both share the parent id `tea`, which is also the first one's own id, so the tab must be
    // named after the chosen item and not after its parent.
    const items = ['tea', 'iced tea'].map((id) => ({ id, parentId: 'tea', modifiers }));
    const { menu, press } = openLunch([{ id: 'drinks', items }]);
    // The group itself is full, so `checkGroupRequired` gives -1 and the button opens the
    // modifiers instead of scrolling or adding a line.
    press(choice, 'Next');
    expect([menu.opened[0].route, menu.lines()]).toEqual(['order/dialog/all-modifiers', []]);

    press('Options');
    const options = drawDialog(SegmentModifiersDialogComponent, menu.opened[1].input);
    expect(options.texts('[role=tab]')).toEqual([choice]);
  });

  it('reads "Add" once the set is complete, whatever limit the list that it came from has', () => {
    const menu = openSetMenu([{ id: 'lunch', steps: [sides] }]);
    const limit = { itemCountType: 'weighting', maxItemWeighting: 4 };
    Object.assign(menu.place('lunch').itemgroup, limit);
    const { press, texts } = menu.tapItem(ComboDialogComponent, 'lunch');
    press('soup');
    expect(texts('.next span')[0]).toBe('Add');
  });

  it('folds a group that is full or declined, and unfolds the one that is still missing', () => {
    const settings = { singlePageComboCollapsible: true, menu: { autoPickup: true } };
    const rice = { id: 'staple', items: [{ id: 'rice' }] };
    const { dialog, texts, press } = openLunch([rice, sides, drinks], { settings });
    expect(dialog.expandState).toEqual([false, true, true]);

    // The first label declines `drinks` and so folds position 2; the second is the header of
    // `sides`, folded by hand while still incomplete. "Next" then has to unfold position 1 alone.
    press('No, thanks', 'sides');
    expect(dialog.expandState).toEqual([false, false, false]);
    press('Next');
    expect(dialog.expandState).toEqual([false, true, false]);
    press('soup');
    expect(dialog.expandState).toEqual([false, false, false]);
    expect(texts('.summary')).toEqual(['rice', 'soup', 'No, thanks']);
  });

  it.each([
    ['the only item of its group', [withMessage('cake')], {}],
    ['the only item of a group that repeats', [withMessage('cake')], { repeat: true, max: 3 }],
    ['the first of two that take one', [withMessage('cake'), withMessage('tart')], {}],
  ])('rewrites the message of %s, and leaves the choice', (_, items, rules) => {
    const { menu, press, texts } = openLunch([{ id: 'sweets', ...rules, items }]);
    // Plays the guest in the topmost message dialog, and returns the text it showed before, which
    // tells whether the earlier message was handed in.
    const write = (message: string) => {
      const remark = drawDialog(ItemRemarkDialogComponent, menu.opened.at(-1)!.input);
      const before = remark.dialog.lineMsg[0].message;
      remark.dialog.lineMsg[0].message = message;
      remark.dialog.confirmClicked(remark.dialog.data!);
      menu.answer(remark.dialog.data);
      return before;
    };
    const messageInCart = () => menu.orders.order?.orderitems[0].items[1].custom?.message;

    press('cake');
    expect(texts('app-request-button')).toEqual([]);
    write('Ann');
    press('Edit message');
    expect(write('Bob')).toBe('Ann');
    press('Add');
    expect([menu.lines(), messageInCart()]).toEqual([['1 lunch cake'], ['Bob']]);

    // An edit that is not saved leaves the cart as it was.
    menu.editLine(ComboDialogComponent).press('Edit message');
    // The answer gives the builder's entry a new `custom` record. Writing into the old one would
    // change the cart too, because its line shares that record.
    expect(write('Cleo')).toBe('Bob');
    expect(messageInCart()).toEqual(['Bob']);
  });

  it('takes a chosen item with a message out at a tap, but asks for it anew in another group', () => {
    const items = [withMessage('cake'), { id: 'pie' }];
    const { menu, all, press } = openLunch([
      { id: 'first', items },
      { id: 'second', items },
    ]);
    press('cake');
    menu.answer({ ...menu.opened[0].input['data']!, custom: { message: ['Ann'] } });
    expect(all('.pick.selected')).toHaveLength(1);

    // This is the cake of the second group. It is not chosen there, so a second message dialog
    // opens; the cake pressed next is the chosen one, and goes without a third.
    all('#section-1 .choice')[0].click();
    expect(menu.opened).toHaveLength(2);
    press('cake');
    expect([all('.pick.selected'), menu.opened.length]).toEqual([[], 2]);
  });
});
