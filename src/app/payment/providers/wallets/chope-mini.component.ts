/*
 * Pays an order through the partner app's `tradePay`, after adding the guest's platform to the
 * configuration that is posted. The posted order then comes back to `paymentUniqueHandle`, which
 * logs its id for any result. Only a result that counts as paid notifies the back end and opens
 * the order's page.
 */
import { Component } from '@angular/core';
import { catchError, EMPTY } from 'rxjs';
import { PAYMENT_FAILED } from '../../framework/base/finish';
import type {
  PaymentFailed,
  PaymentStarted,
  PostedOrderResponse,
} from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';
import { BaseTradePayComponent, runsInWallet } from './base-trade-pay.component';

/** Pays inside the partner's app. */
@Component({ selector: 'app-chope-mini', template: '' })
export class ChopeMiniComponent extends BaseTradePayComponent {
  static override readonly row: OwnRow = {
    gateway: 'chope',
    method: 'chope',
    name: 'chope',
    icons: ['creditcard'],
  };

  static override isAvailable(): Promise<boolean> {
    return runsInWallet('chope');
  }

  override startPayment(success: PaymentStarted, fail: PaymentFailed): void {
    const { ios, android } = this.situation();
    // iOS is asked first, and 'web' stands for neither. This has to come before
    // `super.startPayment`, which copies `paymentConfig` into the charge.
    this.paymentConfig['channel'] = (ios && 'ios') || (android && 'android') || 'web';
    super.startPayment(success, fail);
  }

  paymentUniqueHandle(answer: PostedOrderResponse): void {
    const { data: order, charge } = answer;
    this.tradePay(answer, {
      // Runs before the outcome is looked up, so the id is logged even for a null result or an
      // unlisted code.
      ended: () => this.miniAppService.echoLog([order.id]),
      paid: () => {
        if (charge?.successUrl) this.notify(charge.successUrl);
        this.goDetailHandle(order);
      },
      failed: ({ message }) =>
        this.dialogService.showAlert(this.t.instant(PAYMENT_FAILED.fail.title), message),
    });
  }

  /** Whatever comes of it, the order's page shows how the order stands. */
  private notify(successUrl: string): void {
    // Nobody waits for this request, and its error is dropped, so it cannot hold up the order's
    // page.
    this.dataService
      .get(successUrl)
      .pipe(catchError(() => EMPTY))
      .subscribe();
  }
}
