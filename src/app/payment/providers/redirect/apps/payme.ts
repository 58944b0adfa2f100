/*
 * Pays by PayMe through a code, the app or a page. A wide window with a payment address gets the
 * code, and every other case goes to finishAtAddress. The agent sent with the charge rests on the
 * same width, so the provider prepares a desktop page just where this side counts as wide.
 */
import { Component } from '@angular/core';
import { finishAtAddress, type FinishRule, paymeCode } from '../../../framework/base/finish';
import { notInWallet } from '../../../framework/methods/situation';
import { agentOfWindow } from '../agent';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';
import { byUniversalUrlOrScheme } from '../ways-back';
import { inAnyApp, WALLET_APPS } from './wallet-apps';

/** A wide screen shows a code for the guest's phone, from which "back" leads to the checkout. */
const finish: FinishRule = (posted) =>
  posted.charge.paymentUrl && posted.situation.wide
    ? { handOver: { ...paymeCode(posted), isReplaceUrl: false } }
    : finishAtAddress(posted);

@Component({ selector: 'app-payme-redirect-payment', template: '' })
export class PaymeRedirectPaymentComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'payme',
    method: 'payme',
    when: notInWallet,
    name: 'payme-redirect',
    icons: ['payme'],
    heading: 'pay.components.payme.title',
    hideable: true,
    additions: agentOfWindow,
    // Gives false where there is neither a shell nor a host app, so no app is named in an ordinary
    // browser.
    walletApp: (situation) => inAnyApp(situation) && WALLET_APPS.payMe,
    wayBack: byUniversalUrlOrScheme,
    finish,
    clearsAnswerOnLeaving: true,
  };
}
