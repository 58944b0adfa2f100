/*
 * Runs the Lunmere home page: tiles that lead on, coupons, news, and prompts for sign-in and ads.
 * On start it follows the place given by the navigation parameters, listens for changes of the
 * member, and only then refreshes the member's data. Each change of member fetches the coupons
 * anew; they feed the page, the count on its tile and the shared context. News and popup ads are
 * filtered once, at the start. Without a brand, neither coupons nor ads are loaded.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Injector, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Subscription } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { membershipCode } from '../../../core/context/member/membership-code';
import { OfferItemComponent } from '../../../member';
import { sameId } from '../../../model/id';
import type { Offer } from '../../../model/order/offer';
import type { Ad } from '../../../model/store/ad';
import { InstallPrompt } from '../../../platform/device/install-prompt.service';
import { PromptQueue } from '../../../platform/navigation/dialogs/prompt-queue';
import { groupSignIn } from '../../../platform/navigation/targets/home';
import { OrderNowService } from '../../../platform/navigation/targets/order-now.service';
import { AdCarouselComponent } from '../../../shared/ads/ad-carousel.component';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { MemberRefresh } from '../../../shared/member/refresh/member-refresh.service';
import { usableOffers } from '../../../shared/member/refresh/usable-offers';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { readFailure } from '../../../ui/failure';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { DELAYS } from '../../../util/delays';
import { CrmCompleteProfileBannerComponent } from './complete-profile-banner.component';
import { openMemberCode, openNews } from './open-dialogs';
import { OrderingStore, type Place } from './ordering-store';
import { stampTotals } from './stamp-totals';

/**
 * One name for filtering the news and for reporting views and clicks, so that the figures belong
 * to the same spot.
 */
const NEWS = 'crm-home-news';

/** The member home of Lunmere, for members and guests. */
@Component({
  selector: 'app-home-page',
  imports: [
    AdCarouselComponent,
    ContainerLayoutComponent,
    DecimalPipe,
    CrmCompleteProfileBannerComponent,
    IconComponent,
    LocaleStringPipe,
    NavBarComponent,
    OfferItemComponent,
    PriceDisplayPipe,
    TranslatePipe,
  ],
  hostDirectives: [UsesPatterns],
  providers: [OrderingStore],
  templateUrl: './lunmere-home-page.component.html',
  styleUrl: './lunmere-home-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LunmereHomePageComponent extends CrmBasePage implements OnInit {
  private readonly directoryContext = inject(DirectoryContext);
  private readonly injector = inject(Injector);
  private readonly memberRefresh = inject(MemberRefresh);
  protected readonly ordering = inject(OrderingStore);
  private readonly orderNow = inject(OrderNowService);
  /**
   * Sign-in and ads hand their dialogs to one queue instead of opening them directly.
   */
  private readonly prompts = new PromptQueue(['sign-in', 'ads']);

  readonly isLunmere = sameId(this.coreContext.brand?.id, BUILD_SETTINGS.editionBrands.lunmere);
  readonly hasPointFeature = this.crmHasFeature('point');
  readonly hasStampFeature = this.crmHasFeature('stampcard');
  protected readonly newsTurn = DELAYS.newsTurn;
  /**
   * Read once, when the page is built. The ordering store and the links to ordering and history
   * share it, so they speak of the same store and table key.
   */
  protected readonly place: Place = {
    storeId: this.navParams.get('storeId'),
    mode: this.navParams.get('mode'),
    spot: this.navParams.get('spot'),
    key: this.navParams.get('key'),
  };
  /**
   * The empty subscription counts as closed, so nothing seems to load before the first request,
   * and cancelling it does no harm.
   */
  private rewardLoading = Subscription.EMPTY;
  private readonly latestFirst = !!this.settingManager.get('crm.lastestCouponOnTop');

  readonly lunmereLogoUrl = 'assets/images/lunmere_bg.png';
  crmNews: Ad[] = [];
  activeRewards: Offer[] = [];

  /**
   * The features are checked once, when the page is built: with neither stamp cards nor inbox,
   * four of the six tiles remain. The counts are functions, so each call reads the present coupons
   * and stamps.
   */
  protected readonly tiles = [
    { icon: 'shopping_bag', text: 'order-now', open: () => this.goOrdering() },
    { icon: 'history', text: 'order-history', open: () => this.goByodHistoryPage() },
    {
      icon: 'redeem',
      text: 'rewards',
      open: () => this.routingService.goReward({ back: true }),
      count: () => String(this.activeRewards.length),
    },
    {
      icon: 'verified',
      text: 'stamps',
      feature: 'stampcard',
      open: () => this.routingService.goStampPage({ back: true }),
      count: () => this.stamps,
    },
    { icon: 'newspaper', text: 'news', open: () => this.routingService.goNews({ back: true }) },
    { icon: 'mail', text: 'inbox', feature: 'inbox', open: () => this.goInbox() },
  ].filter(({ feature }) => !feature || this.crmHasFeature(feature));

  /**
   * A subscription closes on completion, on failure and on cancelling, so no flag has to be reset.
   */
  get isRewardLoading(): boolean {
    return !this.rewardLoading.closed;
  }

  /** With fewer and smaller ways on. */
  protected get isSmall(): boolean {
    return this.systemConfigService.crmHomePageSmallBtnMode;
  }

  /**
   * Three stamps collected of ten needed read "3/10".
   */
  private get stamps(): string {
    const { collected, needed } = stampTotals(this.context.membership?.stampCards);
    return `${collected}/${needed}`;
  }

  constructor() {
    super();
    inject(InstallPrompt).hold();
  }

  /**
   * The order matters: the listener stands before the refresh, so a change of member that the
   * refresh brings about is heard. A referral asks only guests to sign in.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    if (this.navParams.get('referral') && !this.context.isMember()) {
      this.prompts.add('sign-in', () => this.goLogin());
    }
    this.directoryContext.fromHomeType = 'brand';
    // Not awaited, so the rest of the page does not wait for the store.
    void this.ordering.follow(this.place);
    // From here on all depends on a brand; the sign-in prompt and the ordering store do not.
    if (!this.brand) return;
    this.context
      .listen('member')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.fetchRewards());
    this.getMember();
    this.showAds();
  }

  /**
   * The callback runs after success and failure alike, and at once for a guest, so the loading
   * state is lifted in each case. Coupons are fetched again only when the member's data came anew.
   */
  refreshClicked(): void {
    this.superloading(true);
    this.getMember((isFresh) => {
      this.superloading(false);
      if (isFresh) this.fetchRewards();
    });
  }

  goLogin(): void {
    const queryParams = { from: 'home' };
    this.coreRoutingService.navigateModal(groupSignIn(this.context), {}, { queryParams });
  }

  goByodHistoryPage(): void {
    const { brandId } = this.context;
    this.orderNow.orderHistoryClicked({ ...this.place, brandId });
  }

  override goOrdering(): void {
    const { brandId } = this.context;
    // True for a store 5 among the parameters, false when none was given.
    const storeMode = !!this.place.storeId;
    this.orderNow.orderNowHandle({ ...this.place, brandId, storeMode });
  }

  membershipClicked(): void {
    this.routingService.goMembership({ back: true });
  }

  showMemberQrCode(): void {
    void openMemberCode(this.injector);
  }

  handleNewsClick(ad: Ad): void {
    void openNews(this.injector, ad);
    // The position counts from 0 in the list as shown, so the first piece of news is reported as
    // 0.
    this.analyticsService.trackSelectAd(ad, NEWS, this.crmNews.indexOf(ad));
  }

  getMembershipCode(): string {
    return membershipCode(this.context.member, this.context.membership);
  }

  /** In silence: only a session that has ended changes something, and signs the member out. */
  private getMember(done: (isFresh: boolean) => void = () => undefined): void {
    // Being a member and holding a session are separate conditions, and both are needed. Otherwise
    // the callback runs before this method returns, and no request is made.
    if (!this.context.isMember() || !this.context.isSignedIn()) return done(false);
    let isFresh = false;
    this.memberRefresh
      .refreshQuietly({ brandId: this.brand?.id, fetchAllSc: this.hasStampFeature })
      .pipe(finalize(() => done(isFresh)))
      .subscribe({
        next: () => (isFresh = true),
        error: (error: unknown) => {
          if (readFailure(error).status === 401) void this.memberContextManager.endSession(error);
        },
      });
  }

  /** Those that were there stay when they cannot be had anew, but not for the next member. */
  private fetchRewards(): void {
    // Cancelled before the check for a guest: otherwise a late answer for the former member could
    // refill the list after it was emptied.
    this.rewardLoading.unsubscribe();
    if (!this.context.isMember()) {
      this.activeRewards = [];
      return;
    }
    // The empty error handler keeps the old list, and keeps RxJS from reporting the failure as
    // unhandled.
    this.rewardLoading = this.memberRefresh
      .offers()
      .subscribe({ next: (offers) => this.takeRewards(offers), error: () => undefined });
  }

  private takeRewards(offers: Offer[] | null): void {
    // The page and the context get the same filtered list, so the count on the tile agrees with
    // what other users of the context see.
    this.activeRewards = usableOffers(offers, { latestFirst: this.latestFirst });
    this.context.setAvailableRewards(this.activeRewards);
  }

  /** For these, whoever holds a session counts as signed in. */
  private showAds(): void {
    const { ads } = this.coreContext;
    const isSignIn = this.context.isSignedIn();
    // News is shown at every visit; only the popup below is also filtered by how often it may
    // appear.
    this.crmNews = this.adService.filterAds(ads, NEWS, { isSignIn });
    if (this.crmNews.length) this.analyticsService.trackViewAds(this.crmNews, NEWS);
    const adsData = this.adService.filterAds(ads, 'crm-home-popup', { isSignIn, checkFreq: true });
    // With no popup left, nothing joins the queue, and no empty dialog opens.
    if (!adsData.length) return;
    const queryParams = { advertisement: true };
    this.prompts.add('ads', () =>
      this.coreRoutingService.navigateModal('directory/popup', { adsData }, { queryParams }),
    );
  }

  private goInbox(): void {
    const path = `crm/brand/${this.context.brandId ?? ''}/inbox`;
    this.coreRoutingService.navigateModal(path, {}, { queryParams: { back: true } });
  }
}
