/*
 * Drives the navigation bar, its query for going home and the member menu of its user button
 * inside a test app. Cases that need a bar start in one helper, which visits an address, creates
 * the bar and returns functions to redraw, read, tap and sign in. State is changed first and read
 * afterwards, because reading redraws. Where an action navigates, the test waits for the address
 * before it goes on.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute } from '@angular/router';
import { arrivalAt, routerAtRest, visit, type VisitOptions } from '@test/fakes/browser-history';
import { settle } from '@test/pages/app';
import { MEI, signInMei } from '@test/records/member';
import { of } from 'rxjs';
import { NativeRoutingService } from '../../../platform/container/native/native-routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { UserButtonComponent } from '../buttons/user-button.component';
import { homeQuery } from './nav-bar-rules';
import { NavBarComponent } from './nav-bar.component';

async function show(
  inputs: object,
  options: VisitOptions & { address?: string; data?: object } = {},
) {
  const app = await visit(options.address ?? '/start', options);
  // The route's data has to be replaced before the bar is created, so that the bar finds the
  // test's record from the start.
  TestBed.inject(ActivatedRoute).data = of(options.data ?? {});
  const fixture = TestBed.createComponent(NavBarComponent);
  const element: HTMLElement = fixture.nativeElement;
  // Inputs go through setInput, as a parent's binding would; marking the view also brings in
  // changes that came by another way, such as a sign-in.
  const draw = (changes: object = {}) => {
    for (const [name, value] of Object.entries(changes)) fixture.componentRef.setInput(name, value);
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
  };
  // An icon button is known by its label, anything else by its trimmed text.
  const texts = (selector: string) => {
    draw();
    return [...element.querySelectorAll(selector)].map(
      (found) => found.getAttribute('aria-label') ?? found.textContent.trim(),
    );
  };
  // Finds a button by its exact visible text in what was last drawn, and does nothing if there is
  // none.
  const tap = (text: string) =>
    [...element.querySelectorAll('button')]
      .find((button) => button.textContent.trim() === text)
      ?.click();
  const signIn = async (member: object = {}) => {
    signInMei({ name: 'Mei', ...member });
    await settle();
    draw();
  };
  draw({ logo: false, ...inputs });
  // Looked up at each call, since the button exists only while the bar draws it.
  const userButton = (): UserButtonComponent =>
    fixture.debugElement.query(By.directive(UserButtonComponent)).componentInstance;
  return { ...app, element, bar: fixture.componentInstance, draw, texts, tap, signIn, userButton };
}

describe('NavBarComponent', () => {
  const ALL = {
    menu: true,
    home: true,
    homeUrl: '/home',
    user: true,
    search: true,
    favorite: true,
  };
  const BUTTONS = 'button[aria-label]';

  // Back takes the place of Menu, and login: false removes the sign-in button. No row shows the
  // favourites although ALL asks for them, because nobody is signed in.
  it.each([
    [{}, false, ['Menu', 'Home', 'Sign in or join', 'Search']],
    [{ back: true, login: false }, false, ['Back', 'Home', 'Search']],
    [{ embedded: true, homeUrl: '' }, false, ['Menu']],
    [{}, true, ['Back to the app', 'Search']],
  ])('with %o, inside the host app: %s, shows %j', async (inputs, isSDK, buttons) => {
    vi.stubGlobal('isSDK', isSDK);
    const { texts } = await show({ ...ALL, ...inputs });
    expect(texts(BUTTONS)).toEqual(buttons);
  });

  // The route's user: false holds even after the input is set to true again, while its search:
  // false is dropped, because search is not among the switches a route may set.
  it('lets the route overrule its own switches only, also after an input has changed', async () => {
    const { draw, texts } = await show(ALL, {
      data: { navbarConfig: { user: false, search: false } },
    });
    draw({ user: true, title: 'Stores' });
    expect(texts(BUTTONS)).toEqual(['Menu', 'Home', 'Search']);
  });

  it('offers the favourites of the store on show once a member has signed in', async () => {
    const address = '/order/store/6/mode/takeaway';
    const settings = { menu: { showFav: true } };
    const { element, texts, signIn } = await show({ favorite: true }, { address, settings });
    expect(texts(BUTTONS)).toEqual([]);
    await signIn();
    expect(texts(BUTTONS)).toEqual(['My favourites']);
    element.querySelector<HTMLElement>(BUTTONS)?.click();
    await arrivalAt('/order/store/6/favorite-item');
  });

  // A mode named in the home address is set, unless the current one is to be kept; then the query
  // leaves the parameter out. Without a mode in the address, null removes it even when keeping was
  // asked for.
  it.each([
    ['/home?mode=catering', false, { mode: 'catering' }],
    ['/home?mode=catering', true, {}],
    ['/home', true, { mode: null }],
  ])('goes home to %s, keeping the mode: %s, with %o', (url, keepMode, mode) => {
    expect(homeQuery(url, keepMode)).toEqual({ back: null, clearOrder: null, ...mode });
  });

  // With mode=byod in the address the guest stays on the page.
  it.each([
    ['/start?back=true', '/home'],
    ['/start?mode=byod', '/start?mode=byod'],
  ])('leads home from %s to %s', async (address, end) => {
    const { bar } = await show({ homeUrl: '/home' }, { address });
    bar.homeClicked();
    expect(await routerAtRest()).toBe(end);
  });

  it('stays when its host refuses to go back', async () => {
    const { bar } = await show({ backCallBack: () => false });
    const back = vi.spyOn(bar.location, 'back');
    bar.backClicked();
    expect(back).not.toHaveBeenCalled();
  });

  it.each([
    [false, '/app/home/brand/1', 0],
    [true, '/start', 1],
  ])(
    'leads on from the first page of a new tab, inside the host app (%s) back to that',
    async (isSDK, end, exits) => {
      // The bar has to be created while the length is still 1, which marks the page as the first
      // of its tab.
      const length = vi.spyOn(history, 'length', 'get').mockReturnValue(1);
      vi.stubGlobal('isSDK', isSDK);
      const { bar, phone } = await show({ back: true });
      // The guest has been on a further page, which is still ahead.
      length.mockReturnValue(2);
      bar.lazyService.setService('RoutingService', TestBed.inject(NativeRoutingService));
      bar.backClicked();
      await arrivalAt(end);
      // Inside the host app the address never changes, so arrival proves nothing and the exit call
      // has to be awaited.
      await vi.waitFor(() => expect(phone.callsOf('core.finish')).toHaveLength(exits));
    },
  );

  // The entry Here, whose match fits the current address, is missing from both expected lists.
  // Inbox is for members, so a guest who taps it gets the sign-in modal.
  it('unfolds children, sends a guest to sign-in, and hides rewards at the point of sale', async () => {
    const inbox = { title: 'Inbox', route: '/inbox', member: true };
    const rewards = { title: 'directory.components.side-menu.rewards', route: '/reward' };
    const here = { title: 'Here', route: '/start', match: 'start' };
    const nav = { 'side-menu': [{ title: 'More', children: [inbox] }, here, rewards] };
    const { bar, texts, signIn } = await show({}, { settings: { nav } });

    await bar.menuItemClicked(bar.menuItems[0], 0);
    expect(texts('nav button')).toEqual(['More', 'Inbox', 'Rewards']);
    await bar.menuItemClicked(inbox);
    await arrivalAt('/start(modal:auth/login/brand/1)');
    await signIn({ extra: { isWebPos: true } });
    expect(texts('nav .entry')).toEqual(['More']);
  });

  // The clicks carry made-up time stamps, from 5000 to 6000 in the first row and to 10000 in the
  // second, so no timer is needed.
  it.each([
    [200, 1],
    [1_000, 0],
  ])('after six clicks %i ms apart has shown the version %i times', async (pause, times) => {
    const { bar } = await show({});
    const shown = vi.spyOn(bar, '_showVersion').mockReturnValue();
    for (let click = 0; click < 6; click++)
      bar.showVersion({ timeStamp: 5_000 + click * pause } as Event);
    expect(shown).toHaveBeenCalledTimes(times);
  });
});

describe('the member menu', () => {
  // A guest at the point of sale gets no entry for signing out. E-stamps need their setting; those
  // two rows leave the other entries open.
  it.each([
    [{ hideNavCrmHome: true }, {}, ['Sign out']],
    [{}, { guest: true, extra: { isWebPos: true } }, ['My orders', 'My details']],
    [{ crm: { enableEstamps: true } }, {}, expect.arrayContaining(['E-stamps', 'Sign out'])],
    [{}, {}, expect.not.arrayContaining(['E-stamps'])],
  ])('follows the settings %j and the member %j', async (settings, member, entries) => {
    const { texts, signIn, userButton } = await show({ user: true }, { settings });
    await signIn(member);
    userButton().selectClicked();
    expect(texts('[role="menuitem"]')).toEqual(entries);
  });

  // Inviting friends opens a modal over the current page, but leads to a page of its own when the
  // user agent names a MiniProgram.
  it.each([
    ['Coupons', '/crm/brand/1/reward'],
    ['E-stamps', '/crm/brand/1/estamps'],
    ['Point history', '/crm/brand/1/membership/transaction-history'],
    ['Inbox', '/crm/brand/1/inbox'],
    ['Invite friends', '/start(modal:crm/brand/1/membership/referral)?back=true'],
    ['Invite friends', '/miniapp/account-info/brand/1', 'MiniProgram'],
    ['My orders', '/crm/brand/1/membership/reorder'],
    ['My details', '/crm/brand/1/membership/profile'],
    ['Addresses', '/crm/brand/1/membership/address'],
    ['Payment methods', '/crm/brand/1/membership/paymentMethods'],
  ])('%s leads to %s', async (entry, address, userAgent = 'Safari') => {
    const settings = { crm: { enableEstamps: true } };
    const { signIn, texts, userButton, tap } = await show({ user: true }, { settings });
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
    await signIn();
    userButton().selectClicked();
    expect(texts('[role="menuitem"]')).toContain(entry);
    tap(entry);
    await arrivalAt(address);
  });
});

describe('signing out', () => {
  // The mocked question answers as soon as it is subscribed to. The matched requests are returned
  // unanswered, so each test decides what the back end does.
  async function signOut(control: string, answer: 'confirm' | 'cancel') {
    const app = await show({ user: true });
    await app.signIn();
    const dialogs = TestBed.inject(DialogService);
    vi.spyOn(dialogs, 'showConfirm').mockReturnValue(of(answer));
    vi.spyOn(dialogs, 'showAlert').mockReturnValue(undefined);
    (control === 'entry' ? app.bar : app.userButton()).logoutClicked();
    await settle();
    return { ...app, requests: app.http.match(({ url }) => url.includes('/store/logout.json')) };
  }

  // The entry in the bar ends at the brand's home, the member menu at the member area's home. For
  // "never answers" the request is simply left open.
  it.each([
    ['entry', 'refuses', '/app/home/brand/1'],
    ['entry', 'never answers', '/app/home/brand/1'],
    ['member menu', 'refuses', '/crm/brand/1/home'],
    ['member menu', 'never answers', '/crm/brand/1/home'],
  ])(
    'by the %s tells the back end, and ends here though that %s',
    async (control, backend, address) => {
      const { bus, requests } = await signOut(control, 'confirm');
      expect(requests).toHaveLength(1);
      if (backend === 'refuses') requests[0].flush({}, { status: 401, statusText: 'Unauthorized' });

      await arrivalAt(address);
      // Both the member in memory and the stored session must be gone, or a reload could bring the
      // member back.
      expect(bus.member).toBeNull();
      expect(localStorage.getItem('session')).not.toContain(MEI.sessionId);
    },
  );

  it.each(['entry', 'member menu'])('by the %s can be cancelled', async (control) => {
    const { bus, requests } = await signOut(control, 'cancel');
    expect(requests).toEqual([]);
    expect(bus.member?.id).toBe(MEI.id);
  });
});
