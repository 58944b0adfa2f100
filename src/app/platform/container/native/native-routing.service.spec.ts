/*
 * Checks when ordering opens in the shell's container and when it stays in the app's own router.
 * Each test starts the app at `/a` on a fake phone, triggers ordering, then compares the route
 * with the recorded `core.openBrowser` calls. The options of those calls show how address, member
 * and settings are put together.
 */
import type { OrderNowRequest } from '../../navigation/targets/order-now';
import { TestBed } from '@angular/core/testing';
import { routerAtRest, visit } from '@test/fakes/browser-history';
import { FakePhone } from '@test/fakes/fake-phone';
import { ConfigService } from '../../../core/backend/profile/config.service';
import type { AppSettings } from '../../../core/context/settings';
import type { BrandDomain } from '../../../core/context/init/init-document';
import { OrderNowService } from '../../navigation/targets/order-now.service';
import { NativeAppListenerService } from './native-app-listener.service';
import { NativeRoutingService } from './native-routing.service';

const DOMAIN = { name: 'o.example', iosUniversalLink: 'https://app.example/' };
const TAKEAWAY: OrderNowRequest = { storeMode: true, storeId: 5, mode: 'takeaway' };

function hostApp(app: AppSettings = {}, phone = new FakePhone(), domain: BrandDomain = DOMAIN) {
  // The container switch is on unless a test's own `app` settings, spread after it, turn it off.
  const settings = { app: { useSdkForOrderingInApp: true, ...app } };
  return visit('/a', { phone, settings, context: { domain } });
}

describe('NativeRoutingService', () => {
  it('opens ordering in the container, for its member, and hears how it ended', async () => {
    const finishData = { closedData: { toHomePage: 'true' } };
    const { phone } = await hostApp(
      { sdkClosedData: { toAppDetailPage: true }, externalProtocols: ['pay://'] },
      new FakePhone().answer('core.getFinishData', finishData),
    );
    const onCoreFinishData = vi.fn();
    // The listener is registered before ordering starts, so that it is there when the finish
    // record comes back from the container.
    TestBed.inject(NativeAppListenerService).setAppLinkListener({ onCoreFinishData });
    TestBed.inject(ConfigService).setSessionId('S1');
    NativeRoutingService.setClearCache(true);

    TestBed.inject(OrderNowService).orderNowHandle({
      ...TAKEAWAY,
      sdkDeeplinkParams: { addItemId: 12 },
    });
    // The page underneath keeps its route while the container is opened.
    expect(await routerAtRest()).toBe('/a');
    expect(phone.callsOf('core.openBrowser')).toMatchObject([
      {
        url: 'https://o.example/order/store/5/mode/takeaway?brandId=1&mode=takeaway&locale=en',
        deeplink: { addItemId: 12 },
        externalProtocols: ['mpay://', 'pay://'],
        exitUniversalLinks: ['rdvohkdownloadapp=true&requireMember'],
        member: {
          sessionId: 'S1',
          isGuest: true,
          clearCache: true,
          universalLink: 'https://app.example/',
          closedData: '{"toAppDetailPage":true}',
        },
      },
    ]);
    // The flag set above went out with the member as `clearCache` and is used up by that one
    // opening.
    expect(NativeRoutingService.getClearCache()).toBe(false);
    expect(onCoreFinishData).toHaveBeenCalledWith(finishData);
  });

  // Each row takes away one condition for the container, and ordering falls back to the route with
  // `back=true`. The rows hold functions because the app can only be set up once the test runs.
  // `vi.stubGlobal` returns a truthy value, so `hostApp()` still runs after it, with the global
  // already in place.
  it.each([
    ['with the switch off', () => hostApp({ useSdkForOrderingInApp: false })],
    ['in a browser', () => hostApp({}, new FakePhone('web'))],
    ['without a domain', () => hostApp({}, new FakePhone(), {})],
    ['inside the container', () => vi.stubGlobal('isSDK', true) && hostApp()],
  ])('orders in place %s', async (_, start) => {
    const { phone } = await start();
    TestBed.inject(OrderNowService).orderNowHandle(TAKEAWAY);
    expect(await routerAtRest()).toBe('/order/store/5/mode/takeaway?back=true');
    expect(phone.callsOf('core.openBrowser')).toEqual([]);
  });

  // A given address is used unchanged, locale included. Otherwise it is built from the store and
  // the mode, here with an empty spot and key 0.
  it.each([
    [{ url: 'https://o.example/x?locale=th' }, 'https://o.example/x?locale=th'],
    [
      { storeId: 5, mode: 'dinein', toDineinSpot: false },
      'https://o.example/order/store/5/mode/dinein?brandId=1&spot=&key=0&locale=en',
    ],
  ])('opens %j, but not when it is only asked', async (options, url) => {
    const { routing, phone } = await hostApp();
    // With false as second argument the method only answers. The single call expected below,
    // carrying Ann, proves that this line opened nothing.
    expect(routing.canOpenSdkBrowser(options, false)).toBe(true);
    routing.canOpenSdkBrowser({ ...options, member: { name: 'Ann' } });
    expect(phone.callsOf('core.openBrowser')).toMatchObject([{ url, member: { name: 'Ann' } }]);
  });
});
