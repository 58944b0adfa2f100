/** Paid inside a wallet that hosts the page, or in Adyen's drop-in. */
import { memberOf, Refusal } from '../../area.ts';
import type { Json } from '../../records.ts';
import { DECLINED, readToken, saveCard, savedCard } from '../cards/tokens.ts';
import type { Attempt, Gateway, Started } from '../records.ts';

/**
 * The members of the posted `adyenPayload` that decide the payment. The stored id must be a
 * number, since `savedCard` compares it strictly.
 */
interface DropInPayload {
  paymentMethod?: { type?: string; storedPaymentMethodId?: number };
  storePaymentMethod?: boolean;
}

/** `payment` is what the wallet is given to find the charge. */
const inWallet =
  (payment: (attempt: Attempt) => Json): Gateway['start'] =>
  (attempt) => {
    // The address names the charge, so a call to it tells which payment it is about.
    const successUrl = `${attempt.origin}/api/v1/pay/success.json?chargeId=${attempt.charge.id}`;
    return { charge: { successUrl, ...payment(attempt) } };
  };

const byAddress = inWallet(({ page }) => ({ paymentUrl: page }));

/**
 * WeChat's timestamp counts seconds, so 1700000000123 milliseconds become "1700000000". The
 * charge's id travels in `package`.
 */
const inWeChat = inWallet(({ world, charge }) => ({
  paymentInfo: {
    appId: charge.posted['appId'],
    timestamp: String(Math.floor(world.now() / 1000)),
    nonceStr: 'stand-in',
    package: `prepay_id=${charge.id}`,
    signType: 'MD5',
    paySign: 'stand-in',
  },
}));

/** A card pays at once or asks for 3-D Secure; every other method leads to the provider's page. */
function inDropIn({ world, charge, origin, page }: Attempt): Started {
  const { id, order, posted } = charge;
  // Without a payload the type is undefined, which is not "scheme", so the payment takes the
  // redirect below.
  const { paymentMethod = {}, storePaymentMethod }: DropInPayload = posted['adyenPayload'] ?? {};
  // Builds an answer without a status, which keeps the order "paying". The action goes into the
  // order's `payInfo`, and the address for verifying it into the charge.
  const goOnWith = (action: Json, more?: Json) => ({
    order: {
      payInfo: { payments: { action: { ...action, paymentMethodType: paymentMethod.type } } },
    },
    charge: { verifyUrl: `${origin}/api/v1/pay/details.json?chargeId=${id}`, ...more },
  });

  if (paymentMethod.type !== 'scheme') {
    const back = String(posted['returnUrl']).replace('@orderId', String(order.id));
    // `URLSearchParams` encodes the address once more, so a slash ends up as "%252F". Whoever
    // parses the query gets a value that is still encoded once.
    const orderStr = new URLSearchParams({ trade: id, return_url: encodeURIComponent(back) });
    return goOnWith({ type: 'redirect', url: page }, { paymentInfo: { orderStr: `${orderStr}` } });
  }
  const card = savedCard(world, charge, paymentMethod.storedPaymentMethodId);
  // `readToken` searches the JSON of the whole method, so it does not matter which member holds
  // the token.
  const token = readToken(card?.value ?? paymentMethod);
  // Refused before the card is stored, and before `chargeOrder` keeps the charge.
  if (token.outcome === 'declined') throw new Refusal(406, 'DECLINED', DECLINED);
  if (storePaymentMethod) saveCard(world, charge, 'adyen', token);
  return token.outcome === 'secure' ? goOnWith({ type: 'threeDS2' }) : { status: 'paid' };
}

/**
 * Shared by two rows. The "eft-hk" one names no `sub`, so a post with "h5" goes to the redirect
 * row that does.
 */
const WECHAT = { method: 'wechat', appId: 'wx-half-moon' };

export const IN_WALLETS: Gateway[] = [
  {
    config: { gateway: 'adyen', method: 'adyen', clientKey: 'test_stand_in' },
    // The `id` listed for a stored card is the one that `inDropIn` expects back as
    // `storedPaymentMethodId`. A guest who is not a member gets an empty list.
    prepare: (c, world) => ({
      paymentMethods: [
        { type: 'scheme', name: 'Card' },
        { type: 'grabpay_SG', name: 'GrabPay' },
        { type: 'alipay', name: 'Alipay' },
      ],
      storedPaymentMethods: world.payments.cards
        .filter((card) => card.gateway === 'adyen' && card.memberId === memberOf(c, world)?.id)
        .map(({ id, last4 }) => ({ id, type: 'scheme', name: `•••• ${last4}` })),
      extra: { google: {}, apple: {} },
    }),
    start: inDropIn,
  },
  {
    config: { gateway: 'eft-hk', method: 'alipay-hk', sub: 'mini' },
    start: inWallet(({ charge }) => ({ paymentInfo: { payPackage: `trade=${charge.id}` } })),
  },
  { config: { gateway: 'chope', method: 'chope' }, start: byAddress },
  { config: { gateway: 'gcash', method: 'gcash', sub: 'mini' }, start: byAddress },
  { config: { gateway: 'eft', sub: 'scan', ...WECHAT }, start: inWeChat },
  { config: { gateway: 'eft-hk', ...WECHAT }, start: inWeChat },
];
