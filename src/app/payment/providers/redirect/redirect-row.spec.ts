/** The providers that lead away from the page, the aggregator's included, as the manager hands them out. */
import { TestBed } from '@angular/core/testing';
import { FakePhone } from '@test/fakes/fake-phone';
import { settle } from '@test/pages/app';
import { openPayingPage } from '@test/pages/paying-page';
import { type BistroOptions, openBistro } from '@test/records/bistro';
import { ConfigService } from '../../../core/backend/profile/config.service';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { HostTakeover } from '../../../platform/container/host-takeover';
import { PaymentManager } from '../../framework/methods/payment-manager';
import type { PostedCharge } from '../../framework/methods/payment-records';

const LINK = 'https://host.test/open?from=order';
const ORDER = '/order/store/5/order/@orderId?clearOrder=true';
const WEB = location.origin + ORDER;
const IN_APP = `halfmoon://app${ORDER}`;

function configOf(key: string): PaymentConfig {
  const [gateway, method, sub] = key.split('/');
  return { gateway, method, sub };
}
const channel = (sub: string) => `bizforest/bizforest/${sub}`;

const PLACES = {
  browser: ['web', false],
  'iOS app': ['ios', false],
  'Android app': ['android', false],
  'iOS host': ['ios', true],
  'Android host': ['android', true],
} as const;
type Place = keyof typeof PLACES;

async function choose(key: string, place: Place, install = true, options: BistroOptions = {}) {
  const [platform, isSDK] = PLACES[place];
  vi.stubGlobal('isSDK', isSDK);
  const phone = new FakePhone(platform).answer('core.isInstalledApp', { install });
  const bistro = openBistro({
    routes: [{ path: '**', children: [] }],
    context: { domain: { iosScheme: 'halfmoon://app' } },
    providers: [phone.provider],
    ...options,
  });
  bistro.add('noodles');
  TestBed.inject(HostTakeover).deeplinkMember = { universalLink: LINK };
  const page = openPayingPage();
  const component = await page.choose(configOf(key));
  await settle();
  return { ...bistro, page, phone, component };
}

it.each([
  ['eft-hk/alipay', 'AlipayClient', 'MicroMessenger'],
  ['mpay/wechat-app', 'MicroMessenger', 'AlipayClient'],
  ['payme/payme', 'Chrome', 'AlipayClient'],
  ['icbc/wechat', 'Chrome', 'MicroMessenger'],
  [channel('octopus'), 'Chrome', 'MicroMessenger'],
  [channel('applepay'), 'iPhone', 'Android'],
  [channel('googlepay'), 'Android', 'iPhone'],
])('%s is offered in %s, and not in %s', async (key, ...agents) => {
  const offered = [];
  for (const agent of agents) {
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent);
    openBistro();
    offered.push(!!(await TestBed.inject(PaymentManager).config2Component(configOf(key))));
  }
  expect(offered).toEqual([true, false]);
});

it.each<[string, Place, string | null, string?]>([
  ['mpay/oepay', 'browser', null],
  ['mpay/oepay', 'iOS app', 'octopus://', 'Octopus'],
  ['mpay/wechat-app', 'Android app', 'com.tencent.mm', 'WeChat'],
  ['octopus/octopus', 'iOS app', null],
  ['octopus/octopus', 'Android host', 'com.octopuscards.nfc_reader', 'Octopus'],
  ['payme/payme', 'iOS app', 'hsbcpaymepay://', 'PayMe'],
  ['icbc/wechat', 'iOS app', null],
  ['icbc/wechat', 'iOS host', 'weixin://', 'WeChat'],
  [channel('octopus'), 'iOS app', null],
  [channel('hsbcpayme'), 'Android app', 'hk.com.hsbc.paymefromhsbc', 'PayMe'],
  [channel('wechatpayhk'), 'iOS host', 'weixin://', 'WeChat'],
  [channel('alipay'), 'iOS app', 'alipayhk://', 'AlipayHK'],
  [channel('alipaycn'), 'iOS app', 'alipay://', 'Alipay'],
  [channel('mpay'), 'iOS app', null],
])('%s in the %s cannot pay without the app: %s', async (key, place, app, name) => {
  const { phone, component, alert } = await choose(key, place, false);
  expect(phone.callsOf('core.isInstalledApp')).toEqual(app ? [{ key: app }] : []);
  expect(component.isValid()).toBe(!app);
  expect(alert.mock.calls).toEqual(app ? [['', expect.stringContaining(`the ${name} app`)]] : []);
});

it("looks for MPay's app in a production build", async () => {
  vi.spyOn(ConfigService.prototype, 'isPrd').mockReturnValue(true);
  const { phone } = await choose(channel('mpay'), 'iOS app');
  expect(phone.callsOf('core.isInstalledApp')).toEqual([{ key: 'mpay://' }]);
});

// prettier-ignore
it.each<[string, Place, object]>([
  ['eft-hk/alipay', 'iOS app', { returnUrl: WEB, wallet: 'HK', appPay: 'APP' }],
  ['mpay-cn/alipay', 'browser', { returnUrl: WEB, agent: 'mobile' }],
  ['icbc/alipay', 'iOS app', { returnUrl: IN_APP, pendingUrl: IN_APP }],
  ['maya/creditcard', 'iOS app', { returnUrl: IN_APP }],
  ['octopus/octopus', 'iOS host', { returnUrl: WEB, universalUrl: `${LINK}&redirect=@verifyUrl` }],
  ['payme/payme', 'iOS host', { returnUrl: WEB, universalUrl: `${LINK}&redirect=@verifyUrl` }],
  ['payme/payme', 'iOS app', { returnUrl: IN_APP }],
  ['icbc/wechat', 'iOS host', { returnUrl: `${LINK}&redirect=${WEB}`, pendingUrl: WEB }],
  ['icbc/wechat', 'Android host', { returnUrl: WEB }],
  [channel('hsbcpayme'), 'iOS app', { returnUrl: WEB }],
])('%s in the %s posts %j', async (key, place, charge) => {
  const { page } = await choose(key, place);
  expect(await page.pay()).toMatchObject(charge);
});

it.each([
  ['payme/payme', 0],
  ['octopus/octopus', 1],
])('where the brand hides what headings it can, %s has %i', async (key, count) => {
  const settings = { disappearPaymentTitleAtComponent: true };
  const { page } = await choose(key, 'browser', true, { settings });
  expect(page.all('app-payment-area > h3')).toHaveLength(count);
});

it("Xendit's wallets cannot be paid with when the configuration names none", async () => {
  const { component } = await choose('xendit/xendit/ewallet', 'browser');
  expect(component.isValid()).toBe(false);
});

describe('an odd answer', () => {
  const FAILED = ['Payment failed', expect.any(String)];
  const CHANNELS = ['mpgs', 'alipay', 'octopus', 'hsbcpayme', 'wechatpayhk'].map(channel);

  it.each(['payme/payme', 'oepay/oepay', 'eft/oepay', 'icbc/wechat', ...CHANNELS])(
    "to %s, without an address, leads to the order's page",
    async (key) => {
      const { page, alert } = await choose(key, 'browser');
      await page.comesBackUnpaid({});
      expect([page.address(), alert.mock.calls]).toEqual(['/order/store/5/order/7', []]);
    },
  );

  it.each<[string, PostedCharge, unknown[]]>([
    ['nets/netspay', {}, FAILED],
    ['mpay/wechat-app', {}, FAILED],
    ['mpay/wechat-app', { paymentUrl: 'https://pay.test/?merchantid=1&returnurl=/r' }, FAILED],
    ['ksher/ksher/redirect', {}, FAILED],
  ])('to %s, %j, ends in an alert and keeps the cart', async (key, charge, words) => {
    const { page, alert, summary } = await choose(key, 'browser');
    await page.comesBackUnpaid(charge);
    expect(alert.mock.calls).toEqual([words]);
    expect([page.address(), summary()]).toEqual(['/', ['1 noodles']]);
  });
});
