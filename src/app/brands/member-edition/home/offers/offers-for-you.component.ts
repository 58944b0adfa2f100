/*
 * Presents the coupons of MemberOffers by way to order, with takeaway chosen at first. Only the
 * chosen tab is kept here; the list is filtered anew through offersFor at each reading, so a
 * finished fetch or a change of tab needs no further step. The remaining handlers lead to the
 * brand's rewards pages.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MemberContext } from '../../../../core/context/member/member-context';
import type { Offer } from '../../../../model/order/offer';
import type { OrderMode } from '../../../../model/order/order-mode';
import { AdCardComponent } from '../../../../shared/ads/cards/ad-card.component';
import { SectionHeadingComponent } from '../../../../shared/ads/cards/section-heading.component';
import { ArrowKeysDirective } from '../../../../shared/directives/arrow-keys.directive';
import { UsesPatterns } from '../../../../shared/styles/patterns/uses-patterns.directive';
import { BaseComponent } from '../../../../ui/base.component';
import { DateLocalePipe } from '../../../../ui/pipes/date-locale.pipe';
import { MemberOffers } from './member-offers';

/** So many show for each way to order; the heading leads to the rest. */
const SHOWN = 8;

/** The member's coupons, by the way to order for which they are good. */
@Component({
  selector: 'app-offers-for-you',
  imports: [
    AdCardComponent,
    ArrowKeysDirective,
    DateLocalePipe,
    SectionHeadingComponent,
    TranslatePipe,
  ],
  templateUrl: './offers-for-you.component.html',
  styleUrls: ['../card-row.scss', './offers-for-you.component.scss'],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OffersForYouComponent extends BaseComponent {
  private readonly memberContext = inject(MemberContext);
  /**
   * Not provided by this component: it must come from a page above, which then shares the same
   * coupons and calls follow on them.
   */
  protected readonly offers = inject(MemberOffers);

  readonly modes: OrderMode[] = ['dinein', 'takeaway', 'delivery'];
  selectedModeTab: OrderMode = 'takeaway';

  /**
   * True while loading, before it is known whether there are coupons. Afterwards all coupons
   * count, not just those of the chosen tab, so the section stays when one tab is empty.
   */
  protected get shows(): boolean {
    const { activeRewards, isLoading } = this.offers;
    return isLoading || (this.memberContext.isMember() && activeRewards.length > 0);
  }

  get activeRewardsFilter(): Offer[] {
    return offersFor(this.offers.activeRewards, this.selectedModeTab);
  }

  clickModeTab(mode: OrderMode): void {
    this.selectedModeTab = mode;
  }

  goRewards(): void {
    this.routingService.navigate(`/app/rewards/brand/${this.context.brandId ?? ''}`);
  }

  rewardItemClick(offer: Offer): void {
    const { reward } = offer;
    // The coupon and its reward travel in the navigation state, which does not appear in the
    // address.
    this.routingService.navigate(`app/rewards/brand/${this.context.brandId ?? ''}/detail`, {
      state: { offer, reward, type: 'active' },
      queryParams: { mode: null, back: true },
    });
  }
}

/** Those of them whose reward names that way to order. */
export function offersFor(offers: readonly Offer[], mode: OrderMode): Offer[] {
  // A coupon without a reward, a discount or modes is left out. The cut comes after the filter:
  // with ten matches the first eight remain in their order, while cutting first could lose matches
  // further down.
  return offers.filter(({ reward }) => reward?.discount?.modes?.includes(mode)).slice(0, SHOWN);
}
