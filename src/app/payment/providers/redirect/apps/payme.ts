import { Component } from '@angular/core';
import { finishAtAddress, type FinishRule, paymeCode } from '../../../framework/base/finish';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { notInWallet } from '../../../framework/methods/situation';
import { agentOfWindow } from '../agent';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import { byUniversalUrlOrScheme } from '../ways-back';
import { inAnyApp, WALLET_APPS } from './wallet-apps';

const PAYME = { gateway: 'payme', method: 'payme' };

/** A wide screen shows a code for the guest's phone, from which "back" leads to the checkout. */
const finish: FinishRule = (posted) =>
  posted.charge.paymentUrl && posted.situation.wide
    ? { handOver: { ...paymeCode(posted), isReplaceUrl: false } }
    : finishAtAddress(posted);

@Component({ selector: 'app-payme-redirect-payment', template: '' })
export class PaymeRedirectPaymentComponent extends RedirectPaymentComponent {
  constructor() {
    super({
      heading: 'pay.components.payme.title',
      hideable: true,
      fallback: PAYME,
      additions: agentOfWindow,
      walletApp: (situation) => inAnyApp(situation) && WALLET_APPS.payMe,
      wayBack: byUniversalUrlOrScheme,
      finish,
      clearsAnswerOnLeaving: true,
    });
  }
}

export const PAYME_ROWS: PaymentRow[] = [
  {
    ...PAYME,
    when: notInWallet,
    component: PaymeRedirectPaymentComponent,
    name: 'payme-redirect',
    icons: ['payme'],
  },
];
