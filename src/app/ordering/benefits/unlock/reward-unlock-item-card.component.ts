/*
 * Shows each selected offer with the order lines it pays for, found by a key made from the offer's
 * discount and the offer itself. Clearing an offer removes its lines here and then reports it to
 * the parent, which takes it out of the order's `selectedOffers`. The picks can be changed only
 * for the offer as a whole, through the category dialog.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { discountKey, rewardDiscountId } from '../../../engine/cart/unlock/unlock-entry';
import type { Offer } from '../../../model/order/offer';
import type { OrderItem } from '../../../model/order/order-item';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { CARD_RULES, holdsPicks } from './card-rules';
import { UnlockCardBase } from './unlock-card-base';
import { UnlockLineComponent } from './unlock-line.component';

/** The order's rewards, each with what it pays for. */
@Component({
  selector: 'app-reward-unlock-item-card',
  imports: [IconComponent, LocaleStringPipe, TranslatePipe, UnlockLineComponent],
  template: `
    @for (offer of orderManager.selectedOffers; track offer.id) {
      @let name = offer.reward | i18n: context.userLang;
      @let lines = getCurrentOfferOIs(offer);
      <div class="group" role="group" [attr.aria-label]="name">
        <p class="applied">
          <app-icon source="mat" name="check_circle" size="20" />
          <span class="grow">{{ name }}</span>
          @if (holdsPicks(lines)) {
            <button type="button" class="link" (click)="openUnlockCatDialog(offer)">
              {{ 'byod.components.cart-checkout.edit' | translate }}
            </button>
          }
          <button type="button" class="link" (click)="removeOffer(offer)">
            {{ 'byod.components.cart-checkout.clear' | translate }}
          </button>
        </p>
        @for (line of lines; track line) {
          <app-unlock-line [line]="line" [rule]="rule" />
        }
      </div>
    }
  `,
  styleUrl: './unlock-card.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardUnlockItemCardComponent extends UnlockCardBase {
  @Output() readonly offerRemoveClicked = new EventEmitter<Offer>();

  /**
   * This rule's `canEdit` is false for any line, which is why the template does not listen for
   * `edited` on the lines.
   */
  protected readonly rule = CARD_RULES.reward;
  /**
   * A template reaches only members of its class, so the imported function is made available as a
   * field.
   */
  protected readonly holdsPicks = holdsPicks;

  protected getCurrentOfferOIs(offer: Offer): OrderItem[] {
    // Both ids go into the key, so that two offers with the same discount can each have their own
    // lines.
    return this.linesOfKey(discountKey(rewardDiscountId(offer) ?? '', offer.id));
  }

  protected removeOffer(offer: Offer): void {
    // Lines go first, while the offer is still selected. The event comes last because its listener
    // changes the selection and has the order priced again.
    this.removeLines(this.getCurrentOfferOIs(offer));
    this.offerRemoveClicked.emit(offer);
  }

  protected openUnlockCatDialog(offer: Offer): void {
    // Two forms of the id are needed below: the plain discount id names what to choose from, and
    // the combined key marks the lines that belong to this offer.
    const selectedDiscountId = rewardDiscountId(offer) ?? '';
    const discountId = discountKey(selectedDiscountId, offer.id);
    // Describes the present picks with one entry for each line, so two lines from the same store
    // give two equal entries.
    const current = this.linesOfKey(discountId).map(({ storeId }) => ({
      discountId,
      storeId,
      selectedDiscountId,
    }));
    this.unlockCategoryHandlerService.editUnlockCategory([selectedDiscountId], offer.id, current);
  }
}
