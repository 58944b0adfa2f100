import { Component } from '@angular/core';
import { finishAtAddress } from '../../../framework/base/finish';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { notInWeChat } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import { byAppScheme } from '../ways-back';

@Component({ selector: 'app-icbc-alipay-redirect', template: '' })
export class IcbcAlipayRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({
      heading: 'pay.components.icbc.alipay',
      wayBack: byAppScheme,
      hasPendingUrl: true,
      finish: finishAtAddress,
    });
  }
}

export const ICBC_ROWS: PaymentRow[] = [
  {
    gateway: 'icbc',
    method: 'alipay',
    when: notInWeChat,
    component: IcbcAlipayRedirectComponent,
    name: 'alipay',
    icons: ['alipayCN'],
  },
  {
    gateway: 'icbc',
    method: 'alipay-hk',
    when: ({ inWeChat, pc }) => !inWeChat && !pc,
    component: IcbcAlipayRedirectComponent,
    name: 'alipayHK',
    icons: ['alipayHK'],
  },
];
