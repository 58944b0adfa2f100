import { Component } from '@angular/core';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';
import { byAppScheme } from '../ways-back';

@Component({ selector: 'app-paymaya-redirect-payment', template: '' })
export class PaymayaRedirectPaymentComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'paymaya',
    method: 'creditcard',
    sub: 'redirect',
    name: 'paymaya-redirect',
    icons: ['paymaya'],
    heading: 'pay.components.paymaya.paymaya-redirect-payment.title',
    wayBack: byAppScheme,
    also: [{ gateway: 'maya', sub: undefined }],
  };
}
