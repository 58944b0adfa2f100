/*
 * Exercises the all-modifiers dialog together with real order managers, checking both what it
 * answers and what the order holds afterwards. The first group of tests opens it on a line that is
 * not in an order yet, where confirming only prices the line and hands it back. The second edits a
 * line already ordered, so confirming goes through `changeOneUnit`, which replaces a single unit
 * in place or splits one off a larger line. Expected totals build on a burger at 30 plus the
 * prices in `extras`.
 */
import { TestBed } from '@angular/core/testing';
import type { BistroOptions } from '@test/records/bistro';
import { contents, modifier, modifierGroup, openDiner } from '@test/records/diner';
import { drawDialog } from '@test/records/sets';
import { OrderManager } from '../../../engine/order/order-manager';
import { OrderItem } from '../../../model/order/order-item';
import { AllModifiersDialogComponent } from './all-modifiers-dialog.component';

const extras = modifierGroup('extras', [
  modifier('bacon', 6),
  modifier('cheese', 4, { baseQty: 1, max: 3 }),
  modifier('caviar', 0, { points: 30 }),
]);

/**
 * Both fields are needed: without `edit`, confirming would only refresh the copied line and leave
 * the order alone.
 */
const edit = (editOi: OrderItem) => drawDialog(AllModifiersDialogComponent, { editOi, edit: true });

describe('the modifiers of a new line', () => {
  it('reach it on confirm only, and are sent without the included units', () => {
    const { build, answered, orders } = openDiner([extras]);
    const orderItem = build('burger').build()!;
    const { press } = drawDialog(AllModifiersDialogComponent, { orderItem });
    press('cheese', 'cheese');
    expect(contents(orderItem)).toEqual(['burger']);

    press('Confirm');
    expect(answered).toHaveBeenCalledExactlyOnceWith({ orderItem });
    // The burger's 30 plus two taps on cheese at 4 each; the included unit is neither charged nor
    // sent.
    expect(orderItem.total).toBe(38);
    // Adding a new line is left to whoever opened the dialog.
    expect(orders.order?.orderitems).toEqual([]);
    expect(JSON.stringify(OrderItem.toOrderItemData(orderItem, true))).toContain(
      '"id":"cheese","quantity":2',
    );
  });

  // Each of the two items has two groups, so the burger takes 0 and 1 and the wrap 2 and 3. With
  // mayo chosen for the burger, the wrap's sauce is the first gap: 2 + 1 = 3.
  it('are numbered across its entries, and the button leads to the first that is missing', () => {
    const sauce = modifierGroup('sauce', [modifier('mayo')], { min: 1, max: 1 });
    const { openForMeal, answered } = openDiner([extras, sauce]);
    const { press } = openForMeal(AllModifiersDialogComponent, 'burger', 'wrap');
    press('mayo', 'Next');
    expect(document.activeElement?.closest('app-modifier-section')?.id).toBe('section-3');
    expect(answered).not.toHaveBeenCalled();
  });

  it('cannot be confirmed while the menu is only looked at', () => {
    const { build, context } = openDiner([extras]);
    context.viewMode = true;
    const { all } = drawDialog(AllModifiersDialogComponent, { orderItem: build('burger').build() });
    expect([all('.option').length, all('.next').length]).toEqual([3, 0]);
  });
});

describe('editing a line of the order', () => {
  const origin = {
    categoryType: 'unlockItem',
    offerId: 7,
    unlockDiscountConditionType: 'item',
    recommended: true,
    discountId: '3#7',
  };

  function order(quantity: number, options?: BistroOptions, usablePoints = 0) {
    const diner = openDiner([extras], options);
    const current = Object.assign(diner.orders.order!, { usablePoints });
    const line = diner.build('burger').build(quantity)!;
    diner.orders.addOrderItem(line);
    const lines = () => current.orderitems.map((one) => [one.quantity, ...contents(one)].join(' '));
    return { ...diner, current, line, lines };
  }

  it.each([
    [1, ['1 burger bacon']],
    [3, ['2 burger', '1 burger bacon']],
  ])('leaves an unlocked line of %i unlocked', (quantity, expected) => {
    const { line, lines, current, answered } = order(quantity);
    Object.assign(line, origin);
    edit(line).press('bacon', 'Confirm');

    expect(lines()).toEqual(expected);
    // The original object stays in the order in both cases, changed in place or reduced by one
    // unit.
    expect(current.orderitems[0]).toBe(line);
    expect(current.orderitems.at(-1)).toMatchObject({ ...origin, total: 36 });
    expect(answered).toHaveBeenCalledWith({ orderItem: current.orderitems.at(-1) });
  });

  // No points are spare here. For two burgers all 80 are in use, so the old unit has to release
  // its 40 before the new one claims them.
  it.each([1, 2])('needs the points of a line of %i only once', (quantity) => {
    const points = 40 * quantity;
    const { line, lines, current } = order(quantity, { items: { burger: { points: 40 } } }, points);
    edit(line).press('bacon', 'Confirm');
    expect(lines().at(-1)).toBe('1 burger bacon');
    expect(current.usedPoints).toBe(points);
  });

  // Two burgers use 80 of 100 points. Caviar raises one unit from 40 to 70, and the extra 30
  // exceeds the 20 left.
  it('changes nothing when the points do not cover the difference', () => {
    const { line, lines, answered } = order(2, { items: { burger: { points: 40 } } }, 100);
    const { press, dialog } = edit(line);
    press('caviar');
    expect(() => dialog.confirmClicked()).toThrow(
      expect.objectContaining({ name: 'points-not-enough' }),
    );
    expect(lines()).toEqual(['2 burger']);
    expect(answered).not.toHaveBeenCalled();
  });

  it('takes the modifiers of a food-court line from its own store', () => {
    const { joinCourt, orders, context, add } = openDiner([extras]);
    joinCourt();
    // A different price in the menu on show: taking bacon from there would give 129 instead of 36.
    context.store!.menu!.imap!['bacon']!.price = 99;
    orders.switchManager(5);
    const line = add('burger');
    orders.switchManager(6);

    edit(line).press('bacon', 'Confirm');
    // The last value shows that the active store is 6 again after the edit in the line's own
    // store.
    expect([line.total, orders.order?.total, orders.store?.id]).toEqual([36, 36, 6]);
  });

  it('stays within the unlock order that holds the line', () => {
    const { cart, store, build, orders } = openDiner([extras]);
    const unlocks = TestBed.runInInjectionContext(() => new OrderManager());
    unlocks.createOrder(store, 'takeaway');
    cart.unlockCatOrderManager = unlocks;
    const line = build('burger').build(2)!;
    unlocks.addOrderItem(line);

    // No unlock option is passed, so the dialog finds the manager by looking for this very line in
    // the unlock order.
    edit(line).press('bacon', 'Confirm');
    expect(unlocks.order?.orderitems.map(contents)).toEqual([['burger'], ['burger', 'bacon']]);
    expect(orders.order?.orderitems).toEqual([]);
  });
});
