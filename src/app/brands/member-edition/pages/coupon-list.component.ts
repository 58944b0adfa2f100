/*
 * Shows the member's coupons and the rewards that points can buy, with filters that narrow the
 * page to one section. The lists come from a `RewardLists` that the component provides for itself,
 * and after a delay the page has them loaded if there is a membership. The filter buttons, the
 * counts and the empty state are worked out from those lists at each reading, so they follow a
 * load without further steps.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { timer } from 'rxjs';
import { OfferItemComponent, RewardLists } from '../../../member';
import { expandTrigger } from '../../../shared/animations/shared-animation-triggers';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { DELAYS } from '../../../util/delays';
import { DrawnPart } from '../../../util/page/drawn-part';
import { CouponPointsComponent } from './coupons/coupon-points.component';

/** All sections, or the only one to show. */
type Filter = 'all' | 'available' | 'reward' | 'expired';

interface FilterButton {
  value: Filter;
  text: string;
  /** How many cards it leaves. */
  count?: number;
}

/** The member's coupons, and what points can buy, below one another. */
@Component({
  selector: 'app-coupon-list',
  imports: [
    ContainerLayoutComponent,
    CouponPointsComponent,
    EmptyListComponent,
    LoadFailedComponent,
    NavBarComponent,
    OfferItemComponent,
    TranslatePipe,
  ],
  templateUrl: './coupon-list.component.html',
  styleUrl: './coupon-list.component.scss',
  providers: [RewardLists],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CouponListComponent extends CrmBasePage {
  protected readonly lists = inject(RewardLists);
  protected readonly expand = expandTrigger;
  protected readonly drawnCoupons = new DrawnPart();
  protected readonly drawnRewards = new DrawnPart();
  /**
   * Used and expired coupons are drawn as two parts, though one filter counts them together.
   */
  protected readonly drawnUsed = new DrawnPart();
  protected readonly drawnExpired = new DrawnPart();

  filterValue: Filter = 'all';
  /** Until the page knows whether there is anything to load. */
  protected isOpening = true;

  /**
   * The timer ends with the component: a page that is left before the delay is over loads nothing.
   * `takeUntilDestroyed` without an argument needs the injection context, which the constructor
   * has.
   */
  constructor() {
    super();
    timer(DELAYS.rewardMember)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.waitForMembership());
  }

  /**
   * The button for rewards appears only when there is at least one, that for expired coupons only
   * when the options ask for it, even at a count of 0. With 3 active coupons, no rewards, 1 used
   * and 2 expired, the buttons are all, available (3) and, if the option is on, expired (3).
   */
  protected get filters(): FilterButton[] {
    const { activeRewards, redeemableRewards, options } = this.lists;
    const rewards = redeemableRewards.length;
    return [
      { value: 'all', text: 'crm.reward.all' },
      { value: 'available', text: 'crm.reward.available', count: activeRewards.length },
      ...(rewards
        ? [{ value: 'reward', text: 'crm.reward.redeemable-rewards', count: rewards } as const]
        : []),
      ...(options.showNotActiveRewards
        ? [{ value: 'expired', text: 'crm.reward.expired/used', count: this.overCount } as const]
        : []),
    ];
  }

  protected get overCount(): number {
    return this.lists.usedRewards.length + this.lists.expiredRewards.length;
  }

  /**
   * Counts only the sections that the filter lets through. With 'available' chosen and no active
   * coupon, the page is empty even if there are rewards to buy.
   */
  protected get isEmpty(): boolean {
    const { activeRewards, redeemableRewards } = this.lists;
    return !(
      (this.shows('available') && activeRewards.length) ||
      (this.shows('reward') && redeemableRewards.length) ||
      (this.shows('expired') && this.overCount)
    );
  }

  setFilter(value: Filter): void {
    this.filterValue = value;
  }

  /**
   * 'all' lets each section through; any other filter lets through only the section of the same
   * name.
   */
  protected shows(section: Filter): boolean {
    return this.filterValue === 'all' || this.filterValue === section;
  }

  /**
   * The opening state ends whether or not there is a membership; otherwise a page without one
   * would stay in it. The membership is looked at once, here, so one that arrives later starts no
   * load from this method.
   */
  private waitForMembership(): void {
    this.isOpening = false;
    if (this.lists.hasMembership) this.lists.getRedeemableRewardsAndMemberRewards();
  }
}
