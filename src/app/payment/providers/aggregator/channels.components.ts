import { Component, inject } from '@angular/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { finishAtAddress } from '../../framework/base/finish';
import { agentOfWindow } from '../redirect/agent';
import { inAnyApp, WALLET_APPS } from '../redirect/apps/wallet-apps';
import { RedirectPaymentComponent } from '../redirect/redirect-payment.component';
import type { RedirectProvider, WalletApp } from '../redirect/redirect-provider';

/** The aggregator makes a page for every channel, whatever the charge's type. */
const CHANNEL: RedirectProvider = { finish: finishAtAddress };

/** The app behind a channel that has no component of its own. */
function appOfChannel({ method, sub = '' }: PaymentConfig): WalletApp | false {
  if (method !== 'bizforest') return false;
  if (sub === 'mpay') return inject(ConfigService).isPrd() && WALLET_APPS.mPay;
  if (!sub.startsWith('alipay')) return false;
  return sub.includes('cn') && !sub.includes('hk') ? WALLET_APPS.alipayCN : WALLET_APPS.alipayHK;
}

@Component({ selector: 'app-bizforest-redirect', template: '' })
export class BizforestRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({
      ...CHANNEL,
      walletApp: (situation, config) => inAnyApp(situation) && appOfChannel(config),
    });
  }
}

@Component({ selector: 'app-bizforest-mpgs-creditcard', template: '' })
export class BizforestMpgsCreditcardComponent extends RedirectPaymentComponent {
  constructor() {
    super(CHANNEL);
  }
}

/** The card's token stands in its configuration, and so in the charge. */
@Component({ selector: 'app-bizforest-card-token-redirect', template: '' })
export class BizforestCardTokenRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super(CHANNEL);
  }
}

@Component({ selector: 'app-bizforest-octopus-redirect', template: '' })
export class BizforestOctopusRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ ...CHANNEL, walletApp: ({ inHostApp }) => inHostApp && WALLET_APPS.octopus });
  }
}

@Component({ selector: 'app-bizforest-payme-redirect', template: '' })
export class BizforestPaymeRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({
      ...CHANNEL,
      additions: agentOfWindow,
      walletApp: (situation) => inAnyApp(situation) && WALLET_APPS.payMe,
      clearsAnswerOnLeaving: true,
    });
  }
}

@Component({ selector: 'app-bizforest-wechat-redirect', template: '' })
export class BizforestWechatRedirectComponent extends RedirectPaymentComponent {
  constructor() {
    super({ ...CHANNEL, walletApp: ({ inHostApp }) => inHostApp && WALLET_APPS.weChat });
  }
}
