/*
 * Runs the analytics services against a real injector in which the shell's bridge and the page's
 * tag function are recording fakes and HTTP goes to the testing backend. A test calls `setUp`,
 * fires tracking operations, then reads what reached the tag function, the data layer, the
 * bridge's plugins or the measurement host. Operations that send late need a `wait()` before their
 * result can be read. The window, local storage and build settings outlive a test, so hooks reset
 * them around it.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { makeOrder } from '@test/records/order';
import { ConfigService } from '../../core/backend/profile/config.service';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { MainContext } from '../../core/context/main-context';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { SHELL_PROVIDERS } from '../../core/shell/shell.providers';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { wait } from '../../util/time/wait';
import { AnalyticsService } from './analytics.service';
import { BrazeService } from './braze.service';
import { NativeAnalyticsService } from './native-analytics.service';
import { TRACKING_PROVIDERS } from './tracking.providers';
import { TuneService } from './tune.service';
import { VisitAnalytics } from './visit-analytics';

/**
 * Has to run before a test injects anything, because TestBed refuses new configuration once its
 * injector exists. The defaults describe a browser.
 */
function setUp({ native = false, firebase = true } = {}) {
  // A new mock for each plugin method, so calls are counted separately. It returns a promise, as
  // bridge calls are awaited, and its typed argument lets `mock.calls` be read without casts.
  const call = () => vi.fn(async (_argument: Record<string, unknown>) => undefined);
  const bridge = {
    isNativePlatform: () => native,
    getPlatform: () => (native ? 'ios' : 'web'),
    // Ignores which plugin is asked for: the one flag answers for them all.
    isPluginAvailable: () => firebase,
    app: { getInfo: async () => ({ id: 'demo.app', version: '2.0' }) },
    preferences: new ShellBridge().preferences,
    appboy: { logCustomEvent: call(), setAppboyMember: call() },
    firebaseAnalytics: { logEvent: call(), setScreenName: call() },
    facebookAnalytics: { initSdk: call(), logEvent: call() },
  };
  // The empty child is activated together with its parent and inherits the parent's data, so a
  // listener that read inherited data would see 'Menu' twice.
  const routes = [
    { path: 'menu', data: { screen: 'Menu' }, children: [{ path: '', children: [] }] },
  ];
  // For one token the last provider wins, so the fake bridge has to stay behind the provider
  // lists.
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      provideRouter(routes),
      SHELL_PROVIDERS,
      TRACKING_PROVIDERS,
      { provide: ShellBridge, useValue: bridge },
    ],
  });
  // Ids are numbers here but strings in the events: brand 7 is expected as '7' and member 3 as
  // '3'.
  Object.assign(TestBed.inject(MainContext), {
    brandId: 7,
    currency: 'HKD',
    member: { id: 3, backendId: 'B3' },
  });
  // Both globals are in place before the analytics service is created below, and the data layer
  // starts as a new empty array.
  const gtag = vi.fn();
  Object.assign(window, { gtag, dataLayer: [] });
  return {
    analytics: TestBed.inject(AnalyticsService),
    bridge,
    gtag,
    // The tag function is called as (command, name, parameters), so the second argument is the
    // event's name. This is a function because the calls are made after `setUp` returns.
    tagged: () => gtag.mock.calls.map(([, name]) => name),
    engaged: () => bridge.appboy.logCustomEvent.mock.calls.map(([event]) => event['eventName']),
  };
}

/**
 * The total is above zero by default, since an order that costs nothing takes another path;
 * `members` come last and so override it.
 */
const order = (members: object = {}) => makeOrder({ id: 'O1', grandTotal: 88, ...members });
const line = { groups: [{ items: [{ id: 1, name: 'Latte' }] }] };

beforeEach(() => {
  // Several tests report the same order id, O1, so nothing noted about it may survive into the
  // next test.
  localStorage.clear();
  vi.spyOn(console, 'log').mockReturnValue();
});

afterEach(() => {
  // The settings are one module-level object that a new injector does not recreate, so the host
  // set by the raw-event test has to be taken back by hand.
  BUILD_SETTINGS.measurement.host = '';
  Object.assign(window, {
    gtag: undefined,
    dataLayer: undefined,
    tdl: undefined,
    tessaly: undefined,
  });
});

describe('events on the web', () => {
  it('adds the context of the visit, but keeps a user that the event names', () => {
    const { analytics, gtag, engaged } = setUp();
    analytics.setCurrentStoreId(5);
    analytics.trackSelectMode('takeaway');
    // The two clashes resolve in opposite ways: the event's own user U9 beats member 3, while the
    // context's HKD beats the event's USD.
    analytics.track('event', 'own', { user_id: 'U9', currency: 'USD' });
    expect(gtag.mock.calls).toMatchObject([
      [
        'event',
        'select_mode',
        {
          brandId: '7',
          storeId: '5',
          mode: 'takeaway',
          user_id: '3',
          user_bid: 'B3',
          platform: 'web',
          version: 'unknown',
          debug_mode: true,
        },
      ],
      ['event', 'own', { user_id: 'U9', currency: 'HKD' }],
    ]);
    expect(engaged()).toEqual(['select_mode', 'own']);

    vi.spyOn(TestBed.inject(ConfigService), 'isPrd').mockReturnValue(true);
    analytics.trackSelectMode('dinein');
    // Absence needs its own assertion, because `toMatchObject` ignores keys that it was not given.
    expect(gtag.mock.lastCall?.[2]).not.toHaveProperty('debug_mode');
  });

  it('pushes a cart change onto the data layer, one turn later', async () => {
    const { analytics, tagged, engaged } = setUp();
    analytics.trackAddToCart(line);
    // Checked in the same turn on purpose: nothing may be built or pushed while the caller is
    // still at work.
    expect(window.dataLayer).toEqual([]);
    await wait();
    expect(window.dataLayer).toMatchObject([
      {
        event: 'td_add_to_cart',
        ga4_event_name: 'add_to_cart',
        ecommerce: { items: [{ item_name: 'Latte' }] },
      },
    ]);
    // On the web a cart change bypasses the tag function. The engagement client gets the plain
    // name, without the data layer's `td_` prefix.
    expect([tagged(), engaged()]).toEqual([[], ['add_to_cart']]);
  });

  it('sends nothing at all while disabled', async () => {
    const { analytics, tagged } = setUp();
    analytics.disabled = true;
    analytics.trackSelectLocation();
    // One immediate and one late event are tried. Without the wait that follows, the late one
    // would look suppressed even if it were not.
    analytics.trackAddToCart(line);
    await wait();
    expect([tagged(), window.dataLayer]).toEqual([[], []]);
  });

  it('reports clicks on the home page only when the brand asks for them', () => {
    const { analytics, gtag } = setUp();
    // No context is loaded yet, so this click is dropped and is missing from the calls below.
    analytics.trackNewCategoryTag(1, { name: 'Tea' });
    // The setting is read at each click, so changing it here works on the service that already
    // exists.
    window.tessaly = { context: { config: { data: { newGAEventsOnlyForApp: false } } } };
    analytics.trackNewCarouselBanner(2, { name: 'Latte' });
    expect(gtag.mock.calls).toMatchObject([
      ['event', 'New_Carousel_Banner', { click_value: '2-Latte' }],
      ['event', 'Carousel_Banner', { click_value: '2-Latte' }],
    ]);
  });

  it('reports a screen once, although its children inherit its data', async () => {
    const { gtag } = setUp();
    // The service subscribes to the router in its constructor, which `setUp` has already run; an
    // earlier navigation would go unreported.
    await TestBed.inject(Router).navigateByUrl('/menu');
    expect(gtag.mock.calls).toMatchObject([
      ['event', 'screen_view', { screen_name: 'Menu', app_name: 'PWA' }],
    ]);
  });

  it('serves the other channels when the tag function fails', () => {
    const { analytics, gtag, engaged } = setUp();
    // The error must neither reach the caller of the operation nor keep the engagement client from
    // hearing of the event.
    gtag.mockImplementation(() => {
      throw new Error('blocked');
    });
    analytics.trackSelectLocation();
    expect(engaged()).toEqual(['select_location']);
  });

  it('posts raw events to the measurement host, without the device id', () => {
    const { analytics } = setUp();
    BUILD_SETTINGS.measurement.host = 'https://measure.example';
    analytics.raw = true;
    analytics.trackSelectLocation();
    // Fails unless exactly one request matches. `url` leaves out query parameters that are set
    // apart from it, so only the path is compared.
    const { request } = TestBed.inject(HttpTestingController).expectOne(
      ({ url }) => url === 'https://measure.example/mp/collect',
    );
    expect(JSON.parse(request.body)).toMatchObject({
      events: [{ name: 'select_location', params: { brandId: '7' } }],
    });
    expect(request.headers.has('deviceId')).toBe(false);
  });
});

describe('placed orders', () => {
  it.each([false, true])(
    'are noted once, even by two screens at once (native: %s)',
    async (native) => {
      const { analytics } = setUp({ native });
      const check = (id: number) => analytics.checkSetDup('purchase', id);
      // Both checks start before either has finished, so an id has to be claimed before the first
      // asynchronous step. Id 0 also shows that a falsy id counts.
      expect(await Promise.all([check(0), check(0)])).toEqual([true, false]);
      // Ten further ids push out the oldest: after 0 and then 1 to 10, id 1 is still known and 0
      // is forgotten.
      for (let id = 1; id <= 10; id++) await check(id);
      // Id 1 is asked first, because noting 0 again could push 1 out.
      expect([await check(1), await check(0)]).toEqual([false, true]);
    },
  );

  it('are not reported when they cost nothing', async () => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    const { analytics, tagged } = setUp();
    await analytics.trackPaymentSuccess(order({ grandTotal: 0 }));
    // This order costs 88 and adds no second warning; neither call reaches the tag function.
    await analytics.trackPaymentSuccess(order());
    expect(tagged()).toEqual([]);
    expect(warn.mock.calls).toEqual([['order.grandTotal = 0']]);
  });

  it('are converted once, with the user that tracking added', async () => {
    const { analytics, tagged } = setUp();
    await analytics.trackOrderSuccess(order());
    // A second conversion of O1, asked for directly and without details, must add no entry to the
    // list below.
    TestBed.inject(TuneService).convertOrder('O1', {});
    expect(tagged()).toEqual(['order_success']);
    expect([...(window.tdl ?? [])]).toEqual([
      ['convert', { adv_sub: 'O1', adv_sub2: 'B3', adv_sub3: '3', adv_sub4: '', amount: '88' }],
    ]);
  });

  // Each row holds the native flag and the commands expected after the landing: one in a browser,
  // none in the app.
  it.each([
    [false, [['identify']]],
    [true, []],
  ])('may come from a partner, whose landing is noted (in the app: %s)', (native, commands) => {
    setUp({ native });
    TestBed.inject(VisitAnalytics).captureLanding();
    expect([...(window.tdl ?? [])]).toEqual(commands);
  });

  it('go onto the data layer on the web', async () => {
    const { analytics, tagged, engaged } = setUp();
    // An offer without a reward is skipped, and `name_zh` is preferred where it exists, which
    // gives 'Free tea + 減十元'.
    const offers = [
      { reward: { name: 'Free tea' } },
      {},
      { reward: { name: 'Ten off', name_zh: '減十元' } },
    ];
    await analytics.trackPurchase(
      order({ transactionId: '0123456789AB', type: 'delivery', store: { backendId: 55 }, offers }),
    );
    // `toEqual` also rejects unexpected keys. The transaction id of twelve characters is cut to
    // its first ten, and the store's id stays a number.
    expect(window.dataLayer).toEqual([
      {
        event: 'td_purchase',
        ga4_event_name: 'purchase',
        transaction_id: 'O1',
        transaction_id2: '0123456789',
        value: 88,
        currency: 'HKD',
        coupon: 'Free tea + 減十元',
        ecommerce: { items: [] },
        o: '1',
        v: '4',
        store_id: 55,
      },
    ]);
    expect([tagged(), engaged()]).toEqual([[], ['purchase']]);
  });

  it('are only a visit and a purchase in the app', async () => {
    const { analytics, bridge, engaged } = setUp({ native: true });
    await analytics.trackOrderSuccess(order());
    await analytics.trackPurchase(order({ type: 'takeaway' }));
    expect(engaged()).toEqual(['GES', 'purchase']);
    // The first call is the visit. The order names no store, so the id is the fallback store's
    // with an 'S' in front.
    expect(bridge.appboy.logCustomEvent.mock.calls[0]?.[0]).toMatchObject({
      properties: {
        store_id: `S${BUILD_SETTINGS.fallbackStoreId}`,
        'Order Method': '4',
        'Visit Type': '2',
      },
    });
    expect(window.tdl).toBeUndefined();
  });
});

describe('inside the native shell', () => {
  it('sends events to the plugin, and excluded ones nowhere', async () => {
    const { analytics, bridge, tagged, engaged } = setUp({ native: true });
    // The event itself is excluded in the app, yet its mode is kept: the cart event below carries
    // 'dinein'.
    analytics.trackSelectMode('dinein');
    analytics.trackAddToCart(line);
    await wait();
    // The app's id comes from the bridge's `getInfo`, and an item without add-ons reports 'N/A'
    // for the first.
    expect(bridge.firebaseAnalytics.logEvent.mock.calls).toMatchObject([
      [
        {
          name: 'add_to_cart',
          params: {
            mode: 'dinein',
            platform: 'ios',
            app_id: 'demo.app',
            items: [{ addon1: 'N/A' }],
          },
        },
      ],
    ]);
    expect([tagged(), engaged()]).toEqual([[], ['add_to_cart']]);
  });

  it('falls back to the tag function without the plugin', () => {
    const { analytics, tagged } = setUp({ native: true, firebase: false });
    // The app without its plugin still has the page's tag function, so the event takes that way
    // instead of being lost.
    analytics.trackScreen('PWA', 'Menu');
    expect(tagged()).toEqual(['screen_view']);
  });

  it("starts Facebook's analytics once, when an init document switches them on", async () => {
    const { facebookAnalytics } = setUp({ native: true }).bridge;
    // Sets the window before publishing, so that readers of either see the same document, and then
    // waits for the subscribers.
    const load = (app: Record<string, boolean>) => {
      window.tessaly = { context: { config: { data: { app } } } };
      TestBed.inject(SubscribeService).next('firstLoadEmbeddedContext', window.tessaly);
      return wait();
    };
    await load({});
    // Tracked while switched off, this event is dropped and not queued: it does not turn up after
    // the later start.
    await TestBed.inject(NativeAnalyticsService).trackFbEvent('unwanted');
    expect(facebookAnalytics.initSdk).not.toHaveBeenCalled();

    await load({ enabledFacebookAnalytics: true, enabledFacebookAnalyticsTessalyEvents: true });
    expect(facebookAnalytics.initSdk).toHaveBeenCalledOnce();
    await TestBed.inject(NativeAnalyticsService).trackFbEvent('wanted', { value: 1 });
    expect(facebookAnalytics.initSdk).toHaveBeenCalledOnce();
    expect(facebookAnalytics.logEvent.mock.calls).toEqual([
      [{ eventName: 'wanted', params: { value: 1 } }],
    ]);
  });

  it("hands over a member's profile without names that hold digits", () => {
    const { bridge } = setUp({ native: true });
    window.tessaly = { context: { country: 'HK' } };
    // Not awaited, so the bridge has to be called within the same turn. 'Guest2' holds a digit and
    // becomes empty, 'Chan' passes, and the missing gender becomes 'o'.
    void TestBed.inject(BrazeService).setAppboyMember({ firstName: 'Guest2', lastName: 'Chan' });
    expect(bridge.appboy.setAppboyMember).toHaveBeenCalledWith({
      firstName: '',
      lastName: 'Chan',
      email: '',
      gender: 'o',
      country: 'HK',
      phoneNumber: '',
    });
  });
});
