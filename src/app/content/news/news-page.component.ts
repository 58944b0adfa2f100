/*
 * Shows the promotions and the news that the ad service lets through, and turns taps on them into
 * navigation. Both lists are filtered once, from the ads that coreContext holds as the page is
 * created. Opening an ad leads to a modal. Ordering first leaves the promoted thing with
 * storeService and then goes one of three ways: openByod for a single store, goOrderNow, or
 * straight to the default store's menu.
 */
import { type AfterViewInit, ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { Ad } from '../../model/store/ad';
import { DeepLinkService } from '../../platform/container/deep-link.service';
import { AdListsComponent } from '../../shared/ads/ad-lists.component';
import { AdTaps } from '../../shared/ads/ad-taps.service';
import { CrmBasePage } from '../../shared/member/base/crm-base-page';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { globalContext } from '../../util/tessaly';

/** The brand's promotions and news, in the member area and among the directory's pages. */
@Component({
  selector: 'app-news-page',
  imports: [AdListsComponent, ContainerLayoutComponent, NavBarComponent],
  template: `
    <app-container-layout>
      <app-nav-bar
        nav
        data-testid="whatIsNewsTitle"
        [title]="options.title"
        [back]="canBack()"
        [menu]="hasMenu()"
      />
      <main center class="page-body" [class.tab]="isTab()">
        <app-ad-lists
          [promoData]="promoData"
          [newsData]="newsData"
          [language]="coreContext.userLang"
          (opened)="newsItemClick($event)"
          (ordered)="promoAddToCardClicked($event)"
        />
      </main>
    </app-container-layout>
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NewsPageComponent extends CrmBasePage implements AfterViewInit {
  private readonly adTaps = inject(AdTaps);
  private readonly deepLinkService = inject(DeepLinkService);

  /**
   * The route's options are spread last, so a title given there replaces the translated one. A
   * route without options adds nothing, since spreading undefined is harmless.
   */
  readonly options: { title?: string } = {
    title: this.t.instant('modules.news.news-page.news'),
    ...this.route.snapshot.data['options'],
  };
  readonly promoData = this.adsOf('promote');
  /**
   * Plain news and videos are joined before sorting, so that they share one order and do not stand
   * in two blocks.
   */
  readonly newsData = this.adService.sortAds([...this.adsOf('news'), ...this.adsOf('news-video')]);

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    // Whoever navigates here can hand over an ad, which then opens as if it had been tapped.
    const news = this.navParams.handedOver<Ad>('news');
    if (news) this.newsItemClick(news);
  }

  newsItemClick(ad: Ad): void {
    // A tap on an ad without images does nothing.
    if (ad.images) this.coreRoutingService.navigateModal('directory/ad', { ad });
  }

  /** Starts an order with what the ad promotes. */
  promoAddToCardClicked({ promotionType, promotionId }: Ad): void {
    // The type tells how to read the id, so one without the other starts no order.
    if (!promotionType || !promotionId) return;
    const { storeService } = this;
    this.adTaps.touch();
    storeService.setByodPromoItem(promotionType, promotionId);
    if (storeService.isSingleStoreMode()) {
      storeService.openByod(storeService.mode, storeService.spot, storeService.spotKey);
      return;
    }

    const { defaultStoreId, defaultStoreMode = 'byod' } = globalContext();
    // Only a missing setting counts as true. An explicit false survives the ?? and sends the guest
    // to goOrderNow.
    const isMenuFirstFlow = this.coreContext.getDeviceConfig('menuBeforeMode') ?? true;
    // Without a default store there is no menu address to build. The promotion is not lost on this
    // way, as storeService has been given it above.
    if (!isMenuFirstFlow || !defaultStoreId) return this.routingService.goOrderNow();
    // The menu selects the item once it is loaded.
    if (promotionType === 'Item') this.deepLinkService.addPendingItem(promotionId, false);
    // A category travels in the address: the id 12 gives catId=12. An item goes through the deep
    // link service instead, and its query stays empty.
    const queryParams = promotionType === 'Category' ? { catId: promotionId } : {};
    const menu = `/order/store/${defaultStoreId}/mode/${defaultStoreMode}`;
    this.routingService.navigate(menu, { queryParams, skipLocationChange: false });
  }

  /** A device guest has a session, and sees what members see. */
  private adsOf(trigger: string): Ad[] {
    const isSignIn = this.context.isSignedIn();
    return this.adService.filterAds(this.coreContext.ads, trigger, { isSignIn });
  }
}
