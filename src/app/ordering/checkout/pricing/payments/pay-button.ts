/*
 * Works out the look of the pay button afresh on each call, from the checkout state, the order,
 * the pricing lock and the payment component now loaded. It stores nothing, so a change shows only
 * when the view asks again.
 */
import { inject, Injectable } from '@angular/core';
import { OrderManager } from '../../../../engine/order/order-manager';
import { PaymentHost } from '../../../../payment';
import { CheckoutState } from '../../page/checkout-state';
import { hasContent } from '../../page/have-order';
import { PricingAlerts } from '../pricing-alerts';
import { looksDisabled } from './payment-rules';

/** How the button looks that pays. It stays pressable, and a press then tells what is missing. */
@Injectable()
export class PayButton {
  private readonly orderManager = inject(OrderManager);
  private readonly host = inject(PaymentHost);
  private readonly state = inject(CheckoutState);
  private readonly alerts = inject(PricingAlerts);

  checkPayButtonDisable(): boolean {
    const { state } = this;
    return looksDisabled({
      awaitsPickupMethod: state.showPickupMethodField && !state.pickupMethod.method,
      isPaymentValid: !this.checkRepaymentButtonDisable(),
      isLocked: this.alerts.lockCheckoutBtn,
      awaitsPoints: state.pointRedeemNotCompleted(),
      hasContent: hasContent(this.orderManager.order),
    });
  }

  /**
   * With no component loaded, the optional call gives undefined and the result is true, so the
   * button looks disabled.
   */
  checkRepaymentButtonDisable(): boolean {
    return !this.host.paymentInstance?.isValid();
  }

  /** Whether the component draws its button into the place "google-pay-button". */
  isShowGooglePayDiv(): boolean {
    // The empty object stands in while no component is loaded; both names are then undefined and
    // the answer is false.
    const { gateway, method } = this.host.paymentInstance?.paymentConfig ?? {};
    return method === 'google' && (gateway === 'mpgs' || gateway === 'omise');
  }
}
