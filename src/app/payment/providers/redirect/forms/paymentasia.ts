import { Component } from '@angular/core';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { notInAlipay, notInWeChat } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';

@Component({ selector: 'app-paymentasia-alipay-redirect', template: '' })
export class PaymentasiaAlipayRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.paymentasia.alipay-redirect' });
  }
}

@Component({ selector: 'app-paymentasia-credit-card-redirect', template: '' })
export class PaymentasiaCreditCardRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.paymentasia.creditcard-redirect' });
  }
}

@Component({ selector: 'app-paymentasia-unionpay-redirect', template: '' })
export class PaymentasiaUnionpayRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.paymentasia.unionpay-redirect' });
  }
}

@Component({ selector: 'app-paymentasia-wechat-redirect', template: '' })
export class PaymentasiaWechatRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.paymentasia.wechat-redirect' });
  }
}

@Component({ selector: 'app-paymentasia-fps-redirect', template: '' })
export class PaymentasiaFpsRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.paymentasia.fps-redirect' });
  }
}

/** Each method is also the key of its mark. */
function row(method: string, component: PaymentRow['component'], when?: PaymentRow['when']) {
  const name = `paymentasia-${method}`;
  return { gateway: 'paymentasia', method, when, component, name, icons: [method] };
}

export const PAYMENTASIA_ROWS: PaymentRow[] = [
  row('alipay', PaymentasiaAlipayRedirectComponent, notInWeChat),
  row('creditcard', PaymentasiaCreditCardRedirectComponent),
  row('unionpay', PaymentasiaUnionpayRedirectComponent),
  row('wechat', PaymentasiaWechatRedirectComponent, notInAlipay),
  row('fps', PaymentasiaFpsRedirectComponent),
];
