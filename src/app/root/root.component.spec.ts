/*
 * Runs the root of the application as a whole and checks what a user would notice: the address,
 * the dialogs, the stored values and the calls that reach the phone. Tests that care about the
 * time before the init document use `createRoot` and answer `init.json` themselves, the others
 * begin with `startRoot`. Between an act and its check, `pass` lets timers and rendering go on, so
 * its lengths matter where a delay is under test.
 */
import { TestBed } from '@angular/core/testing';
import { MatBottomSheet } from '@angular/material/bottom-sheet';
import type { Routes } from '@angular/router';
import { FakePhone } from '@test/fakes/fake-phone';
import { alertText, ANY_ADDRESS, createRoot, pass, startRoot, tap } from '@test/pages/root';
import { initDocument } from '@test/records/init-document';
import { MEI, signInMei } from '@test/records/member';
import { SubscribeService } from '../core/context/bus/subscribe.service';
import { MainContext } from '../core/context/main-context';
import { MemberContext } from '../core/context/member/member-context';
import { OrderContext } from '../core/context/order/order-context';
import { OrderManager } from '../engine/order/order-manager';
import { Order } from '../model/order/order';
import { HostTakeover } from '../platform/container/host-takeover';
import { SentryService } from '../platform/tracking/sentry.service';
import { EmptyComponent } from './empty.component';

const HOME = '/app/home/brand/1';
/**
 * A function, so that each test gets a phone of its own: the fake records its calls, and a shared
 * one would carry them into the next test.
 */
const onPhone = () => ({
  phone: new FakePhone(),
  local: { 'tessaly_com.example.demo_country': 'HK' },
});

describe('the start', () => {
  it('opens the address only when the stored member has been read', async () => {
    const phone = new FakePhone('web');
    const seenByGuard: unknown[] = [];
    // `push` returns the new length, here 1, so the guard admits the page while it notes which
    // member it saw.
    const guard = () => !!seenByGuard.push(TestBed.inject(MemberContext).member?.name);
    const routes = [{ path: 'rewards', component: EmptyComponent, canActivate: [guard] }];
    const { answer, router } = await createRoot({ phone, routes, address: '/rewards' });
    const value = JSON.stringify({ member: MEI, session: MEI.sessionId });
    // The stored member takes 900 ms to arrive, longer than the init document, which opens the gap
    // that this test is about.
    phone.answer('preferences.get', () => new Promise((done) => setTimeout(done, 900, { value })));

    await answer('init.json', initDocument());
    // The init document alone must not start the router, or the guard would run without a member.
    expect(router.navigated).toBe(false);
    await pass(3000);

    expect([router.url, seenByGuard]).toEqual(['/rewards', ['Mei Chan']]);
  });

  it('leads home when a guard refuses the opened address', async () => {
    // The guard refuses the very first navigation, when there is no earlier page to stay on.
    const members = { path: 'rewards', component: EmptyComponent, canActivate: [() => false] };
    const { router } = await startRoot({ routes: [members, ...ANY_ADDRESS], address: '/rewards' });
    expect(router.url).toBe(HOME);
  });

  it('asks the host app for its member once, however many documents come', async () => {
    vi.stubGlobal('isSDK', 1);
    const { answer } = await createRoot();
    // The spy is set before the first document is answered, so that the call for that one is
    // counted too.
    const check = vi.spyOn(TestBed.inject(HostTakeover), 'checkContainerMember');
    await answer('init.json', initDocument());
    TestBed.inject(SubscribeService).next('firstLoadEmbeddedContext', initDocument());
    await pass();
    expect(check).toHaveBeenCalledOnce();
  });

  // The web case gets the same settings as the phone, so the platform alone decides that nothing
  // is started there.
  it.each([
    ['ios', [['https://key@crashes.example/1']]],
    ['web', []],
  ] as const)('on %s starts crash reporting with %j', async (platform, calls) => {
    const { answer } = await createRoot({ phone: new FakePhone(platform) });
    // Replaced before `init.json` is answered, because that document brings the address to report
    // to.
    const init = vi.spyOn(TestBed.inject(SentryService), 'init').mockResolvedValue();
    const settings = { app: { appSentryDsn: 'https://key@crashes.example/1' } };
    await answer('init.json', initDocument({ settings }));
    expect(init.mock.calls).toEqual(calls);
  });

  it('keeps to a language that is chosen, also where a link or a way back names another', async () => {
    const { router } = await startRoot({ address: '/rewards?locale=en' });
    // The order keeps an address to return to, with a language of its own. It has to change along
    // with the current page, and its other parameters, such as `spot=5`, have to survive.
    const sourceUrl = 'https://order.example/menu?locale=en&spot=5';
    const order = Object.assign(new Order(), { sourceUrl });
    TestBed.inject(OrderManager).order = order;
    TestBed.inject(SubscribeService).next('language', 'zh');
    await pass();
    expect(router.url).toBe('/rewards?locale=zh');
    expect(order.sourceUrl).toBe('https://order.example/menu?locale=zh&spot=5');
  });

  // `HOME` is a valid address, so it is the missing brand that keeps the router from starting.
  it('ignores a document without a brand', async () => {
    const { router } = await startRoot({ address: HOME, context: { brandId: undefined } });
    expect(router.navigated).toBe(false);
  });

  it('sets a phone up: device id, push permission and the scheme of payment pages', async () => {
    // Refusing the permission shows both effects at once: no registration for remote
    // notifications, and `unsubscribed` as the state that is passed on.
    const phone = new FakePhone().answer('appboy.requestPermissions', { receive: 'denied' });
    await startRoot({ phone, context: { domain: { iosScheme: 'demo://' } } });

    // The inner quotes belong to the value, since it is stored as JSON.
    expect(localStorage.getItem('deviceId')).toBe('"phone-1"');
    expect(TestBed.inject(MainContext).appSchemesOrigin).toBe('demo://');
    expect(phone.callsOf('appboy.registerForRemoteNotifications')).toEqual([]);
    expect(phone.callsOf('appboy.setPushNotificationSubscriptionType')).toEqual([
      { subscriptionState: 'unsubscribed' },
    ]);
    // On a phone a new window has to end up as a call to the native browser.
    window.open('https://example.com/terms');
    expect(phone.callsOf('browser.open')).toEqual([{ url: 'https://example.com/terms' }]);
  });
});

describe('the frames of the outlets', () => {
  // The dialog route around these pages sets 600 by 700 px. The width of 1px in `item` must not
  // shrink that frame, whereas `ownSize` in `small` replaces the height and leaves the width at
  // 600px.
  const pages = [
    { path: 'item', component: EmptyComponent, data: { width: '1px' } },
    { path: 'small', component: EmptyComponent, data: { ownSize: { height: 'auto' } } },
    { path: 'ad', component: EmptyComponent, data: { background: 'black', containerClass: 'ad' } },
  ];
  const routes: Routes = [
    { path: 'dialog', outlet: 'modal', data: { width: '600px', height: '700px' }, children: pages },
    { path: 'wide', component: EmptyComponent, data: { maxWidth: '2000px' } },
    ...ANY_ADDRESS,
  ];
  const find = (selector: string) => document.querySelector<HTMLElement>(selector);

  // At 390 px the frame fills the window, even for a page with a size of its own. At 1280 px the
  // sizes from the routes apply.
  it.each([
    ['item', 1280, ['600px', '700px', 'white', false]],
    ['item', 390, ['100%', '100%', 'white', false]],
    ['small', 1280, ['600px', 'auto', 'white', false]],
    ['small', 390, ['100%', '100%', 'white', false]],
    ['ad', 1280, ['600px', '700px', 'black', true]],
  ])('shapes the dialog "%s" in a window of %i px', async (page, width, expected) => {
    // Stubbed before the root starts, so that nothing is laid out for another width.
    vi.stubGlobal('innerWidth', width);
    const { routing } = await startRoot({ routes, address: HOME });
    routing.navigateModal(`dialog/${page}`);
    await pass();

    const { style, classList } = find('.aux-container') as HTMLElement;
    expect([style.width, style.height, style.background, classList.contains('ad')]).toEqual(
      expected,
    );
  });

  it.each([true, false])(
    'heeds disableClose=%s when the overlay is tapped',
    async (disableClose) => {
      const { routing } = await startRoot({ routes, address: HOME });
      routing.navigateModal('dialog/item', {}, { queryParams: { disableClose } });
      await pass();
      find('.overlay')?.click();
      await pass();

      // With `disableClose` true the dialog must still be there after the tap, with false it must
      // be gone, so the flag is itself the expected result.
      expect(!!find('.aux-container')).toBe(disableClose);
    },
  );

  it('keeps the keyboard in the sheet that lies over a dialog', async () => {
    const sheet = { path: 'sheet', outlet: 'bottom', component: EmptyComponent };
    const { routing } = await startRoot({ routes: [sheet, ...routes], address: HOME });
    routing.navigateModal('dialog/item');
    await pass();
    routing.navigateBottomPopup('sheet');
    await pass();
    // Focus leaves the sheet while a dialog is open beneath it. It has to come back to the sheet,
    // not go to the dialog.
    find('.bottom-container')?.blur();
    await pass();
    await pass();

    expect(document.activeElement).toBe(find('.bottom-container'));
  });

  it('widens the page for a route that asks for it, and only for that one', async () => {
    const { routing } = await startRoot({ routes, address: '/wide' });
    expect(find('.page-container')?.style.maxWidth).toBe('2000px');
    // Leaving the page must bring the usual 1440px back, which shows that the wide setting does
    // not stick.
    routing.goHome();
    await pass();
    expect(find('.page-container')?.style.maxWidth).toBe('1440px');
  });
});

describe('alerts', () => {
  // Mixes what may stay, the bold text and the bare image, with a script handler, a style sheet
  // and a form, which have to go.
  const hostile =
    '<b>Hi</b><img src=x onerror="alert(1)"><style>body { display: none }</style><form><input></form>';

  it('keep emphasis and lose what would run or change the page', async () => {
    const { dialogs } = await startRoot();
    dialogs.showAlert('', hostile);
    await pass();
    expect(document.querySelector('.message')?.innerHTML).toBe('<b>Hi</b><img src="x">');
  });

  // With `plainText` the same string is shown rather than interpreted, so its tags can be read in
  // the alert and nothing is removed.
  it('show text from an address letter by letter', async () => {
    const { dialogs } = await startRoot();
    dialogs.showAlert('', hostile, null, false, false, { plainText: true });
    await pass();
    expect(alertText()).toBe(hostile);
  });

  it('lead from an expired table back to its store', async () => {
    const { dialogs, router } = await startRoot();
    // The way back is built from these four values: the store goes into the path, the mode, the
    // spot and the key into the query.
    Object.assign(TestBed.inject(OrderContext), { storeId: 5, mode: 'byod', spot: '12', key: 'K' });
    dialogs.showAlert('403', 'TABLE_EXPIRED');
    await pass();
    expect(alertText()).toBe('Ordering session expired.');
    await tap('OK');
    expect(router.url).toBe('/home/store/5?mode=byod&spot=12&key=K');
  });

  // Two failed requests in a row must give one alert and one sign-in. The second case starts with
  // a password dialog open, and the final address shows that the sign-in has taken its place.
  it.each([true, false])(
    'leave one sign-in open after 401s (dialog open: %s)',
    async (inDialog) => {
      // Signing the member out must not clear everything that is stored: the queue entry is
      // checked at the end.
      const local = { queueContextStore: { id: 5 } };
      const { dialogs, routing, router } = await startRoot({ address: '/rewards', local });
      signInMei();
      if (inDialog) routing.navigateModal('auth/password');
      await pass();

      dialogs.showError({ status: 401 });
      dialogs.showError({ status: 401 });
      await pass();
      expect(document.querySelectorAll('app-alert-dialog')).toHaveLength(1);
      await tap('OK');
      await pass(3000);

      expect(router.url).toBe(`${HOME}(modal:auth/login/brand/1)`);
      expect(TestBed.inject(MemberContext).isMember()).toBe(false);
      expect(localStorage.getItem('queueContextStore')).toBe('{"id":5}');
    },
  );
});

// The alert belongs to the session that has expired. By the time it is answered there is a new
// session, which the answer must leave alone, together with the page.
it('after a 401 leaves a member who has signed in anew where he is', async () => {
  const { dialogs, router } = await startRoot({ address: '/rewards' });
  signInMei();
  dialogs.showError({ status: 401 });
  await pass();
  signInMei({ sessionId: 'new' });
  await tap('OK');
  await pass(3000);
  expect([router.url, TestBed.inject(MemberContext).member?.sessionId]).toEqual([
    ...['/rewards', 'new'],
  ]);
});

describe('the back button of a phone', () => {
  it('closes a dialog, then asks once whether to leave', async () => {
    const { phone, routing, router } = await startRoot(onPhone());
    routing.goLogin();
    await pass();
    phone.emit('backButton');
    await pass();
    // The first press closes the sign-in dialog and asks nothing yet.
    expect([router.url, alertText()]).toEqual([HOME, null]);

    // Two presses without a pause between them: the second must not put another question on top of
    // the first.
    phone.emit('backButton');
    phone.emit('backButton');
    await pass();
    expect(document.querySelectorAll('app-alert-dialog')).toHaveLength(1);
    await tap('OK');
    expect(phone.callsOf('app.exitApp')).toHaveLength(1);
  });

  // The message lies over the sign-in dialog, and one press may close the message at most. Both
  // rounds run on the same root, so the dialog has to survive the first for the second to mean
  // anything.
  it('closes a message alone, and keeps one that needs an answer', async () => {
    const { phone, routing, router, dialogs } = await startRoot(onPhone());
    routing.goLogin();
    await pass();
    const signIn = router.url;
    for (const [disableClose, text] of [
      [false, null],
      [true, 'Wrong password'],
    ] as const) {
      dialogs.showAlert('', 'Wrong password', null, false, disableClose);
      await pass();
      phone.emit('backButton');
      await pass(500);
      expect([router.url, alertText()]).toEqual([signIn, text]);
    }
  });

  it('closes a sheet, and stays on the page beneath', async () => {
    const { phone, router } = await startRoot({ ...onPhone(), address: HOME });
    // This second page leaves `HOME` behind it in the history. A press that also stepped back
    // would therefore show up in the address.
    await router.navigateByUrl('/rewards');
    TestBed.inject(MatBottomSheet).open(EmptyComponent);
    await pass(500);
    phone.emit('backButton');
    // Code that the press loads on demand has to arrive before its effect can be checked.
    await vi.dynamicImportSettled();
    await pass(500);
    // Nothing ends the animation here.
    expect(document.querySelector('mat-bottom-sheet-container:not([mat-exit])')).toBeNull();
    expect(router.url).toBe('/rewards');
  });

  // In the app the press leads home and finishes nothing. In the container the address stays as it
  // is, and `core.finish` is called once.
  it.each([
    ['home, in the app', undefined, HOME, []],
    ['out of the container', 1, '/order/store/5/order/7', [expect.anything()]],
  ])('leads from a paid order %s, never to the provider', async (_, isSDK, url, finished) => {
    vi.stubGlobal('isSDK', isSDK);
    // The browser reports that there is no earlier entry to go back to.
    vi.stubGlobal('navigation', { canGoBack: false });
    const { phone, router } = await startRoot({ ...onPhone(), address: HOME });
    await router.navigateByUrl('/order/store/5/order/7');
    phone.emit('backButton');
    await pass(500);
    // Polled, since the call may come later than the passes above. An expected empty list is met
    // at once.
    await expect.poll(() => phone.callsOf('core.finish')).toEqual(finished);
    expect(router.url).toBe(url);
  });

  // The first press has `/rewards` to leave and goes to `HOME` without finishing. The second finds
  // nothing further back and closes the container, while the app around it must keep running.
  it('steps back in the container, and closes it on its first page', async () => {
    vi.stubGlobal('isSDK', 1);
    const { phone, router } = await startRoot({ ...onPhone(), address: HOME });
    await router.navigateByUrl('/rewards');
    phone.emit('backButton');
    await pass();
    expect([router.url, phone.callsOf('core.finish')]).toEqual([HOME, []]);

    phone.emit('backButton');
    // It reads the stored member first.
    await vi.waitFor(() => expect(phone.callsOf('core.finish')).toHaveLength(1));
    expect(phone.callsOf('app.exitApp')).toEqual([]);
  });
});

describe('the finish record of the container', () => {
  // The record carries the member as a JSON string, not as an object.
  const byodMemberStr = JSON.stringify(MEI);

  it('brings the member who signed in there, and the order', async () => {
    const { phoneApp, answer, router } = await startRoot(onPhone());
    const order = { toAppDetailPage: true, storeId: 5, orderId: 9 };
    phoneApp.onCoreFinishData({ closedData: { ...order, byodMemberStr, guestPhone: '51234567' } });
    // This answer has no session id. The one expected below can come only from the finish record,
    // so the two have to be merged.
    await answer('member.json', { data: { id: MEI.id, name: 'Mei Chan', guest: false } });

    expect(TestBed.inject(MemberContext).member).toMatchObject({
      name: 'Mei Chan',
      sessionId: MEI.sessionId,
    });
    expect(localStorage.getItem('tessaly-guest-phone')).toBe('"51234567"');
    expect(router.url).toBe('/order/store/5/order/9?back=false');
  });

  // This record names no member. The one already signed in must be read anew all the same, or the
  // points would stay at 10 instead of 58.
  it('brings the points that an order there has earned a member whom the app has handed over', async () => {
    const { phoneApp, answer } = await startRoot(onPhone());
    signInMei({ membership: { points: 10 } });
    phoneApp.onCoreFinishData({ closedData: { toHomePage: 'true' } });
    await pass();
    await answer('member.json', { data: { ...MEI, membership: { points: 58 } } });

    expect(TestBed.inject(MemberContext).membership?.points).toBe(58);
  });

  it('does not bring back a member who has signed out before his record arrives', async () => {
    const { phoneApp, answer } = await startRoot(onPhone());
    phoneApp.onCoreFinishData({ closedData: { byodMemberStr } });
    // The sign-out comes while the member of the first record is still being fetched. Its
    // unreadable member string must not prevent it.
    phoneApp.onCoreFinishData({ closedData: { logout: true, byodMemberStr: 'not JSON' } });
    await pass();
    // The late answer to the first record, which must now be ignored.
    await answer('member.json', { data: MEI });

    expect(TestBed.inject(MemberContext).member).toBeNull();
  });

  it('closes the dialogs before it shows the home page', async () => {
    const { phoneApp, routing, router } = await startRoot({ address: '/rewards' });
    routing.goLogin();
    await pass();
    phoneApp.onCoreFinishData({ closedData: { toHomePage: 'true' } });
    // After 1050 ms the dialog has gone from the address but the page is still the old one. The
    // move home has to follow within the next 100 ms.
    await pass(1050);
    expect(router.url).toBe('/rewards');
    await pass(100);
    expect(router.url).toBe(HOME);
  });
});
