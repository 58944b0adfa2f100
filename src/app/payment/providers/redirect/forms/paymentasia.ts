import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PaymentAreaComponent } from '../../../framework/base/payment-area.component';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { notInAlipay, notInWeChat } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';

@Component({
  selector: 'app-paymentasia-alipay-redirect',
  imports: [PaymentAreaComponent],
  template: '<app-payment-area [payment]="this" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentasiaAlipayRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.paymentasia.alipay-redirect' });
  }
}

@Component({
  selector: 'app-paymentasia-credit-card-redirect',
  imports: [PaymentAreaComponent],
  template: '<app-payment-area [payment]="this" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentasiaCreditCardRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.paymentasia.creditcard-redirect' });
  }
}

@Component({
  selector: 'app-paymentasia-unionpay-redirect',
  imports: [PaymentAreaComponent],
  template: '<app-payment-area [payment]="this" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentasiaUnionpayRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.paymentasia.unionpay-redirect' });
  }
}

@Component({
  selector: 'app-paymentasia-wechat-redirect',
  imports: [PaymentAreaComponent],
  template: '<app-payment-area [payment]="this" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentasiaWechatRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ heading: 'pay.components.paymentasia.wechat-redirect' });
  }
}

@Component({
  selector: 'app-paymentasia-fps-redirect',
  imports: [PaymentAreaComponent],
  template: '<app-payment-area [payment]="this" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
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
