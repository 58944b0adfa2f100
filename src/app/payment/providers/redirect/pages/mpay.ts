import { Component } from '@angular/core';
import { notInAlipay, notInWallet, notInWeChat } from '../../../framework/methods/situation';
import { agentOfSystem } from '../agent';
import { WALLET_APPS } from '../apps/wallet-apps';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';

const WALLET = { hideable: true, additions: agentOfSystem };
const CARD = {
  gateway: 'mpay',
  heading: 'pay.components.mpay.mpay-redirect-payment.title',
  hideable: true,
};

@Component({ selector: 'app-alipay-mpay-cn', template: '' })
export class AlipayMpayCnComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...WALLET,
    gateway: 'mpay-cn',
    method: 'alipay',
    when: notInWeChat,
    name: 'alipayCN',
    icons: ['alipayCN'],
    heading: 'pay.components.eft.alipay-cn',
  };
}

@Component({ selector: 'app-alipay-mpay-hk', template: '' })
export class AlipayMpayHkComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...WALLET,
    gateway: 'mpay-hk',
    method: 'alipay',
    when: notInWeChat,
    name: 'alipayHK',
    icons: ['alipayHK'],
    heading: 'pay.components.eft.alipay-hk',
  };
}

@Component({ selector: 'app-wechat-mobile-redirect-mpay', template: '' })
export class WechatMobileRedirectMpayComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...WALLET,
    gateway: 'mpay',
    method: 'wechat',
    sub: 'web',
    when: notInAlipay,
    name: 'wechat',
    icons: ['wechat'],
    heading: 'pay.components.eft.wechat-redirect',
  };
}

@Component({ selector: 'app-octopus-redirect-mpay', template: '' })
export class OctopusRedirectMpayComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...WALLET,
    gateway: 'mpay',
    method: 'oepay',
    when: notInWallet,
    name: 'oepay',
    icons: ['octopus'],
    heading: 'pay.components.octopus.title',
    walletApp: ({ inShell }) => inShell && WALLET_APPS.octopus,
  };
}

@Component({ selector: 'app-credicard-visa-redirect-payment', template: '' })
export class CredicardVisaRedirectPaymentComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...CARD,
    method: 'visa',
    name: 'visaCreditcard',
    icons: ['visa'],
  };
}

/** The gateway spells the method out, while the configuration must stay "master" to be offered. */
@Component({ selector: 'app-credicard-master-redirect-payment', template: '' })
export class CredicardMasterRedirectPaymentComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...CARD,
    method: 'master',
    name: 'masterCreditcard',
    icons: ['master'],
    additions: () => ({ method: 'mastercard' }),
    ownCopy: true,
  };
}
