/*
 * Runs the handlers of unlocked categories and of unlocked items against a test restaurant whose
 * menu holds the discounts of the case. A test passes in what a pricing would report, then checks
 * the returned entries, the dialogs opened, the order's lines or the offers still selected. Both
 * handlers work on one cart and order, so what an earlier step added, declined or confirmed
 * decides what the next call returns. Pricing itself is a mock, so a case that needs another
 * pricing calls the handler again.
 */
import { TestBed } from '@angular/core/testing';
import { type Event, NavigationEnd, Router } from '@angular/router';
import { openBistro, voucher, type BistroOptions } from '@test/records/bistro';
import type { Subject } from 'rxjs';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { linesOf } from '../../cart/order-lines';
import type { UnlockEntry } from '../../cart/unlock/unlock-entry';
import { UnlockCategoryHandlerService } from './unlock-category-handler.service';
import { UnlockItemHandlerService } from './unlock-item-handler.service';

const unlocking = (id: number, type: string, code: string, more?: object) => ({
  id,
  conditions: [{ type: 'reward', applicable: 3 }],
  benefits: [{ type, code, ...more }],
});

function openWith(discounts: object[], options?: BistroOptions) {
  const bistro = openBistro({ ...options, menu: { discounts } });
  // Counts the pricings that are asked for and runs none, so no new pricing comes between the
  // steps of a test.
  const priceAgain = (bistro.cart.calculateOrder_checkoutPageCallback = vi.fn());
  return {
    ...bistro,
    priceAgain,
    categories: TestBed.inject(UnlockCategoryHandlerService),
    items: TestBed.inject(UnlockItemHandlerService),
    /** Lets the router report that dialogs are open, or no more. */
    showDialogs(open: boolean) {
      // The handler reads `isAux` when a navigation ends, so the answer must be set before the
      // event goes out. It also ignores closed states until it has seen an open one: a test has to
      // call this with `true` before `false`, or nothing counts as left.
      vi.spyOn(TestBed.inject(RoutingService), 'isAux').mockReturnValue(open);
      const events = TestBed.inject(Router).events as Subject<Event>;
      events.next(new NavigationEnd(1, '/', '/'));
    },
    // Quantity, first item and discount key of each line: `1 noodles 1#7` is one portion of
    // noodles under discount 1, paid for by offer 7. Without an offer the key is the bare discount
    // id.
    keys: () =>
      linesOf(bistro.orders.order).map(
        (line) => `${line.quantity} ${line.items[0].id} ${line.discountId}`,
      ),
  };
}

describe('unlocked categories', () => {
  const named = (entries: UnlockEntry[]) =>
    entries.map((entry) => `${entry.category.id} ${entry.unlockDiscount.id}`);
  const priced = { availableUnlockDiscountIds: [1, 2] };

  it('offers each category once, within its bounds, without shortening the menu', () => {
    const { categories, place, opened } = openWith(
      [
        unlocking(1, 'unlock', 'cakes', { max: 2 }),
        unlocking(2, 'unlock', 'all'),
        unlocking(3, 'unlock', 'all'),
      ],
      { items: { pie: { suspended: true } } },
    );
    // The category's own bounds go before the discount's `max` of 2, and a minimum above the
    // maximum comes down to it: 6 and 4 are expected as 4 and 4.
    Object.assign(place('tart').category, { unlockBenefitMax: 4, unlockBenefitMin: 6 });
    const entries = categories.processUnlockCategory(priced);

    expect(named(entries)).toEqual(['cakes 1', 'drinks 2']);
    expect(entries).toMatchObject([
      { min: 4, max: 4 },
      { min: 0, max: 3 },
    ]);
    expect(entries[0].category.groups[0].items).toMatchObject([{ id: 'tart' }]);
    // The suspended pie is gone from the entry, but the menu's own category must keep both items:
    // the entry is filtered on a list of its own.
    expect(place('tart').category.groups[0].items).toHaveLength(2);
    expect(opened).toMatchObject([{ route: 'order/dialog/unlock', input: { unlocks: entries } }]);
  });

  it('in a food court, offers the category in each store that the discount names', () => {
    const { categories, joinCourt } = openWith([]);
    // One discount gives a candidate for each store id, so the same category comes back twice, for
    // 5 and for 6: being offered once holds per store.
    joinCourt([unlocking(1, 'unlock', 'cakes', { possibleStoreIds: [5, 6] })]);
    expect(categories.processUnlockCategory(priced).map(({ store }) => store.id)).toEqual([5, 6]);
  });

  it('does not offer again what was chosen, but reopens it for an edit', () => {
    const { categories, cart, add } = openWith([unlocking(1, 'unlock', 'all')]);
    add('tart').discountId = 1;
    expect(named(categories.processUnlockCategory(priced))).toEqual(['drinks 1']);

    categories.editUnlockCategory([1]);
    expect(cart.unlockCatOrderManager?.order?.orderitems).toMatchObject([
      { items: [{ id: 'tart' }] },
    ]);
  });

  it.each([
    [[7], []],
    [[7, 8], [8]],
  ])('with the first of the offers %j spent, offers a choice for %j', (offerIds, offered) => {
    const { categories, add } = openWith([unlocking(1, 'unlock', 'cakes')]);
    // The line is paid for by offer 7. Of `[7]` none is then vacant and no entry comes back; of
    // `[7, 8]` the entry gets 8.
    Object.assign(add('tart'), { discountId: '1#7', offerId: 7 });
    const input = { ...priced, availableUnlockDiscounts: { 1: { offerIds } } };
    expect(categories.processUnlockCategory(input).map(({ offerId }) => offerId)).toEqual(offered);
  });

  // The numbers are the entries of the two runs after the confirmation. A confirmed pick silences
  // the next run only, so 0 is followed by 1; confirming nothing silences none.
  it.each([
    [['tart'], [0, 1]],
    [[], [1, 1]],
  ])('after confirming %j, the next runs offer %j', (picks, offered) => {
    const { categories, cart, add, answer, priceAgain } = openWith([
      unlocking(1, 'unlock', 'cakes'),
    ]);
    categories.processUnlockCategory(priced);
    picks.forEach((id) => add(id, cart.unlockCatOrderManager!));
    answer({ unlockItemChanged: true });

    expect(priceAgain).toHaveBeenCalledOnce();
    expect(offered.map(() => categories.processUnlockCategory(priced).length)).toEqual(offered);
  });

  // Columns: state of the category, further benefit types, offers that stay, number of toasts.
  // Offer a is given back only where the unlock is all that its discount brings; with an `amount`
  // it still has a use.
  it.each([
    ['nothing is served now', { suspended: true }, [], ['b'], 1],
    ['nothing is served, but it lowers the price', { suspended: true }, ['amount'], ['a', 'b'], 0],
    ['something is served', {}, [], ['a', 'b'], 0],
  ])('where of a category %s, the offers %j %j %j stay', (_, state, more, kept, toasts) => {
    const discount = unlocking(1, 'unlock', 'cakes');
    const benefits = [...discount.benefits, ...more.map((type) => ({ type }))];
    const { categories, orders, place, toast } = openWith([{ ...discount, benefits }]);
    orders.selectedOffers = [voucher('a', 1), voucher('b', 9)];
    Object.assign(place('tart').category, state);
    categories.processUnlockCategory(priced);
    expect(orders.selectedOffers.map(({ id }) => id)).toEqual(kept);
    expect(toast).toHaveBeenCalledTimes(toasts);
  });

  it('gives back only the offer whose choice was left, and has the rest priced', () => {
    const { categories, orders, add, showDialogs, priceAgain } = openWith([
      unlocking(1, 'unlock', 'all'),
    ]);
    orders.selectedOffers = [voucher('a', 1), voucher('b', 9)];
    categories.processUnlockCategory(priced);
    showDialogs(true);
    expect(orders.selectedOffers).toHaveLength(2);
    showDialogs(false);
    expect(orders.selectedOffers).toMatchObject([{ id: 'b' }]);

    // With nothing to drop, a pricing would bring the same dialog back.
    orders.selectedOffers = [];
    categories.processUnlockCategory(priced);
    showDialogs(true);
    showDialogs(false);
    // Counted over both rounds: dropping offer a asked for the one pricing, leaving with no offer
    // selected asked for none.
    expect(priceAgain).toHaveBeenCalledOnce();

    orders.selectedOffers = [voucher('a', 1)];
    add('tart').discountId = 1;
    // The choice is already in the order, so leaving its edit must not cost the offer that pays
    // for it.
    categories.editUnlockCategory([1]);
    showDialogs(true);
    showDialogs(false);
    expect(orders.selectedOffers).toHaveLength(1);
  });
});

describe('unlocked items', () => {
  const priced = { availableUnlockItemDiscounts: { 1: { offerIds: [7] }, 2: {} } };

  it('adds plain items at once, each under its own discount, and never twice', () => {
    const { items, orders, keys, opened, priceAgain } = openWith([
      unlocking(1, 'unlockItem', 'noodles'),
      unlocking(2, 'unlockItem', 'rice'),
    ]);
    items.processUnlockItem(priced);
    // Discount 1 now drops out because its only offer pays for a line, and discount 2 because a
    // line has its key.
    expect(items.processUnlockItem(priced)).toEqual([]);

    expect(keys()).toEqual(['1 noodles 1#7', '1 rice 2']);
    expect(orders.order?.orderitems[0]).toMatchObject({
      categoryType: 'unlockItem',
      unlockDiscountConditionType: 'reward',
      offerId: 7,
    });
    expect(opened).toEqual([]);
    expect(priceAgain).toHaveBeenCalledOnce();
  });

  it.each(['unknown', 'rice'])('finds nothing for the code %s, which cannot be had', (code) => {
    const { items, setStock } = openWith([unlocking(1, 'unlockItem', code)]);
    setStock({ rice: 0 });
    expect(items.processUnlockItem(priced)).toEqual([]);
  });

  it('gives back the coupon whose dish cannot be had, and says so', () => {
    const { items, orders, setStock, priceAgain, keys } = openWith([
      unlocking(1, 'unlockItem', 'rice'),
      unlocking(2, 'unlockItem', 'noodles'),
    ]);
    const toast = vi.spyOn(TestBed.inject(DialogService), 'showToast').mockReturnValue();
    orders.selectedOffers = [voucher('a', 1), voucher('b', 2)];
    setStock({ rice: 0 });
    items.processUnlockItem({ availableUnlockItemDiscounts: { 1: { offerIds: ['a'] }, 2: {} } });
    expect([orders.selectedOffers.map(({ id }) => id), keys()]).toEqual([['b'], ['1 noodles 2']]);
    expect(toast).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('not available'));
    expect(priceAgain).toHaveBeenCalled();
  });

  // A set on its own goes straight to its own dialog. Two items need the list, and so does the tea
  // alone, since it asks for a variation and the dialogs must close down to the list.
  it.each([
    [['lunch'], 'combo'],
    [['lunch', 'rice'], 'unlock-item'],
    [['tea'], 'unlock-item'],
  ])('asks for %j in the %s dialog', (codes, dialog) => {
    const discounts = codes.map((code, index) => unlocking(index + 1, 'unlockItem', code));
    const { items, opened } = openWith(discounts, { items: { tea: { mgroupIds: ['doneness'] } } });
    items.processUnlockItem(priced);
    expect(opened).toMatchObject([{ route: `order/dialog/${dialog}` }]);
  });

  it('brings a quickly added item with optional modifiers into the order', () => {
    const { items, keys, store } = openWith([unlocking(2, 'unlockItem', 'steak')], {
      settings: { menu: { quickAlacarte: true } },
    });
    store.menu!.gmap!['doneness']!.min = 0;
    items.processUnlockItem(priced);
    expect(keys()).toEqual(['1 steak 2']);
  });

  it("in a food court, moves the pick into its own store's order", () => {
    const { items, cart, orders, answer, joinCourt, keys } = openWith([]);
    joinCourt([unlocking(2, 'unlockItem', 'rice', { possibleStoreIds: [5] })]);
    const entries = items.processUnlockItem(priced);
    cart.addUnlockItemDirectlyToUnlockOrderManager(entries[0]);
    // The move reads the unlock order, and the answer then clears it, so the move must come first.
    answer(items.moveOrderItemFromUnlockManagerToOrderManager(entries));

    expect(keys()).toEqual(['1 rice 2']);
    expect(orders.findOm(5)?.count).toBe(1);
    expect(cart.unlockCatOrderManager).toBeNull();
    // The pricing that follows may name it still. Its dialog must not come back.
    expect(items.processUnlockItem(priced)).toEqual([]);
  });
});
