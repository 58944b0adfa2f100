/*
 * Draws the reward list for the app, with the points box above it when the member has points. The
 * lists and the e-shop are provided by the component, so each page has its own and loses them when
 * it closes. Loading starts in the constructor: banners at once, then, after a delay, the check of
 * the membership and the listening for `shareSuccess`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap, tap, timer } from 'rxjs';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { DELAYS } from '../../../util/delays';
import { EShop } from './e-shop';
import { RewardListPage } from './reward-list-page';
import { RewardLists } from './reward-lists';
import { PointsBoxComponent } from './view/points-box.component';
import { RewardListViewComponent } from './view/reward-list-view.component';

/** The same for the app of a brand with member pages of its own. */
@Component({
  selector: 'app-reward-page',
  imports: [
    ContainerLayoutComponent,
    NavBarComponent,
    PointsBoxComponent,
    RewardListViewComponent,
    TranslatePipe,
  ],
  template: `
    <app-container-layout>
      <app-nav-bar
        nav
        [title]="'crm.reward.rewards' | translate"
        [back]="canBack()"
        [menu]="hasMenu()"
      />
      <main center class="page-body" [class.two-columns]="platformService.isDesktop()">
        @if ((context.membership?.points ?? 0) > 0) {
          <app-points-box />
        }
        <app-reward-list-view
          isApp
          isYourselfHandle
          [myCouponBanner]="myCouponBanner"
          [myRedeemableBanner]="myRedeemableBanner"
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
export class AppRewardPageComponent extends RewardListPage {
  /**
   * Runs in an injection context, which is why `takeUntilDestroyed` needs no argument here.
   */
  constructor() {
    super();
    const { lists } = this;
    this.loadBanners('app');
    // `waitForMembership` runs before the page listens. If it has started a load by then,
    // `isLoading` keeps the value that `shareSuccess` hands over at once from starting a second
    // one. Later values load the lists again, unless a load is still running.
    timer(DELAYS.rewardMember)
      .pipe(
        tap(() => lists.waitForMembership()),
        switchMap(() => this.context.listen('shareSuccess')),
        takeUntilDestroyed(),
      )
      .subscribe(() => !lists.isLoading && lists.getRedeemableRewardsAndMemberRewards());
  }
}
