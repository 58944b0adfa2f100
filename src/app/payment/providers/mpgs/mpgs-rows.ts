/*
 * Lists four ways to pay through MPGS as plain table rows: two card forms, Apple Pay and Google
 * Pay. A row ties the gateway and method of a configuration to a component, and the wallet rows
 * add a test of the device.
 */
import type { PaymentRow } from '../../framework/methods/payment-row';
import { inPlainBrowser } from '../../framework/methods/situation';
import { MpgsCreditcardV2Component } from './cards/mpgs-creditcard-v2.component';
import { MpgsCreditcardComponent } from './cards/mpgs-creditcard.component';
import { MpgsAppleComponent } from './mpgs-apple.component';
import { MpgsGoogleComponent } from './mpgs-google.component';

/**
 * Shared by both card rows, which differ in gateway and component alone.
 */
const CARD = { method: 'creditcard', name: 'creditcard', icons: ['creditcard'] };

export const MPGS_ROWS: PaymentRow[] = [
  { ...CARD, gateway: 'mpgs', component: MpgsCreditcardComponent },
  { ...CARD, gateway: 'mpgsV2', component: MpgsCreditcardV2Component },
  {
    gateway: 'mpgs',
    method: 'apple',
    sub: ['direct', 'decrypt'],
    when: ({ ios }) => ios,
    component: MpgsAppleComponent,
    name: 'applepay',
    icons: ['applepay'],
  },
  {
    gateway: 'mpgs',
    method: 'google',
    // The tests run from left to right, so canPay is not asked outside a plain Android browser.
    when: (situation, config) =>
      situation.android && inPlainBrowser(situation) && MpgsGoogleComponent.canPay(config),
    component: MpgsGoogleComponent,
    name: 'googlepay',
    icons: ['googlepay'],
  },
];
