import { Component } from '@angular/core';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

@Component({ selector: 'app-asiapay-credit-card-redirect', template: '' })
export class AsiapayCreditCardRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'asiapay',
    method: 'creditcard',
    name: 'asiapay-creditcard-redirect',
    icons: ['creditcard'],
    heading: 'pay.components.asiapay.title',
  };
}
