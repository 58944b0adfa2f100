import { Component } from '@angular/core';
import type { PaymentRow } from '../../../framework/methods/payment-row';
import { notInAlipay, notInWallet, notInWeChat } from '../../../framework/methods/situation';
import { agentOfSystem } from '../agent';
import { WALLET_APPS } from '../apps/wallet-apps';
import { RedirectPaymentComponent } from '../redirect-payment.component';

const WALLET = { hideable: true, additions: agentOfSystem };
const CARD = { hideable: true, heading: 'pay.components.mpay.mpay-redirect-payment.title' };

@Component({ selector: 'app-alipay-mpay-cn', template: '' })
export class AlipayMpayCnComponent extends RedirectPaymentComponent {
  constructor() {
    super({ ...WALLET, heading: 'pay.components.eft.alipay-cn' });
  }
}

@Component({ selector: 'app-alipay-mpay-hk', template: '' })
export class AlipayMpayHkComponent extends RedirectPaymentComponent {
  constructor() {
    super({ ...WALLET, heading: 'pay.components.eft.alipay-hk' });
  }
}

@Component({ selector: 'app-wechat-mobile-redirect-mpay', template: '' })
export class WechatMobileRedirectMpayComponent extends RedirectPaymentComponent {
  constructor() {
    super({ ...WALLET, heading: 'pay.components.eft.wechat-redirect' });
  }
}

@Component({ selector: 'app-octopus-redirect-mpay', template: '' })
export class OctopusRedirectMpayComponent extends RedirectPaymentComponent {
  constructor() {
    super({
      ...WALLET,
      heading: 'pay.components.octopus.title',
      walletApp: ({ inShell }) => inShell && WALLET_APPS.octopus,
    });
  }
}

@Component({ selector: 'app-credicard-visa-redirect-payment', template: '' })
export class CredicardVisaRedirectPaymentComponent extends RedirectPaymentComponent {
  constructor() {
    super(CARD);
  }
}

/** The gateway spells the method out, while the configuration must stay "master" to be offered. */
@Component({ selector: 'app-credicard-master-redirect-payment', template: '' })
export class CredicardMasterRedirectPaymentComponent extends RedirectPaymentComponent {
  constructor() {
    super({ ...CARD, additions: () => ({ method: 'mastercard' }), ownCopy: true });
  }
}

export const MPAY_ROWS: PaymentRow[] = [
  {
    gateway: 'mpay-cn',
    method: 'alipay',
    when: notInWeChat,
    component: AlipayMpayCnComponent,
    name: 'alipayCN',
    icons: ['alipayCN'],
  },
  {
    gateway: 'mpay-hk',
    method: 'alipay',
    when: notInWeChat,
    component: AlipayMpayHkComponent,
    name: 'alipayHK',
    icons: ['alipayHK'],
  },
  {
    gateway: 'mpay',
    method: 'wechat',
    sub: 'web',
    when: notInAlipay,
    component: WechatMobileRedirectMpayComponent,
    name: 'wechat',
    icons: ['wechat'],
  },
  {
    gateway: 'mpay',
    method: 'oepay',
    when: notInWallet,
    component: OctopusRedirectMpayComponent,
    name: 'oepay',
    icons: ['octopus'],
  },
  {
    gateway: 'mpay',
    method: 'visa',
    component: CredicardVisaRedirectPaymentComponent,
    name: 'visaCreditcard',
    icons: ['visa'],
  },
  {
    gateway: 'mpay',
    method: 'master',
    component: CredicardMasterRedirectPaymentComponent,
    name: 'masterCreditcard',
    icons: ['master'],
  },
];
