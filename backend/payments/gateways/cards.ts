/** Paid with a token, for which a provider has taken a card or a wallet. */
import { randomUUID } from 'node:crypto';
import { Refusal } from '../../area.ts';
import type { Json } from '../../records.ts';
import { CARDS, issuerPageOf } from '../cards/card-providers.ts';
import { secretOf } from '../cards/stripe-intents.ts';
import { DECLINED, readToken, saveCard, savedCard } from '../cards/tokens.ts';
import { PROVIDER_ORIGIN } from '../provider-origin.ts';
import type { Attempt, Gateway } from '../records.ts';

interface TokenRule {
  /** The members of the posted charge that hold a new token, and the id of a saved card. */
  token: string;
  /**
   * Left out, the member named by `token` is searched for a saved card's id too.
   */
  saved?: string;
  /** The gateway under which its cards are kept, if not its own. */
  vault?: string;
  /** The answer's charge for a card that asks for 3-D Secure. Without it, such a card just pays. */
  secure?: (attempt: Attempt) => Json;
}

/**
 * Makes a gateway's `start` from the names of the posted members. The outcome written in the token
 * then decides between refusing, asking for 3-D Secure and paying.
 */
const byToken =
  ({ token: member, saved = member, vault, secure }: TokenRule): Gateway['start'] =>
  (attempt) => {
    const { world, charge } = attempt;
    const { posted } = charge;
    const card = savedCard(world, charge, posted[saved]);
    // A saved card goes before a posted token. An id that is not among the buyer's cards finds
    // nothing, and with no token posted either, `readToken` refuses with 406.
    const token = readToken(card?.value ?? posted[member]);
    // Thrown before the card is saved, so a declined card is never kept here.
    if (token.outcome === 'declined') throw new Refusal(406, 'DECLINED', DECLINED);
    // A card that is already saved is not stored a second time. A new one is stored even if its
    // 3-D Secure step is still to come.
    if (!card && posted['tokenize'])
      saveCard(world, charge, vault ?? `${posted['gateway']}`, token);
    // No `status` is given, so `chargeOrder` leaves the order "paying" and the charge open until
    // the guest has finished the step.
    if (secure && token.outcome === 'secure') return { charge: secure(attempt) };
    return { status: 'paid', charge: { paid: true } };
  };

const byAddress = ({ page }: Attempt) => ({ paymentUrl: page });

/**
 * The host holds a placeholder, which `fillProviderOrigin` replaces when a store's configuration
 * is served.
 */
const MPGS = { merchantId: 'HALFMOON', APIHost: PROVIDER_ORIGIN + CARDS };
/**
 * Both versions of the card form share the vault "mpgs", so a card saved through "mpgsV2" is kept
 * under "mpgs" as well.
 */
const MPGS_CARD = { token: 'mpgsSession', saved: 'cardToken', vault: 'mpgs' };
const MPGS_WALLET = byToken({ token: 'session' });
const MASTERCARD: Gateway[] = [
  {
    config: { gateway: 'mpgs', method: 'creditcard', ...MPGS },
    start: byToken({
      ...MPGS_CARD,
      secure({ page }) {
        const authenticationRedirect = { simple: { htmlBodyContent: issuerPageOf(page) } };
        return { paymentInfo: { secure: { '3DSecure': { authenticationRedirect } } } };
      },
    }),
  },
  {
    config: { gateway: 'mpgsV2', method: 'creditcard', ...MPGS },
    prepare: () => ({ sessionId: 'SESSION2' }),
    start: byToken({
      ...MPGS_CARD,
      // The address is on our own origin and carries the charge's id, by which the next request
      // can name the payment.
      secure: ({ origin, charge }) => ({
        paymentInfo: {
          initAuthHtml: '<div></div>',
          afterInitAuthUrl: `${origin}/api/v1/pay/authenticate.json?chargeId=${charge.id}`,
        },
      }),
    }),
  },
  {
    config: { gateway: 'mpgs', method: 'apple', sub: 'direct', appleMerchantId: 'merchant.moon' },
    accepts: ({ gateway, method }) => gateway === 'mpgs' && method === 'apple',
    start: MPGS_WALLET,
  },
  { config: { gateway: 'mpgs', method: 'google', merchantId: 'HALFMOON' }, start: MPGS_WALLET },
];

const key = 'pk_stand_in';
export const STRIPE_CARD = { gateway: 'stripe', method: 'creditcard', key };
/** Paid when Stripe's script confirms the intent, for which a card may ask for 3-D Secure. */
export const STRIPE_SECURE_CARD = { ...STRIPE_CARD, gateway: 'stripeV2' };
/**
 * There is no `secure` here, so "tok_secure_3220" pays at once. The rows for "stripeV2" leave the
 * charge open instead.
 */
const STRIPE_TOKEN = byToken({ token: 'token', saved: 'card-token' });
const STRIPE: Gateway[] = [
  { config: STRIPE_CARD, start: STRIPE_TOKEN },
  { config: { gateway: 'stripe', method: 'apple', key }, start: STRIPE_TOKEN },
  { config: { gateway: 'stripe', method: 'google', key }, start: STRIPE_TOKEN },
  {
    config: STRIPE_SECURE_CARD,
    // No token is read and no status returned: the order stays "paying" with the intent's secret
    // in its `payInfo`. For a card that is not one of the buyer's saved ones, `paymentMethodId` is
    // undefined.
    start({ world, charge }) {
      const paymentMethodId = savedCard(world, charge, charge.posted['tokenid'])?.value;
      return { order: { payInfo: { clientSecret: secretOf(charge), paymentMethodId } } };
    },
  },
  {
    config: {
      gateway: 'stripeV2',
      method: 'auto',
      key,
      imageUrl: '/assets/icons/svg/ios-payment-ccard.svg',
    },
    // This runs without a charge, so the intent gets a random id of its own, and its secret is
    // that id with "_secret" added.
    prepare() {
      const paymentIntentId = `pi_${randomUUID()}`;
      return { paymentIntentId, clientSecret: `${paymentIntentId}_secret` };
    },
    // The empty result leaves the order "paying", and the answer's charge holds just its id and
    // gateway.
    start: () => ({}),
  },
];

const PAYMAYA = { publicKey: `${key}:`, tokenURL: `${PROVIDER_ORIGIN}${CARDS}/payment-tokens` };
/**
 * A card that asks for 3-D Secure is sent to the provider's page, while a good one is paid without
 * it.
 */
const PAYMAYA_TOKEN = byToken({ token: 'paymentTokenId', secure: byAddress });
const OMISE_TOKEN = byToken({ token: 'token', secure: byAddress });
const OWN_FORM: Gateway[] = [
  { config: { gateway: 'omise', method: 'creditcard', key }, start: OMISE_TOKEN },
  { config: { gateway: 'omise', method: 'google', key, isSandbox: true }, start: OMISE_TOKEN },
  {
    config: { gateway: 'paymaya', method: 'creditcard', sub: 'token', ...PAYMAYA },
    start: PAYMAYA_TOKEN,
  },
  { config: { gateway: 'mayaTokenize', method: 'creditcard', ...PAYMAYA }, start: PAYMAYA_TOKEN },
  {
    config: { gateway: 'xendit', method: 'creditcard', publicKey: key },
    start: byToken({ token: 'tokenId' }),
  },
];

export const CARDS_AND_WALLETS = [...MASTERCARD, ...STRIPE, ...OWN_FORM];
