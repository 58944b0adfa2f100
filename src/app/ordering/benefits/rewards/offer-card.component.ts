/*
 * Shows one offer handed in by its parent and reports a tap back as an event. It does not hold the
 * selection: the parent decides and passes it in again. The picture and the reason for a refusal
 * are worked out from the offer at each read, so they follow when another offer is set.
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
import type { Offer } from '../../../model/order/offer';
import { ThrottleClickDirective } from '../../../shared/directives/throttle-click.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { DateLocalePipe } from '../../../ui/pipes/date-locale.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';
import { textOf } from '../../../util/localized';
import { DishPictureComponent } from '../../menu/grid/card/dish-picture.component';

/** The reasons of the pricing that a member can do something about. */
const FAILED_REASONS: Partial<Record<string, string>> = {
  BYOD_MONETARY_DISCOUNT: 'byod.dialogs.use-reward-dialog.failed-reason.byod-monetary-discount',
};

/** One offer in the reward dialog. Its name is the button, and covers the card. */
@Component({
  selector: 'app-offer-card',
  imports: [
    DateLocalePipe,
    DishPictureComponent,
    IconComponent,
    LocaleStringPipe,
    SafeHtmlPipe,
    ThrottleClickDirective,
    TranslatePipe,
  ],
  templateUrl: './offer-card.component.html',
  styleUrl: './offer-card.component.scss',
  host: { '[class.chosen]': 'selected' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OfferCardComponent {
  protected readonly context = inject(MainContext);

  @Input({ required: true }) offer!: Offer;
  @Input() offerType: 'available' | 'unavailable' = 'available';
  @Input() selected = false;
  /**
   * Carries no offer, so the listener must know which card it is bound to.
   */
  @Output() readonly selectClicked = new EventEmitter<void>();

  /**
   * The card's own state: no input sets it and no output reports it.
   */
  protected termsExpanded = false;

  /**
   * An empty text counts as missing too, so the second field is tried also when the first is there
   * but blank.
   */
  protected get picture(): string {
    const image = this.offer.reward?.images?.['default'];
    return textOf(image, 'url') || textOf(image, 'url_zh');
  }

  /**
   * Undefined for a reason that has no entry in the table, and for an offer without one.
   */
  protected getFailedReasonTranslationKey(): string | undefined {
    return FAILED_REASONS[this.offer.reward?.discount?.failedReasonCode ?? ''];
  }
}
