import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { delay, filter, timer } from 'rxjs';
import { MembershipHubComponent } from '../../../shared/member/hub/membership-hub.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { DELAYS } from '../../../util/delays';
import { takeReload } from '../common/reload-flag';
import { EShop } from './e-shop';
import { RewardListPage } from './reward-list-page';
import { RewardLists } from './reward-lists';
import { PointsBoxComponent } from './view/points-box.component';
import { RewardListViewComponent } from './view/reward-list-view.component';

/** The member's coupons, and what points can buy. */
@Component({
  selector: 'app-reward-page',
  imports: [
    ContainerLayoutComponent,
    MembershipHubComponent,
    NavBarComponent,
    PointsBoxComponent,
    RewardListViewComponent,
    TranslatePipe,
  ],
  template: `
    @let isWide = platformService.isDesktop();
    <app-container-layout>
      <app-nav-bar
        nav
        language
        [title]="'crm.membership.membership-page.reward' | translate"
        [back]="!isWide || canBack()"
        [menu]="hasMenu()"
        [user]="isWide"
      />
      @if (isWide) {
        <app-membership-hub header activeRoute="coupon" />
      }
      <main center class="page-body" [class.two-columns]="isWide">
        @if (!isWide) {
          <app-points-box />
        }
        <app-reward-list-view
          [myCouponBanner]="myCouponBanner"
          [myRedeemableBanner]="myRedeemableBanner"
          [isYourselfHandle]="platformService.isApp()"
          (offerClosed)="closeOfferItem($event)"
        />
      </main>
    </app-container-layout>
  `,
  styles: '.two-columns { max-width: 1200px; }',
  providers: [EShop, RewardLists],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardPageComponent extends RewardListPage {
  constructor() {
    super();
    const { lists } = this;
    this.loadBanners('web');
    timer(DELAYS.rewardMember)
      .pipe(takeUntilDestroyed())
      .subscribe(() => lists.waitForMembership());
    this.followDialog();
    // The last gift is told at once, which makes this the first load.
    this.context
      .listen('shareSuccess')
      .pipe(takeUntilDestroyed())
      .subscribe(() => !lists.isLoading && lists.getRedeemableRewardsAndMemberRewards());
    this.t.onLangChange.pipe(takeUntilDestroyed()).subscribe(() => lists.waitForMembership());
  }

  private followDialog(): void {
    const address = `crm/brand/${this.context.brandId}/reward`;
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        filter(({ urlAfterRedirects }) => urlAfterRedirects.includes(address) && takeReload()),
        delay(DELAYS.rewardReload),
        takeUntilDestroyed(),
      )
      .subscribe(() =>
        this.lists.updateMemberAndOffers().catch((error: unknown) => this.showError(error)),
      );
  }
}
