/*
 * Turns taps on the card rows into two events for the host: a choice, sent at once, and a removal,
 * sent after the delete request has succeeded. Both kinds of choice end in choose, which also
 * moves the local mark. A removal runs from the question through deleteCard to the event. The list
 * itself is left as it is, so the host has to take the removed card out of cardsTokens.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { type Id, sameId } from '../../../model/id';
import type { CardToken } from '../../../model/member/card-token';
import { ArrowKeysDirective } from '../../../shared/directives/arrow-keys.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BaseComponent } from '../../../ui/base.component';
import { ChoiceRowComponent } from '../selector/choice-row.component';
import { CardFaceComponent } from './card-face.component';
import { SavedCardRequests } from './saved-card-requests';
import type { CardChoice, CardChosen, CardRemoved } from './saved-cards';

/** Shows the member's saved cards and removes them. The cards and the choice are its host's. */
@Component({
  selector: 'app-cards-token',
  imports: [
    ArrowKeysDirective,
    CardFaceComponent,
    ChoiceRowComponent,
    IconComponent,
    TranslatePipe,
  ],
  templateUrl: './cards-token.component.html',
  styleUrl: './cards-token.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CardsTokenComponent extends BaseComponent {
  private readonly cardRequests = inject(SavedCardRequests);

  @Input() cardsTokens: readonly CardToken[] = [];
  @Input() result?: CardChoice | null;
  /** The aggregator's look: card pictures, a row for a new card, and a second tap that undoes. */
  @Input() isBizforest = false;
  @Input() paymentId?: Id | null;

  @Output() readonly changeCardOrClickUseNewCard = new EventEmitter<CardChosen>();
  /** The back end has removed the card. */
  @Output() readonly deleteSavedCardHandle = new EventEmitter<CardRemoved>();

  /**
   * Cards whose delete request is still running, held by object identity: the same card read anew
   * from the back end would not match.
   */
  private readonly beingRemoved = new Set<CardToken>();

  tokenClick(card: CardToken): void {
    // In the plain look a tap on the chosen card does nothing, so no second event goes out.
    if (!this.isSelected(card)) this.choose(card);
    else if (this.isBizforest) this.selectNewCard();
  }

  selectNewCard(): void {
    this.choose('new');
  }

  deleteSavedCards(card: CardToken): void {
    // The name goes into the request path: the card's value at the aggregator, where the id
    // travels as tokenId in the query, and the id elsewhere. A card without a name is passed over
    // without a question.
    const name = this.isBizforest ? card.value : card.id;
    if (!name || this.beingRemoved.has(card)) return;
    const question = this.t.instant('pay.components.stripe-creditcard.delete-card');
    const answered = (answer: string) => answer === 'confirm' && this.deleteCard(card, name);
    this.dialogService.showAlert('', question, answered, true);
  }

  isSelected(card: CardToken): boolean {
    return this.result !== 'new' && sameId(this.result?.id, card.id);
  }

  private choose(savedCard: CardChoice): void {
    // Set here as well, so that the mark moves even if the host does not hand the choice back.
    this.result = savedCard;
    this.changeCardOrClickUseNewCard.emit({ savedCard });
  }

  private deleteCard(card: CardToken, name: Id): void {
    const { brand } = this.context;
    const query = {
      paymentId: this.paymentId || null,
      ...(this.isBizforest && { tokenId: card.id, groupId: brand?.groupId, brandId: brand?.id }),
    };
    // Marked before the request starts and released by finalize, on success and failure alike, so
    // a failed removal can be tried again.
    this.setRemoving(card, true);
    this.cardRequests
      .remove(name, query)
      .pipe(finalize(() => this.setRemoving(card, false)))
      .subscribe({
        next: () => this.deleteSavedCardHandle.emit({ token: card }),
        // The card stays in the list, which says enough.
        error: () => undefined,
      });
  }

  private setRemoving(card: CardToken, isRemoving: boolean): void {
    if (isRemoving) this.beingRemoved.add(card);
    else this.beingRemoved.delete(card);
    if (this.isBizforest) this.dialogService.superloading(isRemoving);
  }
}
