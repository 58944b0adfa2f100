/*
 * Lists the methods that take a card through our own form, with Omise's Google button beside them.
 * The entries share their name and picture through two constants.
 */
import type { PaymentRow } from '../../framework/methods/payment-row';
import { OmiseCreditCardComponent } from './omise/omise-credit-card.component';
import { OmiseGoogleComponent } from './omise/omise-google.component';
import { PaymayaCreditCardPaymentComponent } from './paymaya/paymaya-credit-card-payment.component';
import { XenditCreditCardPaymentComponent } from './xendit/xendit-credit-card-payment.component';

const CARD = { method: 'creditcard', name: 'creditcard', icons: ['creditcard'] };
/**
 * The pictures come after the spread, so they replace the single one of `CARD`.
 */
const PAYMAYA = {
  ...CARD,
  component: PaymayaCreditCardPaymentComponent,
  icons: ['master', 'visa', 'JCB'],
};

/**
 * PayMaya stands here twice with one component: under its own gateway with the `sub` "token", and
 * under "mayaTokenize" without one.
 */
export const CARD_FORM_ROWS: PaymentRow[] = [
  { ...CARD, gateway: 'omise', component: OmiseCreditCardComponent, preload: true },
  {
    gateway: 'omise',
    method: 'google',
    component: OmiseGoogleComponent,
    name: 'google',
    icons: ['google'],
    preload: true,
  },
  { ...PAYMAYA, gateway: 'paymaya', sub: 'token' },
  { ...PAYMAYA, gateway: 'mayaTokenize' },
  {
    ...CARD,
    gateway: 'xendit',
    // Not offered inside a mini program.
    when: ({ inMiniProgram }) => !inMiniProgram,
    component: XenditCreditCardPaymentComponent,
    preload: true,
  },
];
