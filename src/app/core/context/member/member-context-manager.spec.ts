/*
 * Plays guest sign-in, a change of member, the takeover from a host app and sign-out against a
 * mocked back end. A new app is started before each test, which leaves the request controller, the
 * bus and the manager in shared variables. A request stays open until the test answers it, so
 * another sign-in can be placed between a request and its answer. Results are read from the member
 * stores, the session in the config service and the device's storage, which have to agree.
 */
import type { HttpTestingController, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { settle, setUpApp } from '@test/pages/app';
import { ConfigService } from '../../backend/profile/config.service';
import { StorageService } from '../../backend/storage/storage.service';
import { HOST_TAKEOVER } from '../../upper-services';
import type { SubscribeService } from '../bus/subscribe.service';
import { MainContext } from '../main-context';
import { MemberContext } from './member-context';
import { MemberContextManager } from './member-context-manager';

const GUEST = { id: 1, sessionId: 'guest-session', guest: true, method: 'device' };
const ANN = { id: 7, sessionId: 'ann-session', guest: false, membership: { points: 5 } };

describe('MemberContextManager', () => {
  let http: HttpTestingController;
  let bus: SubscribeService;
  let manager: MemberContextManager;
  const member = () => TestBed.inject(MemberContext).member;
  const session = () => TestBed.inject(ConfigService).getSessionId();
  // `match` also takes what it finds off the list of open requests, so a second call with the same
  // name returns only those sent since the first.
  const requests = (name: string) => http.match(({ url }) => url.includes(`/store/${name}.json`));

  // With `keepStorage` it stands for a reload: the services are new, but what the device holds is
  // still there.
  async function start(keepStorage = false) {
    ({ http, bus } = setUpApp({ keepStorage }));
    manager = TestBed.inject(MemberContextManager);
    await settle();
  }

  beforeEach(() => start());

  it('signs one guest in for all who ask meanwhile, and none while a session is held', async () => {
    const callback = vi.fn();
    // The first call sends the request, and the next two join its promise, so one answer serves
    // all three.
    manager.checkDeviceLogin();
    manager.deviceLogin(callback);
    const done = manager.checkGuestLogin();

    const sent = requests('devicelogin');
    sent[0].flush({ data: GUEST });
    await done;
    // The guest's session is held by now, so this check must send nothing.
    manager.checkDeviceLogin();

    expect([sent.length, requests('devicelogin').length]).toEqual([1, 0]);
    expect(callback).toHaveBeenCalledExactlyOnceWith(GUEST);
    expect([session(), TestBed.inject(MainContext).member]).toEqual(['guest-session', GUEST]);
  });

  it.each<[string, (request: TestRequest) => void]>([
    ['an empty answer', (request) => request.flush({})],
    ['a failure', (request) => request.error(new ProgressEvent('error'))],
  ])('answers after %s, and tries again when asked', async (_, answer) => {
    const callback = vi.fn();
    manager.deviceLogin(callback);
    const done = manager.checkGuestLogin();
    answer(requests('devicelogin')[0]);

    expect(await done).toBe(true);
    expect(callback).toHaveBeenCalledExactlyOnceWith(null);
    // The finished attempt is forgotten even when it brought no guest. Otherwise this call would
    // join the old promise and no second request would go out.
    manager.checkDeviceLogin();
    expect(requests('devicelogin')).toHaveLength(1);
  });

  it('drops a slow guest answer when a member has signed in', async () => {
    manager.checkDeviceLogin();
    // Signs in between the request and its answer. Whether a member is held is asked only after
    // the answer, so the guest is dropped.
    manager.setMemberData(ANN);
    requests('devicelogin')[0].flush({ data: GUEST });
    await settle();

    expect([member(), session()]).toEqual([ANN, 'ann-session']);
  });

  it("signs no guest in inside the wallet's container", () => {
    // No session is held here, so the container is the only thing that can stop the sign-in.
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 MiniProgram');
    manager.checkDeviceLogin();
    expect(requests('devicelogin')).toEqual([]);
  });

  it('hands only real members to the ordering browser, and only at sign-in', () => {
    const handOver = vi.spyOn(TestBed.inject(HOST_TAKEOVER), 'saveByodMember');

    // Without `guest: false` the record does not count as a real member and is not handed over.
    manager.setMemberData({ id: 2, sessionId: 's2' });
    manager.setMemberData(ANN);
    // An update never hands over. This record has neither session nor membership, so both stay as
    // the sign-in left them.
    manager.updateMemberData({ id: 7, guest: false, name: 'Ann' });

    expect(handOver).toHaveBeenCalledExactlyOnceWith(ANN);
    expect([member()?.name, session()]).toEqual(['Ann', 'ann-session']);
    expect(TestBed.inject(MemberContext).membership).toEqual({ points: 5 });
  });

  it("keeps neither a member's points nor his contact for the next one", async () => {
    manager.setMemberData(ANN);
    localStorage.setItem('tessaly-guest-email', '"ann@home.example"');
    // The new record has no membership, and a mere update would keep the old one. The 5 points
    // must therefore be cleared before it is taken.
    manager.setMemberData({ id: 8, sessionId: 'bob-session', guest: false });

    const memberships = [MainContext, MemberContext].map(
      (store) => TestBed.inject<MainContext | MemberContext>(store).membership,
    );
    expect(memberships).toEqual([null, null]);
    expect(localStorage.getItem('tessaly-guest-email')).toBeNull();
    await settle();
    const key = 'type=init&groupId=1&brandId=1&locale=multi';
    expect(await TestBed.inject(StorageService).getStorage(key)).toMatchObject({
      member: { id: 8 },
    });
  });

  it("takes over the host app's member, device and language", () => {
    bus.next('sdkMemberContext', { ...ANN, name: 'Ann', deviceId: 'host', language: 'zh' });

    const keys = ['deviceId', 'locale', 'tessaly-guest-name', 'tessaly-guest-email'];
    // Values are stored as JSON, hence the inner quotes. A contact field that the host's record
    // lacks is written as an empty text.
    expect(keys.map((key) => localStorage.getItem(key))).toEqual(['"host"', '"zh"', '"Ann"', '""']);
    expect([member()?.id, session()]).toEqual([7, 'ann-session']);

    // Back from a payment page, with what was typed and chosen in the container.
    bus.next('language', 'en');
    localStorage.setItem('tessaly-guest-email', '"ann@home.example"');
    // `isBack` ends the takeover before the contact fields and the language, so "en" and the typed
    // address stay although the record says "zh".
    bus.next('sdkMemberContext', { ...ANN, deviceId: 'host', language: 'zh', isBack: true });
    expect(keys.map((key) => localStorage.getItem(key))).toEqual([
      ...['"host"', '"en"', '"Ann"', '"ann@home.example"'],
    ]);
  });

  describe('signOut', () => {
    beforeEach(async () => {
      manager.setMemberData(ANN);
      localStorage.setItem('queueContextStore', '{"ticket":{}}');
      localStorage.setItem('tessaly-guest-email', '"ann@home.example"');
      // An old saved record that still names the member. After the sign-out and a restart it must
      // not bring her back.
      const stale = { member: ANN, session: ANN.sessionId };
      await TestBed.inject(StorageService).setStorage('type=member', stale);
      await settle();
    });

    it.each<[string, (request: TestRequest) => void]>([
      ['refuses', (request) => request.flush('', { status: 401, statusText: 'Unauthorized' })],
      ['does not answer', () => undefined],
    ])('works when the back end %s', async (_, answer) => {
      // Not awaited yet: the logout request goes out at once and has to be answered first. In the
      // second row it stays open, and the sign-out must resolve all the same.
      const done = manager.signOut();
      const [logout] = requests('logout');
      answer(logout);
      await done;

      // The request has to be sent before the session is cleared, or it would not name the session
      // to end.
      expect(logout.request.headers.get('sid')).toBe('ann-session');
      expect([member(), TestBed.inject(MainContext).member, session()]).toEqual([null, null, null]);
      // Nobody asks for this guest: the change of session sets off the sign-in, and only one.
      expect(requests('devicelogin')).toHaveLength(1);
      expect(localStorage.getItem('queueContextStore')).toBe('null');
      expect(localStorage.getItem('tessaly-guest-email')).toBeNull();
      expect(bus.get('updateQueueTicket')).toEqual({ clear: true });

      await settle();
      // Starts again on the same storage, where any leftover of the member would sign her in.
      await start(true);
      expect([member(), session()]).toEqual([null, null]);
    });

    it('leaves alone the guest who has followed on a refused session', async () => {
      const refusal = {};
      // Notes the failure while the member's session is held. By the time `endSession` compares,
      // the guest's session has replaced it, so nobody is signed out. The result is true because a
      // guest is not a member.
      TestBed.inject(ConfigService).noteFailure(refusal);
      manager.setMemberData(GUEST);
      expect(await manager.endSession(refusal)).toBe(true);
      expect(session()).toBe(GUEST.sessionId);
    });

    it('can leave the queue ticket', async () => {
      // Neither the stored ticket nor the bus may be touched, as a page that heard of a clearing
      // would drop its ticket.
      await manager.signOut({ keepQueueTicket: true });
      expect(localStorage.getItem('queueContextStore')).toBe('{"ticket":{}}');
      expect(bus.get('updateQueueTicket')).toBeUndefined();
    });
  });
});
