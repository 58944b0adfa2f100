import { Component } from '@angular/core';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import { BUILD_SETTINGS } from '../../../../util/build-settings';
import { PAYMENT_FAILED } from '../../../framework/base/finish';
import type { PostedCharge } from '../../../framework/methods/payment-records';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

/** The back end signs the request, and the guest's browser carries it to the gateway. */
@Component({ selector: 'app-nets-pay-redirect', template: '' })
export class NetsPayRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'nets',
    method: 'netspay',
    name: 'nets-pay-redirect',
    icons: ['creditcard'],
    heading: 'pay.components.nets-pay.title',
  };

  protected override redirectHandle(_order: PlacedOrder, { paymentInfo }: PostedCharge): void {
    if (!paymentInfo) return this.finish(PAYMENT_FAILED);
    const host = BUILD_SETTINGS.enetsHosts[this.configService.isPrd() ? 'production' : 'test'];
    const action = `${host}/GW2/TxnReqListenerToHost`;
    const { txnReq: payload, apikey: apiKey, hmac } = paymentInfo;
    const fields = { payload, apiKey, hmac };
    this.finish({ post: { action, id: 'eNETSRedirectForm', fields, bare: true } });
  }
}
