/*
 * Drives the steps dialog as a guest would, by pressing texts and marks, and compares the
 * resulting order lines. `openSteps` builds a menu from item sketches and taps the first of them;
 * `withFooter` adds helpers for the main button and a short text of the current state. The helpers
 * rely on fake timers, which are set before each test. A line such as `1 lunch thin hot soup`
 * reads as quantity, item and then choices.
 */
import type { BistroOptions } from '@test/records/bistro';
import { type drawDialog, openSetMenu } from '@test/records/sets';
import type { ItemSketch } from '@test/records/store';
import { ModifierBuilder } from '../../../model/builders/modifier-builder';
import { MultiStepsPageItemDialogComponent as StepsDialog } from './multi-steps-page-item-dialog.component';

const oneOf = (id: string, ...items: string[]) => ({
  id,
  min: 1,
  items: items.map((id) => ({ id, price: 0, min: 0 })),
});
const sides = oneOf('sides', 'soup', 'salad');
const drinks = oneOf('drinks', 'tea', 'cola');

function openSteps(items: ItemSketch[], options?: BistroOptions, input?: object) {
  // The sketch is spread last, so it can override the layout. The first sketch is the one that
  // gets tapped, so variations with a `parentId` follow their parent.
  const menu = openSetMenu(
    items.map((item) => ({ setLayout: 'multi-steps', ...item })),
    options,
  );
  return { menu, ...withFooter(menu.tapItem(StepsDialog, items[0].id, input)) };
}

function withFooter(view: ReturnType<typeof drawDialog<StepsDialog>>) {
  return {
    ...view,
    /** Presses the main button, past its guard against double taps. */
    goOn(times = 1) {
      for (; times > 0; times--) {
        // Pressed by whatever label it shows, so the same helper works for Continue and for Add.
        view.press(view.texts('.next span')[0]);
        vi.advanceTimersByTime(400);
      }
    },
    /** "Step 2 sides: Continue, off". */
    state: () =>
      `${view.texts('h2')}: ${view.texts('.next span')[0]}${view.all('.next:disabled').length ? ', off' : ''}`,
  };
}

describe('the set in steps', () => {
  // `goOn` advances the clock by hand, which Vitest allows only while its timers are faked.
  beforeEach(() => void vi.useFakeTimers());

  it('judges each step by its own group, and has none for a group with nothing on offer', () => {
    const modifiers = [
      oneOf('noodle', 'thin', 'wide'),
      { id: 'none', items: [] },
      oneOf('spice', 'mild', 'hot'),
    ];
    const atTable = { id: 'snacks', items: [{ id: 'nuts', modes: ['byod'] }] };
    const { menu, press, goOn, state, all } = openSteps([
      { id: 'lunch', modifiers, steps: [atTable, sides] },
    ]);
    // Four marks are the first step, noodle, spice and sides. The empty group `none` gets no mark,
    // and neither does `snacks`, whose only item is limited to another mode.
    expect(all('app-step-marks button')).toHaveLength(4);

    // Each round records the state before and after its choice, so every step is seen blocked
    // first and open afterwards.
    const seen = ['thin', 'hot', 'soup'].flatMap((choice) => {
      goOn();
      const before = state();
      press(choice);
      return [before, state()];
    });
    expect(seen).toEqual([
      'Step 2 lunch: Continue, off',
      'Step 2 lunch: Continue',
      'Step 3 lunch: Continue, off',
      'Step 3 lunch: Continue',
      'Step 4 sides: Continue, off',
      'Step 4 sides: Add',
    ]);
    goOn();
    expect(menu.lines()).toEqual(['1 lunch thin hot soup']);
  });

  it('opens a step by its mark only when all before it were seen and are complete', () => {
    const extras = { ...oneOf('extras', 'egg', 'ham'), min: 0 };
    const { dialog, all, press } = openSteps([{ id: 'lunch', steps: [extras, sides, drinks] }]);
    const jumpTo = (index: number) => {
      all('app-step-marks button')[index].click();
      return dialog.stepper.selectedIndex;
    };
    // From step 0, mark 2 is refused because step 1 was not seen yet. Mark 1 opens, then mark 2,
    // since the extras need no choice. Mark 3 is refused while sides lacks one.
    expect([2, 1, 2, 3].map(jumpTo)).toEqual([0, 1, 2, 2]);
    press('soup');
    // Once soup is chosen, going back to the start loses nothing: mark 3 opens directly from 0.
    expect([0, 3].map(jumpTo)).toEqual([0, 3]);
    expect([1, 2, 3].map((index) => dialog.stepper.isNear(index))).toEqual([false, true, true]);
  });

  it('makes the steps anew for each variation, and adds nothing before one is chosen', () => {
    // The group counts by weight, and despite its `min` of 1 the test expects Add to be enabled
    // with nothing chosen.
    const bites = { ...oneOf('bites', 'bun'), itemCountType: 'weighting', maxItemWeighting: 4 };
    const { menu, press, goOn, state } = openSteps([
      { id: 'small', price: 20, steps: [sides, drinks] },
      { id: 'large', price: 30, parentId: 'small', steps: [bites] },
    ]);
    goOn();
    expect([state(), menu.lines()]).toEqual([': Add', []]);

    press('small');
    goOn();
    // The soup belongs to a step of `small`. After the change to `large` it must not turn up in
    // the line.
    press('soup', 'Back', 'large');
    goOn();
    expect(state()).toBe('Step 2 bites: Add');
    goOn();
    expect(menu.lines()).toEqual(['1 large']);
  });

  it('does not add a variation that is sold out, even the only one', () => {
    const { menu, dialog, state } = openSteps([{ id: 'tea' }]);
    expect(state()).toBe(': Add');
    menu.setStock({ tea: 0 });
    // Called on the dialog itself, so the refusal is tested apart from the button being disabled.
    dialog.nextStepper();
    expect([state(), menu.lines()]).toEqual([': Add, off', []]);
  });

  it('asks for the required modifiers of a choice, but not of one made for the guest', () => {
    const ice = oneOf('ice', 'less', 'more');
    const placeholder = {
      id: 'till',
      min: 1,
      items: [{ id: 'plain', price: 0, marker: 'invisible' }],
    };
    // With `autoPickup` the only item of `staple` is taken without a step of its own and shown as
    // served with the set. Its required `ice` is still open, which matters at the end.
    const steps = [
      { id: 'staple', items: [{ id: 'shake', modifiers: [ice] }] },
      {
        id: 'drinks',
        items: [
          { id: 'tea', modifiers: [ice] },
          { id: 'cola', modifiers: [placeholder] },
        ],
      },
    ];
    const { menu, dialog, press, goOn, texts } = openSteps(
      [
        { id: 'small', steps },
        { id: 'large', parentId: 'small' },
      ],
      { settings: { menu: { autoPickup: true } } },
    );
    const routes = () => menu.opened.map(({ route }) => route.split('/').at(-1));
    press('small');
    expect([texts('.served-with p'), routes()]).toEqual([['Served with shake'], []]);
    goOn();
    press('tea');
    expect(routes()).toEqual(['item-modifiers']);
    press('cola');
    goOn();
    // Cola opened no dialog, as its one modifier is invisible. The second route comes from the
    // main button: the shake still lacks its `ice`, so nothing is added yet.
    expect([routes(), menu.lines()]).toEqual([['item-modifiers', 'all-modifiers'], []]);

    // What the dialog above writes into the line must outlive the next press.
    const above = new ModifierBuilder(menu.store, dialog.currentOi!);
    const [shake] = above.items;
    above.setMod(shake, shake.mgroups![0], shake.mgroups![0].items[0], 1);
    above.build();
    menu.answer();
    goOn();
    expect(menu.lines()).toEqual(['1 small shake less cola plain']);
    // The step is the group's index counted from 0, so `drinks`, which follows `staple`, is 1.
    expect(menu.orders.order?.orderitems[0].items.find(({ id }) => id === 'cola')?.step).toBe(1);
  });

  it('leads back to a choice that has sold out, and lets go of it', () => {
    const { menu, press, goOn, state } = openSteps([
      { id: 'lunch', steps: [{ ...sides, max: 2 }, drinks] },
    ]);
    goOn();
    press('soup', 'salad');
    goOn();
    press('tea');
    menu.setStock({ soup: 0 });
    goOn();
    expect([state(), menu.lines()]).toEqual(['Step 2 sides: Continue, off', []]);
    // A tap on a chosen item takes it out, even when it is sold out. Salad alone then meets the
    // minimum, and two presses lead past the drinks, where tea is still chosen, to the order.
    press('soup');
    goOn(2);
    expect(menu.lines()).toEqual(['1 lunch salad tea']);
  });

  it('gives a group with filters one list for each of its units', () => {
    const items = [{ id: 'tea' }, { id: 'cola' }];
    const { menu, all, goOn } = openSteps([
      { id: 'lunch', steps: [{ id: 'drinks', min: 2, max: 2, filters: ['hot'], items }] },
    ]);
    goOn();
    const lists = all('app-mg-item-list-filter-variation');
    // Tea is taken in the first list and cola in the second, so each list has to fill its own
    // unit.
    items.forEach(({ id }, unit) => {
      const buttons = Array.from(lists[unit].querySelectorAll('button'));
      buttons.find((button) => button.textContent.includes(id))!.click();
    });
    goOn();
    expect([lists.length, menu.lines()]).toEqual([2, ['1 lunch tea cola']]);
  });

  it('takes the main item off the total once for a coupon', () => {
    const { press, texts } = openSteps(
      [{ id: 'lunch', price: 70, steps: [sides] }],
      {},
      { isCoupon: true },
    );
    press('One more');
    // Two sets cost 140, and the coupon covers one of them, which leaves 70.
    expect(texts('.money')).toEqual(['$ 70']);
  });

  it('lets a refusal for want of points through, with the order unchanged', () => {
    const { menu, dialog } = openSteps([{ id: 'tea', points: 40 }]);
    menu.orders.setMemberPoints({ membership: { usablePoints: 100 } });
    // Three at 40 points need 120, more than the 100 that are usable.
    dialog.quantity.totalQty = 3;
    expect(() => dialog.nextStepper()).toThrow(
      expect.objectContaining({ name: 'points-not-enough' }),
    );
    expect(menu.lines()).toEqual([]);
  });

  describe('editing', () => {
    it('keeps every unit of the line, and what was chosen in the first second', () => {
      const first = openSteps([{ id: 'lunch', steps: [sides] }], {
        settings: { groupCombo: true },
      });
      // Two extra presses make the quantity 3, which the edit has to keep although it shows no
      // quantity stepper.
      first.press('One more', 'One more');
      first.goOn();
      first.press('soup');
      first.goOn();

      const edit = withFooter(first.menu.editLine(StepsDialog));
      expect(edit.all('app-quantity-stepper')).toEqual([]);
      edit.goOn();
      edit.press('salad');
      // Lets any delayed work of the opening dialog run before saving, so a late reset of the
      // choice would show in the line.
      vi.advanceTimersByTime(2000);
      edit.goOn();
      expect(first.menu.lines()).toEqual(['3 lunch salad']);
    });

    it.each([
      ['small', '2 small'],
      ['large', '2 large rice'],
    ])('changes the line of a single item, to the variation %s', (variation, line) => {
      const large = { id: 'large', parentId: 'small', steps: [oneOf('staple', 'rice')] };
      const menu = openSetMenu([{ id: 'small' }, large], {
        settings: { groupCombo: true, menu: { autoPickup: true } },
      });
      menu.add('small');
      // The second `add` returns the line to edit, and by then the order holds two, hence the 2 in
      // both results. For `large`, rice is the only staple and is picked automatically, so one
      // press of the main button is enough.
      const edit = withFooter(menu.tapItem(StepsDialog, 'small', { editOi: menu.add('small') }));
      edit.press(variation);
      edit.goOn();
      expect(menu.lines()).toEqual([line]);
    });
  });
});
