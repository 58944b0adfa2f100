import { type AfterViewInit, DestroyRef, Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import type { AdFilterOptions } from '../../../core/ads/ad-rules';
import { MenuService } from '../../../engine/loading/menu.service';
import { MenuManager } from '../../../engine/menu/menu-manager';
import type { Ad } from '../../../model/store/ad';
import { Store } from '../../../model/store/store';
import { PromptQueue } from '../../../platform/navigation/dialogs/prompt-queue';
import { CustomLayoutService } from '../../../platform/navigation/pages/custom-layout.service';
import { DELAYS } from '../../../util/delays';
import { LandingBaseComponent } from './landing-base.component';

/** A landing page: it shows the brand's ads, and opens those that pop up, once. */
@Directive()
export abstract class LandingBasePage extends LandingBaseComponent implements AfterViewInit {
  readonly menuManager = inject(MenuManager);
  readonly customLayoutService = inject(CustomLayoutService);
  private readonly menuService = inject(MenuService);
  protected readonly destroyRef = inject(DestroyRef);

  banners: Ad[] = [];
  promos: Ad[] = [];
  ads: Ad[] = [];
  news: Ad[] = [];
  newsList: Ad[] = [];
  /** The page shows why it cannot be used, in place of its content. */
  blockedAccess = false;

  private readonly prompts = new PromptQueue(['ads']);
  private hasPoppedUp = false;

  constructor() {
    super();
    this.selectAds();
  }

  /** False while the page is kept alive under another one. */
  protected get isShown(): boolean {
    return this.prompts.isPageShown;
  }

  ngAfterViewInit(): void {
    timer(DELAYS.landingAds)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.adsHandle());
  }

  /** Selects the ads anew, and opens those that pop up unless the page has done so before. */
  adsHandle(store?: Store | null): void {
    this.selectAds();
    if (this.hasPoppedUp || this.blockedAccess) return;
    const popups = this.adsFor('home-popup', { checkFreq: !!this.navParams.get('storeId') });
    this.menuService.initUsersTypes();
    // Without a store, an ad's own opening hours alone decide.
    const place = store ?? this.context.store ?? new Store();
    const mode = this.navParams.get('mode');
    const due = popups.filter((ad) => {
      const start = ad.start && new Date(ad.start).getTime();
      return this.menuManager.isAvailableAd(
        place,
        { ...ad, start: start || undefined },
        null,
        null,
        mode,
      );
    });
    if (due.length) this.getAdvertisement(due);
  }

  getAdvertisement(adsData: Ad[]): void {
    this.hasPoppedUp = true;
    this.prompts.add('ads', () =>
      this.routingService.navigateModal(
        'directory/popup',
        { adsData },
        { queryParams: { advertisement: true } },
      ),
    );
  }

  /** Whether guests are invited to sign up. */
  isShowHeaderPromo(): boolean {
    return !this.settingManager.get('hideHomeRegHint');
  }

  /** Whether the brand wants the choice of languages on the page of that name. */
  protected offersLanguages(page: string): boolean {
    const rules = this.settingManager.get('showHeaderLanguageButton', null);
    const channel = this.platformService.getChannel();
    const place = { page, channel, currentUrl: location.href };
    return this.customLayoutService.filterCustomLayout(rules, place).length > 0;
  }

  private selectAds(): void {
    const select = (shown: Ad[], trigger: string, more?: AdFilterOptions) => {
      const ads = this.adsFor(trigger, more);
      // The same ads in a new list would start their carousel again.
      const isSame = ads.length === shown.length && ads.every((ad, i) => ad === shown[i]);
      return isSame ? shown : ads;
    };
    this.banners = select(this.banners, 'home-banner', { checkBanner: true });
    this.promos = select(this.promos, 'home-promote');
    this.ads = select(this.ads, 'home-slider');
    this.news = select(this.news, 'home-news');
    this.newsList = select(this.newsList, 'home-news-list');
  }

  /** A store's page leaves out what is meant for the brand's pages alone. */
  private adsFor(trigger: string, more: AdFilterOptions = {}): Ad[] {
    const storeId = this.navParams.get('storeId');
    return this.adService.filterAds(this.context.ads, trigger, {
      orderMode: this.navParams.get('mode'),
      storeId,
      isSignIn: this.isLoggedIn(),
      ...(storeId && { checkBrandOnly: true, isBrandOnly: false }),
      ...more,
    });
  }
}
