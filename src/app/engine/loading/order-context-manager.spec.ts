/*
 * Exercises loading a store's menu together with its session, and what follows from both: prices,
 * categories, order limits, the saved cart and pre-orders. `start` builds the app and fills the
 * shared variables, which the helpers then use. Loading tests call `load` and flush the faked
 * requests by hand, so the order of the flushes is part of what they check. The other tests mostly
 * call `open`, which puts a store in place without a request. Signing in or out, the address and
 * the clock are changed in between to see what has to be worked out anew.
 */
import type { MenuSettings } from '../../model/menu/menu-settings';
import type { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { type AppOptions, settle, setUpApp } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { dailyHours, makeStore, placeOf, storeJson, type StoreSketch } from '@test/records/store';
import { ConfigService } from '../../core/backend/profile/config.service';
import { StorageService } from '../../core/backend/storage/storage.service';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { OrderContext } from '../../core/context/order/order-context';
import { Data } from '../../model/data';
import type { OrderMode } from '../../model/order/order-mode';
import { Court } from '../../model/store/court';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { ExclusiveItemService } from '../menu/exclusive-item.service';
import { MenuManager } from '../menu/menu-manager';
import { OrderLimits } from '../order/order-limits';
import { OrderManager } from '../order/order-manager';
import { OrderContextManager } from './order-context-manager';

const NOODLES: StoreSketch = { items: [{ id: 'noodles', price: 40 }] };
const FAILURE = { status: 500, statusText: 'Down' };

/**
 * Replaced by each `start`, so after a second start within a test the helpers speak to the new
 * app.
 */
let http: HttpTestingController;
let manager: OrderContextManager;
let context: OrderContext;
let orders: OrderManager;

function start(options?: AppOptions) {
  ({ http } = setUpApp(options));
  manager = TestBed.inject(OrderContextManager);
  context = TestBed.inject(OrderContext);
  orders = TestBed.inject(OrderManager);
}

const visit = (query: string) => history.replaceState(null, '', `/${query}`);
/**
 * Takes the matching requests off the pending list, so the same request is not found twice. It may
 * find none, whereas `sent` fails unless there is exactly one. Cancelled requests are still found.
 */
const requests = (path: string) => http.match(({ url }) => url.includes(path));
const sent = (path: string) => http.expectOne(({ url }) => url.includes(path));
/** It goes out once the login service has been fetched. */
const signInRequest = () => vi.dynamicImportSettled().then(() => sent('store/login.json'));
/**
 * The values come back as strings, so a store id of 5 is compared as '5'.
 */
const formOf = ({ request }: TestRequest) =>
  Object.fromEntries(new URLSearchParams(String(request.body)));

/**
 * The returned spy records each emission. One emission of menu and session therefore reads as
 * `[[[store, session]]]`: the calls, the arguments of the call, and the pair itself.
 */
function load(mode: OrderMode = 'byod', storeId = 5) {
  const answers = vi.fn();
  context.mode = mode;
  manager.getMenuWithSession(storeId, mode).subscribe(answers);
  return answers;
}

/** Opens a store without the network, with an empty order. */
function open(sketch: StoreSketch, mode: OrderMode = 'takeaway') {
  // The store sketch has the id 5 unless it names another, which is also the store that `load`
  // asks for.
  context.mode = mode;
  const store = manager.setMenuData(makeStore(sketch));
  return { store, order: orders.createOrder(store, mode) };
}

function signIn(sessionId: string, more: object = {}) {
  signInMei({ id: 77, sessionId, ...more });
}

describe('OrderContextManager', () => {
  beforeEach(() => start());

  describe('loading', () => {
    // The first pass grants the marker "buffet", and the empty second one must do no harm. The
    // customer is then a guest with "buffet", so the "club" category for members drops out.
    it("brings menu and session, and opens what the table's passes allow", () => {
      const answers = load();
      const categories = [
        {
          id: 'buffet',
          users: ['buffet'],
          items: [{ id: 'crab' }, { id: 'off', published: false }],
        },
        { id: 'club', users: ['member'], items: [{ id: 'wine' }] },
      ];
      sent('/api/v1/menu/store/5.json?menu=byod&locale=multi&date=').flush({
        data: storeJson({ categories }),
      });
      sent('session.json').flush({ data: { passes: [{ item: { marker: 'buffet' } }, {}] } });
      expect(answers.mock.calls).toEqual([[[context.store, context.session]]]);

      manager.recalculateAavailableCategories();
      const [shown, ...others] = context.availableCategories!;
      expect([shown.groups[0].parentItems?.map(({ id }) => id), others]).toEqual([['crab'], []]);
      // The unpublished item is missing only from the copy on show. The loaded menu must still
      // hold both items, or later calculations would work on a menu that has already been cut.
      expect(context.store?.menu?.categories?.[0].groups[0].parentItems).toHaveLength(2);
    });

    it.each<[OrderMode, object]>([
      ['delivery', { fields: 'membership,behavior,addresses', guestLogin: 'true', spot: '3' }],
      ['pickup', { fields: 'membership,behavior' }],
      ['byod', { fields: 'membership,behavior,passes,order', session: 'phone-1' }],
    ])('asks for a %s session', (mode, expected) => {
      TestBed.inject(ConfigService).setDeviceId('phone-1');
      // At a table the context's spot must not be sent, as the address names none. `toMatchObject`
      // cannot show that a field is absent, hence the separate check for `spot` below.
      context.spot = '3';
      load(mode);
      const form = formOf(sent('session.json'));
      expect(form).toMatchObject({ storeId: '5', mode, ...expected });
      expect('spot' in form).toBe(mode !== 'byod');
    });

    it('reuses a session only for the same table and customer, until it expires', () => {
      vi.useFakeTimers();
      // Gives one "spot key" text for each session request, so an empty list means that the
      // session was reused. The menu is asked for every time, since `sent` would fail without a
      // request.
      const ask = (data: object = {}) => {
        load();
        sent('/menu/store/').flush({ data: storeJson(NOODLES) });
        return requests('session.json').map((request) => {
          request.flush({ data: { expire: Date.now() + 1000, ...data } });
          return `${formOf(request)['spot']} ${formOf(request)['session']}`;
        });
      };
      visit('?spot=12&key=K1');
      expect(ask({ order: { total: 48 } })).toEqual(['12 K1']);
      expect(context.session?.order).toEqual({ total: 48 });
      visit('?spot=14&key=K2');
      // Another table asks anew, and the order of 48 from table 12 must be gone with the former
      // session. The next call, for the same table and guest, sends no session request.
      expect(ask({ sessionId: 'guest-1', member: { guest: true } })).toEqual(['14 K2']);
      expect(context.session?.order).toBeUndefined();
      expect(ask()).toEqual([]);

      signIn('member-1');
      // Signing in changes the customer, which costs one new request. The second call reuses its
      // answer.
      expect([ask(), ask()]).toEqual([['14 K2'], []]);
      // The session expires after 1000 ms, so 1001 ms later it no longer counts although table and
      // member are the same.
      vi.setSystemTime(Date.now() + 1001);
      expect(ask()).toEqual(['14 K2']);
    });

    it('drops a load that a later one has overtaken', () => {
      const older = load('byod', 5);
      const newer = load('byod', 6);
      // Requests are listed in the order in which they went out, so the first belongs to store 5.
      const [slowSession, session] = requests('session.json');
      sent('/store/6.json').flush({ data: storeJson({ id: 6 }) });
      session.flush({ data: {} });
      // Both halves of the older load have to be cancelled. Were only the menu dropped, a late
      // session of store 5 could still land beside the menu of store 6.
      expect([sent('/store/5.json').cancelled, slowSession.cancelled]).toEqual([true, true]);
      expect([older.mock.calls.length, newer.mock.calls.length, context.store?.id]).toEqual([
        0, 1, 6,
      ]);
    });

    it('does not sign a member in again who left while the session was on its way', () => {
      signIn('member-1');
      load();
      // Not awaited, so that the answer below arrives for a member who has just left. It has to be
      // discarded and the session asked for again, this time without a `sid` header.
      void TestBed.inject(MemberContextManager).signOut();
      sent('session.json').flush({ data: { sessionId: 'member-1', member: { guest: false } } });
      expect(TestBed.inject(MemberContext).isMember()).toBe(false);
      expect(sent('session.json').request.headers.has('sid')).toBe(false);
    });

    it('asks anew after the refusal of a session that has made way for another', () => {
      signIn('ended');
      const answers = load();
      signIn('new');
      // The refusal concerns the session "ended", which "new" has already replaced. It must not
      // end the new one but lead to a second request that carries it, and the caller still gets a
      // single answer.
      sent('session.json').flush('Expired', { status: 406, statusText: 'Refused' });
      requests('/menu/store/')
        .at(-1)
        ?.flush({ data: storeJson(NOODLES) });
      const again = sent('session.json');
      again.flush({ data: {} });
      expect([again.request.headers.get('sid'), answers.mock.calls.length]).toEqual(['new', 1]);
    });

    it("knows the taste of whoever orders, not the last member's", async () => {
      const taste = (name: string) => ({ food: { flavours: [{ name, intensity: 90 }] } });
      // The menu request stays unanswered, which shows that the taste comes with the session
      // alone. The id serves as both store and member, so the second call changes both at once.
      const enter = async (id: number, name: string) => {
        load('byod', id);
        const member = { id, guest: false };
        const data = { sessionId: `member-${id}`, member, behavior: taste(name) };
        requests('session.json').at(-1)?.flush({ data });
        await settle();
      };
      await enter(1, 'spicy');
      await enter(2, 'sweet');
      expect(context.behavior).toEqual(taste('sweet'));
      await TestBed.inject(MemberContextManager).signOut();
      // The value and the stream must both be cleared, because a listener would otherwise keep the
      // former member's taste.
      expect([context.behavior, context.listen('behavior').value]).toEqual([null, null]);
    });

    it('takes the session although the device signed in as a guest meanwhile', () => {
      load();
      // A device that signs in as a guest does not change who is ordering, so the session on its
      // way is still valid, unlike after a member's sign-out.
      signIn('guest-1', { guest: true });
      sent('session.json').flush({ data: { spot: { status: 'open' } } });
      expect(context.session?.spot?.status).toBe('open');
    });

    it('signs in with the token of the address first, and then removes it', async () => {
      const navigate = vi.spyOn(TestBed.inject(Router), 'navigate');
      visit('?sessionToken=T1');
      const answers = load();
      sent('/menu/store/').flush({ data: storeJson() });
      await settle();
      // This answer has no membership. The tier that the member shows below can only come from the
      // session's answer, which is merged into the member.
      sent('member/me.json').flush({ id: 77, guest: false });
      const session = sent('session.json');
      session.flush({ data: { member: { id: 77, guest: false }, membership: { tier: 'Gold' } } });

      expect(session.request.headers.get('sid')).toBe('T1');
      expect(answers.mock.calls).toEqual([[[context.store, context.session]]]);
      expect(TestBed.inject(MemberContext).member?.membership).toEqual({ tier: 'Gold' });
      // The address is tidied some time after menu and session have been delivered, so the test
      // has to wait for it. The parameter is set to null, which is how the router is told to drop
      // it.
      await vi.waitFor(() => expect(navigate).toHaveBeenCalled());
      expect(navigate.mock.calls[0][1]?.queryParams).toEqual({ sessionToken: null });
    });

    it('signs in with the member id of the address, and greets the member', async () => {
      const toast = vi.spyOn(TestBed.inject(DialogService), 'showToast').mockReturnValue();
      visit('?memberId=M1');
      load();
      (await signInRequest()).flush({ data: { id: 77, guest: false, sessionId: 'member-1' } });
      expect(sent('session.json').request.headers.get('sid')).toBe('member-1');
      expect(toast).toHaveBeenCalledOnce();
    });

    // The table is bound only when the address has a key and a member's session is given. With
    // either missing, the field is left out of the form altogether.
    it.each([
      ['?spot=12&key=K1', 'member-1', 'true'],
      ['?spot=12', 'member-1', undefined],
      ['?spot=12&key=K1', null, undefined],
    ])('at %s, binds the member of session %s to the table: %s', (query, sid, bound) => {
      visit(query);
      manager.getOrderSessionByod(5, 'byod', sid).subscribe();
      expect(formOf(sent('session.json'))['isBindSpot']).toBe(bound);
    });

    // Neither failure may hold back the menu: the session is delivered as null. A server error is
    // also no refusal of the session, so the stored id has to remain.
    it('shows the menu although member id and session fail, and signs nobody out', async () => {
      signIn('member-1');
      visit('?memberId=M1');
      const answers = load();
      sent('/menu/store/').flush({ data: storeJson() });
      (await signInRequest()).flush('', FAILURE);
      sent('session.json').flush('', FAILURE);
      expect(answers.mock.calls).toEqual([[[context.store, null]]]);
      expect(TestBed.inject(ConfigService).getSessionId()).toBe('member-1');
    });

    it("looks at other stores without forgetting this one's members-only items", () => {
      open({ ...NOODLES, menu: { memberExclusives: { memberExclusivesForItem: ['noodles'] } } });
      manager.fetchAndStoreSlimMenu([6, 7], 'takeaway');
      manager.getMenuWithoutChangeAnyContext('../8', 'takeaway').subscribe();
      sent('/store/6.json').flush({ data: storeJson({ id: 6 }) });
      // A store that fails is left out of the slim menus and does not spoil the others.
      sent('/store/7.json').flush('', FAILURE);
      // The slash in the id is encoded, which keeps the id within one segment of the path.
      sent('/store/..%2F8.json').flush({ data: storeJson({ id: 8 }) });

      expect([Object.keys(context.slimMenu!), context.store?.id]).toEqual([['6'], 5]);
      expect(TestBed.inject(ExclusiveItemService).getExclusiveItems()).toEqual(['noodles']);
    });
  });

  it("gives a member the tier's price, in the cart too, and takes it back", () => {
    const { store, order } = open({
      items: [{ id: 'steak', price: 50, price1: 50, price3: 45, memberTier: ['Gold'] }],
      unlocks: [{ id: 'gifts', items: [{ id: 'cake', price: 1 }] }],
      menu: { priceRules: [{ tier: 'Gold', level: 3 }] },
    });
    const { item } = placeOf(store, 'steak');
    orders.addSingleItemById('steak');
    orders.addSingleItemById('cake');
    // The entries are evaluated from left to right, so the prices are read after the refresh.
    // `item` is the very object in the menu, which the refresh changes in place.
    const refresh = () => [manager.refreshPriceRule(), item.price, item.originalPrice, order.total];

    signIn('member-1', { membership: { tier: 'Gold' } });
    // Level 3 makes the steak 45, and the cake stays at 1, hence 46. A repeated refresh finds
    // nothing to change and says false, and after the sign-out 50 + 1 gives 51.
    expect(refresh()).toEqual([true, 45, 50, 46]);
    expect(refresh()).toEqual([false, 45, 50, 46]);
    void TestBed.inject(MemberContextManager).signOut();
    expect(refresh()).toEqual([true, 50, undefined, 51]);
  });

  it('prices the dishes of every stall of a food court, each by its own clock', () => {
    // Months count from 0, so this is 4 March at 02:00 UTC, which is 10:00 for stall 31 and 11:00
    // for stall 32.
    vi.useFakeTimers({ now: Date.UTC(2026, 2, 4, 2) });
    const lunch = { openings: dailyHours('12:00', '14:00'), level: 2 };
    const stall = (id: number, timezone: string) => ({
      id,
      timezone,
      items: [
        { id: `dish ${id}`, price: 50, price1: 50, price2: 40, price3: 30, memberTier: ['Gold'] },
      ],
      menu: { priceRules: [lunch, { tier: 'Gold', level: 3, priority: 1 }] },
    });
    const court = Data.toData(Court, { id: 3 });
    for (const sketch of [stall(31, 'GMT+8'), stall(32, 'GMT+9')]) {
      orders.createSwitchCourtOrder(court, manager.setMenuData(makeStore(sketch)), 'takeaway');
      orders.addSingleItemById(`dish ${sketch.id}`);
    }
    const pricesAt = (hour: number) => {
      vi.setSystemTime(Date.UTC(2026, 2, 4, hour, 30));
      const rebuilt = manager.refreshPriceRule();
      return [rebuilt, ...orders.managers.map(({ order }) => order?.total)];
    };
    // At 02:30 UTC it is 10:30 and 11:30, before both lunches. At 03:30 only stall 32 has reached
    // 12:30, at 05:30 only stall 31 is still within lunch at 13:30, and at 06:30 both are past
    // 14:00.
    expect(pricesAt(2)).toEqual([false, 50, 50]);
    expect(pricesAt(3)).toEqual([true, 50, 40]);
    expect(pricesAt(5)).toEqual([true, 40, 50]);
    expect(pricesAt(6)).toEqual([true, 50, 50]);
    signIn('member-1', { membership: { tier: 'Gold' } });
    // The clock has not moved since the last check, so it is the sign-in alone that brings the
    // Gold price to both stalls.
    expect(pricesAt(6)).toEqual([true, 30, 30]);
  });

  it("judges prices and categories by the store's clock, wherever the device is", () => {
    // 10:00 UTC is 13:00 in the store, within its lunch. Judged by UTC the category would be
    // closed and the price not that of level 2.
    vi.useFakeTimers({ now: Date.UTC(2026, 2, 4, 10) });
    const lunch = dailyHours('12:00', '14:00');
    const { store } = open({
      timezone: 'GMT+3',
      categories: [{ id: 'lunch', openings: lunch, items: [{ id: 'soup', price2: 8 }] }],
      menu: { priceRules: [{ openings: lunch, level: 2 }] },
    });
    manager.recalculateAavailableCategories();
    expect([placeOf(store, 'soup').item.price, context.availableCategories?.length]).toEqual([
      8, 1,
    ]);
  });

  it('previews prices, categories and sets at another time', () => {
    // The time is in the device's own zone. A previewed hour is taken as it stands and not shifted
    // to the store's GMT-5, so 13 means 13:00 on the menu.
    const at = (hour: number) => new Date(2040, 2, 5, hour).getTime();
    const lunch = dailyHours('12:00', '14:00');
    const sides = { id: 'sides', items: [{ id: 'soup', start: at(12) }] };
    const { store } = open({
      timezone: 'GMT-5',
      categories: [
        {
          id: 'lunch',
          openings: lunch,
          items: [{ id: 'set', price: 10, price2: 8, steps: [sides] }],
        },
      ],
      menu: { priceRules: [{ openings: lunch, level: 2 }] },
    });
    const menus = TestBed.inject(MenuManager);
    const { category, item } = placeOf(store, 'set');
    const preview = (hour: number) => {
      manager.initByodPreView('takeaway', at(hour));
      manager.refreshPriceRule();
      const canComplete = menus.isAvailableCombo(store, category, item, true, menus.getTime(store));
      return [item.price, context.availableCategories?.length, canComplete];
    };
    // At 9 lunch is closed, and the soup that the set needs starts only at 12, so the set cannot
    // be completed. At 13 the lunch price, the category and the soup are all there.
    expect(preview(9)).toEqual([10, 0, false]);
    expect(preview(13)).toEqual([8, 1, true]);
  });

  it('sorts a personal menu by taste', () => {
    open({
      categories: [
        { id: 'plain', items: [{ id: 'rice' }] },
        { id: 'hot', items: [{ id: 'soup' }, { id: 'curry', segments: ['spicy'] }] },
      ],
    });
    context.personalMenu = true;
    context.behavior = { food: { flavours: [{ name: 'spicy', intensity: 90 }] } };
    manager.recalculateAavailableCategories();
    const shown = context.availableCategories?.flatMap(({ groups }) => groups[0].parentItems ?? []);
    // Taste sorts on two levels: "hot" moves ahead of "plain" because of the curry, and within it
    // the curry moves ahead of the soup.
    expect(shown?.map(({ id }) => id)).toEqual(['curry', 'soup', 'rice']);
  });

  it.each<
    [
      OrderMode,
      Partial<MenuSettings>,
      number | null,
      { min?: number; disabled: boolean; valid: boolean },
    ]
  >([
    ['takeaway', { minTakeawayTotal: 100 }, 80, { min: 100, disabled: false, valid: true }],
    [
      'takeaway',
      { minTakeawayTotal: 0, maxTakeawayTotal: 0 },
      0,
      { min: 0, disabled: true, valid: true },
    ],
    ['delivery', { maxDeliveryTotal: 50 }, 80, { min: undefined, disabled: false, valid: false }],
    ['byod', { minDineinTotal: 100 }, 0, { min: undefined, disabled: false, valid: true }],
    ['byod', {}, null, { min: undefined, disabled: true, valid: true }],
  ])('judges a %s order under %j with a total of %s', (mode, settings, price, expected) => {
    open({ items: [{ id: 'dish', price }], menu: { settings } }, mode);
    // A price of null stands for an empty cart, which blocks the checkout at a table, while a dish
    // that costs 0 does not. In takeaway a total of 0 is blocked even with a dish. A total of 80
    // under a minimum of 100 leaves the checkout enabled, so the minimum is reported separately.
    if (price !== null) orders.addSingleItemById('dish');
    const limits = TestBed.inject(OrderLimits);
    expect({
      min: limits.getMinOrderAmount(),
      disabled: limits.disableCheckout(),
      valid: limits.isMaxOrderAmountAllowedBreached().valid,
    }).toEqual(expected);
  });

  it('saves the cart with each change, and leaves it alone at the next start', async () => {
    open(NOODLES);
    orders.addSingleItemById('noodles');
    await settle();
    // A new app over the same storage. Settling before the restore gives its start the chance to
    // write, and the saved cart of 40 must survive that.
    start({ keepStorage: true });
    await settle();
    await context.restore();
    expect(context.previousOrder?.total).toBe(40);
  });

  describe('saving a pre-order', () => {
    const stored = () =>
      TestBed.inject(StorageService).getStorage(context.preOrderContext.contextId!);

    async function post(answer: (request: TestRequest) => void) {
      // Awaited only at the end, because the saving waits for the answer that `answer` gives.
      // Settling first lets the request go out.
      const saving = manager.savePreOrder();
      await settle();
      const request = sent('/menu/order.json');
      answer(request);
      await saving;
      return JSON.parse(request.request.serializeBody() as string);
    }

    beforeEach(() => {
      // Runs after the outer `start` and replaces its app with one whose setting has pre-orders
      // posted to the store.
      start({ settings: { preOrderSameAsPrekiosk: true } });
      open(NOODLES, 'preorder');
      orders.addSingleItemById('noodles');
    });

    it('posts it in place of the earlier one, and keeps just its uuid', async () => {
      const accept = (request: TestRequest) => request.flush({ uuid: 'P1', data: { total: 40 } });
      await post(accept);
      // The second post names the uuid that the first answer gave, which is how the store knows
      // what to replace. The order itself is then no longer kept on the device.
      expect(await post(accept)).toMatchObject({ type: 'preorder', uuid: 'P1', total: 40 });
      expect(await stored()).toEqual({
        uuid: 'P1',
        saved: expect.any(Number),
        expire: expect.any(Number),
      });
    });

    it('keeps it for a week on the device alone, unless the store wants it', async () => {
      start();
      open(NOODLES, 'preorder');
      orders.addSingleItemById('noodles');
      await manager.savePreOrder();
      // A week is 7 * 24 * 3600 * 1000 = 604,800,000 ms. The precision of -5 allows a difference
      // of just under 50 seconds for the time that the test takes.
      const expire = expect.closeTo(Date.now() + 604_800_000, -5);
      expect(await stored()).toMatchObject({ order: { total: 40 }, expire });
      expect(requests('/menu/order.json')).toEqual([]);
    });

    it('tells when the store did not get it, and keeps the copy', async () => {
      const showError = vi.spyOn(TestBed.inject(DialogService), 'showError').mockReturnValue();
      // The saving still resolves after the failure, since `post` awaits it. The error is shown
      // instead, and the order stays on the device because the store has no copy.
      await post((request) => request.flush('', FAILURE));
      expect(showError).toHaveBeenCalledOnce();
      expect(await stored()).toMatchObject({ order: { total: 40 } });
    });
  });
});
