/*
 * Tests both unlock dialogs through what a guest can press and what then stands in the order. Each
 * test builds a bistro with its discounts, lets a handler service process them, which opens a
 * dialog, and draws that dialog. The presses then run against the drawn view under fake timers.
 * The results are read as short strings from the order, along with the log of closed dialogs, the
 * alerts and the toasts.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type BistroOptions, openBistro } from '@test/records/bistro';
import { drawDialog } from '@test/records/sets';
import { linesOf } from '../../../engine/cart/order-lines';
import { UnlockCategoryHandlerService } from '../../../engine/selection/unlock/unlock-category-handler.service';
import { UnlockItemHandlerService } from '../../../engine/selection/unlock/unlock-item-handler.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { CacheMapService } from '../../../util/caching/cache-map.service';
import { ComboDialogComponent } from '../combo/combo-dialog.component';
import { MultiStepsPageItemDialogComponent as StepsDialog } from '../steps/multi-steps-page-item-dialog.component';
import { UnlockCategoryDialogComponent } from './category/unlock-category-dialog.component';
import { UnlockItemDialogComponent } from './item/unlock-item-dialog.component';

/**
 * A discount with a single benefit. `more` is spread last, so it can add fields to the benefit or
 * replace those given here.
 */
const unlocking = (id: number, type: string, code: string, max = 1, more?: object) => ({
  id,
  conditions: [{ type: 'reward' }],
  benefits: [{ type, code, max, ...more }],
});

/** The bistro with quick add, so that a tap on a plain item is a pick. */
function openWith(discounts: object[], { menu, ...options }: BistroOptions = {}) {
  const settings = { menu: { quickAlacarte: true } };
  // The options follow the default settings, so a test that passes settings of its own loses quick
  // add unless it repeats it. The menu is merged instead, and keeps the discounts unless it names
  // others.
  const bistro = openBistro({ settings, ...options, menu: { discounts, ...menu } });
  const routing = TestBed.inject(RoutingService);
  return {
    ...bistro,
    categories: TestBed.inject(UnlockCategoryHandlerService),
    items: TestBed.inject(UnlockItemHandlerService),
    /** Draws the dialog that was opened last, wired to its opener. */
    draw<T>(dialog: Type<T>) {
      // Takes the latest opening, so a dialog must be drawn before another one opens above it.
      const { input, extras } = bistro.opened.at(-1)!;
      const view = drawDialog(dialog, input);
      // Runs the cards' timer of 0 ms, so that items which add themselves are among the picks
      // before the first press.
      vi.advanceTimersByTime(1);
      return {
        ...view,
        press(...names: string[]) {
          // Set again at each press, because a test may switch between two drawn dialogs. Each has
          // to find its own input and extras, not those of the one drawn last.
          vi.spyOn(routing, 'getAuxProfile').mockReturnValue({ input, extras });
          for (const name of names) {
            view.press(name);
            // Timers due within 400 ms of a press have run before the next one.
            vi.advanceTimersByTime(400);
          }
        },
      };
    },
    // Answers the last alert as its confirm button would, by calling the handler that was passed
    // as third argument.
    agree: () => bistro.alert.mock.lastCall![2]!('confirm'),
    // One string for each line of the order: units, first item, discount. Two tarts for discount 1
    // read "2 tart 1", and with a coupon the last part carries the offer too, as in "1#a".
    keys: () =>
      linesOf(bistro.orders.order).map(
        (line) => `${line.quantity} ${line.items[0].id} ${line.discountId}`,
      ),
    /** Changes the stock, and drops what the cart remembers of it. */
    setStock(stock: Record<string, number>) {
      bistro.setStock(stock);
      CacheMapService.clearAllMap();
    },
  };
}

// draw and press move the clock by hand, which takes fake timers.
beforeEach(() => void vi.useFakeTimers());

describe('the dialog of unlocked categories', () => {
  const priced = { availableUnlockDiscountIds: [1] };

  function openCakes(max: number, min: number, options?: BistroOptions) {
    const bistro = openWith([unlocking(1, 'unlock', 'cakes', max)], options);
    // The minimum has to stand on the category before the unlock is processed, since that call
    // opens the dialog with its entries.
    bistro.place('tart').category.unlockBenefitMin = min;
    bistro.categories.processUnlockCategory(priced);
    return { ...bistro, ...bistro.draw(UnlockCategoryDialogComponent) };
  }

  it('insists on the minimum, and holds a tap on a chosen card to the maximum', () => {
    const { press, keys, toast, closed } = openCakes(2, 2);
    // One tart against a minimum of 2, so Confirm must leave the dialog open.
    press('tart', 'Confirm');
    expect(closed).toEqual([]);

    // The first tap brings the second tart and reaches the maximum. The next one is refused with
    // the toast, so two units are ordered and not three.
    press('tart', 'tart', 'Confirm');
    expect(toast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('up to 2'), 2000, 'top');
    expect(keys()).toEqual(['2 tart 1']);
  });

  it.each([
    [false, ['2 tart 1']],
    [true, ['1 tart 1']],
  ])('weighs a further unit only with repeat: %s', (repeat, expected) => {
    // The tart weighs 3 of the 4 allowed. The pie would make 5 and is refused in both cases. A
    // second tart would make 6: with repeat it is refused, without repeat it goes unweighed
    // because the tart already has a unit. The maximum of 5 units plays no part.
    const { dialog, press, keys } = openCakes(5, 0, {
      items: { tart: { weighting: 3 }, pie: { weighting: 2 } },
    });
    const limit = { itemCountType: 'weighting', maxItemWeighting: 4, repeat };
    // Changing the group after the drawing is enough, because the list reads the limits at each
    // tap.
    Object.assign(dialog.unlocks[0].category.groups[0], limit);
    press('tart', 'pie', 'One more: tart', 'Confirm');
    expect(keys()).toEqual(expected);
  });

  it('keeps an earlier pick from a category that is not offered again', () => {
    const { categories, draw, keys, add } = openWith([unlocking(1, 'unlock', 'all')]);
    // The tart belongs to the cakes, while the discount now unlocks another category. It finds its
    // entry by the discount's id, and so survives when Confirm replaces all lines of that
    // discount.
    add('tart').discountId = 1;
    categories.processUnlockCategory(priced);
    draw(UnlockCategoryDialogComponent).press('cola', 'Confirm');
    expect(keys().sort()).toEqual(['1 cola 1', '1 tart 1']);
  });

  it('takes the edited lines out of the order when the guest leaves', () => {
    const { categories, cart, draw, keys, add, agree } = openWith([unlocking(1, 'unlock', 'all')]);
    const priceAgain = (cart.calculateOrder_checkoutPageCallback = vi.fn());
    add('tart').discountId = 1;
    categories.editUnlockCategory([1], null, [{ discountId: 1, storeId: 5 }]);
    draw(UnlockCategoryDialogComponent).press('pie', 'Close');
    // Close has only asked so far, so the order is untouched. The pie is merely a pick, and does
    // not reach the order at all.
    expect(keys()).toEqual(['1 tart 1']);
    agree();
    expect(keys()).toEqual([]);
    // The answer asks for a calculation because a discount was being edited.
    expect(priceAgain).toHaveBeenCalledOnce();
  });

  it("in a food court, counts and orders at the entry's store", () => {
    const { categories, orders, draw, joinCourt, place } = openWith([]);
    place('tart').category.unlockBenefitMin = 1;
    // The court has stores 5 and 6, and the discount names store 5. The pie must therefore be
    // counted in store 5's part of the order, and store 6 stays at 0.
    joinCourt([unlocking(1, 'unlock', 'cakes', 1, { possibleStoreIds: [5] })]);
    categories.processUnlockCategory(priced);
    draw(UnlockCategoryDialogComponent).press('pie', 'Confirm');
    expect([orders.findOm(5)?.count, orders.findOm(6)?.count]).toEqual([1, 0]);
  });

  describe('with coupons', () => {
    function openCoupons(offers: Record<number, string[]>) {
      const bistro = openWith([unlocking(1, 'unlock', 'drinks'), unlocking(2, 'unlock', 'cakes')]);
      const availableUnlockDiscounts = Object.fromEntries(
        Object.entries(offers).map(([id, offerIds]) => [id, { offerIds, available: 9 }]),
      );
      // Object keys are strings, whereas the discount ids are numbers.
      const availableUnlockDiscountIds = Object.keys(offers).map(Number);
      bistro.categories.processUnlockCategory(
        { availableUnlockDiscountIds, availableUnlockDiscounts },
        true,
      );
      return { ...bistro, ...bistro.draw(UnlockCategoryDialogComponent) };
    }

    it('ties each line to the coupon that chose it, however the order sorts them', () => {
      const { press, keys, alert, texts } = openCoupons({ 1: ['a'], 2: ['b'] });
      // The cakes are the second tab. Jumping ahead is answered by an alert, and the drinks stay
      // selected.
      press('cakes');
      expect(alert).toHaveBeenCalledOnce();

      // Confirm leads to the cakes, where the tart is chosen. Going back to the drinks is allowed,
      // and must show the cola as that coupon's choice.
      press('cola', 'Confirm', 'tart', 'drinks');
      expect(texts('.selected')).toEqual(['cola 1']);
      press('Confirm', 'One less: tart', 'pie', 'Confirm');
      // The pie took the place of the tart for coupon b. It stands before the cola although it was
      // picked later, so a line's position could not have told the coupons apart.
      expect(keys()).toEqual(['1 pie 2#b', '1 cola 1#a']);
    });

    it('gives coupons that choose the same item a line each, and none a second unit', () => {
      const { press, keys } = openCoupons({ 2: ['a', 'b'] });
      // The second tart is over the maximum of 1. The first Confirm leads to coupon b, which has
      // no choice yet, so the second Confirm does nothing and the order stays empty.
      press('tart', 'tart', 'Confirm', 'Confirm');
      expect(keys()).toEqual([]);
      // This tart joins coupon a's line, which then holds 2 units where 1 was last seen. The claim
      // sets that line back to 1 and gives the other unit to coupon b as a line of its own. The
      // pie is then refused, as b has its one unit.
      press('tart', 'pie', 'Confirm');
      expect(keys().sort()).toEqual(['1 tart 2#a', '1 tart 2#b']);
    });

    it('grants each of two coupons for one category all its units', () => {
      const { categories, draw, keys } = openWith([unlocking(1, 'unlock', 'cakes', 2)]);
      const availableUnlockDiscounts = { 1: { offerIds: ['a', 'b'], available: 2 } };
      categories.processUnlockCategory({ ...priced, availableUnlockDiscounts }, true);
      const { press } = draw(UnlockCategoryDialogComponent);
      // Each coupon grants 2 units, so the third tart is refused, and so is the third pie. The
      // tarts of coupon a must not count against coupon b, or b could take nothing.
      press('tart', 'One more: tart', 'One more: tart', 'Confirm');
      press('pie', 'One more: pie', 'One more: pie', 'Confirm');
      expect(keys().sort()).toEqual(['2 pie 1#b', '2 tart 1#a']);
    });

    it('keeps both units of a set when its choices are changed', () => {
      const { categories, draw, keys } = openWith([unlocking(1, 'unlock', 'drinks', 2)], {
        items: { cola: { groupIds: ['sides'], setLayout: 'multi-steps' } },
      });
      const availableUnlockDiscounts = { 1: { offerIds: ['a'] } };
      categories.processUnlockCategory({ ...priced, availableUnlockDiscounts }, true);
      const coupons = draw(UnlockCategoryDialogComponent);
      coupons.press('cola');
      // Two units of the set with soup, made in the dialog that the tap on the cola opened.
      draw(StepsDialog).press('One more', 'Continue', 'soup', 'Add');
      coupons.press('cola');
      // The edit leaves one unit on the former line and puts the other on a copy. The coupon last
      // saw 2 units, so its claim adds up 1 + 1, and the order gets 2.
      draw(StepsDialog).press('Continue', 'salad', 'Add');
      coupons.press('Confirm');
      expect(keys()).toEqual(['2 cola 1#a']);
    });
  });
});

describe('the dialog of unlocked items', () => {
  const priced = { availableUnlockItemDiscounts: { 1: {}, 2: {} } };

  function openLunchAndRice(options?: BistroOptions) {
    const discounts = [unlocking(1, 'unlockItem', 'lunch'), unlocking(2, 'unlockItem', 'rice')];
    const bistro = openWith(discounts, options);
    // Can be called again for a second visit, as it processes the same discounts against the order
    // as it stands then.
    const open = () => {
      bistro.items.processUnlockItem(priced);
      return bistro.draw(UnlockItemDialogComponent);
    };
    return { ...bistro, open };
  }

  it('starts from the picks of an earlier visit, edits them in place, and never doubles them', () => {
    const { open, draw, keys, opened, cart } = openLunchAndRice();
    const first = open();
    first.press('lunch');
    draw(ComboDialogComponent).press('soup', 'Add');
    first.press('Confirm');
    // The dialog comes back only while something is left to take.
    cart.removeUnlockItemByDiscountId(2);

    const second = open();
    // Nothing has been pressed yet: the lunch comes from the first visit's line, and the rice has
    // added itself again.
    expect(second.texts('.selected')).toEqual(['lunch $ 70', 'rice $ 45 x 1']);
    second.press('lunch');
    // toContain compares objects by identity, so the editor must have been given the very line
    // among the picks and not a copy.
    expect(cart.unlockCatOrderManager?.order?.orderitems).toContain(opened.at(-1)?.input['editOi']);
    second.press('Confirm');
    // One unit each after two visits: the second Confirm replaces the earlier lunch instead of
    // adding to it.
    expect(keys().sort()).toEqual(['1 lunch 1', '1 rice 2']);
  });

  it('stays open when a set in steps has been edited above it', () => {
    const { open, add, answer, closed } = openLunchAndRice({
      items: { lunch: { setLayout: 'multi-steps' } },
    });
    // The line already carries the discount, so the entry counts as fulfilled and the tap edits
    // it.
    const line = Object.assign(add('lunch'), { discountId: 1 });
    line.groups.push(line.groups[0]);
    open().press('lunch');
    answer();
    // One dialog closed for the one answer, so the dialog of unlocked items is still there.
    expect(closed).toEqual(['one']);
  });

  it('closes the list of variations with the choice, so that no second one can be taken', () => {
    const { items, draw, answer, closed, place } = openWith([unlocking(1, 'unlockItem', 'tea')], {
      items: { tea: { groupIds: ['sides'] } },
    });
    items.processUnlockItem({ availableUnlockItemDiscounts: { 1: {} } });
    const { press } = draw(UnlockItemDialogComponent);
    press('tea');
    answer({ item: place('tea').item });
    answer();
    // Two answers, but a single closing that goes back to the first dialog.
    expect(closed).toEqual(['to first']);

    // With quick add, a plain variation opens no dialog of its own.
    press('tea');
    answer({ item: place('small tea').item });
    expect(closed).toEqual(['to first', 'one']);
  });

  it('lies beneath the questions that lead to a set in steps, even for a single item', () => {
    const { items, place, opened } = openWith([unlocking(1, 'unlockItem', 'tea')], {
      items: { tea: { groupIds: ['sides'], setLayout: 'multi-steps' } },
    });
    Object.assign(place('tea').itemgroup, { filters: ['hot'], filters2: ['small'] });
    items.processUnlockItem({ availableUnlockItemDiscounts: { 1: {} } });
    // Processing opens the dialog of items and nothing else, though there is just one item to
    // show.
    expect(opened.map(({ route }) => route)).toEqual(['order/dialog/unlock-item']);
  });

  it('does not wait for an item that has sold out', () => {
    const { open, setStock, keys } = openLunchAndRice();
    const { press } = open();
    press('Confirm');
    // The rice has added itself, but the lunch still lacks its choice, so Confirm does nothing.
    expect(keys()).toEqual([]);
    setStock({ lunch: 0 });
    press('Confirm');
    // With the lunch sold out the same Confirm passes, and the rice alone is ordered.
    expect(keys()).toEqual(['1 rice 2']);
  });

  it('lets the guest leave with nothing, once he has agreed', () => {
    const { open, agree, keys, closed } = openLunchAndRice();
    open().press('Close');
    expect(closed).toEqual([]);
    agree();
    // The rice was already among the picks, yet leaving brings none of it into the order.
    expect([closed, keys()]).toEqual([['one'], []]);
  });
});
