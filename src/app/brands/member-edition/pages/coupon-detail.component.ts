import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import {
  APP_DETAIL,
  type DetailVariant,
  RewardDetail,
  RewardDetailViewComponent,
} from '../../../member';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { findPicture, localeUrl } from '../../../util/picture-address';

/** Its buttons stand in one order at every width; only a wide page offers to order at once. */
const COUPON_DETAIL: DetailVariant = {
  ...APP_DETAIL,
  picture: ({ offer, reward }, language) => {
    const picture = findPicture(offer?.reward ?? reward, 'default');
    return picture && localeUrl(picture, language);
  },
  /** Beside the words it has half the page. */
  get ratio() {
    return window.innerWidth < APP_DETAIL.wideFrom ? APP_DETAIL.ratio : 0.8;
  },
  dated: undefined,
  hasTerms: false,
  narrow: APP_DETAIL.wide.filter(([action]) => action !== 'order'),
  keepsBack: true,
  facts: { showsUseAlways: true, ignoresRewardStart: true },
};

/** One of the member's coupons, or a reward that points can buy. */
@Component({
  selector: 'app-coupon-detail',
  imports: [RewardDetailViewComponent, SubBarComponent],
  template: `
    @if (isBesidePicture) {
      <app-reward-detail-view><app-sub-bar [close]="false" /></app-reward-detail-view>
    } @else {
      <app-sub-bar [close]="false" />
      <app-reward-detail-view />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 100%;
      background: var(--card);
    }
  `,
  providers: [RewardDetail],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CouponDetailComponent extends CrmBasePage {
  private readonly detail = inject(RewardDetail);

  constructor() {
    super();
    this.detail.open(this.navParams, COUPON_DETAIL);
  }

  /** A page that has lost its record still needs the way back. */
  protected get isBesidePicture(): boolean {
    return !!this.detail.facts.reward && !this.platformService.isMobile();
  }
}
