import { Component, Directive, inject, type OnInit } from '@angular/core';
import { BaseTokenComponent } from '../../framework/base/base-token.component';
import { amountDue } from '../../framework/methods/amount-due';
import type { PaymentStarted, PostedOrderResponse } from '../../framework/methods/payment-records';
import type { OwnRow } from '../../framework/methods/payment-row';
import { NativeStripeExpressPaymentService } from '../../framework/native/native-stripe-express-payment.service';
import { clientSecretOf } from './client-secret';
import { APPLE_PAY, GOOGLE_PAY } from './wallet-row';

/** Stripe's sheet in the phone app, which opens once the order is posted. */
@Directive()
abstract class BaseStripeNativeWalletComponent extends BaseTokenComponent implements OnInit {
  private readonly nativeStripePaymentService = inject(NativeStripeExpressPaymentService);

  override paymentInfoIsValid = true;
  protected abstract readonly sheet: 'createApplePay' | 'createGooglePay';

  override ngOnInit(): void {
    super.ngOnInit();
    this.nativeStripePaymentService.initialize(this.paymentConfig.key).catch(console.warn);
  }

  startPayment(success: PaymentStarted): void {
    success(this.charged({}));
  }

  /** However the sheet ends, the order's page tells how the order stands. */
  override async paymentUniqueHandle(answer: PostedOrderResponse): Promise<void> {
    const { data: order } = answer;
    const merchant = { id: this.paymentConfig.id?.toString() };
    try {
      await this.nativeStripePaymentService[this.sheet](
        clientSecretOf(order),
        amountDue(order),
        this.store,
        merchant,
      );
      this.finish({ handOver: { order } });
    } catch (error) {
      console.warn('The wallet sheet did not open', error);
      super.paymentUniqueHandle(answer);
    }
  }
}

@Component({ selector: 'app-stripe-native-applepay', template: '' })
export class StripeNativeApplepayComponent extends BaseStripeNativeWalletComponent {
  static override readonly row: OwnRow = APPLE_PAY;

  protected readonly sheet = 'createApplePay';

  static override isAvailable(): Promise<boolean> {
    return inject(NativeStripeExpressPaymentService).isApplePayAvailable();
  }
}

@Component({ selector: 'app-stripe-native-googlepay', template: '' })
export class StripeNativeGooglepayComponent extends BaseStripeNativeWalletComponent {
  static override readonly row: OwnRow = GOOGLE_PAY;

  protected readonly sheet = 'createGooglePay';

  static override isAvailable(): Promise<boolean> {
    return inject(NativeStripeExpressPaymentService).isGooglePayAvailable();
  }
}
