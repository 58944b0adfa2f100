import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PaymentAreaComponent } from '../../../framework/base/payment-area.component';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { notInWallet } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import { byUniversalUrl } from '../ways-back';
import { WALLET_APPS } from './wallet-apps';

const OCTOPUS = { gateway: 'octopus', method: 'octopus' };

@Component({
  selector: 'app-octopus-redirect',
  imports: [PaymentAreaComponent],
  template: '<app-payment-area [payment]="this" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OctopusRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({
      heading: 'pay.components.octopus.title',
      fallback: OCTOPUS,
      walletApp: ({ inHostApp }) => inHostApp && WALLET_APPS.octopus,
      wayBack: byUniversalUrl,
    });
  }
}

export const OCTOPUS_ROWS: PaymentRow[] = [
  {
    ...OCTOPUS,
    when: notInWallet,
    component: OctopusRedirectComponent,
    name: 'octopus',
    icons: ['octopus'],
  },
];
