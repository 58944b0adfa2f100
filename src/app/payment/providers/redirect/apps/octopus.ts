/*
 * Offers Octopus as a redirect method. The class adds only its row, from which the redirect base
 * takes what is special about it.
 */
import { Component } from '@angular/core';
import { notInWallet } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';
import { byUniversalUrl } from '../ways-back';
import { WALLET_APPS } from './wallet-apps';

@Component({ selector: 'app-octopus-redirect', template: '' })
export class OctopusRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'octopus',
    method: 'octopus',
    when: notInWallet,
    name: 'octopus',
    icons: ['octopus'],
    heading: 'pay.components.octopus.title',
    // Gives false outside a host app, so no wallet app is named there.
    walletApp: ({ inHostApp }) => inHostApp && WALLET_APPS.octopus,
    wayBack: byUniversalUrl,
  };
}
