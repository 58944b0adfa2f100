import { Component } from '@angular/core';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

@Component({ selector: 'app-gopay-payment', template: '' })
export class GopayPaymentComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'midTrans',
    method: 'gopay',
    when: ({ narrow }) => narrow,
    name: 'gopay',
    icons: ['gopay'],
    heading: 'pay.components.gopay.title',
  };
}
