import { Component, inject } from '@angular/core';
import { ConfigService } from '../../../../core/backend/profile/config.service';
import { BUILD_SETTINGS } from '../../../../util/build-settings';
import { type FinishRule, PAYMENT_FAILED } from '../../../framework/base/finish';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { RedirectPaymentComponent } from '../redirect-payment.component';

/** The back end signs the request, and the guest's browser carries it to the gateway. */
function enetsHandling(): FinishRule {
  const host = BUILD_SETTINGS.enetsHosts[inject(ConfigService).isPrd() ? 'production' : 'test'];
  const action = `${host}/GW2/TxnReqListenerToHost`;
  return ({ charge: { paymentInfo } }) => {
    if (!paymentInfo) return PAYMENT_FAILED;
    const { txnReq: payload, apikey: apiKey, hmac } = paymentInfo;
    return {
      post: { action, id: 'eNETSRedirectForm', fields: { payload, apiKey, hmac }, bare: true },
    };
  };
}

@Component({ selector: 'app-nets-pay-redirect', template: '' })
export class NetsPayRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.nets-pay.title', finish: enetsHandling() });
  }
}

export const NETS_ROWS: PaymentRow[] = [
  {
    gateway: 'nets',
    method: 'netspay',
    component: NetsPayRedirectComponent,
    name: 'nets-pay-redirect',
    icons: ['creditcard'],
  },
];
