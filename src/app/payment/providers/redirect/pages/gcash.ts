import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PaymentAreaComponent } from '../../../framework/base/payment-area.component';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import { byAppScheme } from '../ways-back';

const GCASH = { gateway: 'gcash', method: 'gcash', sub: ['web', ''] };

@Component({
  selector: 'app-gcash-redirect-payment',
  imports: [PaymentAreaComponent],
  template: '<app-payment-area [payment]="this" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GcashRedirectPaymentComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.gcash.title', fallback: GCASH, wayBack: byAppScheme });
  }
}

export const GCASH_ROWS: PaymentRow[] = [
  { ...GCASH, component: GcashRedirectPaymentComponent, name: 'gcash', icons: ['gcash'] },
];
