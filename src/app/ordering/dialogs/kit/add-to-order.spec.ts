/*
 * Opens the combo dialog over a small test menu, works it from code and checks the order lines
 * that come out. `diner` sets up the menu and the order, `open` and `edit` start a dialog on them,
 * and `operate` wraps that dialog so that a test can choose, cook and add. Many tests compare the
 * text from `totals`, where the price is that of one unit. The first block covers new lines, the
 * second edited ones, and the last one when a dialog that insists on a choice may be closed.
 */
import { TestBed } from '@angular/core/testing';
import type { BistroOptions } from '@test/records/bistro';
import { showItemDialog } from '@test/records/item-dialog';
import { openSetMenu } from '@test/records/sets';
import { LineEditor } from '../../../engine/cart/line-editor';
import type { ItemDialogInput } from '../../../engine/selection/item-dialog-input';
import { ModifierBuilder } from '../../../model/builders/modifier-builder';
import type { OrderItem } from '../../../model/order/order-item';
import { ComboDialogComponent } from '../combo/combo-dialog.component';

/** A guest's hands on the dialog. */
function operate(dialog: ComboDialogComponent) {
  const { choices, quantity, state } = dialog;
  return {
    dialog,
    choices,
    quantity,
    /** Taps these choices, in turn. */
    choose(...ids: string[]): void {
      // A repeated id is tapped again, which is how a test gets two tarts from a group that
      // repeats. An id in none of the dialog's groups fails here, as the groups are the dialog's
      // narrowed copy.
      for (const id of ids) {
        const group = choices.groups.find(({ items }) => items.some((item) => item.id === id))!;
        choices.mgitemClick(
          group,
          group.items.find((item) => item.id === id)!,
        );
      }
    },
    /** Gives the egg its doneness, as the modifiers dialog would. */
    cookEgg(id: string): void {
      // The egg must have been chosen before this, or the line holds no egg to give modifiers to.
      const line = state.orderItemBuilder.build()!;
      const modifiers = new ModifierBuilder(state.store!, line);
      const [group] = state.store!.menu!.imap!['egg']!.mgroups!;
      const egg = line.items.find((item) => item.id === 'egg')!;
      // Clearing first lets a second call swap the doneness, as the edit from rare to well does,
      // instead of piling one on the other.
      modifiers.clearForItem(egg, group);
      modifiers.plus(
        egg,
        group,
        group.items.find((option) => option.id === id)!,
      );
      modifiers.build();
      state.orderItemBuilder.build();
    },
    add(units = quantity.totalQty): void {
      // Sets the units directly, past the limits that plus and minus keep, so a test can ask for
      // more than the panel would allow. Without an argument the panel's own quantity stands, even
      // when it is 0.
      quantity.totalQty = units;
      dialog.addToCartClicked();
    },
  };
}

const item = (id: string, price = 0, more?: object) => ({ id, price, ...more });

/** A lunch of one side and, if wanted, up to three sweets. */
function diner(options: BistroOptions & { lunch?: object; sides?: object } = {}) {
  // Rare is free and well costs 1, so a price shows which one a line carries.
  const doneness = { id: 'doneness', items: [item('rare'), item('well', 1)] };
  // The egg needs one doneness, so choosing it does not yet complete the set. Overrides come last
  // and may replace the items as well as the limits.
  const sides = {
    id: 'sides',
    items: [item('soup'), item('egg', 5, { modifiers: [{ min: 1, ...doneness }] })],
    ...options.sides,
  };
  // Optional, yet a new dialog still wants an answer here: a sweet, or `clickedNoNeed`.
  const sweets = {
    id: 'sweets',
    optional: true,
    repeat: true,
    max: 3,
    items: [item('tart', 4), item('cake', 9, { messageLimit: 1 })],
  };
  const lunch = item('lunch', 70, { steps: [sides, sweets], ...options.lunch });
  const bistro = openSetMenu([lunch, item('rice', 45)], options);
  const open = (input?: ItemDialogInput, id = 'lunch') =>
    operate(showItemDialog(ComboDialogComponent, bistro, id, input).dialog);
  const lines = () => bistro.orders.order!.orderitems;
  return {
    ...bistro,
    open,
    lines,
    // The first item of a line is its main item, so its id finds the menu entry to open.
    edit: (editOi: OrderItem) =>
      open({ editOi, mainItemGroup: undefined }, `${editOi.items[0].id}`),
    /** Orders a lunch with these choices. */
    order(quantity: number, ...ids: string[]) {
      const dialog = open();
      dialog.choose(...ids);
      dialog.add(quantity);
    },
    // `total` is the price of one unit: two lunches of 70 with a tart of 4 read "2 at 74", not "2
    // at 148".
    totals: () => lines().map(({ quantity, total }) => `${quantity} at ${total}`),
  };
}

/**
 * Lets equal sets share one line. Without it each unit of a set gets a line of its own.
 */
const GROUPED = { settings: { groupCombo: true } };

describe('adding a set', () => {
  it('leads to each missing choice, then to the modifiers, and only then adds', () => {
    const { open, opened, totals } = diner();
    const callbackAfterAddToCart = vi.fn();
    const dialog = open({ opt: { callbackAfterAddToCart } });
    const scrollTo = vi.spyOn(dialog.dialog, 'scrollTo');

    // With the sweets declined, only the sides are still missing, so the dialog has to scroll to
    // group 0.
    dialog.choices.clickedNoNeed(dialog.choices.groups[1]);
    dialog.add();
    expect(scrollTo).toHaveBeenLastCalledWith(0);

    dialog.choose('egg');
    // All groups are answered now, but the egg has no doneness. The dialog therefore opens the
    // modifiers and leaves the order empty.
    dialog.add();
    expect(opened.map(({ route }) => route)).toEqual(['order/dialog/all-modifiers']);
    expect(totals()).toEqual([]);

    dialog.cookEgg('well');
    dialog.add(2);
    // Still the one scroll from the first attempt: the later two presses found no group missing.
    expect(scrollTo).toHaveBeenCalledOnce();
    // 70 for the lunch, 5 for the egg and 1 for well make 76. Two units become two lines, while
    // the opener is called back once for both.
    expect(totals()).toEqual(['1 at 76', '1 at 76']);
    expect(callbackAfterAddToCart).toHaveBeenCalledOnce();
  });

  it('joins an equal line, and no line with other quantities or a discount', () => {
    const { order, totals, lines } = diner(GROUPED);
    order(2, 'soup', 'tart');
    // The same choices in another order must still count as equal, which brings the first line to
    // 3.
    order(1, 'tart', 'soup');
    order(1, 'soup', 'tart', 'tart');
    // The last order matches the first line in everything but this discount, so it has to start a
    // third line.
    lines()[0].discountId = 7;
    order(1, 'soup', 'tart');
    expect(totals()).toEqual(['3 at 74', '1 at 78', '1 at 74']);
  });

  it('keeps sets with other modifiers or another remark apart', () => {
    const { open, totals } = diner(GROUPED);
    for (const [doneness, message] of [
      ['rare', 'Ann'],
      ['rare', 'Bo'],
      ['well', 'Ann'],
      ['rare', 'Ann'],
    ]) {
      const dialog = open();
      // The remark sits on the dialog's own cake, so it must be set before the cake is chosen and
      // does not reach the next dialog.
      dialog.choices.groups[1].items[1].custom = { message };
      dialog.choose('egg', 'cake');
      dialog.cookEgg(doneness);
      dialog.add();
    }
    // 70, 5 and 9 make 84, and well adds 1. The fourth set equals the first and joins it. Bo's
    // costs the same but stays apart because of the remark.
    expect(totals()).toEqual(['2 at 84', '1 at 84', '1 at 85']);
  });

  it.each([{}, GROUPED])('adds no unit when the points do not cover them all (%j)', (options) => {
    const { orders, order, lines } = diner({ ...options, lunch: { points: 40 } });
    // Three lunches take 120 points. Two would fit into the 100, so an empty order proves that the
    // units are checked together and not one after another.
    orders.order!.usablePoints = 100;
    expect(() => order(3, 'soup', 'tart')).toThrow(
      expect.objectContaining({ name: 'points-not-enough', layout: 'toast' }),
    );
    expect(lines()).toEqual([]);
  });

  it('refuses a quantity of none', () => {
    const { open, alert, lines } = diner();
    // A fixed quantity starts at `maxQty`, here 0, and `add` passes it on unchanged.
    open({ opt: { canModifyQty: false, maxQty: 0 } }, 'rice').add();
    expect(alert).toHaveBeenCalledWith('', 'QTY must greater than 0');
    expect(lines()).toEqual([]);
  });

  it('fills a group that leaves no choice, or preselects its default', () => {
    const settings = { menu: { autoPickup: true, preselectItem: true } };
    const chosen = ({ dialog }: ReturnType<typeof operate>) =>
      dialog.state.orderItemBuilder.orderItem?.items.map(({ id }) => id);

    // Two sides are required and only two exist, so both are taken and the group is no longer
    // displayed. The egg that was taken this way still lacks its doneness, hence the `false`
    // below.
    const filled = diner({ settings, sides: { min: 2, max: 2 } }).open();
    expect(chosen(filled)).toEqual(['lunch', 'soup', 'egg']);
    expect(filled.choices.displayGroups.map(({ id }) => id)).toEqual(['sweets']);
    expect(filled.choices.isAllAutoPickupModifierCompleted()).toBe(false);

    expect(chosen(diner({ settings, sides: { defaultId: 'soup' } }).open())).toEqual([
      'lunch',
      'soup',
    ]);
  });

  it('narrows its own copy of the groups, never the menu', () => {
    // Porridge is offered in one mode only, and this order is in another.
    const items = [item('soup'), item('porridge', 0, { modes: ['byod'] })];
    const { open, place } = diner({ sides: { items } });
    // Both numbers matter: a filter applied to the menu's own group would remove the porridge for
    // later dialogs too.
    expect(open().choices.groups[0].items).toHaveLength(1);
    expect(place('lunch').item.groups[0].items).toHaveLength(2);
  });
});

describe('editing a line', () => {
  it('gives all units of a shared line the new modifiers, and counts empty groups as declined', () => {
    const { open, edit, lines, totals } = diner(GROUPED);
    const first = open();
    first.choose('egg');
    first.choices.clickedNoNeed(first.choices.groups[1]);
    first.cookEgg('rare');
    first.add(2);

    const dialog = edit(lines()[0]);
    dialog.cookEgg('well');
    // The line keeps its old price while the dialog is open, as the edit reaches the order only on
    // `add`.
    expect(totals()).toEqual(['2 at 75']);
    // The sweets were left empty in the line, so nobody has to decline them a second time. Both
    // units move from 75 to 76.
    dialog.add();
    expect(totals()).toEqual(['2 at 76']);
  });

  it('loses no unit, and no discount, where each set has a line of its own', () => {
    const { order, edit, lines, totals } = diner();
    order(1, 'soup', 'tart');
    // Gives one line three units although sets are not grouped here, so the edit has to split it.
    Object.assign(lines()[0], { quantity: 3, discountId: '7#1', offerId: 1 });
    const dialog = edit(lines()[0]);
    dialog.choose('tart');
    dialog.add();
    // A second tart makes 70 + 4 + 4 = 78. The three units end up in three lines, each with the
    // discount and the offer of the edited one.
    expect(totals()).toEqual(['1 at 78', '1 at 78', '1 at 78']);
    expect(lines().map((line) => [line.discountId, line.offerId])).toEqual(
      Array(3).fill(['7#1', 1]),
    );
  });

  it('lets go of a side that has sold out, and is not complete with it', () => {
    const sides = { min: 1, max: 2, items: [item('soup'), item('fries', 5)] };
    const { order, edit, lines, totals, setStock } = diner({ sides });
    order(1, 'soup', 'fries', 'tart');
    setStock({ fries: 0 });
    const dialog = edit(lines()[0]);
    dialog.add();
    // Soup alone would meet the minimum of 1, but the sold-out fries are still chosen, so the line
    // stays at 79.
    expect(totals()).toEqual(['1 at 79']);
    // The first tap drops the fries and the second cannot take them again, which leaves 70 + 4 =
    // 74.
    dialog.choose('fries', 'fries');
    dialog.add();
    expect(totals()).toEqual(['1 at 74']);
  });

  it('changes a single item in its own line', () => {
    const { add, edit, summary } = diner();
    add('rice');
    edit(add('rice')).add();
    expect(summary()).toEqual(['2 rice']);
  });

  it('needs only the points of the difference, and only the stock beyond its own', () => {
    const { orders, order, edit, lines, setStock } = diner({ ...GROUPED, lunch: { points: 40 } });
    orders.order!.usablePoints = 100;
    setStock({ lunch: 3 });
    order(2, 'soup', 'tart');
    // Confirming without a change costs nothing: the 80 points of this line count as paid already.
    edit(lines()[0]).add();

    const dialog = edit(lines()[0]);
    // A third unit fits the stock of 3, because the line's own two are not counted twice. It needs
    // 40 more points, though, and only 20 of the 100 are left.
    dialog.quantity.changeTotalQty('add');
    expect(dialog.quantity.totalQty).toBe(3);
    expect(() => dialog.add()).toThrow();
    expect(orders.order!.usedPoints).toBe(80);
  });

  it('goes by the menu and the limits of its own store in a food court', () => {
    const settings = { groupCombo: true, checkItemMax: true };
    const { joinCourt, orders, context, opened, order, open } = diner({
      settings,
      lunch: { max: 3 },
    });
    joinCourt();
    // Empties the set in the menu of the store that is in context now. A dialog that read this
    // menu would find no tart to tap.
    context.store!.menu!.imap!['lunch']!.groups = [];
    orders.switchManager(5);
    order(1, 'soup', 'tart');
    order(1, 'soup', 'cake');
    orders.switchManager(6);
    const [line] = orders.findOm(5)!.order!.orderitems;

    TestBed.inject(LineEditor).editHandle(line);
    const dialog = open({ ...opened[0].input, mainItemGroup: undefined });
    dialog.choose('tart');
    // The maximum is 3 and the other line holds one lunch, so the taps stop at 2. The order then
    // comes to 2 × 78 + 79 = 235.
    for (let tap = 0; tap < 3; tap++) dialog.quantity.changeTotalQty('add');
    dialog.add();
    expect([line.quantity, line.total, orders.order?.total]).toEqual([2, 78, 235]);
  });

  it('is not held up by a group that the guest may not see', () => {
    const { order, edit, lines, totals } = diner({ sides: { users: ['member'] } });
    order(1, 'tart');
    const dialog = edit(lines()[0]);
    dialog.choose('tart');
    // The sides are required but hidden from this guest, so they must not count as missing.
    expect(dialog.choices.isCompleted()).toBe(true);
    dialog.add();
    expect(totals()).toEqual(['1 at 78']);
  });
});

describe('a dialog that insists on a choice', () => {
  it.each<[string, boolean, Record<string, number>, BistroOptions]>([
    ['it can be completed', false, {}, {}],
    ['its item is sold out', true, { lunch: 0 }, {}],
    ['a required group is sold out', true, { soup: 0, egg: 0 }, {}],
    ['the stock is in the order already', true, { lunch: 1 }, {}],
    ['the item is at its limit', true, {}, { settings: { checkItemMax: true } }],
  ])('when %s, can be closed: %s', (_case, canClose, stock, options) => {
    // One lunch is ordered before the stock is set. That alone blocks nothing, as the first row
    // shows: the maximum of 1 counts only with `checkItemMax`, and a stock of 1 is used up by the
    // ordered unit.
    const { open, order, setStock } = diner({ ...options, lunch: { max: 1 } });
    order(1, 'soup', 'tart');
    setStock(stock);
    expect(open({ opt: { mandatory: true } }).dialog).toMatchObject({
      canClose,
      closesOneLevel: true,
    });
  });

  it.each([
    [39, true],
    [40, false],
  ])('with %i of the 40 points that it takes, can be closed: %s', (usablePoints, canClose) => {
    // One unit takes 40 points, so 39 lock the guest out and the dialog must be closable, while
    // exactly 40 are enough.
    const { open, orders } = diner({ lunch: { points: 40 } });
    Object.assign(orders.order!, { usablePoints });
    expect(open({ opt: { mandatory: true } }).dialog.canClose).toBe(canClose);
  });
});
