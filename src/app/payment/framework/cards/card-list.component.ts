/*
 * Draws a row for each saved card, with its picture, masked number, expiry date and a button to
 * remove it. The component changes nothing itself: a press emits the card, and the parent answers
 * by passing in a new `chosen` or another list. Rows are tracked by the card object, so a list
 * fetched anew, with new objects, has its rows built again.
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
import { MainContext } from '../../../core/context/main-context';
import { Data } from '../../../engine/models/data';
import { sameId } from '../../../engine/models/id';
import type { CardToken } from '../../../engine/models/member/card-token';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { paymentIconPath } from '../methods/payment-icons';
import { ChoiceRowComponent } from '../selector/choice-row.component';
import type { CardChoice } from './saved-cards';

/**
 * Looked up by the card's `brand`: 'M' gives 'master'. An unlisted or missing brand ends as the
 * plain 'creditcard' icon.
 */
const SCHEME_ICONS: Partial<Record<string, string>> = { M: 'master', V: 'visa' };
const PICTURE_WIDTH = 200;

/** Saved cards, one to a row, each with a button that removes it. It stands in a radio group. */
@Component({
  selector: 'app-card-list',
  imports: [ChoiceRowComponent, IconComponent, ImgComponent, TranslatePipe],
  template: `
    @for (card of cards; track card) {
      <app-choice-row markFirst [chosen]="isSelected(card)" (choose)="choose.emit(card)">
        <app-img alt="" constrain="contain" useSource [src]="pictureOf(card)" />
        <span class="grow">
          <b>{{ maskedNumber(card) }}</b>
          @if (card.expireMonth && card.expireYear) {
            <small>
              {{ 'pay.components.card-token.expire-date' | translate }}
              {{ card.expireMonth }}/{{ card.expireYear }}
            </small>
          }
          @if (marksDefault && card.isDefault) {
            <small class="gain">{{ 'pay.components.card-token.default' | translate }}</small>
          }
        </span>
        <button
          action
          type="button"
          class="icon-button soft"
          [attr.aria-label]="'a11y.remove-card' | translate: { card: card.last4 }"
          (click)="remove.emit(card)"
        >
          <app-icon source="mat" name="close" size="20" />
        </button>
      </app-choice-row>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    app-img {
      flex: none;
      width: 40px;
      margin-block: calc(-1 * var(--gap-tight));
    }

    .gain {
      color: var(--good);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CardListComponent {
  private readonly context = inject(MainContext);

  @Input({ required: true }) cards: readonly CardToken[] = [];
  /**
   * Either one of the cards, or 'new' for a card being typed in. With 'new', null or undefined no
   * row is marked.
   */
  @Input() chosen?: CardChoice | null;
  /** The aggregator sends pictures of the cards. */
  @Input() isBizforest = false;
  /**
   * Without it the default card looks like the others, even if its `isDefault` is set.
   */
  @Input() marksDefault = false;
  /**
   * Only a request: the mark moves when the parent has updated `chosen`.
   */
  @Output() readonly choose = new EventEmitter<CardToken>();
  /**
   * The row stays until the parent passes in `cards` without this card.
   */
  @Output() readonly remove = new EventEmitter<CardToken>();

  /**
   * Compares the object first and then the ids, so a choice made before the list was fetched again
   * still marks its row.
   */
  protected isSelected(card: CardToken): boolean {
    const { chosen } = this;
    // 'new' is ruled out before `id` is read, as it is a string and not a card. The check for a
    // value does the same for null and undefined.
    return chosen === card || (!!chosen && chosen !== 'new' && sameId(chosen.id, card.id));
  }

  protected pictureOf(card: CardToken): string {
    // The card's own picture is asked for only with `isBizforest`. If that yields nothing, `||`
    // moves on to the icon, so a row is not left without a picture source.
    const own = this.isBizforest && Data.getImage(card, 'default', PICTURE_WIDTH, true);
    return own || paymentIconPath(SCHEME_ICONS[card.brand ?? ''] ?? 'creditcard');
  }

  /**
   * The number of masked groups follows the store's country, not the card: three for PH, else one,
   * also while no store is known. A card ending in 4242 reads '**** 4242' in a store in HK. The
   * default covers an undefined `last4`, which leaves the stars alone.
   */
  protected maskedNumber({ last4 = '' }: CardToken): string {
    return '**** '.repeat(this.context.store?.country === 'PH' ? 3 : 1) + last4;
  }
}
