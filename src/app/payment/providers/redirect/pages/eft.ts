import { Component } from '@angular/core';
import { finishAtAddress } from '../../../framework/base/finish';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { notInWeChat } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';

const MAINLAND = { gateway: 'eft-cn', method: 'alipay' };
const HONG_KONG = { gateway: 'eft-hk', method: 'alipay' };

@Component({ selector: 'app-alipay-eft-cn', template: '' })
export class AlipayEftCnComponent extends RedirectPaymentComponent {
  constructor() {
    super({
      heading: 'pay.components.eft.alipay-cn',
      fallback: MAINLAND,
      additions: () => ({ wallet: 'CN', appPay: 'APP' }),
    });
  }
}

@Component({ selector: 'app-alipay-eft-hk', template: '' })
export class AlipayEftHkComponent extends RedirectPaymentComponent {
  constructor() {
    super({
      heading: 'pay.components.eft.alipay-hk',
      fallback: HONG_KONG,
      additions: () => ({ wallet: 'HK', appPay: 'APP' }),
      finish: finishAtAddress,
    });
  }
}

export const EFT_ROWS: PaymentRow[] = [
  {
    ...MAINLAND,
    when: notInWeChat,
    component: AlipayEftCnComponent,
    name: 'alipayCN',
    icons: ['alipayCN'],
  },
  {
    ...HONG_KONG,
    when: notInWeChat,
    component: AlipayEftHkComponent,
    name: 'alipayHK',
    icons: ['alipayHK'],
  },
];
