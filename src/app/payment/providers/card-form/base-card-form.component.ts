import { Directive, ViewChild } from '@angular/core';
import { BaseCardComponent } from '../../framework/cards/base-card.component';
import { redirectAddresses, type WayBack } from '../../framework/methods/payment-addresses';
import { type CreditCard, TessalyCreditCardComponent } from './tessaly-credit-card.component';

/** A method that takes the card in our own form, and hands it to its provider for a token. */
@Directive()
export abstract class BaseCardFormComponent extends BaseCardComponent {
  @ViewChild(TessalyCreditCardComponent) private form?: TessalyCreditCardComponent;

  protected creditcard: CreditCard = {};
  /** From the issuer's own page, for a new card. Only the return from there empties the cart. */
  protected readonly wayBack: WayBack = redirectAddresses(
    this.order,
    location.href,
    this.scope.endsCart,
  );

  /** The card holder's. */
  override get guestName(): string | undefined {
    return this.creditcard.name;
  }

  handleCreditCardChange(card: CreditCard): void {
    this.creditcard = card;
    this.setNewCardComplete(!!(card.number && card.cvv && card.month && card.year && card.name));
  }

  override touchFields(): void {
    super.touchFields();
    if (!this.savedCard) this.form?.touch();
  }
}
