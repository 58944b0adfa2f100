/*
 * Checks whose conversation the chat opens, where it opens and when the widget is loaded or
 * removed. A helper puts the app into one of three places, and the tests then read the record
 * published on `window` and look for the script element in the document. Both outlive a single
 * service instance, so a cleanup follows each test.
 */
import { TestBed } from '@angular/core/testing';
import { setUpApp } from '@test/pages/app';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { MemberContext } from '../../core/context/member/member-context';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { ChatService } from './chat.service';

type Place = 'browser' | 'container' | 'shell';

/**
 * Sets up the address, the brand and the place before the service is created. The member has the
 * id 5 and the backend id 88, and the latter is the one expected as `uid`.
 */
function start(place: Place, query = '', signedIn = false): ChatService {
  history.replaceState(null, '', `/${query}`);
  const brand = { id: 1, name: 'Olvane', name_zh: '奧凡', colors: { primary: '#123456' } };
  setUpApp({ context: { domain: { name: 'order.example' }, brand } });
  if (signedIn) TestBed.inject(MemberContext).member = { id: 5, backendId: 88, guest: false };
  if (place === 'container') vi.stubGlobal('isSDK', true);
  vi.spyOn(TestBed.inject(ShellBridge), 'isNativePlatform').mockReturnValue(place === 'shell');
  return TestBed.inject(ChatService);
}

const script = () => document.getElementById('chatbot-script-id');

describe('ChatService', () => {
  // The document is shared between tests, and a script element left behind would keep the next
  // `wait` from configuring anything.
  afterEach(() => {
    TestBed.inject(ChatService).rmChatBot();
  });

  // In a browser the member's 88 overrules the address's 7, while in the container 7 wins and 88
  // fills in when the address has none. The native shell goes by the address alone. The text
  // "null" counts as no id.
  it.each<[Place, string, boolean, string | undefined]>([
    ['browser', '?uid=7', true, '88'],
    ['browser', '?uid=7', false, '7'],
    ['browser', '?uid=null', false, undefined],
    ['container', '?uid=7', true, '7'],
    ['container', '', true, '88'],
    ['shell', '?uid=7', true, '7'],
    ['shell', '', true, undefined],
  ])(
    'in the %s at "%s" (signed in: %s) opens the conversation of %s',
    (place, query, signedIn, uid) => {
      start(place, query, signedIn).init();
      expect(window.SSconfigwidget?.['uid']).toBe(uid);
      expect(window.SSconfigwidget?.['uid_prefix']).toBe(place === 'browser' ? undefined : 'app');
    },
  );

  it('loads the widget at first use, reopens it later, and loads it anew after its removal', () => {
    // The query is decoded as form data, so the plus sign in the payload becomes a space. Its
    // language overrules that of the app.
    const chat = start('browser', '?default_lang=zh_HK&begin_payload=my+order');
    const [launched, closed] = [vi.fn(), vi.fn()];
    chat.open();
    expect(window.SSconfigwidget).toMatchObject({
      default_state: 'open',
      header_title: 'Olvane Live Chat',
      primary_colour: '#123456',
      default_lang: 'zh_HK',
      begin_payload: 'my order',
      persis_user_dev: 'dev',
    });
    // Nothing has drawn the header yet, so there is no close control to listen to.
    expect(chat.listenClose(closed)).toBe(false);

    // Draws by hand what the service looks for: the launcher icon that `open` clicks and a header
    // whose second child closes the widget.
    document.body.insertAdjacentHTML(
      'beforeend',
      '<div id="chat-widget"><p class="sc-header"><i></i><b></b></p><div class="sc-closed-icon"></div></div>',
    );
    script()?.dispatchEvent(new Event('load'));
    document.querySelector('.sc-closed-icon')?.addEventListener('click', launched);
    chat.open();
    expect(chat.listenClose(closed)).toBe(true);
    document.querySelector<HTMLElement>('.sc-header b')?.click();
    // One launch shows that the second `open` clicked the icon instead of configuring the widget
    // again.
    expect([launched.mock.calls.length, closed.mock.calls.length]).toEqual([1, 1]);

    chat.rmChatBot();
    expect(script()).toBeNull();
    chat.open();
    expect(script()).not.toBeNull();
  });

  it('takes a member’s conversation off the page with the sign-out', () => {
    const chat = start('browser');
    chat.open();
    const bus = TestBed.inject(SubscribeService);
    bus.next('member', { id: 5, guest: false });
    expect(script()).not.toBeNull();
    // A null after a member is what counts as a sign-out. Nobody has called `wait` here, so the
    // script stays away.
    bus.next('member', null);
    expect(script()).toBeNull();
  });

  it('waits closed on every page, also for whoever comes after a member', () => {
    const chat = start('browser');
    const bus = TestBed.inject(SubscribeService);
    bus.next('member', { id: 5, backendId: 88, guest: false });
    chat.wait();
    expect(window.SSconfigwidget).toMatchObject({ default_state: 'close', uid: '88' });
    bus.next('member', null);
    // The sign-out handler removed the widget and, because it waits, configured it afresh for a
    // visitor without an id.
    expect(window.SSconfigwidget).not.toHaveProperty('uid');
    expect(script()).not.toBeNull();

    chat.rmChatBot();
    chat.open();
    // The script element is already there, so `wait` leaves the record of the opened widget alone.
    chat.wait();
    expect(window.SSconfigwidget?.['default_state']).toBe('open');
  });

  it('opens the brand’s chat page in the app’s ordering browser, and here without one', () => {
    const chat = start('shell', '', true);
    const open = vi.spyOn(chat.routingService, 'canOpenSdkBrowser').mockReturnValue(true);
    chat.open();
    // The domain has no scheme and gets https. Here the member's id is sent even from the shell,
    // and `t` is the current time, hence the open pattern.
    expect(open.mock.calls[0][0].url).toMatch(
      /^https:\/\/order\.example\/home\/brand\/1\/chatbot\?default_lang=en_US&uid=88&t=\d+$/,
    );
    expect(script()).toBeNull();

    // A refusal from the routing service leads back to the widget on this page.
    open.mockReturnValue(false);
    chat.open();
    expect(script()).not.toBeNull();
  });
});
