import { Component } from '@angular/core';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { RedirectPaymentComponent } from '../redirect-payment.component';

const CARD = { gateway: 'merchantwarrior', method: 'creditcard' };

@Component({ selector: 'app-merchantwarrior-credit-card-redirect', template: '' })
export class MerchantwarriorCreditCardRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.merchantwarrior.title', fallback: CARD });
  }
}

export const MERCHANTWARRIOR_ROWS: PaymentRow[] = [
  {
    ...CARD,
    component: MerchantwarriorCreditCardRedirectComponent,
    name: 'merchantwarrior-creditcard-redirect',
    icons: ['creditcard'],
  },
];
