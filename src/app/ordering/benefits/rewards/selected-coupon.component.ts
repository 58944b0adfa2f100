/*
 * Draws the coupons that the coupon service returns from filterSelectedCoupon and keeps no list of
 * its own. An empty result draws nothing at all. From the third coupon on, rows carry the class
 * `folded` until `expanded` is set, and a button that flips it appears below. Folded rows stay in
 * the page, so how they look is left to the stylesheet.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

/** The coupons that are selected for the order, each with a way to take it back. */
@Component({
  selector: 'app-selected-coupon',
  imports: [IconComponent, LocaleStringPipe, TranslatePipe],
  template: `
    @let offers = coupons.filterSelectedCoupon();
    @if (offers.length) {
      <ul>
        @for (offer of offers; track offer.id) {
          @let name = offer.reward | i18n: context.userLang;
          <li [class.folded]="$index >= shownFolded && !coupons.expanded">
            <img src="assets/images/rdvohk/rdvohk-coupon.svg" alt="" width="24" height="24" />
            <span class="grow one-line">{{ name }}</span>
            <button
              type="button"
              class="icon-button"
              [attr.aria-label]="'byod.components.selected-coupon.remove' | translate: { name }"
              (click)="coupons.deleteSeletedCoupon(offer)"
            >
              <img src="assets/images/rdvohk/rdvohk-bin.svg" alt="" width="20" height="20" />
            </button>
          </li>
        }
      </ul>
    }
    @if (offers.length > shownFolded) {
      <button
        type="button"
        class="toggle"
        [attr.aria-label]="'a11y.show-all' | translate"
        [attr.aria-expanded]="coupons.expanded"
        (click)="coupons.expanded = !coupons.expanded"
      >
        <app-icon
          source="mat"
          size="24"
          [name]="coupons.expanded ? 'arrow_drop_up' : 'arrow_drop_down'"
        />
      </button>
    }
  `,
  styleUrl: './selected-coupon.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SelectedCouponComponent {
  /**
   * Holds the `expanded` flag as well as the coupons, so the open or folded state belongs to the
   * service and not to this component. With 3 coupons and the flag off, the row at index 2 is
   * folded; with 2 there is no toggle.
   */
  protected readonly coupons = inject(DigitalCouponService);
  /**
   * Read by the template for `userLang`, which picks the language of each coupon's name.
   */
  protected readonly context = inject(MainContext);

  /** How many coupons a narrow screen shows until the strip is opened. */
  protected readonly shownFolded = 2;
}
