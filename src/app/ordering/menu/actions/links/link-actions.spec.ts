/*
 * Runs queued actions through a real menu page and checks the cart, the dialogs and what the guest
 * is told. Actions reach the queue in three ways: from the address, before the page opens, or on
 * an open page followed by runProcessPendingActions. Since actions wait for each other and for
 * dialogs, results are awaited with until; where nothing may happen, a turn passes before the cart
 * is read. Earlier orders are made by filling the cart, copying it and clearing it again.
 */
import { TestBed } from '@angular/core/testing';
import { type MenuPageOptions, openMenuPage, turnPasses, until } from '@test/pages/menu-page';
import { voucher } from '@test/records/bistro';
import { of } from 'rxjs';
import { MemberContext } from '../../../../core/context/member/member-context';
import { DigitalCouponService } from '../../../../engine/selection/digital-coupon.service';
import { Data } from '../../../../model/data';
import { Item } from '../../../../model/menu/item';
import { ItemGroup } from '../../../../model/menu/item-group';
import { Order } from '../../../../model/order/order';
import { DeepLinkService } from '../../../../platform/container/deep-link.service';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { cloneDeep } from '../../../../util/clone-deep';
import { Questions } from '../questions';
import { LinkActions } from './link-actions';

/**
 * Fills the queue in the before hook, so the page finds the actions waiting. Tests that fill it
 * later have to call runProcessPendingActions themselves.
 */
const withQueue = (queue: (links: DeepLinkService) => void, options?: MenuPageOptions) =>
  openMenuPage('takeaway', { ...options, before: () => queue(TestBed.inject(DeepLinkService)) });

/**
 * vi.mocked changes the type and nothing else, so showAlert must already be a mock when this is
 * called.
 */
const alertTitles = () =>
  vi.mocked(DialogService.prototype.showAlert).mock.calls.map(([title]) => title);

describe('LinkActions', () => {
  // Toast is not served, so it is named to the guest and skipped without stopping the queue; rice
  // follows with its question and is the one line in the cart.
  it('adds the items of a link one by one, and names those that are not served now', async () => {
    const { cart, said } = await openMenuPage('takeaway?addItemId=toast,rice&addDiscountCode=X');
    await until(() => expect(cart()).toEqual(['1 rice']));
    expect(said).toEqual([expect.stringContaining('Toast'), 'Add this to your order?']);
  });

  // The first code matches no item and is reported under the title Promotion. The second is the id
  // of rice, whose dialog opens as if it had been tapped.
  it("reads a link's discount as the code of an item", async () => {
    const { router, routing } = await openMenuPage('takeaway?addDiscount=gone&addDiscount=rice');
    await until(() => expect(router.url).toContain('order/dialog/alacarte'));
    expect(routing.getAuxInput()).toMatchObject({ mainItem: { id: 'rice' } });
    expect(alertTitles()).toEqual(['Promotion']);
  });

  // The coupon has to reach both the order manager and the coupon service, and the queue has to be
  // empty afterwards, so that the action is not run again.
  it('keeps the coupon from the rewards pages selected, and opens the unlock step once', async () => {
    const unlock = vi.spyOn(DigitalCouponService.prototype, 'openUnlockDialog');
    const { page } = await withQueue((links) => links.addPendingCrmOffer(voucher(71, 9), false));
    await until(() => expect(unlock).toHaveBeenCalledOnce());
    expect(TestBed.inject(DigitalCouponService).selectedOffers).toMatchObject([{ id: 71 }]);
    expect(page.orderManager.selectedOffers).toMatchObject([{ id: 71 }]);
    expect(page.deepLinkService.orderActions).toEqual([]);
  });

  // Two coupons are queued one after the other; the second drops the first unless several are
  // allowed.
  it.each([
    [false, [72]],
    [true, [71, 72]],
  ])('with isMultiOffer %s selects %j of two coupons', async (isMultiOffer, ids) => {
    const queue = (links: DeepLinkService) =>
      [71, 72].forEach((id) => links.addPendingCrmOffer(voucher(id, 9), false));
    const { page } = await withQueue(queue, { settings: { isMultiOffer } });
    await until(() => expect(page.orderManager.selectedOffers.map(({ id }) => id)).toEqual(ids));
  });

  it('fetches the offer that a link names by its id', async () => {
    // The link carries an id and no offer, so the list is fetched and 72 picked from it. It lands
    // in bundledOffer, not among the selected coupons.
    const { page } = await openMenuPage('takeaway?addOfferId=72', {
      answers: { 'crm/offer.json': [{ id: 71 }, { id: 72 }] },
    });
    await until(() => expect(page.orderManager.bundledOffer).toMatchObject([{ id: 72 }]));
  });

  const rice = Data.toData(Item, { id: 'rice' });
  // Five kinds of action share one rule: whatever brings rice in must first put the question of
  // its category.
  it.each<[string, (links: DeepLinkService, earlier: Order) => void]>([
    ['an item', (links) => links.addPendingItem('rice', false)],
    ['a found item', (links) => links.addPendingSearchItem(rice, false)],
    ['a line', (links, earlier) => links.addPendingOrderItem(earlier.orderitems[0], false)],
    ['an order', (links, earlier) => links.addPendingOrder(earlier, false)],
    ['a preorder', (links, earlier) => links.addPendingPreorder(earlier, false)],
  ])('brings %s in only past the question of its category', async (_, queue) => {
    const { page, get, cart } = await openMenuPage('takeaway', {
      menu: {
        categories: [
          { id: 'mains', published: true, groupIds: ['mains-items'], verificationGroupIds: [18] },
        ],
      },
    });
    // The category refers to group 18 by id, and the text of the question comes from the brand, so
    // both have to be set up for it to be asked.
    Object.assign(page.context, { brand: { verificationGroups: [{ id: 18, message: 'Adult?' }] } });
    page.orderManager.addSingleItemById('rice');
    // The copy keeps its line when the cart is cleared below.
    const earlier = cloneDeep(page.orderManager.order!);
    page.orderManager.clearOrderItems();

    // The refusal runs first and leaves the cart empty, so the second round starts from the same
    // state.
    for (const isAdult of [false, true]) {
      // Spying again on the same method gives the existing spy, hence the clearing: otherwise
      // lastCall could still hold the question of the round before.
      const ask = vi.spyOn(Questions.prototype, 'confirm').mockClear();
      // Other questions are agreed to in both rounds, so the result depends on the answer to this
      // one.
      ask.mockImplementation(async (_title, question) => question !== 'Adult?' || isAdult);
      // Each round gets its own copy, so changes made to the lines while they are added do not
      // carry over.
      queue(page.deepLinkService, cloneDeep(earlier));
      get(LinkActions).runProcessPendingActions();
      await until(() => expect(ask.mock.lastCall?.[1]).toBe('Adult?'));
      // After a refusal the cart would look right even if the line were still on its way, so a
      // turn passes first.
      await turnPasses();
      expect(cart()).toEqual(isAdult ? ['1 rice'] : []);
    }
  });

  it('leads to the app for a members-only item, as a tap on its tile does', async () => {
    // The empty observable completes without a value, which spares the test a real dialog.
    const offerApp = vi
      .spyOn(DialogService.prototype, 'showDownloadAppDialog')
      .mockReturnValue(of());
    const { cart } = await withQueue((links) => links.addPendingItem('rice', false), {
      menu: { memberExclusives: { memberExclusivesForItem: ['rice'] } },
    });
    await until(() => expect(offerApp).toHaveBeenCalled());
    await turnPasses();
    expect(cart()).toEqual([]);
  });

  const searchedFor = (id: string) =>
    withQueue((links) => links.addPendingSearchItem(Data.toData(Item, { id }), false));

  it('adds an item that was found by search', async () => {
    const { cart } = await searchedFor('rice');
    await until(() => expect(cart()).toEqual(['1 rice']));
  });

  // No item has the id gone, so the guest is asked, and choosing another store opens a dialog that
  // carries the unfinished action along.
  it('offers another store for a found item that this store lacks', async () => {
    vi.spyOn(Questions.prototype, 'choose').mockResolvedValue('changeStore');
    const { routing } = await searchedFor('gone');
    const pendingAction = [{ action: 'addSearchItem', params: { itemId: 'gone' } }];
    await until(() => expect(routing.getAuxInput()).toMatchObject({ pendingAction }));
  });

  it('brings back single lines, and says which cannot be had', async () => {
    const { page, get, cart } = await openMenuPage('takeaway');
    for (const id of ['noodles', 'toast']) page.orderManager.addSingleItemById(id);
    // Copied before the cart is cleared, since these lines are queued again afterwards.
    const lines = cloneDeep(page.orderManager.order!.orderitems);
    page.orderManager.clearOrderItems();

    // Each line becomes an action of its own. Toast fails with an alert that names it, while
    // noodles still come back.
    for (const line of lines) page.deepLinkService.addPendingOrderItem(line, false);
    get(LinkActions).runProcessPendingActions();
    await until(() => expect(alertTitles().at(-1)).toContain('Toast'));
    await until(() => expect(cart()).toEqual(['1 noodles']));
  });

  const alone = (order: Order) => cloneDeep(order);
  // The order of a food court keeps its lines in the orders under subs; here one order is wrapped
  // as the single sub.
  const ofCourt = (order: Order) => Data.toData(Order, { subs: [Order.toOrderData(order)] });
  it.each([
    ['addPendingOrder', 'an order', alone],
    ['addPendingOrder', 'a food court’s order', ofCourt],
    ['addPendingPreorder', 'an order', alone],
  ] as const)(
    'through %s brings back the lines of %s that can still be had',
    async (queue, _, placed) => {
      const mayDrop = vi.spyOn(Questions.prototype, 'mayDrop').mockResolvedValue(true);
      const { page, get, cart } = await openMenuPage('takeaway');
      for (const id of ['noodles', 'toast']) page.orderManager.addSingleItemById(id);
      const earlier = placed(page.orderManager.order!);
      page.orderManager.clearOrderItems();

      page.deepLinkService[queue](earlier, false);
      get(LinkActions).runProcessPendingActions();
      await until(() => expect(cart()).toEqual(['1 noodles']));
      // The first argument of the first call is the list of lines to be dropped: toast alone, as
      // noodles can still be had.
      expect(mayDrop.mock.calls[0][0].map(({ items }) => items[0].id)).toEqual(['toast']);
    },
  );

  it('orders again with as many extras as before, though they were placed without the included unit', async () => {
    const { page, get } = await openMenuPage('takeaway');
    const { orderManager, deepLinkService } = page;
    const line = orderManager.addSingleItemById('noodles')!;
    // Three pickles, one of them covered by baseQty, make a line whose quantity can go wrong when
    // it is stored and read back.
    const pickles = { id: 'pickles', price: 3, quantity: 3, baseQty: 1 };
    line.groups[0].items[0].mgroups = [Data.toData(ItemGroup, { id: 'extras', items: [pickles] })];
    orderManager.refreshOrderItem(line);
    const placed = () => Data.toData(Order, Order.toOrderData(orderManager.order!, true));
    // Made twice, so that the whole order and the single line do not share objects and the first
    // run cannot alter the second.
    const [order, { orderitems }] = [placed(), placed()];

    // Both ways of ordering again must reach the same total. The cart is cleared in each round, or
    // the second line would be added to the first.
    for (const queue of [
      () => deepLinkService.addPendingOrder(order, false),
      () => deepLinkService.addPendingOrderItem(orderitems[0], false),
    ]) {
      orderManager.clearOrderItems();
      queue();
      get(LinkActions).runProcessPendingActions();
      await until(() => expect(orderManager.order?.total).toBe(54));
    }
  });

  // The same call is made twice: as a guest it leads to the sign-in, and once a member is set it
  // opens the rewards dialog.
  it('has a guest sign in for coupons, and goes on to the items of those that a member chooses', async () => {
    const goLogin = vi.spyOn(RoutingService.prototype, 'goLogin').mockReturnValue();
    const unlock = vi.spyOn(DigitalCouponService.prototype, 'openUnlockDialog').mockReturnValue();
    const { page, router, routing } = await openMenuPage('takeaway');
    page.promptRewardDialog();
    expect(goLogin).toHaveBeenCalledOnce();

    Object.assign(TestBed.inject(MemberContext), { member: { id: 1, guest: false } });
    page.promptRewardDialog();
    await until(() => expect(router.url).toContain('order/dialog/use-reward'));
    // The callback is taken from the input of the dialog and called by hand, in place of a choice
    // made on screen.
    const { callback } = routing.getAuxInput() as { callback: (answer: object) => void };
    callback({ selectedOffers: [voucher('a', 1)] });
    // The callback alone leaves the dialog open; going back closes it, and the queued unlock step
    // is then expected once.
    routing.back();
    await until(() => expect(unlock).toHaveBeenCalledOnce());
    expect(page.orderManager.selectedOffers).toMatchObject([{ id: 'a' }]);
  });
});
