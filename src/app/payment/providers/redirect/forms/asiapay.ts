import { Component } from '@angular/core';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { RedirectPaymentComponent } from '../redirect-payment.component';

@Component({ selector: 'app-asiapay-credit-card-redirect', template: '' })
export class AsiapayCreditCardRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.asiapay.title' });
  }
}

export const ASIAPAY_ROWS: PaymentRow[] = [
  {
    gateway: 'asiapay',
    method: 'creditcard',
    component: AsiapayCreditCardRedirectComponent,
    name: 'asiapay-creditcard-redirect',
    icons: ['creditcard'],
  },
];
