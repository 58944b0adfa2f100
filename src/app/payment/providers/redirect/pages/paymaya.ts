import { Component } from '@angular/core';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import { byAppScheme } from '../ways-back';

const PAYMAYA = { gateway: 'paymaya', method: 'creditcard', sub: 'redirect' };

@Component({ selector: 'app-paymaya-redirect-payment', template: '' })
export class PaymayaRedirectPaymentComponent extends RedirectPaymentComponent {
  constructor() {
    super({
      heading: 'pay.components.paymaya.paymaya-redirect-payment.title',
      fallback: PAYMAYA,
      wayBack: byAppScheme,
    });
  }
}

const ENTRY = {
  component: PaymayaRedirectPaymentComponent,
  name: 'paymaya-redirect',
  icons: ['paymaya'],
};

export const PAYMAYA_ROWS: PaymentRow[] = [
  { ...ENTRY, ...PAYMAYA },
  { ...ENTRY, gateway: 'maya', method: 'creditcard' },
];
