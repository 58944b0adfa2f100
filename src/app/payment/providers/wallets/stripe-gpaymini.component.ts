/*
 * Gets a Stripe token from the container before any order is posted, and starts the payment with
 * it. One transaction id ties the payment request to the record that `createGPayOrder` makes. The
 * order is marked with that record's id and its source before the token is handed on. If any of
 * these steps throws, the guest is told and nothing is started.
 */
import { Component, type OnInit } from '@angular/core';
import type { PaymentConfig } from '../../../core/context/init/init-document';
import { createGPayOrder } from '../../../platform/container/gpay-order';
import { BrowserService } from '../../../platform/device/browser.service';
import { BaseTokenComponent, NOT_PAID } from '../../framework/base/base-token.component';
import type { PaymentStarted } from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';
import { cardMethod, readinessRequest, transaction } from '../google-pay/google-pay-requests';
import { GOOGLE_PAY } from '../stripe/wallet-row';

/**
 * Shared by the five guest fields, so that this form shows none and requires none.
 */
const HIDDEN = { show: false, required: false };

/** Pays inside Google Pay's mini app, which makes a Stripe token and keeps a record of the order. */
@Component({ selector: 'app-stripe-gpaymini', template: '' })
export class StripeGpayminiComponent extends BaseTokenComponent implements OnInit {
  static override readonly row: OwnRow = GOOGLE_PAY;

  override paymentInfoIsValid = true;

  static override isAvailable(): boolean {
    return BrowserService.isGPaymini();
  }

  override ngOnInit(): void {
    super.ngOnInit(true);
    this.generateGuestInfoForm({
      name: HIDDEN,
      email: HIDDEN,
      phone: HIDDEN,
      phoneNotify: HIDDEN,
      receipt: HIDDEN,
    });
  }

  startPayment(success: PaymentStarted): void {
    // The second handler covers `askContainer` only. An error thrown by `start` itself does not
    // end in `tellFailure`.
    this.askContainer().then(
      (token) => this.start(success, { token }),
      (error: unknown) => this.tellFailure(error),
    );
  }

  /** Answers the id of the Stripe token, once the container has entered the order. */
  private async askContainer(): Promise<string> {
    const { order } = this;
    if (!order || !window.microapps) throw new Error(this.t.instant('payments.form-missing'));
    // Made once and used twice, in the request and in the order's record. Two calls to
    // `Date.now()` could give two different ids.
    const transactionId = `ref${Date.now()}txnId`;
    const request = miniAppRequest(this.paymentConfig, this.amount, transactionId);
    const { paymentMethodData } = await window.microapps.requestPayment(request);
    // The token arrives as JSON text: '{"id":"tok_1"}' gives 'tok_1'. Text that does not parse
    // rejects, and so ends in `tellFailure`.
    const token: { id: string } = JSON.parse(paymentMethodData.tokenizationData.token);
    // Replaces the whole of `extra`. If the record cannot be made, `source` is not set and no
    // token is returned, although the container has already answered the payment request.
    order.extra = { gpayminiOrderId: await createGPayOrder(order, transactionId) };
    order.source = 'gpaymini';
    return token.id;
  }

  private tellFailure(error: unknown): void {
    // `Object` turns null and undefined into an empty object, so that taking `message` from them
    // cannot throw. An empty message gives way to the general text.
    const { message }: { message?: string } = Object(error);
    const { title, message: otherwise } = NOT_PAID.fail;
    this.tell(message || this.t.instant(otherwise), this.t.instant(title));
  }
}

/** The container serves Singapore only, whatever the store's currency. */
function miniAppRequest(config: PaymentConfig, amount: number, transactionId: string) {
  const card = cardMethod({
    allowedAuthMethods: listOf(config.allowedAuthMethods),
    allowedCardNetworks: listOf(config.allowedCardNetworks),
  });
  const parameters = {
    gateway: 'stripe',
    'stripe:publishableKey': config.key ?? '',
    'stripe:version': '1.5',
  };
  return {
    ...readinessRequest([
      { ...card, tokenizationSpecification: { type: 'PAYMENT_GATEWAY', parameters } },
    ]),
    transactionInfo: { ...transaction(amount, 'SGD'), countryCode: 'SG', transactionId },
  };
}

function listOf(names: string | string[] | undefined): string[] | undefined {
  // 'VISA,AMEX' becomes ['VISA', 'AMEX']. Names are not trimmed, and an array or undefined passes
  // through as it is.
  return typeof names === 'string' ? names.split(',') : names;
}
