/*
 * Runs the Rondivo home page: greeting, banners, promotions, suggested dishes, coupons and the
 * prompts at the start. Init fills the lists and queues the prompts; a change of member filters
 * the ads again and follows the coupons, and onAppHomePage repeats the refresh when a kept page
 * returns. Several instances can be alive at once, so a pending sign-in step, shared through
 * static fields of MemberContext, goes to whichever page takes it first, and coupons are followed
 * only by a page that shows.
 */
import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type AfterViewInit,
  inject,
  type OnInit,
  type Type,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MemberContext } from '../../../core/context/member/member-context';
import { loadHomeModePicker } from '../../../home';
import type { Item } from '../../../model/menu/item';
import type { Ad } from '../../../model/store/ad';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import {
  type AppLinkListener,
  NativeAppListenerService,
} from '../../../platform/container/native/native-app-listener.service';
import { PromptQueue } from '../../../platform/navigation/dialogs/prompt-queue';
import { TargetService } from '../../../platform/navigation/targets/target.service';
import { slideTarget } from '../../../shared/ads/ad-links';
import { AdTaps } from '../../../shared/ads/ad-taps.service';
import { fetchFirstPicture } from '../../../shared/ads/first-picture';
import { greetingAt } from '../../../shared/member/hub/greeting';
import { DELAYS } from '../../../util/delays';
import { cssUrl } from '../../../util/page/css-url';
import { HomePageBase } from '../../shared/home/home-page-base';
import { slidesInView } from '../../shared/home/slides-in-view';
import { MemberOffers } from './offers/member-offers';
import { OffersForYouComponent } from './offers/offers-for-you.component';
import { HOME_PARTS } from './rondivo-home-parts';
import { EngagementIdentity } from './start/engagement-identity';
import { MemberCheck } from './start/member-check';

const GIFT = 'assets/images/rdvohk/rdvohk-home-marketing-gift.png';

/** Where the app of Rondivo opens. */
@Component({
  selector: 'app-home-page',
  imports: [...HOME_PARTS, NgComponentOutlet, OffersForYouComponent],
  providers: [MemberOffers],
  templateUrl: './rondivo-hk-home-page.component.html',
  styleUrls: [
    '../../shared/home/home-frame.scss',
    './card-row.scss',
    './rondivo-hk-home-page.component.scss',
  ],
  host: { '[style.--seasonal-home-top-bg]': 'seasonalHomeTopBgUrl' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RondivoHkHomePageComponent
  extends HomePageBase
  implements OnInit, AfterViewInit, AppLinkListener
{
  private readonly adTaps = inject(AdTaps);
  private readonly appListener = inject(NativeAppListenerService);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly engagementIdentity = inject(EngagementIdentity);
  private readonly memberCheck = inject(MemberCheck);
  private readonly memberOffers = inject(MemberOffers);
  private readonly targets = inject(TargetService);
  private readonly prompts = new PromptQueue(['profile', 'onboarding']);

  protected override readonly preloaderDelay = DELAYS.rondivoHomePreloader;
  /** What the carousel draws of each ad. */
  protected readonly banner = { name: 'default', width: 900 };
  protected readonly perView$ = slidesInView([
    [320, 1],
    [640, 2],
    [960, 3],
    [1440, 4],
  ]);
  /**
   * The setting switches the icon off, so the icon is there when the setting is missing or false.
   */
  protected readonly hasCampaign = !this.settingManager.get('app.disappearCompaignIcon');
  /** Fetched once the first screen stands: it brings the store directory along. */
  protected modePicker?: Type<unknown>;

  /** The key of the greeting. */
  welcome_str = greetingAt(new Date().getHours());
  journeyItems: readonly Item[] = [];
  promoItems: readonly Ad[] = [];
  homeSwiper: readonly Ad[] = [];

  /**
   * Without a seasonal picture this is undefined, and the host binding leaves the custom property
   * unset.
   */
  get seasonalHomeTopBgUrl(): string | undefined {
    const picture = this.seasonalPicture('app-seasonal-home-top-bg');
    return picture && cssUrl(picture);
  }

  protected get gift(): string {
    return this.seasonalPicture('app-seasonal-home-top-right-icon') ?? GIFT;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    // Must run before the picture is fetched: homeSwiper is empty until this call fills it.
    this.adsItems();
    fetchFirstPicture(this.homeSwiper, this.context.userLang, this.banner);
    if (this.hasMember) this.memberCheck.check();
    this.openPrompts();

    const listenerId = this.appListener.setAppLinkListener(this);
    this.destroyRef.onDestroy(() => this.appListener.unsubscribe(listenerId));
    this.context
      .listen('member')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((member) => {
        void this.engagementIdentity.identify(member);
        // Which ads apply depends on whether someone is signed in, so both lists are filtered
        // again; the featured dishes are left as they are.
        this.filterAdsItems();
        this.followOffers();
      });
  }

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    void loadHomeModePicker().then((picker) => (this.modePicker = picker));
  }

  /** The page shows again, or a dialog above it has closed. */
  onAppHomePage(): void {
    // Worked out again because a kept page keeps its fields: one created at 11:59 and shown again
    // at 12:00 has to change from morning to afternoon.
    this.welcome_str = greetingAt(new Date().getHours());
    this.goOnAfterSignIn();
    this.adsItems();
    this.followOffers();
  }

  displayPopup(): void {
    const queryParams = { completeProfilePopup: true, overlay: 'translucent' };
    const input = { replaceUrl: true };
    this.routingService.navigateModal('directory/completeProfile', input, { queryParams });
  }

  goDirectory(): void {
    const { brandId } = this.context;
    const input = { noReplaceUrl: true };
    this.routingService.navigateModal(`directory/brand/${brandId ?? ''}`, input, {
      queryParams: { brandId },
    });
  }

  goRewards(): void {
    this.go('rewards');
  }

  linkButtonClicked(ad: Ad): void {
    // The tracked position counts from 1, so the slide at index 2 is reported as 3.
    this.analyticsService.trackNewCarouselBanner(this.homeSwiper.indexOf(ad) + 1, ad);
    // An ad with both a name and a description is treated as news. No position is passed, so the
    // tap is not tracked a second time as a special offer.
    if (ad.desc && ad.name) return this.promoItemClick(ad);
    const target = slideTarget(ad, this.adTaps.place);
    if (target) this.adTaps.open(target);
  }

  promoItemClick(ad: Ad, position?: number): void {
    // Positions count from 1; a missing one, or 0, skips the tracking but still opens the ad.
    if (position) this.analyticsService.trackNewSpecialOffers(position, ad);
    this.handleNewsClick(ad);
  }

  /** The dish waits for the menu of the store that the guest picks. */
  toDirecotry(item: Item, position: number): void {
    const { routingService } = this;
    const brandId = String(this.context.brandId ?? '');
    this.analyticsService.trackNewPersonalizedPicks(position, item);
    const deeplink = { addItemId: item.id };
    // A true result means that the SDK browser has taken over, with the dish in its deep link, and
    // nothing is left to do.
    if (routingService.canOpenSdkBrowser({ toBrandDirectory: true, deeplink })) return;
    if (this.platformService.isSDK()) {
      const queryParams = { action: 'changeLoc' };
      routingService.navigateModal(`directory/brand/${brandId}`, {}, { queryParams });
    } else {
      // Stored before the navigation, so the dish is already waiting when the directory opens. The
      // id of the back end is preferred, and the item's own id serves only where that is null or
      // undefined.
      this.deepLinkService.addPendingItem(item.backendId ?? item.id, false);
      this.targets.navigateByUrl(`/app/directory/brand/${brandId}`, location.href);
    }
  }

  private openPrompts(): void {
    // A member whose record is not there yet counts as incomplete too, as does one without the
    // infoCompleted mark.
    const needsProfile = this.hasMember && !this.memberContext.member?.infoCompleted;
    // While a sign-in step is pending, the profile prompt is left out, so that it does not get in
    // the way of what the guest was about to do.
    if (needsProfile && !MemberContext.sdkHandler) {
      this.prompts.add('profile', () => this.displayPopup());
    }
    const isNewcomer = !this.configService.getLocal('onboarding');
    // Someone without the local mark sees the onboarding only if the brand has ads for it;
    // otherwise the modal would have nothing to show.
    if (isNewcomer && this.adsOf('app-onboarding').length) {
      const path = `auth/onboarding/brand/${this.context.brandId ?? ''}`;
      this.prompts.add('onboarding', () => this.routingService.navigateModal(path));
    }
  }

  /** Taken out at once: of the pages that are kept alive, only one may go on. */
  private goOnAfterSignIn(): void {
    // Kept in a local variable because the static field is cleared before the timer fires; reading
    // the field inside the timer would find null.
    const step = MemberContext.sdkHandler;
    if (!step) return;
    MemberContext.setSdkHandler(null);
    MemberContext.setLoginHandler(null);
    setTimeout(() => step(), DELAYS.pendingSignInStep);
  }

  private adsItems(): void {
    this.journeyItems = this.context.featuredItems ?? [];
    this.filterAdsItems();
  }

  private filterAdsItems(): void {
    const options = { isSignIn: this.hasMember };
    // The former array is kept where the ads are the same, since this runs at init, at each change
    // of member and at each return to the page.
    this.promoItems = unlessSame(this.promoItems, this.adsOf('app-home-promote', options));
    this.homeSwiper = unlessSame(this.homeSwiper, this.adsOf('app-home-banner', options));
  }

  /** A kept page leaves that to the one that shows. */
  private followOffers(): void {
    // Each page instance provides its own MemberOffers, so without this test every kept page would
    // send a request when the member changes. One that was hidden catches up through
    // onAppHomePage.
    if (this.prompts.isPageShown) this.memberOffers.follow();
  }

  private seasonalPicture(slot: string): string | undefined {
    const { ads, userLang } = this.context;
    return this.adService.getSeasonalAdImageUrl(ads, slot, userLang);
  }
}

/** The former list while it holds the same: a new one would be drawn anew. */
function unlessSame<T>(former: readonly T[], list: readonly T[]): readonly T[] {
  // Compares by identity and position: the same ads in the same order keep the former array, while
  // a changed order, or equal copies of the ads, give the new one. Two empty lists count as the
  // same.
  const isSame = former.length === list.length && list.every((one, at) => one === former[at]);
  return isSame ? former : list;
}
