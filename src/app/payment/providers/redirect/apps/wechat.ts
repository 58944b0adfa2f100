/** WeChat Pay from outside WeChat: the provider's page opens the app. */
import { Component } from '@angular/core';
import { finishAtAddress } from '../../../framework/base/finish';
import { notInWallet } from '../../../framework/methods/situation';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';
import { byUniversalLink } from '../ways-back';
import { canOpenWeChat, WALLET_APPS } from './wallet-apps';

const WECHAT = {
  method: 'wechat',
  name: 'wechat',
  icons: ['wechat'],
  walletApp: ({ inHostApp }) => inHostApp && WALLET_APPS.weChat,
  wayBack: byUniversalLink,
} satisfies Partial<RedirectRow>;

@Component({ selector: 'app-wechat-redirect', template: '' })
export class WechatRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...WECHAT,
    gateway: 'eft',
    sub: (sub) => sub.toLowerCase() === 'h5',
    when: (situation) => notInWallet(situation) && situation.narrow,
    heading: 'pay.components.eft.wechat-redirect',
    also: [{ gateway: 'eft-hk' }],
  };
}

@Component({ selector: 'app-icbc-wechat-redirect', template: '' })
export class IcbcWechatRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...WECHAT,
    gateway: 'icbc',
    when: (situation) => !situation.inAlipay && !situation.pc && canOpenWeChat(situation),
    heading: 'pay.components.icbc.wechat-redirect',
    hasPendingUrl: true,
    finish: finishAtAddress,
  };
}
