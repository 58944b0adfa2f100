/*
 * Brings together the inputs for codes, points and rewards and the cards for what can be unlocked.
 * It keeps no state of its own: the template reads the shared checkout state and benefits, and the
 * promo code input is handed on to `CheckoutBenefits`, which can then reach it from outside this
 * view.
 */
import { ChangeDetectionStrategy, Component, inject, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PromoCodeInputComponent } from '../../../benefits/codes/promo-code-input.component';
import { PayWithPointComponent } from '../../../benefits/points/pay-with-point.component';
import { UseRewardComponent } from '../../../benefits/rewards/use-reward.component';
import { BenefitsUnlockCategoryCardComponent } from '../../../benefits/unlock/benefits-unlock-category-card.component';
import { BenefitsUnlockItemCardComponent } from '../../../benefits/unlock/benefits-unlock-item-card.component';
import { CheckoutState } from '../../page/checkout-state';
import { CheckoutBenefits } from '../../pricing/checkout-benefits';

/** What lowers the price. The checks scroll here while a number of points is not confirmed. */
@Component({
  selector: 'app-checkout-benefits',
  imports: [
    BenefitsUnlockCategoryCardComponent,
    BenefitsUnlockItemCardComponent,
    PayWithPointComponent,
    PromoCodeInputComponent,
    TranslatePipe,
    UseRewardComponent,
  ],
  templateUrl: './benefits-section.component.html',
  styleUrl: './benefits-section.component.scss',
  host: { id: 'section-point', class: 'list-card' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BenefitsSectionComponent {
  protected readonly state = inject(CheckoutState);
  protected readonly benefits = inject(CheckoutBenefits);

  /**
   * A setter, since the result of the query can change: Angular calls it with the input once that
   * is in the view, and with undefined when the template takes it out. Code that uses
   * `benefits.child` must therefore expect undefined.
   */
  @ViewChild(PromoCodeInputComponent)
  protected set child(input: PromoCodeInputComponent | undefined) {
    this.benefits.child = input;
  }
}
