import { DestroyRef, Directive, inject, NgZone, type OnInit } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Order } from '../../../model/order/order';
import { amountDue } from '../methods/amount-due';
import type {
  Charge,
  PaymentStarted,
  PaymentStartResult,
  PostedOrderResponse,
} from '../methods/payment-records';
import { BasePaymentComponent } from './base-payment.component';
import { PAYMENT_FAILED } from './finish';

export const NOT_PAID = { fail: { ...PAYMENT_FAILED.fail, message: 'payments.not-paid' } };

/** The money is taken, even if the order does not say so yet. */
const isCharged = ({ data, charge }: PostedOrderResponse): boolean =>
  !!(data.paid || charge?.['paid']);

export type PhoneWallet = 'Apple Pay' | 'Google Pay';

/**
 * A method that stays on our page: the provider's script turns a card or a wallet into a token,
 * which travels in the charge.
 */
@Directive()
export abstract class BaseTokenComponent extends BasePaymentComponent implements OnInit {
  /** Scripts and bridges call back outside it. */
  protected readonly zone = inject(NgZone);
  protected readonly destroyRef = inject(DestroyRef);

  /** Only a method that lists saved cards asks for them: finding one makes it complete. */
  override ngOnInit(loadSavedCards = false): void {
    super.ngOnInit(loadSavedCards);
  }

  /** The token was charged with the post, so a charge that comes back unpaid has failed. */
  paymentUniqueHandle(answer: PostedOrderResponse): void {
    this.finish(isCharged(answer) ? { handOver: { order: answer.data } } : NOT_PAID);
  }

  /** Never keep it: tips and points change it, and even the first price may come later. */
  protected get amount(): number {
    return amountDue(this.order);
  }

  protected get currency(): string {
    return (this.context.currency || this.store?.currency || 'HKD').toUpperCase();
  }

  protected get country(): string {
    return (this.context.country || this.store?.country || 'HK').toUpperCase();
  }

  /** The answer to the page: a copy of the configuration, with what the provider has handed out. */
  protected charged(additions: Charge): PaymentStartResult {
    return { async: false, charge: { ...this.paymentConfig, ...additions } };
  }

  /** The same for a wallet whose sheet stays open until `end` tells it how the post has ended. */
  protected chargedOnSheet(additions: Charge, end: (isPaid: boolean) => void): PaymentStartResult {
    return {
      ...this.charged(additions),
      successCallback: (answer) => end(isCharged(answer)),
      failCallback: () => end(false),
    };
  }

  /** Has the page post that charge, unless the guest has left this method while it was made. */
  protected start(success: PaymentStarted, additions: Charge): void {
    if (this.destroyRef.destroyed) this.dialogService.superloading(false);
    else success(this.charged(additions));
  }

  /** Ends the overlay and says why nothing is posted. Both texts are shown as they are. */
  protected tell(message = '', title = ''): void {
    this.dialogService.superloading(false);
    this.dialogService.showAlert(title, message);
  }

  /** A sheet opens only at a press, and the terms or a new price have used up the first. */
  protected askForPress(wallet: PhoneWallet, onPress: () => void): void {
    this.dialogService.superloading(false);
    this.dialogService.showConfirm('', this.t.instant('payments.press-again', { wallet }), {
      okText: this.t.instant('payments.pay-with', { wallet }),
      callback: (answer) => {
        if (answer && !this.destroyRef.destroyed) onPress();
      },
    });
  }

  protected tellScriptMissing(): void {
    this.tell(this.t.instant('payments.form-missing'));
  }

  /** Runs a start-up under the overlay. A failure is shown, and passed on. */
  protected async whileBusy<T>(work: () => Promise<T>): Promise<T> {
    const { dialogService, destroyRef } = this;
    dialogService.superloading(true);
    // Once this method is gone, the overlay may be another's.
    const stopWatching = destroyRef.onDestroy(() => dialogService.superloading(false));
    try {
      return await work();
    } catch (error) {
      if (!destroyRef.destroyed) dialogService.showError(error);
      throw error;
    } finally {
      if (!destroyRef.destroyed) {
        stopWatching();
        dialogService.superloading(false);
      }
    }
  }

  /** Has the back end open a session or an intent for this order, before it is posted. */
  protected async preparePayment<Prepared>(): Promise<Prepared | undefined> {
    const { order, paymentConfig: charge, configService, dataService } = this;
    const sourceUrl = order?.sourceUrl && configService.removeErrorParam(order.sourceUrl);
    const body = { ...(order && Order.toOrderData(order)), charge, sourceUrl };
    const request = dataService.postWithBody<{ data?: Prepared }>('/api/v1/pay/config.json', body);
    return (await firstValueFrom(request))?.data;
  }
}
