import { Component } from '@angular/core';
import { finishAtAddressOrFail } from '../../../framework/base/finish';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

const CARD = {
  method: 'creditcard',
  name: 'c2p-creditcard-redirect',
  icons: ['creditcard'],
  heading: 'pay.components.c2p.title',
};

@Component({ selector: 'app-c2p-credit-card-redirect', template: '' })
export class C2pCreditCardRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = { ...CARD, gateway: 'c2p' };
}

/** The second version answers an address where the first answers the fields of a form. */
@Component({ selector: 'app-c2p-v2-creditcard-redirect-payment', template: '' })
export class C2pV2CreditcardRedirectPaymentComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...CARD,
    gateway: 'c2pV2',
    finish: finishAtAddressOrFail,
  };
}
