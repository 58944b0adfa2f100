import { Component } from '@angular/core';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { finishAtAddressOrApologise } from '../pages/not-ready';
import { RedirectPaymentComponent } from '../redirect-payment.component';

const C2P = { gateway: 'c2p', method: 'creditcard' };
const HEADING = 'pay.components.c2p.title';
const ENTRY = { name: 'c2p-creditcard-redirect', icons: ['creditcard'] };

@Component({ selector: 'app-c2p-credit-card-redirect', template: '' })
export class C2pCreditCardRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: HEADING, fallback: C2P });
  }
}

/** The second version answers an address where the first answers the fields of a form. */
@Component({ selector: 'app-c2p-v2-creditcard-redirect-payment', template: '' })
export class C2pV2CreditcardRedirectPaymentComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: HEADING, finish: finishAtAddressOrApologise });
  }
}

export const C2P_ROWS: PaymentRow[] = [
  { ...C2P, ...ENTRY, component: C2pCreditCardRedirectComponent },
  { ...C2P, ...ENTRY, gateway: 'c2pV2', component: C2pV2CreditcardRedirectPaymentComponent },
];
