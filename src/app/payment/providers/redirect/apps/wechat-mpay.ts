import { Component } from '@angular/core';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import { parseJson } from '../../../../util/parse-json';
import { PAYMENT_FAILED } from '../../../framework/base/finish';
import type { PostedCharge } from '../../../framework/methods/payment-records';
import { notInAlipay } from '../../../framework/methods/situation';
import { agentOfSystem } from '../agent';
import { RedirectPaymentComponent } from '../redirect-payment.component';
import type { RedirectRow } from '../redirect-row';
import { WALLET_APPS } from './wallet-apps';
import { weChatRequest } from './wechat-request';

interface PluginAnswer {
  rspCode?: string | number;
}

const PAID = '100';
const NOT_PAID = ['C001', 'CA01', 'C002', 'CA02'];

/** WeChat Pay through the phone app's plugin. A PC goes to the provider's page instead. */
@Component({ selector: 'app-wechat-mpay', template: '' })
export class WechatMpayComponent extends RedirectPaymentComponent {
  static override readonly row: RedirectRow = {
    gateway: 'mpay',
    method: 'wechat-app',
    when: notInAlipay,
    name: 'wechat',
    icons: ['wechat'],
    heading: 'pay.components.eft.wechat-redirect',
    hideable: true,
    additions: agentOfSystem,
    walletApp: ({ inShell }) => inShell && WALLET_APPS.weChat,
  };

  protected override redirectHandle(order: PlacedOrder, charge: PostedCharge): void {
    if (this.situation().pc) super.redirectHandle(order, charge);
    else void this.payInApp(order, charge);
  }

  private async payInApp(order: PlacedOrder, { paymentUrl }: PostedCharge): Promise<void> {
    const { domain, appSchemesOrigin } = this.context;
    const options = weChatRequest(paymentUrl, {
      isPrd: this.configService.isPrd(),
      universalLink: domain?.[`${this.platformService.getNativePlatform()}UniversalLink`],
      appScheme: appSchemesOrigin,
    });
    if (!options) return this.finish(PAYMENT_FAILED);

    this.dialogService.superloading(false);
    const given: object | string | null = await this.bridge.wechatHK
      .makePaymentRequest({ options })
      .catch(() => null);
    const answer: PluginAnswer = (typeof given === 'string' ? parseJson(given) : given) ?? {};
    const code = String(answer.rspCode);
    if (code === PAID) this.verifyResult(order, options.returnUrl, answer);
    if (NOT_PAID.includes(code)) this.exit.fail({ title: '', message: 'Please Try Again' });
  }

  /** The money is taken by now. So this outlives the component, and even a failure ends the cart. */
  private verifyResult(order: PlacedOrder, returnUrl: string, answer: PluginAnswer): void {
    this.dialogService.superloading(true);
    this.dataService.postWithBody(returnUrl, {}, answer).subscribe({
      next: () => {
        this.dialogService.superloading(false);
        this.paidedCallback?.(order);
      },
      error: (error: unknown) => {
        this.finish({ handOver: { order } });
        this.dialogService.showError(error);
      },
    });
  }
}
