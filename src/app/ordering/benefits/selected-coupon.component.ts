/*
 * Draws a row for each of the coupon service's `selectedOffers` and passes the row's offer back to
 * that service when its button is clicked. Nothing is copied or cached here, so the service stays
 * the one owner of the selection, and an empty list draws nothing. Rows are tracked by offer id,
 * which therefore has to be unique within the list.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../core/context/main-context';
import { localized } from '../../core/util/localized';
import type { Offer } from '../../engine/models/order/offer';
import { DigitalCouponService } from '../../engine/selection/digital-coupon.service';
import { IconComponent } from '../../shared/pictures/icon.component';

/** The coupons that are selected for the order, each with a way to take it back. */
@Component({
  selector: 'app-selected-coupon',
  imports: [IconComponent, TranslatePipe],
  template: `
    @for (offer of coupons.selectedOffers; track offer.id) {
      @let name = nameOf(offer);
      <div>
        <img src="assets/images/rdvohk/rdvohk-coupon.svg" alt="" width="24" height="24" />
        <span class="grow one-line">{{ name }}</span>
        <button
          type="button"
          class="icon-button"
          [attr.aria-label]="'byod.components.selected-coupon.remove' | translate: { name }"
          (click)="coupons.deleteSeletedCoupon(offer)"
        >
          <app-icon source="mat" name="close" size="20" />
        </button>
      </div>
    }
  `,
  styleUrl: './selected-coupon.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SelectedCouponComponent {
  protected readonly coupons = inject(DigitalCouponService);
  private readonly context = inject(MainContext);

  /**
   * The template calls this at each check, so a change of `userLang` shows in the names and the
   * buttons' labels without a subscription.
   */
  protected nameOf({ reward }: Offer): string {
    return localized(reward, this.context.userLang);
  }
}
