import { Injectable, type ViewContainerRef } from '@angular/core';
import type { BasePaymentComponent, PaymentEntry } from '../../../payment';

/** The ways to pay that the checkout offers, and the one that is chosen. */
@Injectable()
export class CheckoutPayments {
  supportedConfigs: PaymentEntry[] = [];
  selectedConfig: PaymentEntry | null = null;
  selectedSubPayment: string | null = null;
  paymentInstance?: BasePaymentComponent;
  paymentMethodsExpanded = true;
  isPaymentFree = false;
  isInitPaymentWithCalOrder = false;

  /** The view hands in the place where the chosen method's component goes. */
  attachHost(_place: ViewContainerRef | undefined): void {}

  async initPayments(_voucherProductCodes?: string[]): Promise<boolean> {
    return false;
  }

  paymentMethodSelected(_entry: PaymentEntry): void {}

  subPaymentMethodSelected(_name: string): void {}

  deleteBizforestSavedCards(_event: { cardTokenConfig: PaymentEntry }): void {}

  checkPayButtonDisable(): boolean {
    return true;
  }

  checkRepaymentButtonDisable(): boolean {
    return true;
  }

  isShowGooglePayDiv(): boolean {
    return false;
  }
}
