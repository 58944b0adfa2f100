/*
 * Lists payment methods that pass through a provider's page, in three groups. Rows that need no
 * more than a config, a name and a component come from pageRow. The two that need input at the
 * checkout first give their own step to onProviderPage and spread the result; such a step also has
 * to place the order itself.
 */
import assert from 'node:assert/strict';
import type { Visit } from '../../../harness/visit.ts';
import { placeOrder, postedRecords } from '../../../steps/checkout.ts';
import { paymentArea } from '../../../steps/payment.ts';
import { onProviderPage, pageRow } from '../attempts.ts';
import type { ProviderRow } from '../provider-row.ts';

/**
 * Several rows share this name, so only the config and the component tell them apart.
 */
const MAINLAND = 'Alipay (mainland China)';
const CARD = 'Credit card';

async function chooseSecondWallet(visit: Visit): Promise<void> {
  // Shows that OVO is chosen at the start, so the click on DANA is a real change and the check on
  // the posted record cannot pass by default.
  await paymentArea(visit).getByRole('radio', { name: 'OVO', checked: true }).waitFor();
  await paymentArea(visit).getByRole('radio', { name: 'DANA' }).click();
  // The choice has been taken once DANA appears as a folded button. Ordering before that could
  // still send the first wallet.
  await paymentArea(visit).getByRole('button', { name: 'DANA', expanded: false }).waitFor();
  await placeOrder(visit);
  await visit.page.waitForURL('**/stand-ins/**');
  // Read after the page has moved on, when the order has been posted, so the last record is this
  // one. The comparison is partial: the record may hold other fields, but the wallet must be DANA.
  assert.partialDeepStrictEqual(postedRecords(visit).at(-1), { charge: { ewalletMethod: 'DANA' } });
}

async function giveContact(visit: Visit): Promise<void> {
  // The pattern accepts whatever follows 'Name' in the label. The one for the mail field takes
  // both 'Email' and 'E-mail', in either case.
  await paymentArea(visit).getByLabel(/^Name/).fill('Ann');
  await paymentArea(visit)
    .getByLabel(/^E-?mail/i)
    .fill('ann@example.com');
  await paymentArea(visit).getByLabel('Phone number').fill('91234567');
  // Comes last, so that the contact details are filled in when the order is sent.
  await placeOrder(visit);
}

export const WALLET_PAGES: ProviderRow[] = [
  pageRow('gcash/gcash', 'GCash', 'app-gcash-redirect-payment'),
  pageRow('midTrans/gopay', 'GoPay', 'app-gopay-payment'),
  pageRow('ksher/ksher/redirect', 'Ksher', 'app-ksher-redirect-payment'),
  {
    config: 'xendit/xendit/ewallet',
    name: 'Wallet app',
    component: 'app-xendit-ewallet-redirect-payment',
    ...onProviderPage(chooseSecondWallet),
  },
  pageRow('eft-cn/alipay', MAINLAND, 'app-alipay-eft-cn'),
  pageRow('eft-hk/alipay', 'AlipayHK', 'app-alipay-eft-hk'),
  pageRow('mpay-cn/alipay', MAINLAND, 'app-alipay-mpay-cn'),
  pageRow('mpay-hk/alipay', 'AlipayHK', 'app-alipay-mpay-hk'),
  pageRow('icbc/alipay', 'Alipay', 'app-icbc-alipay-redirect'),
  pageRow('icbc/alipay-hk', 'AlipayHK', 'app-icbc-alipay-redirect'),
];

/**
 * The two Maya rows share a name and a component and differ in their config alone.
 */
export const CARD_PAGES: ProviderRow[] = [
  pageRow('mpay/visa', 'Visa', 'app-credicard-visa-redirect-payment'),
  pageRow('mpay/master', 'Mastercard', 'app-credicard-master-redirect-payment'),
  pageRow('c2pV2/creditcard', CARD, 'app-c2p-v2-creditcard-redirect-payment'),
  pageRow('paymaya/creditcard/redirect', 'Maya', 'app-paymaya-redirect-payment'),
  pageRow('maya/creditcard', 'Maya', 'app-paymaya-redirect-payment'),
];

export const FORM_POSTS: ProviderRow[] = [
  pageRow('asiapay/creditcard', CARD, 'app-asiapay-credit-card-redirect'),
  pageRow('c2p/creditcard', CARD, 'app-c2p-credit-card-redirect'),
  pageRow('merchantwarrior/creditcard', CARD, 'app-merchantwarrior-credit-card-redirect'),
  pageRow('razer/razer', 'Razer Pay', 'app-razer-redirect'),
  pageRow('paymentasia/alipay', 'Alipay', 'app-paymentasia-alipay-redirect'),
  pageRow('paymentasia/creditcard', CARD, 'app-paymentasia-credit-card-redirect'),
  pageRow('paymentasia/unionpay', 'UnionPay', 'app-paymentasia-unionpay-redirect'),
  pageRow('paymentasia/wechat', 'WeChat Pay', 'app-paymentasia-wechat-redirect'),
  pageRow('paymentasia/fps', 'FPS', 'app-paymentasia-fps-redirect'),
  pageRow('nets/netspay', 'eNETS', 'app-nets-pay-redirect'),
  {
    config: 'ipay88/creditcard',
    name: CARD,
    component: 'app-ipay88',
    ...onProviderPage(giveContact),
  },
];
