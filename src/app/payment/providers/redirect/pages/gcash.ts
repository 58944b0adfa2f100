import { Component } from '@angular/core';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';
import { byAppScheme } from '../ways-back';

@Component({ selector: 'app-gcash-redirect-payment', template: '' })
export class GcashRedirectPaymentComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'gcash',
    method: 'gcash',
    sub: ['web', ''],
    name: 'gcash',
    icons: ['gcash'],
    heading: 'pay.components.gcash.title',
    wayBack: byAppScheme,
  };
}
