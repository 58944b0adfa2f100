/*
 * Lists the order's promo codes, each with a button to clear it and, where it unlocked a category,
 * the lines picked for it. A code is tied to its lines through a discount: getDiscountIdByCode
 * finds the id, and the base class's linesOfKey finds the lines. Clearing removes those lines
 * here, but the code itself is left to the parent, who learns of it through the event.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { acceptsPromoCode } from '../../../engine/cart/unlock/unlock-source';
import type { Id } from '../../../model/id';
import type { OrderItem } from '../../../model/order/order-item';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { CARD_RULES, holdsPicks } from './card-rules';
import { UnlockCardBase } from './unlock-card-base';
import { UnlockLineComponent } from './unlock-line.component';

/** The order's promo codes, each with what was picked for it. */
@Component({
  selector: 'app-promo-code-unlock-item-card',
  imports: [IconComponent, TranslatePipe, UnlockLineComponent],
  template: `
    @for (code of codes; track $index) {
      <div class="group" role="group" [attr.aria-label]="code">
        <p class="applied">
          <app-icon source="mat" name="check_circle" size="20" />
          <span class="grow">{{ code }}</span>
          <button type="button" class="link" (click)="removePromoCode(code)">
            {{ 'byod.components.cart-checkout.clear' | translate }}
          </button>
        </p>
        @for (line of shownLines(code); track line) {
          <app-unlock-line [line]="line" [rule]="rule" (edited)="unlockOiEditHandle(line)" />
        }
      </div>
    }
  `,
  styleUrl: './unlock-card.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PromoCodeUnlockItemCardComponent extends UnlockCardBase {
  @Output() readonly promoCodeRemoveClicked = new EventEmitter<string>();

  protected readonly rule = CARD_RULES.code;

  /** Also one that no price has settled yet: it may be what keeps the price from coming. */
  protected get codes(): string[] {
    const { promoCode, promoCodes } = this.orderManager;
    // The list wins over the single code whenever it has entries: with 'A' and 'B' in the list and
    // 'C' as the single code, A and B are shown. With an empty list C is shown, and the flatMap
    // drops a missing code so that no blank row appears.
    return (promoCodes.length ? promoCodes : [promoCode]).flatMap((code) => code || []);
  }

  /** A code that unlocks single items only leaves them to the card of unlocked items. */
  protected shownLines(code: string): OrderItem[] {
    const lines = this.getCurrentPromoCodeOIs(code);
    // One picked line is enough to show all the lines of the code, single items included.
    return holdsPicks(lines) ? lines : [];
  }

  protected removePromoCode(code: string): void {
    // The lines are looked up and removed before the event, since the search depends on the
    // order's discounts, which the parent's handling of the removal may change.
    this.removeLines(this.getCurrentPromoCodeOIs(code));
    this.promoCodeRemoveClicked.emit(code);
  }

  private getCurrentPromoCodeOIs(code: string): OrderItem[] {
    return this.linesOfKey(this.getDiscountIdByCode(code));
  }

  private getDiscountIdByCode(code: string): Id | undefined {
    const discounts = this.orderManager.order?.discounts ?? [];
    // The cart service's own mapping comes first. Failing that, the last discount that accepts the
    // code is taken: if discounts 5 and 8 both accept it, the answer is 8. Without a match the id
    // is undefined.
    return (
      this.cartService.getDiscountIdByCouponSetKey(code) ??
      discounts.filter((discount) => acceptsPromoCode(discount, code)).at(-1)?.id
    );
  }
}
