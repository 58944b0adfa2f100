import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { Token } from '@stripe/stripe-js';
import type { CardToken } from '../../../../model/member/card-token';
import { CardChoiceComponent } from '../../../framework/cards/card-choice.component';
import type { Charge } from '../../../framework/methods/payment-records';
import { BaseStripeCardComponent } from './base-stripe-card.component';
import { StripeCardFieldComponent } from './stripe-card-field.component';

/** The card becomes a token, which our back end charges with the post. */
@Component({
  selector: 'app-stripe-creditcard',
  imports: [CardChoiceComponent, StripeCardFieldComponent],
  templateUrl: './stripe-creditcard.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StripeCreditcardComponent extends BaseStripeCardComponent {
  constructor() {
    super();
    this.initPaymentConfig({ gateway: 'stripe', method: 'creditcard' });
  }

  protected savedCardCharge({ id }: CardToken): Charge {
    return { 'card-token': id };
  }

  protected newCardCharge({ id, card }: Token): Charge {
    return { token: id, card, tokenize: this.isSavedCard };
  }
}
