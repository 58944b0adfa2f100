import { Component } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { PlacedOrder } from '../../../model/order/placed-order';
import type {
  PaymentFailed,
  PaymentStarted,
  PostedOrderResponse,
} from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';
import { BaseTradePayComponent, runsInWallet } from './base-trade-pay.component';

/** Pays inside the GCash wallet. It has the order posted itself, and answers the page only at the end. */
@Component({ selector: 'app-gcash-mini', template: '' })
export class GcashMiniComponent extends BaseTradePayComponent {
  static override readonly row: OwnRow = {
    gateway: 'gcash',
    method: 'gcash',
    sub: 'mini',
    name: 'gcashmini',
    icons: ['gcash'],
    heading: 'pay.components.gcash.mini-title',
  };

  static override isAvailable(): Promise<boolean> {
    return runsInWallet('gcash');
  }

  override startPayment(success: PaymentStarted, fail: PaymentFailed): void {
    const started = { async: false, charge: { ...this.paymentConfig } };
    const verify = async (answer: PostedOrderResponse) => {
      const orders = await this.checkAtServer(answer).catch(() => []);
      // The wallet has the money. Without a paid order the page would post again, or keep the cart.
      if (orders[0]?.paid) success({ ...started, ordersAfterServerVerify: orders });
      else this.finish({ handOver: { order: answer.data } });
    };
    this.payClickCallback?.({
      ...started,
      successCallback: (answer) => {
        if (answer.data.paid || !answer.charge) return;
        this.tradePay(answer, { paid: () => void verify(answer), failed: fail });
      },
      // The page keeps its overlay on until it is answered, also when it has refused to post.
      failCallback: () => this.dialogService.superloading(false),
    });
  }

  /** The answer comes through `successCallback`, where the page's callbacks are still at hand. */
  paymentUniqueHandle(): void {}

  private async checkAtServer({ charge }: PostedOrderResponse): Promise<PlacedOrder[]> {
    if (!charge?.successUrl) return [];
    this.dialogService.superloading(true);
    try {
      const check = this.dataService.get<{ orders?: PlacedOrder[] } | null>(charge.successUrl);
      return (await firstValueFrom(check))?.orders ?? [];
    } finally {
      this.dialogService.superloading(false);
    }
  }
}
