/*
 * Shows one saved card as a picture, a masked number, its expiry date if both parts are known, and
 * a mark on the default card if the parent wants it. The host has `display: contents`, so the
 * picture and the text are laid out as direct children of the surrounding row, which must supply
 * the layout.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { Data } from '../../../model/data';
import type { CardToken } from '../../../model/member/card-token';
import { ImgComponent } from '../../../shared/pictures/img.component';
import { paymentIconPath } from '../methods/payment-icons';

/**
 * Keyed by the card's `brand`: 'V' gives 'visa'. A brand that is not listed, or none, falls back
 * to 'creditcard'.
 */
const SCHEME_ICONS: Partial<Record<string, string>> = { M: 'master', V: 'visa' };
const PICTURE_WIDTH = 200;

/** By what a member knows a saved card. It fills a list row, up to the button at its end. */
@Component({
  selector: 'app-card-face',
  imports: [ImgComponent, TranslatePipe],
  template: `
    <app-img alt="" constrain="contain" useSource [src]="picture" />
    <span class="grow">
      <b>{{ maskedNumber }}</b>
      @if (card.expireMonth && card.expireYear) {
        <small>
          {{ 'pay.components.card-token.expire-date' | translate }}
          {{ card.expireMonth }}/{{ card.expireYear }}
        </small>
      }
      @if (marksDefault && card.isDefault) {
        <small class="default">{{ 'pay.components.card-token.default' | translate }}</small>
      }
    </span>
  `,
  styles: `
    :host {
      display: contents;
    }

    app-img {
      flex: none;
      width: 40px;
      margin-block: calc(-1 * var(--gap-tight));
    }

    .default {
      color: var(--good);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CardFaceComponent {
  private readonly context = inject(MainContext);

  @Input({ required: true }) card!: CardToken;
  /** The aggregator sends pictures of the cards. */
  @Input() isBizforest = false;
  @Input() marksDefault = false;

  protected get picture(): string {
    // Stays false unless the card is of the aggregator. False and an empty result alike lead on to
    // the scheme's icon.
    const own = this.isBizforest && Data.getImage(this.card, 'default', PICTURE_WIDTH, true);
    return own || paymentIconPath(SCHEME_ICONS[this.card.brand ?? ''] ?? 'creditcard');
  }

  /**
   * A store in PH shows three masked groups, others one: with `last4` '1234' that is '**** ****
   * **** 1234' or '**** 1234'. If `last4` is undefined, only the stars remain.
   */
  protected get maskedNumber(): string {
    const { last4 = '' } = this.card;
    return '**** '.repeat(this.context.store?.country === 'PH' ? 3 : 1) + last4;
  }
}
