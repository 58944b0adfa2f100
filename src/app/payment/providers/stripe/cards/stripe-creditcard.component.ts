import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { Token } from '@stripe/stripe-js';
import type { CardToken } from '../../../../model/member/card-token';
import { CardChoiceComponent } from '../../../framework/cards/card-choice.component';
import type { Charge } from '../../../framework/methods/payment-records';
import type { OwnRow } from '../../../framework/methods/payment-row';
import { BaseStripeCardComponent, STRIPE_CARD } from './base-stripe-card.component';
import { StripeCardFieldComponent } from './stripe-card-field.component';

/** The card becomes a token, which our back end charges with the post. */
@Component({
  selector: 'app-stripe-creditcard',
  imports: [CardChoiceComponent, StripeCardFieldComponent],
  templateUrl: './stripe-creditcard.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StripeCreditcardComponent extends BaseStripeCardComponent {
  static override readonly row: OwnRow = { ...STRIPE_CARD, gateway: 'stripe' };

  protected savedCardCharge({ id }: CardToken): Charge {
    return { 'card-token': id };
  }

  protected newCardCharge({ id, card }: Token): Charge {
    return { token: id, card, tokenize: this.isSavedCard };
  }
}
