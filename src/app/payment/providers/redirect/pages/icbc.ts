import { ChangeDetectionStrategy, Component } from '@angular/core';
import { finishAtAddress } from '../../../framework/base/finish';
import { PaymentAreaComponent } from '../../../framework/base/payment-area.component';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { notInWeChat } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import { byAppScheme } from '../ways-back';

@Component({
  selector: 'app-icbc-alipay-redirect',
  imports: [PaymentAreaComponent],
  template: '<app-payment-area [payment]="this" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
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
