import { Directive, inject, Injector } from '@angular/core';
import type { Ad } from '../../../model/store/ad';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { fetchOnTap } from '../../../ui/dialogs/fetch-on-tap';
import type { OfferInput } from '../common/records';
import { EShop } from './e-shop';
import { RewardLists } from './reward-lists';

/** What both pages of coupons and rewards do. Each provides its lists to its view. */
@Directive()
export abstract class RewardListPage extends CrmBasePage {
  protected readonly lists = inject(RewardLists);
  protected readonly shop = inject(EShop);
  private readonly injector = inject(Injector);

  myCouponBanner: Ad[] = [];
  myRedeemableBanner: Ad[] = [];

  constructor() {
    super();
    this.shop.load();
  }

  /** Whether the brand has a guide for `showHowToDialog`. */
  hasUserGuide(): boolean {
    return !!this.context.brand?.links?.['aboutApp'];
  }

  async showHowToDialog(): Promise<void> {
    const guide = await fetchOnTap(this.injector, () => import('../common/show-how-to-use'));
    guide?.showHowToUse(this.injector);
  }

  protected loadBanners(channel: 'web' | 'app'): void {
    if (!this.shop.isShown) return;
    const isSignIn = this.context.isSignedIn();
    const banners = (place: string) =>
      this.adService.filterAds(this.coreContext.ads, `${channel}-reward-${place}`, { isSignIn });
    this.myCouponBanner = banners('mycoupon');
    this.myRedeemableBanner = banners('redeemable');
  }

  protected closeOfferItem(state: OfferInput): void {
    const path = `app/rewards/brand/${this.context.brandId}/detail`;
    this.coreRoutingService.navigate(path, { state, queryParams: { mode: null, back: true } });
  }
}
