import { Component } from '@angular/core';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

@Component({ selector: 'app-razer-redirect', template: '' })
export class RazerRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'razer',
    method: 'razer',
    name: 'razer-redirect',
    icons: ['razer'],
    heading: 'pay.components.razer-redirect.title',
  };
}
