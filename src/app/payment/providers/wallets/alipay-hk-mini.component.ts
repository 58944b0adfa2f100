/*
 * Turns a posted order's charge into a request for the inherited `tradePay`, and acts on the
 * wallet's result. A paid result starts the back end's check and goes on to the order's page,
 * while a failed one raises an alert in the wallet. A result code that `tradeOutcome` does not
 * list leads to neither.
 */
import { Component } from '@angular/core';
import { catchError, EMPTY, finalize } from 'rxjs';
import { MiniAppService } from '../../../platform/container/mini-app.service';
import { PAYMENT_FAILED } from '../../framework/base/finish';
import type { PostedOrderResponse } from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';
import { notInWeChat } from '../../framework/methods/situation';
import { BaseTradePayComponent, runsInWallet } from './base-trade-pay.component';

/** Pays inside the AlipayHK wallet, which also shows what there is to say. */
@Component({ selector: 'app-alipay-hk-mini', template: '' })
export class AlipayHkMiniComponent extends BaseTradePayComponent {
  static override readonly row: OwnRow = {
    gateway: 'eft-hk',
    method: 'alipay-hk',
    sub: 'mini',
    when: notInWeChat,
    name: 'alipayHK',
    icons: ['alipayHK'],
  };

  static override isAvailable(): Promise<boolean> {
    // One match is enough: 'hk' is compared with the system's `app`, 'alipay-hk' with its
    // `miniContainer`.
    return runsInWallet('hk', 'alipay-hk');
  }

  paymentUniqueHandle({ data: order, charge = {} }: PostedOrderResponse): void {
    const { paymentUrl, paymentInfo, successUrl } = charge;
    // An empty `orderStr` falls through to `payPackage` too, because of `||`. With neither,
    // `orderStr` stays undefined and `paymentUrl` is what remains to pay with.
    const orderStr = paymentInfo?.['orderStr'] || paymentInfo?.['payPackage'];
    this.tradePay(
      { charge: { paymentUrl, paymentInfo: { orderStr } } },
      {
        paid: () => {
          if (successUrl) this.paySuccessHandler(successUrl);
          this.goDetailHandle(order);
        },
        failed: () => this.tellFailure(),
      },
    );
  }

  /**
   * Has the back end check the payment. It outlives this component: the order's page is opening, and
   * tells how the order stands, whatever comes of it.
   */
  private paySuccessHandler(successUrl: string): void {
    this.showBusy(true);
    this.dataService
      .get(successUrl)
      .pipe(
        catchError(() => EMPTY),
        finalize(() => this.showBusy(false)),
      )
      .subscribe();
  }

  /**
   * Sets the page's overlay and the wallet's own indicator together. Each call with true needs one
   * with false, which `finalize` gives on success and on error.
   */
  private showBusy(busy: boolean): void {
    this.dialogService.superloading(busy);
    MiniAppService.myMiniLoading(busy);
  }

  private tellFailure(): void {
    MiniAppService.myMiniAlert({ title: '', content: this.t.instant(PAYMENT_FAILED.fail.title) });
  }
}
