/*
 * Holds the components for the aggregator's channels. They have no template and no code of their
 * own; what sets them apart is the static `row`, which spreads the shared settings and adds what
 * the channel needs, above all which wallet app may take the payment. `walletApp` is worked out
 * from the situation and the configuration, and gives false when no app is meant.
 */
import { Component, inject } from '@angular/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { finishAtAddress } from '../../framework/base/finish';
import { agentOfWindow } from '../redirect/agent';
import { inAnyApp, WALLET_APPS } from '../redirect/apps/wallet-apps';
import { RedirectPaymentComponent } from '../redirect/redirect-payment.component';
import type { RedirectRow, WalletApp } from '../redirect/redirect-row';

/**
 * A channel brings its own name and picture, and the aggregator makes a page for it, whatever the
 * charge's type.
 */
const CHANNEL = { gateway: 'bizforest', name: null, icons: [''], finish: finishAtAddress };

/** The app behind a channel that has no component of its own. */
function appOfChannel({ method, sub = '' }: PaymentConfig): WalletApp | false {
  // Only a charge whose method is the aggregator's own gets an app here.
  if (method !== 'bizforest') return false;
  // The `inject` needs an injection context, so `walletApp` must be called within one. Outside
  // production this channel has no app.
  if (sub === 'mpay') return inject(ConfigService).isPrd() && WALLET_APPS.mPay;
  if (!sub.startsWith('alipay')) return false;
  // Hong Kong's app is the default: "alipaycn" gives the mainland one, but "alipay", "alipayhk"
  // and a name with both "cn" and "hk" give Hong Kong's.
  return sub.includes('cn') && !sub.includes('hk') ? WALLET_APPS.alipayCN : WALLET_APPS.alipayHK;
}

@Component({ selector: 'app-bizforest-redirect', template: '' })
export class BizforestRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...CHANNEL,
    // Outside an app the first test already answers false, and the channel is not looked at.
    walletApp: (situation, config) => inAnyApp(situation) && appOfChannel(config),
  };
}

@Component({ selector: 'app-bizforest-mpgs-creditcard', template: '' })
export class BizforestMpgsCreditcardComponent extends RedirectPaymentComponent {
  /**
   * No `walletApp`, so a new card names no app, whatever the situation.
   */
  static override readonly row: RedirectRow = CHANNEL;
}

/** The card's token stands in its configuration, and so in the charge. */
@Component({ selector: 'app-bizforest-card-token-redirect', template: '' })
export class BizforestCardTokenRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = CHANNEL;
}

@Component({ selector: 'app-bizforest-octopus-redirect', template: '' })
export class BizforestOctopusRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...CHANNEL,
    // Narrower than PayMe's row below: being in some other app is not enough, it has to be the
    // host app.
    walletApp: ({ inHostApp }) => inHostApp && WALLET_APPS.octopus,
  };
}

@Component({ selector: 'app-bizforest-payme-redirect', template: '' })
export class BizforestPaymeRedirectComponent extends RedirectPaymentComponent {
  /**
   * Besides the app, this row sends the window's agent along and has the answer cleared on
   * leaving, which the other channels here do not ask for.
   */
  static override readonly row: RedirectRow = {
    ...CHANNEL,
    additions: agentOfWindow,
    walletApp: (situation) => inAnyApp(situation) && WALLET_APPS.payMe,
    clearsAnswerOnLeaving: true,
  };
}

@Component({ selector: 'app-bizforest-wechat-redirect', template: '' })
export class BizforestWechatRedirectComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    ...CHANNEL,
    walletApp: ({ inHostApp }) => inHostApp && WALLET_APPS.weChat,
  };
}
