import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { ConfirmCardPaymentData } from '@stripe/stripe-js';
import { v4 as uuid } from 'uuid';
import { OUTCOME_UNKNOWN } from '../../../../core/backend/post-outcome';
import type { CardToken } from '../../../../model/member/card-token';
import type { PlacedOrder } from '../../../../model/order/placed-order';
import { NOT_PAID } from '../../../framework/base/base-token.component';
import { CardChoiceComponent } from '../../../framework/cards/card-choice.component';
import type {
  Charge,
  PaymentFailed,
  PaymentStarted,
  PostedOrderResponse,
} from '../../../framework/methods/payment-records';
import type { OwnRow } from '../../../framework/methods/payment-row';
import { clientSecretOf } from '../client-secret';
import { ChargeCheck, type Confirmation, leavesDoubt, statusOf } from '../confirmation';
import { showConfirmingOverlay } from '../confirming-overlay';
import { BaseStripeCardComponent, STRIPE_CARD } from './base-stripe-card.component';
import { StripeCardFieldComponent } from './stripe-card-field.component';

/** The order is posted without the card. Stripe then confirms its intent, and we verify that. */
@Component({
  selector: 'app-stripe-creditcard-v2',
  imports: [CardChoiceComponent, StripeCardFieldComponent],
  templateUrl: './stripe-creditcard.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StripeCreditcardV2Component extends BaseStripeCardComponent {
  static override readonly row: OwnRow = { ...STRIPE_CARD, gateway: 'stripeV2' };

  private readonly check = new ChargeCheck(() => this.paymentConfig.id);

  override isShowSavedCardCheckbox(): boolean {
    return this.memberContext.isMember() && !this.savedCard;
  }

  /** Here even a saved card needs the script, once the order is posted. */
  override async startPayment(success: PaymentStarted, fail: PaymentFailed): Promise<void> {
    if (!this.field.mounted) return this.tellScriptMissing();
    const order = await this.check.paidOrder();
    if (order) this.handOver(order);
    else await super.startPayment(success, fail);
  }

  override async paymentUniqueHandle({ data: order, charge }: PostedOrderResponse): Promise<void> {
    await showConfirmingOverlay(this.dialogService);
    const confirmed: Confirmation =
      (await this.field.mounted?.stripe
        .confirmCardPayment(clientSecretOf(order), this.confirmation(order))
        .catch((error: Error) => ({ error }))) ?? {};

    // With these the money may be taken, and only the order's page can tell.
    switch (statusOf(confirmed)) {
      case 'succeeded':
      case 'requires_capture':
        return this.handOver((await this.stirpeV2VerifyPay(charge?.id)) ?? order);
      case 'processing':
        return this.handOver(order);
    }
    const { error } = confirmed;
    if (!error) return this.finish(NOT_PAID);
    if (leavesDoubt(error)) return this.settleDoubt(charge?.id);
    // The next press is a fresh attempt, not this order once more.
    if (this.order) this.order.uuid = uuid();
    this.tell(error.message);
  }

  protected savedCardCharge({ id }: CardToken): Charge {
    const saved: Record<string, unknown> = { tokenid: id, token: null };
    return saved;
  }

  /** The token has only proved that the card can be read. */
  protected newCardCharge(): Charge {
    return { tokenize: this.isSavedCard };
  }

  private confirmation({ payInfo }: PlacedOrder): ConfirmCardPaymentData {
    const { savedCard, isSavedCard } = this;
    const card = this.field.mounted?.card;
    if (savedCard || !card) return { payment_method: payInfo?.['paymentMethodId'] as string };
    return { payment_method: { card }, ...(isSavedCard && { setup_future_usage: 'off_session' }) };
  }

  /** The order as the back end knows it now. Without one, the guest has been told. */
  private async stirpeV2VerifyPay(chargeId: unknown): Promise<PlacedOrder | undefined> {
    try {
      const orders = await this.check.ask(chargeId);
      if (!orders?.length) this.tell('something wrong');
      return orders?.[0];
    } catch (error) {
      this.dialogService.showError(error);
      return undefined;
    }
  }

  /** Stripe may have told the back end what it could not tell us. The order stays the same for another try. */
  private async settleDoubt(chargeId: unknown): Promise<void> {
    const order = await this.check.paidOrder(chargeId);
    if (order) this.handOver(order);
    else this.tell(this.t.instant(OUTCOME_UNKNOWN));
  }

  /** A guest who has gone back meanwhile has no page that would hear it, and would pay again. */
  private handOver(order: PlacedOrder): void {
    if (!this.destroyRef.destroyed) return this.finish({ handOver: { order } });
    this.dialogService.superloading(false);
    this.goDetailHandle(order);
  }
}
