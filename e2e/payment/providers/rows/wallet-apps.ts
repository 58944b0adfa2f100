/*
 * Lists the Octopus, PayMe and WeChat Pay rows, for provider pages, a wide screen and the phone
 * app. For the app, octopusEnds and weChatAnswers register an answer and then place the order. The
 * first changes the charge in the backend's world, while the second puts the outcome into the
 * answer itself. A config may appear twice, and then where tells the rows apart.
 */
import { knownCharge, type Outcome, settle } from '../../../../backend/payments/settle.ts';
import { DESKTOP } from '../../../harness/visit.ts';
import { placeOrder } from '../../../steps/checkout.ts';
import { fromPendingPage, pageRow } from '../attempts.ts';
import type { ProviderRow, Step } from '../provider-row.ts';

/** The phone app settles with the provider, and tells the page nothing but that it is done. */
const octopusEnds =
  (outcome: Outcome): Step =>
  (visit, shell) => {
    const { world } = visit.backend;
    // Runs only when the page calls the app, after the order is placed. The token in the call
    // leads to the charge that is settled, so the step needs no id beforehand.
    shell?.answer('nativeOEPayService.requestPay', ({ octopustoken }: { octopustoken: string }) =>
      settle(world, knownCharge(world, octopustoken), outcome),
    );
    return placeOrder(visit);
  };

const weChatAnswers =
  (answer: object | string): Step =>
  (visit, shell) => {
    // Passed on as given, because the rows use several forms: an object with a text code, the same
    // kind of object as JSON text, and an object with the number 100.
    shell?.answer('wechatHK.makePaymentRequest', answer);
    return placeOrder(visit);
  };

export const OCTOPUS_AND_PAYME: ProviderRow[] = [
  pageRow('octopus/octopus', 'Octopus', 'app-octopus-redirect'),
  pageRow('mpay/oepay', 'Octopus', 'app-octopus-redirect-mpay'),
  pageRow('eft/oepay', 'Octopus', 'app-eft-oepay-redirect'),
  {
    config: 'oepay/oepay',
    name: 'Octopus',
    component: 'app-oepay-redirect',
    where: 'in the phone app',
    shell: { handlers: ['NativeOEPayService'] },
    cancel: {
      act: octopusEnds('cancelled'),
      says: 'Waiting for confirmation',
      endsAt: 'failed order',
    },
    decline: { act: octopusEnds('declined'), says: 'Order failed', endsAt: 'failed order' },
    pay: { act: octopusEnds('paid') },
  },
  pageRow('payme/payme', 'PayMe', 'app-payme-redirect-payment'),
  {
    config: 'payme/payme',
    name: 'PayMe',
    component: 'app-payme-redirect-payment',
    where: 'on a wide screen',
    device: { viewport: DESKTOP },
    pay: fromPendingPage,
  },
];

export const WECHAT: ProviderRow[] = [
  pageRow('eft/wechat/h5', 'WeChat Pay', 'app-wechat-redirect'),
  pageRow('eft-hk/wechat/h5', 'WeChat Pay', 'app-wechat-redirect'),
  pageRow('icbc/wechat', 'WeChat Pay', 'app-icbc-wechat-redirect'),
  pageRow('mpay/wechat/web', 'WeChat Pay', 'app-wechat-mobile-redirect-mpay'),
  {
    ...pageRow('mpay/wechat-app', 'WeChat Pay', 'app-wechat-mpay'),
    where: 'on a PC',
    // An init script runs before the page's own scripts, so the page reads 'Win32' from the start.
    // The property has only a getter, so a plain assignment would not change it.
    prepare: ({ page }) =>
      page.addInitScript(() => Object.defineProperty(navigator, 'platform', { value: 'Win32' })),
  },
  {
    config: 'mpay/wechat-app',
    name: 'WeChat Pay',
    component: 'app-wechat-mpay',
    where: 'in the phone app',
    shell: { platform: 'android' },
    // The three attempts need the app to count as installed, so this is answered once here and not
    // in each act.
    prepare: async (_, shell) => shell?.answer('core.isInstalledApp', { install: true }),
    cancel: { act: weChatAnswers({ rspCode: 'CA01' }), says: 'Please Try Again' },
    decline: { act: weChatAnswers('{"rspCode":"C001"}'), says: 'Please Try Again' },
    pay: { act: weChatAnswers({ rspCode: 100 }) },
  },
];
