import { Component } from '@angular/core';
import { finishAtAddressOrFail } from '../../../framework/base/finish';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

@Component({ selector: 'app-ksher-redirect-payment', template: '' })
export class KsherRedirectPaymentComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'ksher',
    method: 'ksher',
    sub: 'redirect',
    name: 'ksher-redirect',
    icons: ['ksher'],
    heading: 'pay.components.ksher-redirect.title',
    finish: finishAtAddressOrFail,
  };
}
