import { Component } from '@angular/core';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { notInWallet } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import { byUniversalUrl } from '../ways-back';
import { WALLET_APPS } from './wallet-apps';

const OCTOPUS = { gateway: 'octopus', method: 'octopus' };

@Component({ selector: 'app-octopus-redirect', template: '' })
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
