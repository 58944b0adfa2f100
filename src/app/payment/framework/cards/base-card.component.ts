import { Directive } from '@angular/core';
import type { CardToken } from '../../../model/member/card-token';
import { BaseTokenComponent } from '../base/base-token.component';
import type { CardChosen } from './saved-cards';

/** A method that takes a new card in fields on our page, or one that the member has saved. */
@Directive()
export abstract class BaseCardComponent extends BaseTokenComponent {
  /** The provider's fields could not be fetched. */
  protected areFieldsMissing = false;
  protected isNewCardComplete = false;

  /** The fields keep what was typed while a saved card hides them. */
  override changeCardOrClickUseNewCard(event: CardChosen): void {
    super.changeCardOrClickUseNewCard(event);
    this.paymentInfoIsValid ||= this.isNewCardComplete;
  }

  protected get savedCard(): CardToken | undefined {
    return this.newCardOrSavedCard === 'new' ? undefined : this.newCardOrSavedCard;
  }

  protected setNewCardComplete(isComplete: boolean): void {
    this.isNewCardComplete = isComplete;
    this.paymentInfoIsValid = isComplete || !!this.savedCard;
  }

  /** The press is let through, so that it can say what is wrong; a grey button would not. */
  protected goOnWithoutFields(): void {
    this.areFieldsMissing = true;
    this.setNewCardComplete(true);
  }
}
