import { Directive, type OnDestroy, type OnInit } from '@angular/core';
import { BasePaymentComponent } from '../../framework/base/base-payment.component';
import type { Posted } from '../../framework/base/finish';
import type {
  CheckoutPageHandleParams,
  PaymentStarted,
  PostedOrderResponse,
} from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';

export interface OfflineRow extends OwnRow {
  /** What the page shows of the posted order; its detail when absent. */
  shows?: (posted: Posted) => Omit<CheckoutPageHandleParams, 'order'>;
  /** The pending page goes on reading the posted answer, and clears it itself. */
  keepsAnswer?: boolean;
}

/** A method that needs nothing before the order is posted: the guest pays afterwards. */
@Directive()
export abstract class OfflinePaymentComponent
  extends BasePaymentComponent
  implements OnInit, OnDestroy
{
  static override readonly row: OfflineRow;

  override paymentInfoIsValid = true;

  private readonly provider = (this.constructor as typeof OfflinePaymentComponent).row;

  override ngOnInit(): void {
    super.ngOnInit(false);
  }

  override ngOnDestroy(): void {
    this.unsubScribeorderJsonResponse(!this.provider.keepsAnswer);
  }

  startPayment(success: PaymentStarted): void {
    success({ async: false, charge: { ...this.paymentConfig } });
  }

  paymentUniqueHandle({ data: order, charge = {} }: PostedOrderResponse): void {
    this.finish({ handOver: { order, ...this.provider.shows?.(this.posted(order, charge)) } });
  }
}
