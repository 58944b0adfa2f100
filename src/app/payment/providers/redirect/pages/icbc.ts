import { Component } from '@angular/core';
import { finishAtAddress } from '../../../framework/base/finish';
import { notInWeChat } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';
import { byAppScheme } from '../ways-back';

@Component({ selector: 'app-icbc-alipay-redirect', template: '' })
export class IcbcAlipayRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'icbc',
    method: 'alipay',
    when: notInWeChat,
    name: 'alipay',
    icons: ['alipayCN'],
    heading: 'pay.components.icbc.alipay',
    wayBack: byAppScheme,
    hasPendingUrl: true,
    finish: finishAtAddress,
    also: [
      {
        method: 'alipay-hk',
        when: ({ inWeChat, pc }) => !inWeChat && !pc,
        name: 'alipayHK',
        icons: ['alipayHK'],
      },
    ],
  };
}
