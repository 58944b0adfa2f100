import { Component } from '@angular/core';
import { finishAtAddress } from '../../../framework/base/finish';
import { notInWeChat } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

@Component({ selector: 'app-alipay-eft-cn', template: '' })
export class AlipayEftCnComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'eft-cn',
    method: 'alipay',
    when: notInWeChat,
    name: 'alipayCN',
    icons: ['alipayCN'],
    heading: 'pay.components.eft.alipay-cn',
    additions: () => ({ wallet: 'CN', appPay: 'APP' }),
  };
}

@Component({ selector: 'app-alipay-eft-hk', template: '' })
export class AlipayEftHkComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'eft-hk',
    method: 'alipay',
    when: notInWeChat,
    name: 'alipayHK',
    icons: ['alipayHK'],
    heading: 'pay.components.eft.alipay-hk',
    additions: () => ({ wallet: 'HK', appPay: 'APP' }),
    finish: finishAtAddress,
  };
}
