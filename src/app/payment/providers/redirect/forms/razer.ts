import { Component } from '@angular/core';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { RedirectPaymentComponent } from '../redirect-payment.component';

@Component({ selector: 'app-razer-redirect', template: '' })
export class RazerRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.razer-redirect.title' });
  }
}

export const RAZER_ROWS: PaymentRow[] = [
  {
    gateway: 'razer',
    method: 'razer',
    component: RazerRedirectComponent,
    name: 'razer-redirect',
    icons: ['razer'],
  },
];
