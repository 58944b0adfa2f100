import { Component } from '@angular/core';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import { finishAtAddressOrApologise } from './not-ready';

@Component({ selector: 'app-ksher-redirect-payment', template: '' })
export class KsherRedirectPaymentComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.ksher-redirect.title', finish: finishAtAddressOrApologise });
  }
}

export const KSHER_ROWS: PaymentRow[] = [
  {
    gateway: 'ksher',
    method: 'ksher',
    sub: 'redirect',
    component: KsherRedirectPaymentComponent,
    name: 'ksher-redirect',
    icons: ['ksher'],
  },
];
