/*
 * Tests the menu page from the outside: each case opens it at an address, often with faked
 * answers, settings or store data, then looks at the order, the cart, the service code, the router
 * or the requests made. Spies are put on prototypes before the page is opened, so that they
 * already catch the calls of the first load. Much of the work is asynchronous, which is why many
 * expectations wait in until() or follow a settle().
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { routerAtRest } from '@test/fakes/browser-history';
import { settle } from '@test/pages/app';
import { openMenuPage, turnPasses, until } from '@test/pages/menu-page';
import { LocalStorageService } from '../../../core/backend/storage/local-storage.service';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { LastVisitedStoreContext } from '../../../core/context/directory/last-visited-store-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { OrderContext } from '../../../core/context/order/order-context';
import { ScheduleService } from '../../../engine/directory/time/schedule.service';
import { FavoriteItemService } from '../../../engine/loading/favorite-item.service';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { Data } from '../../../model/data';
import { Court } from '../../../model/store/court';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { LinkActions } from '../actions/links/link-actions';

const MEMBER = { id: 1, guest: false, sessionId: 'S1' };

describe('OrderPageComponent', () => {
  it.each([
    ['takeaway?spot=12', undefined],
    ['dinein?spot=12', '12'],
  ])('at %s orders for table %s', async (address, spot) => {
    const { page } = await openMenuPage(address);
    expect(page.orderManager.order?.spot).toBe(spot);
  });

  // With false the closed spot is refused before an order is started, hence no order; with true
  // the status is not looked at and loading goes on to 'ok'.
  it.each([
    [false, 'spotClosed', false],
    [true, 'ok', true],
  ])('with byodIgnoreTableStatus %s says %s at a closed table', async (ignore, code, hasOrder) => {
    const { page } = await openMenuPage('byod?spot=12', {
      settings: { byodIgnoreTableStatus: ignore },
      answers: { 'session.json': { spot: { status: 'closed' } } },
    });
    expect([page.service.noServiceCode, !!page.orderManager.order]).toEqual([code, hasOrder]);
  });

  it('shows only what is on offer, even while the time is still being checked', async () => {
    // A promise that never settles holds the load at the time check, so the menu seen below must
    // have been cut down before that.
    vi.spyOn(ScheduleService.prototype, 'checkTimeAgainstTimeSlot').mockReturnValue(
      new Promise(() => undefined),
    );
    const { page } = await openMenuPage('takeaway');
    const shown = page.orderContext.availableCategories?.flatMap(({ groups }) =>
      groups[0].parentItems?.map(({ id }) => id),
    );
    expect(shown).toEqual(['noodles', 'rice']);
  });

  it('asks for the table although the time check has failed, and keeps the menu for its answer', async () => {
    vi.spyOn(ScheduleService.prototype, 'checkTimeAgainstTimeSlot').mockRejectedValue(
      new Error('down'),
    );
    const { page, router, requestsTo } = await openMenuPage('dinein', {
      store: { pos: { requireSpot: true, inputSpot: true } },
    });
    await until(() => expect(router.url).toContain('input-table-no'));

    page.dialogService.submitAuxDialog({ spot: '7' });
    await until(() => expect(router.url).toBe('/order/store/5/mode/dinein?spot=7'));
    expect(page.orderManager.order?.spot).toBe('7');
    // One request in all: the new spot changes the address without loading the menu again.
    expect(requestsTo('menu/store/')).toHaveLength(1);
  });

  // Room 801 of 'P1' is in storage. The first row matches it and nothing changes; room 802 drops
  // it and leaves the store. Takeaway, or a brand with 'P2', drops it but stays. In the last row
  // both room and pmsId differ, yet it is kept, because the setting does not ask for the check.
  it.each([
    ['dinein?spot=801', { needed: true, pmsId: 'P1' }, { kept: true, stays: true }],
    ['dinein?spot=802', { needed: true, pmsId: 'P1' }, { kept: false, stays: false }],
    ['takeaway', { needed: true, pmsId: 'P1' }, { kept: false, stays: true }],
    ['dinein?spot=801', { needed: true, pmsId: 'P2' }, { kept: false, stays: true }],
    ['dinein?spot=802', { needed: false, pmsId: 'P2' }, { kept: true, stays: true }],
  ])('at %s with %j treats hotel room 801 as %j', async (address, { needed, pmsId }, outcome) => {
    await openMenuPage(address, {
      context: { brand: { id: 1, pmsId } },
      settings: { verifiedByPmsForRoomNumber: needed },
      store: { pos: { requireSpot: true } },
      before: () =>
        LocalStorageService.setLocal('authHotelRoom', { id: 9, room: 801, pmsId: 'P1' }),
    });
    await turnPasses();
    const stays = (await routerAtRest()).startsWith('/order/store/5');
    expect({ kept: !!LocalStorageService.getLocal('authHotelRoom'), stays }).toEqual(outcome);
  });

  it('remembers the store as the one visited last', async () => {
    await openMenuPage('takeaway');
    const visits = TestBed.inject(LastVisitedStoreContext).lastVisitedStores;
    expect(visits).toMatchObject([{ store: { id: 5, name: 'Demo' } }]);
  });

  it('keeps the cart through a reload', async () => {
    const { page, cart } = await openMenuPage('takeaway');
    page.orderManager.addSingleItemById('rice');
    const before = page.orderManager.order;
    page.reloadClicked();
    // A different order object shows that the reload has started a new order; looking at the cart
    // sooner would just find the old one.
    await until(() => expect(page.orderManager.order).not.toBe(before));
    expect(cart()).toEqual(['1 rice']);
  });

  it("keeps a food court's cart through a reload, without doubling it", async () => {
    const { page, cart, requestsTo } = await openMenuPage('takeaway', {
      context: { courtId: 3, court: { id: 3 } },
      answers: { 'menu/court/': { id: 3, name: 'Market' } },
    });
    page.orderManager.addSingleItemById('rice');
    page.init();
    await until(() => expect(page.service.isOrdering).toBe(true));
    // The second request proves that the menu was loaded anew, so the single rice below has come
    // through a real reload.
    expect(requestsTo('menu/store/')).toHaveLength(2);
    expect([page.orderContext.court?.name, page.orderManager.multi]).toEqual(['Market', true]);
    expect(cart()).toEqual(['1 rice']);
  });

  it("lets a member spend points at each of a food court's stores", async () => {
    const { page } = await openMenuPage('takeaway', {
      context: { courtId: 3, court: { id: 3 } },
      answers: { 'menu/court/': { id: 3 } },
    });
    Object.assign(page.context, { member: { ...MEMBER, membership: { usablePoints: 80 } } });
    page.init();
    await until(() => expect(page.orderManager.manager?.order?.usablePoints).toBe(80));
  });

  it('keeps the head count of a table, but not for the next one', async () => {
    const { page, router } = await openMenuPage('byod?spot=12&key=K1');
    page.orderContext.seats = 4;
    page.init();
    // Checked right after init(), with no wait: the address still names the same table, so
    // starting a load must not clear the count.
    expect(page.orderContext.seats).toBe(4);
    await router.navigateByUrl('/order/store/5/mode/byod?spot=13&key=K2');
    await until(() => expect(page.orderContext.seats).toBeNull());
  });

  it('forgets the food court of an earlier visit', async () => {
    const { page } = await openMenuPage('takeaway');
    // Puts a court into the shared context as an earlier visit would have left it. init() has to
    // clear it synchronously, as nothing is awaited before the expectation.
    Object.assign(TestBed.inject(OrderContext), {
      court: Data.toData(Court, { id: 3 }),
      courtId: 3,
    });
    page.init();
    expect(page.orderContext).toMatchObject({ court: null, courtId: null });
  });

  it('stays closed when a sign-in finds no available category', async () => {
    const { page } = await openMenuPage('dinein', {
      store: { closed: true },
      menu: { categories: [] },
    });
    // Signing in works out the available categories again. An empty menu gives an open store the
    // code 'menu', but that must not replace 'closed' here.
    TestBed.inject(MemberContextManager).setMemberData(MEMBER);
    await settle();
    expect(page.orderContext.availableCategories).toEqual([]);
    expect(page.service.noServiceCode).toBe('closed');
  });

  it('is not opened by the "ok" of a time that was chosen and given up', async () => {
    const { page } = await openMenuPage('takeaway', {
      menu: { categories: [{ id: 'draft', groupIds: ['draft-items'] }] },
      // The 'ok' is already in the directory context when the page opens, and the page still has
      // to reach its own decision, 'periodUnavailable'.
      before: () => TestBed.inject(DirectoryContext).setNoServiceOk(),
    });
    await settle();
    expect(page.service.noServiceCode).toBe('periodUnavailable');
  });

  it('offers to try again when the menu has no categories', async () => {
    const { page } = await openMenuPage('takeaway', { menu: { categories: [] } });
    expect(page.service).toMatchObject({ noServiceCode: 'menu', loadingMenuReload: false });
  });

  it('lets a code in the address overrule the decision', async () => {
    const { page } = await openMenuPage('takeaway?noServiceCode=closed');
    await settle();
    expect(page.service).toMatchObject({ noService: true, noServiceCode: 'closed' });
  });

  it('signs out after telling once that the session has expired, goes on, and tells of a later one', async () => {
    const expired = new HttpErrorResponse({ status: 406, error: { summary: 'Session over' } });
    const signOut = vi.spyOn(MemberContextManager.prototype, 'signOut');
    const { page, said, requestsTo } = await openMenuPage('takeaway', {
      answers: { 'session.json': expired },
    });
    page.reloadClicked();
    await until(() => expect(signOut).toHaveBeenCalledOnce());
    expect(page.service.noServiceParam).toEqual({ additionalMessage: 'Session over' });
    // The first load, the reload and one more after the sign-out make three. All get the same 406,
    // yet the message is told once.
    await until(() => expect(requestsTo('session.json')).toHaveLength(3));
    await turnPasses();
    expect(said).toEqual(['Session over']);

    // init() begins afresh, so the same failure is told a second time.
    page.init();
    await until(() => expect(said).toEqual(['Session over', 'Session over']));
  });

  it('shows a menu for members only to whoever signs in or registers there', async () => {
    const goLogin = vi.spyOn(RoutingService.prototype, 'goLogin').mockReturnValue();
    const { page } = await openMenuPage('takeaway', { store: { extra: { needlogin: true } } });
    await until(() => expect(goLogin).toHaveBeenCalledOnce());
    expect([page.service.noServiceCode, page.orderContext.menu]).toEqual(['needLogin', null]);
    // Nothing calls init() here: the sign-in itself has to bring the menu that was withheld
    // before.
    TestBed.inject(MemberContextManager).setMemberData(MEMBER);
    await until(() => expect(page.service.noServiceCode).toBe('ok'));
  });

  it("loads the brand's usual mode for a pickup, and asks for the mode", async () => {
    const { page, router } = await openMenuPage('pickup', {
      context: { defaultStoreMode: 'takeaway' },
    });
    // The mode selector shows up as a popup address. The order already has the type 'takeaway',
    // because 'pickup' is replaced by the brand's default before the menu is asked for.
    await until(() => expect(router.url).toMatch(/popup\/store\/5.*close=false/));
    expect(page.orderManager.order?.type).toBe('takeaway');
  });

  // 'takeaway' keeps its own mode, ignores m and gives null for sott; 'view' takes 'dinein' from m
  // and 5 from sott. Both pass t as the number 1000.
  it.each([
    ['takeaway?t=1000&m=dinein&sott=5', ['takeaway', 1000, null]],
    ['view?t=1000&m=dinein&sott=5', ['dinein', 1000, 5]],
  ])('at %s previews %j', async (address, moment) => {
    const preview = vi.spyOn(OrderContextManager.prototype, 'initByodPreView').mockReturnValue();
    await openMenuPage(address);
    expect(preview.mock.calls).toEqual([moment]);
  });

  it('delivers a reorder to its saved address', async () => {
    const { router } = await openMenuPage('delivery?addressId=2', {
      answers: { 'address.json': [{ id: 1 }, { id: 2, name: 'Office' }] },
    });
    // Id 2 is the second entry of the answer, so simply taking the first address would fail here.
    expect(TestBed.inject(DirectoryContext).state?.deliveryAddress?.name).toBe('Office');
    expect(router.url).not.toContain('addressId');
  });

  it("does not show one member's favourites to the next", async () => {
    await openMenuPage('takeaway');
    const members = TestBed.inject(MemberContextManager);
    members.setMemberData(MEMBER);
    // Lets the first sign-in finish, so that work it has started does not overwrite the sample
    // favourites set below.
    await settle();
    const favorites = TestBed.inject(FavoriteItemService);
    favorites.favoriteItems = ['rice'];
    members.setMemberData({ ...MEMBER, id: 2 });
    await until(() => expect(favorites.favoriteItems).toEqual([]));
  });

  it('under the cart neither loads nor asks, and catches up when it is back', async () => {
    const { page, get, bus, routing, said, cart, requestsTo } = await openMenuPage('takeaway');
    page.mobileCartClicked();
    // The cart has to be in front before the next steps, or the page could still act on them at
    // once.
    expect(await routerAtRest()).toBe('/order/store/5/cart?back=true');

    page.deepLinkService.addPendingItem('rice', false);
    get(LinkActions).runProcessPendingActions();
    bus.next('loginSuccess', true);
    await turnPasses();
    // Still the one load from the opening, and no message, although a pending item and a sign-in
    // have both come in.
    expect([requestsTo('menu/store/').length, said]).toEqual([1, []]);

    routing.back();
    await until(() => expect(cart()).toEqual(['1 rice']));
    // The sign-in is caught up with as a second load, and the pending item is in the cart once.
    expect(requestsTo('menu/store/')).toHaveLength(2);
  });

  it("goes on to the checkout after the partner programme's sign-in", async () => {
    const { router } = await openMenuPage('takeaway?kavriloToken=T');
    // The token stays in the address, and back=true comes from the step to the checkout.
    await until(() => expect(router.url).toBe('/order/store/5/checkout?kavriloToken=T&back=true'));
  });
});
