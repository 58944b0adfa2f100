import { inject } from '@angular/core';
import type { PaymentRow } from '../../framework/methods/payment-row';
import { StripeService } from '../../framework/methods/stripe.service';
import { StripeCreditcardV2Component } from './cards/stripe-creditcard-v2.component';
import { StripeCreditcardComponent } from './cards/stripe-creditcard.component';
import {
  StripeNativeApplepayComponent,
  StripeNativeGooglepayComponent,
} from './stripe-native-wallets.components';
import { StripeV2MethodsPaymentComponent } from './stripe-v2-methods-payment.component';
import { StripeApplepayComponent, StripeGooglepayComponent } from './stripe-wallets.components';

const CARD = { method: 'creditcard', name: 'creditcard', icons: ['creditcard'] };
const APPLE = { gateway: 'stripe', method: 'apple', name: 'applepay', icons: ['applepay'] };
const GOOGLE = { gateway: 'stripe', method: 'google', name: 'googlepay', icons: ['googlepay'] };

export const STRIPE_ROWS: PaymentRow[] = [
  { ...CARD, gateway: 'stripe', component: StripeCreditcardComponent },
  { ...CARD, gateway: 'stripeV2', component: StripeCreditcardV2Component },
  {
    gateway: 'stripeV2',
    method: 'auto',
    component: StripeV2MethodsPaymentComponent,
    name: ({ sub }) => sub || 'stripe',
    icons: ({ sub }) => [sub || 'stripe'],
  },
  {
    ...APPLE,
    when: ({ ios }, config) => ios && inject(StripeService).canMakePayment(config),
    component: StripeApplepayComponent,
  },
  { ...APPLE, component: StripeNativeApplepayComponent },
  {
    ...GOOGLE,
    when: ({ android, inGooglePayMini }, config) =>
      android && !inGooglePayMini && inject(StripeService).canMakePayment(config),
    component: StripeGooglepayComponent,
  },
  { ...GOOGLE, component: StripeNativeGooglepayComponent },
];
