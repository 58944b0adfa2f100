import { Component } from '@angular/core';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import { byAppScheme } from '../ways-back';

const GCASH = { gateway: 'gcash', method: 'gcash', sub: ['web', ''] };

@Component({ selector: 'app-gcash-redirect-payment', template: '' })
export class GcashRedirectPaymentComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.gcash.title', fallback: GCASH, wayBack: byAppScheme });
  }
}

export const GCASH_ROWS: PaymentRow[] = [
  { ...GCASH, component: GcashRedirectPaymentComponent, name: 'gcash', icons: ['gcash'] },
];
