import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import type { Id } from '../../../model/id';
import { PaymentHost, type PaymentStartResult } from '../../../payment';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { AfterOrder } from './after-order';
import { OrderPoster } from './order-poster';
import { chargeOf, lacksReceiptEmail, type PaymentChoice } from './payment-choice';

/** Pays again for an order that stands unpaid. Only the new charge is sent, never the order. */
@Injectable()
export class Repayment {
  private readonly t = inject(TranslateService);
  private readonly configService = inject(ConfigService);
  private readonly dialogService = inject(DialogService);
  private readonly afterOrder = inject(AfterOrder);
  private readonly poster = inject(OrderPoster);
  private readonly paymentHost = inject(PaymentHost);

  /** The checkout's button. There are no further checks, no agreements and no registration. */
  repaymentClicked(): void {
    if (lacksReceiptEmail(this.paymentHost.paymentInstance)) {
      this.dialogService.showAlert('', this.t.instant('byod.pages.checkout-page.email-required'));
    } else if (this.paymentHost.validComponent()) {
      this.repay();
    }
  }

  /** Starts the payment of a valid component. `onFailure` hears when that cannot make a charge. */
  repay(onFailure?: () => void): void {
    if (!this.poster.refusesAnother()) this.paymentHost.startPayment(onFailure);
  }

  placeRepaymentOrder(
    orderId: Id | undefined,
    choice: PaymentChoice,
    result: PaymentStartResult,
  ): void {
    const charge = chargeOf(choice, result);
    if (!charge) return result.failCallback?.();
    void this.poster.post({
      road: { kind: 'repayment', orderId },
      result,
      build: () => ({ charge, deviceId: this.configService.getDeviceId() }),
      onTaken: (answer) => this.afterOrder.handleAfterPostOrderJson(answer),
    });
  }
}
