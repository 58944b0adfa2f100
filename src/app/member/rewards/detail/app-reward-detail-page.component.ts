/*
 * Frames the shared detail view with a container layout, a navigation bar and, unless the platform
 * is mobile, a sub bar projected into the view. The page provides RewardDetail itself, so page and
 * view share one instance, and each new page starts with a fresh one.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { APP_DETAIL } from './detail-variants';
import { RewardDetail } from './reward-detail';
import { RewardDetailViewComponent } from './reward-detail-view.component';

/** The same for the app of a brand with member pages of its own. */
@Component({
  selector: 'app-reward-detail-page',
  imports: [
    ContainerLayoutComponent,
    NavBarComponent,
    RewardDetailViewComponent,
    SubBarComponent,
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
      <app-reward-detail-view center>
        @if (!platformService.isMobile()) {
          <app-sub-bar [close]="false" />
        }
      </app-reward-detail-view>
    </app-container-layout>
  `,
  styles: 'app-reward-detail-view { padding-top: var(--gap-wide); }',
  providers: [RewardDetail],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AppRewardDetailPageComponent extends CrmBasePage {
  constructor() {
    super();
    // The view reads its variant and facts from this service, so it is opened here, before the
    // template is rendered. It has to follow super(), since navParams is inherited. APP_DETAIL is
    // what sets columns from 600 px and the coupon's own end date.
    inject(RewardDetail).open(this.navParams, APP_DETAIL);
  }
}
