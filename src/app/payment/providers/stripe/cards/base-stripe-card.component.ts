import { Directive, type OnInit, ViewChild } from '@angular/core';
import type { Token } from '@stripe/stripe-js';
import type { CardToken } from '../../../../model/member/card-token';
import { BaseCardComponent } from '../../../framework/cards/base-card.component';
import type {
  Charge,
  PaymentFailed,
  PaymentStarted,
} from '../../../framework/methods/payment-records';
import { StripeCardFieldComponent } from './stripe-card-field.component';

export const STRIPE_CARD = {
  method: 'creditcard',
  name: 'creditcard',
  icons: ['creditcard'],
  heading: 'pay.components.stripe-creditcard.credit-card',
};

/** A card in Stripe's card element. */
@Directive()
export abstract class BaseStripeCardComponent extends BaseCardComponent implements OnInit {
  @ViewChild(StripeCardFieldComponent, { static: true }) protected field!: StripeCardFieldComponent;

  protected abstract savedCardCharge(card: CardToken): Charge;

  protected abstract newCardCharge(token: Token): Charge;

  get needPostal(): boolean {
    return (this.context.country || this.context.store?.country) !== 'HK';
  }

  override ngOnInit(): void {
    super.ngOnInit(true);
    void this.mountCard();
  }

  override touchFields(): void {
    super.touchFields();
    if (this.paymentInfoIsValid) return;
    this.field.error ??= this.t.instant('pay.components.stripe-creditcard.incomplete');
  }

  async startPayment(success: PaymentStarted, fail: PaymentFailed): Promise<void> {
    const { savedCard, field } = this;
    if (savedCard) return success(this.charged(this.savedCardCharge(savedCard)));
    if (!field.mounted) return this.tellScriptMissing();

    const token = await field.createToken();
    if (token) this.start(success, this.newCardCharge(token));
    else fail({ message: field.error });
  }

  private async mountCard(): Promise<void> {
    const hasCome = await this.field.mount(this.paymentConfig, !this.needPostal);
    if (!hasCome) this.goOnWithoutFields();
  }
}
