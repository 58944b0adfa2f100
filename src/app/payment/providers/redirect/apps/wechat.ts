/** WeChat Pay from outside WeChat: the provider's page opens the app. */
import { Component } from '@angular/core';
import { finishAtAddress } from '../../../framework/base/finish';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { notInWallet } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectProvider } from '../redirect-provider';
import { byUniversalLink } from '../ways-back';
import { canOpenWeChat, WALLET_APPS } from './wallet-apps';

const WECHAT: RedirectProvider = {
  walletApp: ({ inHostApp }) => inHostApp && WALLET_APPS.weChat,
  wayBack: byUniversalLink,
};

@Component({ selector: 'app-wechat-redirect', template: '' })
export class WechatRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ ...WECHAT, heading: 'pay.components.eft.wechat-redirect' });
  }
}

@Component({ selector: 'app-icbc-wechat-redirect', template: '' })
export class IcbcWechatRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({
      ...WECHAT,
      heading: 'pay.components.icbc.wechat-redirect',
      hasPendingUrl: true,
      finish: finishAtAddress,
    });
  }
}

const ENTRY = { method: 'wechat', name: 'wechat', icons: ['wechat'] };
const PHONE_PAGE = {
  ...ENTRY,
  sub: (sub) => sub.toLowerCase() === 'h5',
  when: (situation) => notInWallet(situation) && situation.narrow,
  component: WechatRedirectComponent,
} satisfies Partial<PaymentRow>;

export const WECHAT_ROWS: PaymentRow[] = [
  { ...PHONE_PAGE, gateway: 'eft' },
  { ...PHONE_PAGE, gateway: 'eft-hk' },
  {
    ...ENTRY,
    gateway: 'icbc',
    when: (situation) => !situation.inAlipay && !situation.pc && canOpenWeChat(situation),
    component: IcbcWechatRedirectComponent,
  },
];
