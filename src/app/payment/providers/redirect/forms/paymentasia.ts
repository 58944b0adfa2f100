import { Component } from '@angular/core';
import { notInAlipay, notInWeChat } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

/** Each method is also the key of its mark. */
function rowOf(method: string): RedirectRow {
  return {
    gateway: 'paymentasia',
    method,
    name: `paymentasia-${method}`,
    icons: [method],
    heading: `pay.components.paymentasia.${method}-redirect`,
  };
}

@Component({ selector: 'app-paymentasia-alipay-redirect', template: '' })
export class PaymentasiaAlipayRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = { ...rowOf('alipay'), when: notInWeChat };
}

@Component({ selector: 'app-paymentasia-credit-card-redirect', template: '' })
export class PaymentasiaCreditCardRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = rowOf('creditcard');
}

@Component({ selector: 'app-paymentasia-unionpay-redirect', template: '' })
export class PaymentasiaUnionpayRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = rowOf('unionpay');
}

@Component({ selector: 'app-paymentasia-wechat-redirect', template: '' })
export class PaymentasiaWechatRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = { ...rowOf('wechat'), when: notInAlipay };
}

@Component({ selector: 'app-paymentasia-fps-redirect', template: '' })
export class PaymentasiaFpsRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = rowOf('fps');
}
