/*
 * Lets an order without a payment pass through the same steps as a paid one: it is valid from the
 * start, adds an empty charge to the post, and afterwards leaves the page only if the answer asks
 * for that.
 */
import { Component, type OnInit } from '@angular/core';
import type { PaymentEntry, PaymentStarted, PostedOrderResponse } from '../methods/payment-records';
import { BasePaymentComponent } from './base-payment.component';

/** Stands in for the chosen method while nothing is to be paid. */
@Component({ selector: 'app-payment-free', template: '' })
export class PaymentFreeComponent extends BasePaymentComponent implements OnInit {
  override paymentInfoIsValid = true;

  override ngOnInit(): void {
    super.ngOnInit(false);
  }

  startPayment(success: PaymentStarted): void {
    success({ async: false, charge: {} });
  }

  /**
   * Both conditions must hold. With another `payment` value or no address, nothing is finished
   * here.
   */
  paymentUniqueHandle({ data, charge }: PostedOrderResponse): void {
    if (data.payment === 'nopaymentreq' && charge?.paymentUrl) {
      this.finish({ goTo: charge.paymentUrl });
    }
  }
}

export function freePaymentEntry(): PaymentEntry {
  return { component: PaymentFreeComponent, config: {}, name: '', iconName: [] };
}
