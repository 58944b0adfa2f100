import { TestBed } from '@angular/core/testing';
import { visit } from '@test/fakes/browser-history';
import { FakePhone } from '@test/fakes/fake-phone';
import { settle } from '@test/pages/app';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import { NativeStorageService } from '../../core/shell/native-storage.service';
import { DeepLinkService } from './deep-link.service';
import { HostTakeover } from './host-takeover';
import { LazyService } from './lazy.service';
import { ContainerMember } from './links/container-member';
import { NativeContainerService } from './native/native-container.service';
import { NativeRoutingService } from './native/native-routing.service';

describe('HostTakeover', () => {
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
    const takeover = TestBed.inject(HostTakeover);
    const kept = TestBed.inject(ContainerMember);
    const links = TestBed.inject(DeepLinkService);
    return { routing, members, takeover, kept, links, config: TestBed.inject(ConfigService) };
  }

  async function signInOnFirstLoad() {
    const page = await loadPage(false);
    await page.takeover.checkContainerMember();
    page.members.setMemberData(ANN);
    await settle();
    return page;
  }

  it("takes over the host app's member and link, once", async () => {
    const { takeover, links, config } = await loadPage(false);
    void takeover.checkContainerMember();

    expect(await takeover.getDeeplinkMemberSid()).toBe('HOST');
    expect([config.getSessionId(), config.getDeviceId()]).toEqual(['HOST', 'host-device']);
    expect(TestBed.inject(MemberContext).member).toMatchObject({
      guest: true,
      isSdkMember: true,
      closedData: { toHomePage: 'true' },
    });
    expect(links.orderActions).toMatchObject([{ action: 'addItem', params: { itemId: '12' } }]);
    expect(takeover.isClearCache).toBe(true);
  });

  it('keeps who signed in through a reload, and hands him back once', async () => {
    await signInOnFirstLoad();
    expect(ANN.membership.stampCards).toHaveLength(1);

    const { takeover, links, config, routing } = await loadPage(true);
    await takeover.checkContainerMember();
    await settle();
    expect(TestBed.inject(MemberContext).member?.id).toBe(8);
    expect([config.getSessionId(), await takeover.getDeeplinkMemberSid()]).toEqual(['ANN', 'ANN']);
    expect(takeover.deeplinkMember?.sessionId).toBe('HOST');
    expect(links.orderActions).toEqual([]);

    takeover.guestEmail = 'ann@mail.example';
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
    const { takeover, kept } = await loadPage(true);
    await takeover.saveByodMember(ANN);
    expect(await kept.getKeptSid()).toBe('ANN');
  });

  it('lets go of the member whom it hands back, although writing is prohibited by then', async () => {
    const { kept, routing } = await signInOnFirstLoad();
    NativeStorageService.prohibitWritingToStorage = true;
    await routing.finish();
    expect(await kept.getKept()).toBeNull();
  });

  it.each(['finish', 'dismiss'] as const)('starts afresh after %s', async (close) => {
    await signInOnFirstLoad();
    await TestBed.inject(NativeRoutingService)[close]();
    expect(phone.callsOf(`core.${close}`)).toHaveLength(1);

    const { takeover, links, config } = await loadPage(true);
    await takeover.checkContainerMember();
    expect(config.getSessionId()).toBe('HOST');
    expect(links.orderActions).toHaveLength(1);
  });

  it.each([
    ['a guest', { ...ANN, guest: true }, true],
    ["the host app's own member", { ...ANN, sessionId: 'HOST' }, true],
    ['anybody outside the container', ANN, false],
  ])('forgets the kept member for %s', async (_, member, isSDK) => {
    const { takeover, kept } = await signInOnFirstLoad();
    vi.stubGlobal('isSDK', isSDK);
    await takeover.saveByodMember(member);
    expect([await kept.getKept(), await kept.getKeptSid()]).toEqual([null, undefined]);
  });

  it('closes although the storage fails', async () => {
    const { routing } = await signInOnFirstLoad();
    phone.answer('preferences.get', new Error('no storage'));
    await routing.finish({ logout: true });
    expect(phone.callsOf('core.finish')).toEqual([{ closedData: { logout: true } }]);
  });
});
