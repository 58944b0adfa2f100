import { Component } from '@angular/core';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

@Component({ selector: 'app-merchantwarrior-credit-card-redirect', template: '' })
export class MerchantwarriorCreditCardRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'merchantwarrior',
    method: 'creditcard',
    name: 'merchantwarrior-creditcard-redirect',
    icons: ['creditcard'],
    heading: 'pay.components.merchantwarrior.title',
  };
}
