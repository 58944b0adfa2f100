import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { BaseComponent } from '../../../core/ui/base.component';
import { Data } from '../../../engine/models/data';
import { type Id, sameId } from '../../../engine/models/id';
import type { CardToken } from '../../../engine/models/member/card-token';
import { ArrowKeysDirective } from '../../../shared/directives/arrow-keys.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { paymentIconPath } from '../methods/payment-icons';
import { ChoiceRowComponent } from '../selector/choice-row.component';
import type { CardChoice, CardChosen, CardRemoved } from './saved-cards';

const SCHEME_ICONS: Partial<Record<string, string>> = { M: 'master', V: 'visa' };
const PICTURE_WIDTH = 200;

/** Shows the member's saved cards and removes them. The cards and the choice are its host's. */
@Component({
  selector: 'app-cards-token',
  imports: [ArrowKeysDirective, ChoiceRowComponent, IconComponent, ImgComponent, TranslatePipe],
  templateUrl: './cards-token.component.html',
  styleUrl: './cards-token.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CardsTokenComponent extends BaseComponent {
  @Input() cardsTokens: readonly CardToken[] = [];
  @Input() result?: CardChoice | null;
  /** The aggregator's look: card pictures, a row for a new card, and a second tap that undoes. */
  @Input() isBizforest = false;
  @Input() paymentId?: Id | null;

  @Output() readonly changeCardOrClickUseNewCard = new EventEmitter<CardChosen>();
  /** The back end has removed the card. */
  @Output() readonly deleteSavedCardHandle = new EventEmitter<CardRemoved>();

  private readonly beingRemoved = new Set<CardToken>();

  tokenClick(card: CardToken): void {
    if (!this.isSelected(card)) this.choose(card);
    else if (this.isBizforest) this.selectNewCard();
  }

  selectNewCard(): void {
    this.choose('new');
  }

  deleteSavedCards(card: CardToken): void {
    const name = this.isBizforest ? card.value : card.id;
    if (!name || this.beingRemoved.has(card)) return;
    const question = this.t.instant('pay.components.stripe-creditcard.delete-card');
    const answered = (answer: string) => answer === 'confirm' && this.deleteCard(card, name);
    this.dialogService.showAlert('', question, answered, true);
  }

  isSelected(card: CardToken): boolean {
    return this.result !== 'new' && sameId(this.result?.id, card.id);
  }

  protected pictureOf(card: CardToken): string {
    const own = this.isBizforest && Data.getImage(card, 'default', PICTURE_WIDTH, true);
    return own || paymentIconPath(SCHEME_ICONS[card.brand ?? ''] ?? 'creditcard');
  }

  protected maskedNumber({ last4 = '' }: CardToken): string {
    return '**** '.repeat(this.context.store?.country === 'PH' ? 3 : 1) + last4;
  }

  private choose(savedCard: CardChoice): void {
    this.result = savedCard;
    this.changeCardOrClickUseNewCard.emit({ savedCard });
  }

  private deleteCard(card: CardToken, name: Id): void {
    const { brand } = this.context;
    const query = {
      paymentId: this.paymentId || null,
      ...(this.isBizforest && { tokenId: card.id, groupId: brand?.groupId, brandId: brand?.id }),
    };
    this.setRemoving(card, true);
    this.dataService
      .deleteWithParams(`/api/v1/pay/token/${encodeURIComponent(name)}.json`, query)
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
