/*
 * Shows the lines picked from unlocked categories under one heading, with a button to choose again
 * and one to remove the picks. The lines come from the base class, and both buttons work on all of
 * them together. Choosing again goes through the category handler, while removal changes the order
 * directly and then asks OfferService for a new price.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { inStoreOf } from '../../../engine/cart/order-lines';
import { discountIdOfKey } from '../../../engine/cart/unlock/unlock-entry';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { OfferService } from '../offer.service';
import { CARD_RULES } from './card-rules';
import { UnlockCardBase } from './unlock-card-base';
import { UnlockLineComponent } from './unlock-line.component';

/** What was picked from categories that the order has unlocked by itself, without code or reward. */
@Component({
  selector: 'app-benefits-unlock-category-card',
  imports: [IconComponent, TranslatePipe, UnlockLineComponent],
  template: `
    @let lines = unlockOrderItems;
    @if (lines.length) {
      <div class="side-by-side">
        <button type="button" class="list-row grow" (click)="openUnlockCatDialog()">
          <app-icon source="mat" name="lock_open" size="24" />
          <b>{{ 'byod.dialogs.unlock-dialog.unlocked-category' | translate }}</b>
          <app-icon class="row-end" source="mat" name="arrow_right" size="24" />
        </button>
        <button
          type="button"
          class="icon-button soft"
          [attr.aria-label]="'byod.components.unlock-card.remove-picks' | translate"
          (click)="deleteUnlockItems()"
        >
          <app-icon source="mat" name="delete_outline" size="24" />
        </button>
      </div>
      <div class="group">
        @for (line of lines; track line) {
          <app-unlock-line [line]="line" [rule]="rule" (edited)="unlockOiEditHandle(line)" />
        }
      </div>
    }
  `,
  styleUrl: './unlock-card.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BenefitsUnlockCategoryCardComponent extends UnlockCardBase {
  private readonly offerService = inject(OfferService);

  /**
   * By standsOn, this rule takes lines of kind 'unlock' whose condition type is 'others'. A
   * category pick that came from a promo code or a reward fails the source test and belongs to
   * another card's rule.
   */
  protected readonly rule = CARD_RULES.category;

  protected openUnlockCatDialog(): void {
    // Turns each line's key back into a discount id. There is one entry for each line, so two
    // picks from the same discount pass its id twice.
    this.unlockCategoryHandlerService.editUnlockCategory(
      this.unlockOrderItems.map(({ discountId = '' }) => discountIdOfKey(discountId)),
    );
  }

  /** Takes one unit of each line. The pricing that follows does not offer them again. */
  protected deleteUnlockItems(): void {
    const { orderManager } = this;
    for (const line of this.unlockOrderItems) {
      // The removal runs inside inStoreOf with the line it concerns, because the lines may belong
      // to different stores of the order.
      inStoreOf(orderManager, line, () => orderManager.minusOrderItem(line));
    }
    // Requested once, after the loop, so that one pricing covers all the removals. The result is
    // not awaited.
    void this.offerService.caculateOrder(false, true);
  }
}
