/*
 * Tests ordering on two levels. The first table calls `planOrderNow` as a pure function and
 * compares its plan, written as one line. The later tests call `orderNowHandle` with a router and
 * compare the final address, which also covers what the service adds: reading the context and the
 * address, and loading the directory for a court.
 */
import { NgModule, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { routerAtRest, visit } from '@test/fakes/browser-history';
import { LAZY_MODULE_LOADERS } from '../../container/lazy-load.service';
import { LazyService } from '../../container/lazy.service';
import {
  planOrderNow,
  type OrderNowRequest,
  type OrderNowSituation,
  type RoutingContext,
} from './order-now';
import { OrderNowService } from './order-now.service';

/**
 * With `onCheckOut` the menu opens before the guest has confirmed a mode. Rows that leave this
 * brand out show the flow in which the choice comes first.
 */
const MENU_FIRST: RoutingContext['brand'] = {
  orderModeSelection: 'onCheckOut',
  modes: ['dinein', 'takeaway'],
};
const AT_STORE = { storeMode: true, storeId: 5 };

/**
 * Name, request, context, what differs from the usual situation, and the expected line.
 */
type Case = [string, OrderNowRequest, RoutingContext, Partial<OrderNowSituation>, string];

/** The plan as one line: how, where, and the parameters that it sets. */
function planned(request: OrderNowRequest, context: RoutingContext, now: Case[3]): string {
  // Each row states only its differences: brand 7, an open court and the phone app are the
  // defaults, and the spreads put the row's values over them.
  const { via, path, extras } = planOrderNow(request, {
    context: { brandId: 7, ...context },
    address: '/app/ordering/brand/7',
    isApp: true,
    isMobile: true,
    needsHotelRoom: false,
    isCourtOpen: true,
    ...now,
  });
  // Drops null and undefined, which set no parameter, but keeps false, so `confirmedMode=false`
  // stays visible in the expected line.
  const query = Object.entries(extras.queryParams ?? {}).filter(([, value]) => value != null);
  return [via, path, ...query.map((pair) => pair.join('='))].join(' ');
}

// Neighbouring rows differ in one thing. A hotel without a known room gets the room dialog, while
// room 801 becomes `spot=801` and opens the menu. The closed court is also outside its hours, yet
// the code is `courtClosed`: being closed is tested before the hours. `confirmedMode=false` and
// `confirmedStore=false` appear only where a default was filled in that the guest still has to
// confirm.
describe('planOrderNow', () => {
  // prettier-ignore
  it.each<Case>([
    ['a given mode opens the menu', { ...AT_STORE, mode: 'dinein', spot: '3', key: 'k' }, {}, {},
      'page /order/store/5/mode/dinein key=k spot=3 back=true'],
    ['a hotel asks for the room first', { ...AT_STORE, mode: 'dinein' }, {}, { needsHotelRoom: true },
      'dialog directory/hotel-room-dining-auth'],
    ['a known room is the table', AT_STORE, { store: { modes: ['dinein'] } },
      { needsHotelRoom: true, hotelRoom: { room: '801' } },
      'page /order/store/5/mode/dinein spot=801 back=true'],
    ['a delivery store shows its picker', AT_STORE, { store: { modes: ['delivery'] } }, {},
      'dialog popup/store/5'],
    ['menu first, one mode: nothing to confirm', { storeMode: true },
      { brand: MENU_FIRST, defaultStoreId: 12, store: { modes: ['takeaway'] } }, {},
      'page /order/store/12/mode/takeaway back=true'],
    ['menu first without a store record takes the default mode', AT_STORE,
      { brand: MENU_FIRST, defaultStoreMode: 'takeaway' }, {},
      'page /order/store/5/mode/takeaway confirmedMode=false back=true'],
    ['menu first without any mode shows the picker', AT_STORE, { brand: MENU_FIRST }, {},
      'dialog popup/store/5'],
    ['menu first at a delivery store shows the picker', AT_STORE,
      { brand: MENU_FIRST, defaultStoreMode: 'delivery', store: { modes: ['delivery'] } }, {},
      'dialog popup/store/5'],
    ['a mini program of one store fills in store and mode', { miniapp: true },
      { singleStore: true, defaultStoreId: 12, defaultStoreMode: 'takeaway' }, {},
      'page /order/store/12/mode/takeaway back=true'],
    ['a mini program of many stores shows them', { miniapp: true, brandId: 7, mode: 'dinein' }, {}, {},
      'dialog directory/brand/7 back=true mode=dinein'],
    ['a closed court says so at any hour', { courtMode: true },
      { courtId: 3, court: { closed: true } }, { isCourtOpen: false },
      'page order/court/3/no-service code=courtClosed'],
    ['an open court shows its stores', { courtMode: true }, { courtId: 3, court: {} }, {},
      'dialog directory/court/3'],
    ['a store in the address and a mode open the menu', { mode: 'takeaway' }, {},
      { address: '/x?storeId=5' }, 'page /order/store/5/mode/takeaway back=true'],
    ['unless that is for the menu-first flow only',
      { mode: 'takeaway', checkMenuFirstEvenConfirmed: true }, {}, { address: '/x?storeId=5' },
      'dialog directory/brand/7 mode=takeaway back=true'],
    ['a brand menu without a choice asks for both later', {},
      { brand: MENU_FIRST, defaultStoreId: 12, defaultStoreMode: 'takeaway' }, {},
      'page /order/store/12/mode/takeaway confirmedMode=false confirmedStore=false back=true'],
    ['a look at the menu asks for nothing', { mode: 'view' }, { brand: MENU_FIRST, defaultStoreId: 12 }, {},
      'page /order/store/12/mode/view back=true'],
    ['a brand menu needs a mode', {}, { brand: MENU_FIRST, defaultStoreId: 12 }, {},
      'dialog directory/brand/7 back=true'],
    ['a phone browser gets the directory as a page', { autoSelectSingleStore: true }, {}, { isApp: false },
      'page crm/brand/7/directory autoSelectSingleStore=true back=true'],
    ['a wide browser gets it as a dialog', { brandId: 7 }, {}, { isApp: false, isMobile: false },
      'dialog directory/brand/7 brandId=7'],
  ])('%s', (_, request, context, now, expected) => {
    expect(planned(request, context, now)).toBe(expected);
  });
});

describe('orderNowHandle', () => {
  // The same request at the same store: `onCheckOut` goes to the menu with the mode unconfirmed,
  // `beforeMenu` opens the picker over the home page.
  it.each([
    ['onCheckOut', '/order/store/5/mode/dinein?confirmedMode=false&back=true'],
    ['beforeMenu', '/home/store/5(modal:popup/store/5)'],
  ])('at a store that asks for the mode %s', async (orderModeSelection, address) => {
    // The default mode is delivery, yet the menu is expected to open with `dinein`, so a default
    // of delivery must not be taken over.
    const store = { id: 5, modes: ['dinein', 'takeaway', 'delivery'] };
    await visit('/home/store/5', {
      brand: { orderModeSelection },
      context: { storeId: 5, store, defaultStoreMode: 'delivery' },
    });
    TestBed.inject(OrderNowService).orderNowHandle(AT_STORE);
    expect(await routerAtRest()).toBe(address);
  });

  // The guest has chosen takeaway but no store. Menu first, default store 12 is filled in and only
  // the store is left to confirm, so there is no `confirmedMode`. Otherwise the directory of brand
  // 7 opens and takes the mode along.
  it.each([
    ['onCheckOut', '/order/store/12/mode/takeaway?confirmedStore=false&brandId=7&back=true'],
    [
      'beforeMenu',
      '/app/ordering/brand/7(modal:directory/brand/7)?brandId=7&mode=takeaway&back=true',
    ],
  ])('for a brand that asks for the mode %s', async (orderModeSelection, address) => {
    await visit('/app/ordering/brand/7', {
      brand: { orderModeSelection, modes: ['dinein', 'pickup', 'takeaway'] },
      context: { brandId: 7, defaultStoreId: 12 },
    });
    // With `checkMenuFirstEvenConfirmed` the given mode does not end the decision early, so the
    // brand's setting still counts.
    TestBed.inject(OrderNowService).orderNowHandle({
      brandId: 7,
      mode: 'takeaway',
      checkMenuFirstEvenConfirmed: true,
    });
    expect(await routerAtRest()).toBe(address);
  });

  @NgModule()
  class NeverOpenModule {
    /**
     * Registers the service while the module is being created, so it is there once the directory
     * has been loaded.
     */
    constructor() {
      // Offers just what `isCourtOpen` calls. The answer is always false, so the result does not
      // depend on the time at which the test runs.
      const getStoreClass = () => ({ isOpeningHours: () => false });
      inject(LazyService).setService('DirectoryService', { getStoreClass });
    }
  }

  // Both rows ask for court 3. If the directory arrives, its hours lead to the no-service page; if
  // loading fails, the court counts as open and its directory is opened.
  it.each([
    [
      'tests the opening hours',
      async () => NeverOpenModule,
      '/order/court/3/no-service?code=courtOpeninghours',
    ],
    [
      'opens when it does not arrive',
      () => Promise.reject(new Error()),
      '/home/court/3(modal:directory/court/3)',
    ],
  ])('loads the directory of a court, which %s', async (_, directory, address) => {
    // These are static and outlive a test. Without the reset, the second row could still find the
    // service of the first and see a court outside its hours.
    LazyService.loadedModules.clear();
    LazyService.loadedServices = {};
    const loaders = { directory };
    // The court has no `closed` flag, so only the hours can turn the guest away. The loaders go in
    // here because TestBed takes no providers after the first injection.
    await visit('/home/court/3', {
      context: { courtId: 3, court: { id: 3 } },
      providers: [{ provide: LAZY_MODULE_LOADERS, useValue: loaders }],
    });
    // `courtMode` sends the request through the loading of the directory; a request for a store
    // would skip it.
    TestBed.inject(OrderNowService).orderNowHandle({ courtMode: true });
    expect(await routerAtRest()).toBe(address);
  });
});
