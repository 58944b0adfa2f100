/*
 * Asks the member to confirm a payment from the balance, or to top up when the balance does not
 * cover the order. startPayment chooses the question and hands ask the step that follows a
 * confirm; another answer does nothing. No charge is made here, so success gets null in its place.
 */
import { Component, inject, type OnInit } from '@angular/core';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { BasePaymentComponent } from '../../framework/base/base-payment.component';
import type { PaymentStarted } from '../../framework/methods/payment-records';

/**
 * The members are translation keys. ask turns them into text.
 */
interface Question {
  title: string;
  message: string;
  ok: string;
  cancel: string;
}

const PAY: Question = {
  title: 'crm.ewallet.ewallet-checkout-page.pay-with-ewallet',
  message: 'crm.ewallet.ewallet-checkout-page.pay-with-ewallet-tips',
  ok: 'crm.ewallet.ewallet-checkout-page.ewallet-comfirm-pay',
  cancel: 'crm.ewallet.ewallet-checkout-page.change-payment',
};

const TOP_UP: Question = {
  title: 'crm.ewallet.ewallet-checkout-page.not-enough-balance',
  message: 'crm.ewallet.ewallet-checkout-page.not-enough-balance-tips',
  ok: 'crm.ewallet.ewallet-checkout-page.top-up-now',
  cancel: 'crm.ewallet.ewallet-checkout-page.back',
};

/** Pays from the member's balance, or offers to top it up. */
@Component({ selector: 'app-ewallet', template: '' })
export class EwalletComponent extends BasePaymentComponent implements OnInit {
  private readonly crmRoutingService = inject(CrmRoutingService);

  override heading = 'pay.components.ewallet.title';
  /**
   * There is nothing to fill in, so the method is ready as soon as it is chosen.
   */
  override paymentInfoIsValid = true;

  override ngOnInit(): void {
    super.ngOnInit(false);
  }

  startPayment(success: PaymentStarted): void {
    // The overlay has to go before the question, which the guest must be able to answer.
    this.dialogService.superloading(false);
    if (this.orderContext.checkCanPayByEwalletBalance()) {
      this.ask(PAY, () => success({ async: false, charge: null }));
    } else {
      this.ask(TOP_UP, () => this.crmRoutingService.goEwalletTopUpPage());
    }
  }

  paymentUniqueHandle(): void {
    // The back end takes the amount with the order itself.
  }

  private ask({ title, message, ok, cancel }: Question, onConfirm: () => void): void {
    // A second caller would share the open question's answer, and pay a second time.
    if (this.dialogService.isConfirmDialogOpen) return;
    // Offered to all four texts, as a translation may name the price. A missing store or order
    // gives undefined here and does not throw.
    const values = { currency: this.store?.currency, total: this.order?.eqvEcreditAmt };
    const text = (key: string): string => this.t.instant(key, values);
    this.dialogService
      .showConfirm(text(title), text(message), { okText: text(ok), cancelText: text(cancel) })
      .subscribe((answer) => answer === 'confirm' && onConfirm());
  }
}
