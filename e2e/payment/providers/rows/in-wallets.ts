/*
 * Describes paying inside wallet apps and through Adyen's drop-in. Wallet rows combine a
 * container, which makes the browser pass for that app, with `onSheet`, which places the order and
 * presses a button on the wallet's sheet. Drop-in rows place the order first, then pick a method
 * within the drop-in, and some go on to a 3-D Secure sheet or a provider's page.
 */
import {
  IN_GOOGLE_PAY,
  IN_MINI_PROGRAM,
  IN_WECHAT,
  IN_WECHAT_ON_IPHONE,
  installMiniProgram,
} from '../../../harness/containers.ts';
import { eventually } from '../../../harness/journey.ts';
import type { Visit } from '../../../harness/visit.ts';
import { atSheet, leaveDropIn, payInDropIn } from '../../../steps/cards.ts';
import { alertSays, placeOrder } from '../../../steps/checkout.ts';
import { atProvider } from '../../../steps/payment.ts';
import { CARDS } from '../card-leaks.ts';
import type { ProviderRow, Step } from '../provider-row.ts';

const DECLINED = 'Your card was declined.';

/** The three buttons of a wallet's sheet, with what the guest reads after the first two. */
function onSheet(title: string, cancelled: string, declined: string, open: Step = placeOrder) {
  // `open` brings up the sheet. By default that is placing the order, but a row can pass steps of
  // its own.
  const press = (name: string) => async (visit: Visit) => {
    await open(visit);
    await atSheet(visit, title, name);
  };
  return {
    cancel: { act: press('Cancel'), says: cancelled },
    decline: { act: press('Decline'), says: declined },
    pay: { act: press('Pay') },
  };
}

/**
 * Gives the device and the preparation together, to be spread into a row. Both name the container,
 * so one without the other would be half a wallet.
 */
const inMiniProgram = (wallet: string) => ({
  device: IN_MINI_PROGRAM,
  // Runs before the first page opens, so the application finds the wallet from its start.
  prepare: (visit: Visit) => installMiniProgram(visit, wallet),
});

/**
 * The texts for cancelling and failing are the result codes of WeChat's own `chooseWXPay` call.
 * The device can be replaced, which gives the iPhone row.
 */
const inWeChat = (config: string, device = IN_WECHAT): ProviderRow => ({
  config,
  name: 'WeChat Pay',
  component: 'app-wechat-web-open',
  device,
  ...onSheet('WeChat Pay', 'chooseWXPay:cancel', 'chooseWXPay:fail', async (visit) => {
    // The order is placed only after the page has asked the backend for its WeChat session.
    // Pressing earlier would make the journey depend on which of the two came first.
    await eventually(() => visit.backend.requestsTo('wechatsession.json').length > 0, true);
    await placeOrder(visit);
  }),
});

export const IN_WALLETS: ProviderRow[] = [
  {
    config: 'eft-hk/alipay-hk/mini',
    name: 'AlipayHK',
    component: 'app-alipay-hk-mini',
    ...inMiniProgram('alipay-hk'),
    ...onSheet('Wallet', 'Payment failed', 'Payment failed'),
  },
  {
    config: 'chope/chope',
    name: 'Chope',
    component: 'app-chope-mini',
    ...inMiniProgram('chope'),
    ...onSheet('Wallet', 'You have cancelled.', 'The wallet has declined.'),
  },
  {
    config: 'gcash/gcash/mini',
    name: 'GCash',
    component: 'app-gcash-mini',
    ...inMiniProgram('gcash'),
    ...onSheet('Wallet', 'You have cancelled.', 'The wallet has declined.'),
  },
  {
    config: 'stripe/google',
    name: 'Google Pay',
    where: 'in its mini app',
    component: 'app-stripe-gpaymini',
    device: IN_GOOGLE_PAY,
    ...onSheet('SGD 100.00', 'You have cancelled.', DECLINED),
  },
  inWeChat('eft/wechat/scan'),
  inWeChat('eft-hk/wechat'),
  { ...inWeChat('eft-hk/wechat', IN_WECHAT_ON_IPHONE), where: 'on an iPhone' },
];

/**
 * `card` is left out for methods that ask for no number, such as GrabPay.
 */
async function payByDropIn(visit: Visit, method: string, card?: string): Promise<void> {
  await placeOrder(visit);
  await payInDropIn(visit, method, card);
}

/**
 * The alert lies over the drop-in and is closed first. Leaving the drop-in then puts the guest at
 * the checkout, where a failed try ends unless the row says otherwise.
 */
async function leaveDeclined(visit: Visit): Promise<void> {
  await alertSays(visit, DECLINED);
  await leaveDropIn(visit);
}

/**
 * Shared by all the drop-in's rows, which `where` tells apart. The last row replaces the name with
 * "Alipay".
 */
const ADYEN = { config: 'adyen/adyen', name: 'Card and more', component: 'app-adyen-credit-card' };

export const DROP_IN: ProviderRow[] = [
  {
    ...ADYEN,
    where: 'by card',
    cancel: {
      // This declined card stands under `cancel` because a `decline` must have `says`. That text
      // would be looked for after the act, when the alert has already been closed and the drop-in
      // left.
      async act(visit) {
        await payByDropIn(visit, 'Card', CARDS.declined);
        await leaveDeclined(visit);
      },
    },
    pay: { act: (visit) => payByDropIn(visit, 'Card', CARDS.good) },
  },
  {
    ...ADYEN,
    where: 'in the fifth version',
    changes: { version: '5.68.0' },
    pay: { act: (visit) => payByDropIn(visit, 'Card', CARDS.good) },
  },
  {
    ...ADYEN,
    where: 'with 3-D Secure',
    cancel: {
      // Refusing the check gives the same alert as a declined card, so the way out is the same.
      async act(visit) {
        await payByDropIn(visit, 'Card', CARDS.secure);
        await atSheet(visit, '3-D Secure', 'Refuse');
        await leaveDeclined(visit);
      },
    },
    pay: {
      // Nothing follows the approval here, as the runner itself waits for the paid order's page.
      async act(visit) {
        await payByDropIn(visit, 'Card', CARDS.secure);
        await atSheet(visit, '3-D Secure', 'Approve');
      },
    },
  },
  {
    ...ADYEN,
    where: "on the provider's page",
    cancel: {
      // Coming back from the provider leads to the order's page, not to the checkout. The order
      // has failed but the cart is kept, so the next try returns through the menu without adding
      // the dish again.
      async act(visit) {
        await payByDropIn(visit, 'GrabPay');
        await atProvider(visit, 'Cancel');
      },
      endsAt: 'failed order',
    },
    pay: {
      async act(visit) {
        await payByDropIn(visit, 'GrabPay');
        await atProvider(visit, 'Pay');
      },
    },
  },
  {
    ...ADYEN,
    name: 'Alipay',
    where: 'in the China wallet',
    ...inMiniProgram('alipay-cn'),
    ...onSheet('Wallet', 'Payment failed', 'Payment failed', (visit) =>
      payByDropIn(visit, 'Alipay'),
    ),
  },
];
