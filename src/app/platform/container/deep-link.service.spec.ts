import { TestBed } from '@angular/core/testing';
import { routerAtRest, visit } from '@test/fakes/browser-history';
import { FakePhone } from '@test/fakes/fake-phone';
import { setUpApp, settle } from '@test/pages/app';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { NativeStorageService } from '../../core/shell/native-storage.service';
import { DeepLinkService } from './deep-link.service';
import { LazyService } from './lazy.service';
import { NativeContainerService } from './native/native-container.service';
import { NativeRoutingService } from './native/native-routing.service';

describe('DeepLinkService: the address', () => {
  it('queues what a link asks for, until the link has been taken out of the address', async () => {
    await visit(
      '/test/deeplink/store/500?addItemId=500-ITEM1,500-ITEM2&addDiscountCode=ABCD&addOfferId=MYOFFER1&sid=ABCDEFGH&p1=v1&p2=v2',
    );
    const links = TestBed.inject(DeepLinkService);
    const entries = history.length;

    links.processUrl();
    expect(links.orderActions).toMatchObject([
      { action: 'addItem', params: { itemId: '500-ITEM1' }, auto: false },
      { action: 'addItem', params: { itemId: '500-ITEM2' }, auto: false },
      { action: 'addDiscountCodes', params: { code: 'ABCD' }, auto: false },
      { action: 'addCrmOffer', params: { offerId: 'MYOFFER1', flow: 'order' }, auto: false },
    ]);
    expect(localStorage.getItem('session')).toBe('"ABCDEFGH"');

    links.processUrl(true);
    links.processUrl(true);
    expect(await routerAtRest()).toBe('/test/deeplink/store/500?p1=v1&p2=v2');
    expect(history.length).toBe(entries);
    expect(links.popOrderActions()).toHaveLength(8);
    expect(links.orderActions).toEqual([]);
  });

  it.each([
    [false, true, 't=2027-03-04'],
    [true, false, 't=NOW'],
    [true, true, 'nocache=true&t=NOW'],
  ])('fresh menus %s, switch %s: the first fetch gets %s', (fresh, addClearCacheToUrl, key) => {
    setUpApp({ settings: { app: { addClearCacheToUrl } } });
    vi.setSystemTime(new Date(2027, 2, 4, 0, 30));
    DeepLinkService.isClearCache = fresh;
    const menu = '/menu/store/5.json';

    expect(DeepLinkService.addClearCache(`${menu}?a=1`)).toBe(
      `${menu}?a=1&${key.replace('NOW', String(Date.now()))}`,
    );
    expect(DeepLinkService.addClearCache(menu)).toBe(`${menu}?t=2027-03-04`);
    expect(DeepLinkService.addClearCache('/menu/inventory.json')).toBe('/menu/inventory.json');
  });
});

describe('DeepLinkService: inside the container', () => {
  const ANN = { id: 8, sessionId: 'ANN', guest: false, membership: { stampCards: [{ id: 1 }] } };
  let phone: FakePhone;

  beforeEach(() => {
    vi.stubGlobal('isSDK', true);
    phone = new FakePhone()
      .answer('core.getMember', {
        member: '{sessionId=HOST, isGuest=true, clearCache=true, closedData={"toHomePage":"true"}}',
        deviceId: 'host-device',
      })
      .answer('core.getDeeplink', { deeplink: '{addItemId=12, addReorder=broken}' });
  });

  async function loadPage(keepStorage: boolean) {
    const { routing } = await visit('/order', { phone, keepStorage });
    TestBed.inject(LazyService).setService(
      'ContainerService',
      TestBed.inject(NativeContainerService),
    );
    const members = TestBed.inject(MemberContextManager);
    const links = TestBed.inject(DeepLinkService);
    return { routing, members, links, config: TestBed.inject(ConfigService) };
  }

  async function signInOnFirstLoad() {
    const page = await loadPage(false);
    await page.links.checkContainerMember();
    page.members.setMemberData(ANN);
    await settle();
    return page;
  }

  it("takes over the host app's member and link, once", async () => {
    const { links, config } = await loadPage(false);
    void links.checkContainerMember();

    expect(await links.getDeeplinkMemberSid()).toBe('HOST');
    expect([config.getSessionId(), config.getDeviceId()]).toEqual(['HOST', 'host-device']);
    expect(TestBed.inject(MemberContext).member).toMatchObject({
      guest: true,
      isSdkMember: true,
      closedData: { toHomePage: 'true' },
    });
    expect(links.orderActions).toMatchObject([{ action: 'addItem', params: { itemId: '12' } }]);
    expect(DeepLinkService.isClearCache).toBe(true);
  });

  it('keeps who signed in through a reload, and hands him back once', async () => {
    await signInOnFirstLoad();
    expect(ANN.membership.stampCards).toHaveLength(1);

    const { links, config, routing } = await loadPage(true);
    await links.checkContainerMember();
    await settle();
    expect(TestBed.inject(MemberContext).member?.id).toBe(8);
    expect([config.getSessionId(), await links.getDeeplinkMemberSid()]).toEqual(['ANN', 'ANN']);
    expect(links.deeplinkMember?.sessionId).toBe('HOST');
    expect(links.orderActions).toEqual([]);

    links.guestEmail = 'ann@mail.example';
    await routing.finish({ orderId: 3 });
    await routing.finish();
    expect(phone.callsOf('core.finish')).toEqual([
      {
        closedData: {
          orderId: 3,
          guestEmail: 'ann@mail.example',
          byodMemberStr: expect.stringMatching(/"sessionId":"ANN".*"stampCards":\[\]/),
        },
      },
      { closedData: { guestEmail: 'ann@mail.example' } },
    ]);
  });

  it('keeps a member who is set again before the host app has answered', async () => {
    await signInOnFirstLoad();
    const { links } = await loadPage(true);
    await links.saveByodMember(ANN);
    expect(await links.getByodMemberSid()).toBe('ANN');
  });

  it('lets go of the member whom it hands back, although writing is prohibited by then', async () => {
    const { links, routing } = await signInOnFirstLoad();
    NativeStorageService.prohibitWritingToStorage = true;
    await routing.finish();
    expect(await links.getByodMember()).toBeNull();
  });

  it.each(['finish', 'dismiss'] as const)('starts afresh after %s', async (close) => {
    await signInOnFirstLoad();
    await TestBed.inject(NativeRoutingService)[close]();
    expect(phone.callsOf(`core.${close}`)).toHaveLength(1);

    const { links, config } = await loadPage(true);
    await links.checkContainerMember();
    expect(config.getSessionId()).toBe('HOST');
    expect(links.orderActions).toHaveLength(1);
  });

  it.each([
    ['a guest', { ...ANN, guest: true }, true],
    ["the host app's own member", { ...ANN, sessionId: 'HOST' }, true],
    ['anybody outside the container', ANN, false],
  ])('forgets the kept member for %s', async (_, member, isSDK) => {
    const { links } = await signInOnFirstLoad();
    vi.stubGlobal('isSDK', isSDK);
    await links.saveByodMember(member);
    expect([await links.getByodMember(), await links.getByodMemberSid()]).toEqual([
      null,
      undefined,
    ]);
  });

  it('closes although the storage fails', async () => {
    const { routing } = await signInOnFirstLoad();
    phone.answer('preferences.get', new Error('no storage'));
    await routing.finish({ logout: true });
    expect(phone.callsOf('core.finish')).toEqual([{ closedData: { logout: true } }]);
  });
});
