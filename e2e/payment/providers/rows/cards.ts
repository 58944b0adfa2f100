/*
 * Builds the rows for paying by card from a few shared sets of tries. The sets differ in where 3-D
 * Secure is answered: in a frame, at another address or in Stripe's sheet. Each row spreads a set
 * and adds its configuration and component, and what is spread or written later wins.
 */
import type { Visit } from '../../../harness/visit.ts';
import { atIssuer, atSheet, typeCard } from '../../../steps/cards.ts';
import { placeOrder } from '../../../steps/checkout.ts';
import { atProvider, paymentArea } from '../../../steps/payment.ts';
import { onProviderPage } from '../attempts.ts';
import { CARDS } from '../card-leaks.ts';
import type { ProviderRow, Step } from '../provider-row.ts';

/**
 * Types the number, places the order, then runs `then` for a card that has a further question to
 * answer.
 */
const withCard =
  (number: string, then?: Step): Step =>
  async (visit) => {
    await typeCard(visit, number);
    await placeOrder(visit);
    await then?.(visit);
  };
const withSecureCard = (then: Step) => withCard(CARDS.secure, then);

/**
 * Has no `cancel`, since a card without 3-D Secure offers nothing to call off after the order is
 * placed.
 */
const PLAIN = {
  name: 'Credit card',
  decline: { act: withCard(CARDS.declined), says: 'Your card was declined.' },
  pay: { act: withCard(CARDS.good) },
};

/**
 * Declining is still the plain refused card. The secure card serves for the other two tries.
 */
const IN_FRAME = {
  ...PLAIN,
  cancel: {
    act: withSecureCard((visit) => atIssuer(visit, 'Refuse')),
    says: 'Your payment did not go through.',
  },
  pay: { act: withSecureCard((visit) => atIssuer(visit, 'Approve')) },
};

/** The issuer's page leads back as any provider's page does. */
const { cancel, pay } = onProviderPage(withCard(CARDS.secure));
/**
 * Takes only two tries from the provider's page. A declined card is still refused in the form
 * itself.
 */
const BY_ADDRESS = { ...PLAIN, cancel, pay };

const refuseAtStripe = (visit: Visit) => atSheet(visit, '3-D Secure', 'Refuse');
/**
 * Adds the refused check and keeps the plain card for paying.
 */
const IN_STRIPES_SHEET = {
  ...PLAIN,
  cancel: { act: withSecureCard(refuseAtStripe), says: 'We could not authenticate your card.' },
};

/** Both outcomes lead to the order's page. */
const atBank =
  (button: 'Pay' | 'Decline'): Step =>
  async (visit) => {
    // Switches from card to bank within the same component, so no card number is typed.
    await paymentArea(visit).getByLabel('Online banking').check();
    await placeOrder(visit);
    await atProvider(visit, button);
  };

const PAYMENT_ELEMENT = {
  config: 'stripeV2/auto',
  name: 'Card or wallet',
  component: 'app-stripe-v2-methods-payment',
};

const PAYMAYA = 'app-paymaya-credit-card-payment';

/**
 * `PAYMENT_ELEMENT` is spread after the Stripe set, so its "Card or wallet" replaces the name
 * "Credit card".
 */
export const HOSTED_CARD_ROWS: ProviderRow[] = [
  { ...IN_FRAME, config: 'mpgs/creditcard', component: 'app-mpgs-creditcard' },
  { ...IN_FRAME, config: 'mpgsV2/creditcard', component: 'app-mpgs-creditcard-v2' },
  { ...PLAIN, config: 'stripe/creditcard', component: 'app-stripe-creditcard' },
  { ...IN_STRIPES_SHEET, config: 'stripeV2/creditcard', component: 'app-stripe-creditcard-v2' },
  { ...IN_STRIPES_SHEET, ...PAYMENT_ELEMENT },
  {
    ...PAYMENT_ELEMENT,
    where: "at a bank's page",
    decline: { act: atBank('Decline'), says: 'Order failed', endsAt: 'failed order' },
    pay: { act: atBank('Pay') },
  },
];

/**
 * The last row changes only the text of the cancelled try, and keeps its act.
 */
export const CARD_FORM_ROWS: ProviderRow[] = [
  { ...BY_ADDRESS, config: 'omise/creditcard', component: 'app-omise-credit-card' },
  { ...BY_ADDRESS, config: 'paymaya/creditcard/token', component: PAYMAYA },
  { ...PLAIN, config: 'mayaTokenize/creditcard', component: PAYMAYA },
  {
    ...IN_FRAME,
    config: 'xendit/creditcard',
    component: 'app-xendit-credit-card-payment',
    cancel: { ...IN_FRAME.cancel, says: 'Payment failed, please try again' },
  },
];
