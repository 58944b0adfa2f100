import { Component } from '@angular/core';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { RedirectPaymentComponent } from '../redirect-payment.component';

const GOPAY = { gateway: 'midTrans', method: 'gopay' };

@Component({ selector: 'app-gopay-payment', template: '' })
export class GopayPaymentComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.gopay.title', fallback: GOPAY });
  }
}

export const GOPAY_ROWS: PaymentRow[] = [
  {
    ...GOPAY,
    when: ({ narrow }) => narrow,
    component: GopayPaymentComponent,
    name: 'gopay',
    icons: ['gopay'],
  },
];
