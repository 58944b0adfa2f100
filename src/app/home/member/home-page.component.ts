/*
 * Opens the member area and settles who the member is before it shows anything personal. A token
 * in the address is dealt with first, then the stored context is restored, and only after that
 * does the page follow the member. Each new member record passes through one method, which may ask
 * for the profile and starts a single refresh. Ads, jumps and the profile request go through one
 * shared queue instead of opening their dialogs directly. Banners, tabs and the navigation bar are
 * set up apart from this, in the constructor.
 */
import {
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  Injector,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import type { MemberRecord } from '../../core/context/member/member-record';
import { screenClassChanges } from '../../core/shell/screen-class-changes';
import type { Ad } from '../../model/store/ad';
import { InstallPrompt } from '../../platform/device/install-prompt.service';
import { hasOutletPart } from '../../platform/navigation/address';
import { PromptQueue } from '../../platform/navigation/dialogs/prompt-queue';
import type { NavItem } from '../../platform/navigation/menus/nav-item';
import { NavigationMenuService } from '../../platform/navigation/menus/navigation-menu.service';
import { PageQuery } from '../../platform/navigation/page-query';
import { groupSignIn } from '../../platform/navigation/targets/home';
import { AdCarouselComponent } from '../../shared/ads/ad-carousel.component';
import { bannerTarget } from '../../shared/ads/ad-links';
import { AdTaps } from '../../shared/ads/ad-taps.service';
import { FooterDirectoryComponent } from '../../shared/footer/footer-directory.component';
import { FooterComponent } from '../../shared/footer/footer.component';
import { CrmBasePage } from '../../shared/member/base/crm-base-page';
import { ExpiredSignIn, isExpiry } from '../../shared/member/refresh/expired-sign-in';
import { MemberRefresh } from '../../shared/member/refresh/member-refresh.service';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { TabBarComponent } from '../../shared/page/tab-bar/tab-bar.component';
import { fetchOnTap } from '../../ui/dialogs/fetch-on-tap';
import { LocaleStringPipe } from '../../ui/pipes/locale-string.pipe';
import { typeOfLoad } from '../../util/page/page-load';
import { HomeModePickerComponent } from '../mode-picker/home-mode-picker.component';
import { DownloadAppBannerComponent } from './banners/download-app-banner.component';
import { HomeBannerComponent } from './banners/home-banner.component';
import { HomeRecommendationComponent } from './offers/home-recommendation.component';
import { SpecialOfferComponent } from './offers/special-offer.component';
import { MemberFollower } from './start/member-follower';
import { TokenSignIn } from './start/token-sign-in';
import { TopageJumps } from './start/topage-jumps';
import { tabTarget } from './tab-targets';

/** Where the member area opens: the way to order, what the brand recommends, and its offers. */
@Component({
  selector: 'app-home-page',
  imports: [
    AdCarouselComponent,
    ContainerLayoutComponent,
    DownloadAppBannerComponent,
    FooterComponent,
    FooterDirectoryComponent,
    HomeBannerComponent,
    HomeModePickerComponent,
    HomeRecommendationComponent,
    LocaleStringPipe,
    NavBarComponent,
    SpecialOfferComponent,
    TabBarComponent,
    TranslatePipe,
  ],
  templateUrl: './home-page.component.html',
  styleUrl: './home-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HomePageComponent extends CrmBasePage implements OnInit {
  private readonly injector = inject(Injector);
  private readonly navigationMenuService = inject(NavigationMenuService);
  private readonly pageQuery = inject(PageQuery);
  private readonly adTaps = inject(AdTaps);
  private readonly tokenSignIn = inject(TokenSignIn);
  private readonly memberRefresh = inject(MemberRefresh);
  private readonly expiredSignIn = inject(ExpiredSignIn);
  private readonly memberFollower = inject(MemberFollower);
  private readonly topageJumps = inject(TopageJumps);
  /**
   * The names declared here are the ones that the add() calls below use, so a new kind of prompt
   * has to be listed here too.
   */
  private readonly prompts = new PromptQueue(['jump', 'ads', 'profile']);

  @ViewChild('top') private top?: ElementRef<HTMLElement>;

  crmBanners: Ad[] = [];
  tabs: NavItem[] = [];
  displayNavbar = true;

  private hasRefreshed = false;
  /** Who has been asked to complete the profile. */
  private askedMember?: MemberRecord['id'];

  constructor() {
    super();
    inject(InstallPrompt).hold();
    // Without a brand the banners and tabs stay empty and the address is not followed, so the
    // navigation bar keeps its initial true. The install prompt is held in either case.
    if (!this.context.brand) return;
    this.crmBanners = this.adsOf('home-banner');
    // Banners are picked again whenever the screen class changes, since the choice of ads can
    // differ. Without an argument, takeUntilDestroyed works only in an injection context, which
    // the constructor is.
    screenClassChanges()
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.crmBanners = this.adsOf('home-banner')));
    this.tabs = this.navigationMenuService
      .getTabbarItems('mobile')
      .filter((item) => this.navigationMenuService.shouldDisplay(item));
    // The router creates the page before it reports the end of that navigation, so subscribing
    // here catches the page's own address as well as later ones.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(({ urlAfterRedirects }) => this.followAddress(urlAfterRedirects));
  }

  override ngOnInit(): void {
    super.ngOnInit();
    void this.begin();
  }

  linkButtonClicked(ad: Ad): void {
    // An ad may lead nowhere, and then the tap does nothing.
    const target = bannerTarget(ad, this.adTaps.place);
    if (target) this.adTaps.open(target);
  }

  onTabClicked(tab: NavItem): void {
    const { context, coreRoutingService } = this;
    // The decision is made by tabTarget from the tab, its address and the state of the member. The
    // branches below only carry out what it says.
    const target = tabTarget(tab, this.navigationMenuService.getUrl(tab), {
      brandId: context.brandId,
      isSignedIn: context.isSignedIn(),
      isMember: context.isMember(),
    });
    if (!target) return;
    if (target.opens === 'page') {
      coreRoutingService.navigate(target.path, { queryParams: target.query });
    } else if (target.opens === 'dialog') {
      coreRoutingService.navigateModal(target.path, {}, { queryParams: target.query });
    } else if (target.opens === 'side-menu') {
      // The side menu opens over the page, and passing the page's query along keeps it in the
      // address.
      const { queryParams } = this.route.snapshot;
      coreRoutingService.navigateModal('side/menu', {}, { queryParams });
    } else if (target.opens === 'top') {
      this.top?.nativeElement.scrollIntoView({ behavior: 'smooth' });
    } else if (target.opens === 'sign-in') {
      this.routingService.goLogin();
    } else {
      // Whatever kind of target is left over ends here, so a new kind needs a branch of its own
      // above this one.
      void this.showMemberCode();
    }
  }

  /** Nothing of a former member may show, or win over the one whom the address names. */
  private async begin(): Promise<void> {
    const token = this.platformService.getQueryParam('token');
    // A token signs in only where links are accepted. Elsewhere it is not used to sign in, but its
    // presence still spares a member from the logout below.
    const signsIn = token && this.memberContextManager.takesLinks;
    // Chromium up to 114 takes an address that is opened anew for a reload, unless it is another one.
    if (token && !signsIn && typeOfLoad() === 'reload') void this.pageQuery.remove('token');
    // When the sign-in does not succeed, the start ends here: no ads are opened and the member is
    // not followed.
    if (signsIn && !(await this.tokenSignIn.signIn(token))) return;
    // The member may only be read once the stored context is back. Before that, a leftover member
    // could go unnoticed by the next test.
    await this.context.restored;
    // A member marked isWebPos is not carried over into a visit without a token, and is logged out
    // before anything can show.
    if (!token && this.context.member?.extra?.isWebPos) await this.logout();
    // The page can be destroyed during the waits above, and must then open no ads and start no
    // subscription.
    if (!this.context.brand || this.destroyRef.destroyed) return;

    this.openPopupAds();
    // After an await there is no injection context any more, so the destroyRef has to be passed.
    // Both null and undefined reach takeMember as null.
    this.context
      .listen('member')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((member) => this.takeMember(member ?? null));
  }

  private takeMember(member: MemberRecord | null): void {
    this.member = member;
    this.memberContextManager.checkDeviceLogin();
    this.memberFollower.follow(member);
    this.askForProfile(member);
    // A null member does not use up the refresh: the flag stays false until the first real record
    // arrives.
    if (member && !this.hasRefreshed) this.getMember();
  }

  /** Once for each page. A newcomer becomes a guest first. */
  private getMember(): void {
    // Set before the request goes out, so a record that arrives while the refresh is running does
    // not start a second one. It stays set after a failure too.
    this.hasRefreshed = true;
    this.memberRefresh.refreshQuietly().subscribe({
      next: () => {
        // The jump is looked up only after a successful refresh, so it rests on the refreshed
        // member. A failure queues none.
        const jump = this.topageJumps.jumpTo(this.navParams.get('topage'));
        if (jump) this.prompts.add('jump', jump);
      },
      error: (error: unknown) => void this.refreshFailed(error),
    });
  }

  private async refreshFailed(error: unknown): Promise<void> {
    // Only an expired sign-in gets the treatment below; any other error is simply shown.
    if (!isExpiry(error)) return this.showError(error);
    // The sign-in dialog opens only when the expired sign-in has really been ended. Otherwise the
    // member stays and nothing more happens.
    if (!(await this.expiredSignIn.end(error))) return;
    this.coreRoutingService.navigateModal(groupSignIn(this.context));
  }

  private openPopupAds(): void {
    // The second argument turns on the frequency check, which the banners do without. An empty
    // result queues nothing, so no empty dialog can open.
    const adsData = this.adsOf('crm-home-popup', true);
    if (!adsData.length) return;
    const queryParams = { advertisement: true };
    this.prompts.add('ads', () =>
      this.coreRoutingService.navigateModal('directory/popup', { adsData }, { queryParams }),
    );
  }

  private askForProfile(member: MemberRecord | null): void {
    // Due only for a signed-in member who is no guest and whose profile is incomplete. A null
    // member, or one with infoCompleted set, is never asked.
    const isDue = this.context.isSignedIn() && member && !member.guest && !member.infoCompleted;
    // Records of the same member can arrive several times, for instance after the refresh. With
    // the members A, A, B in turn, the request is queued twice, once for A and once for B. Only
    // the last id is kept, so a return to A would ask again.
    if (!isDue || member.id === this.askedMember) return;
    this.askedMember = member.id;
    const queryParams = { completeProfilePopup: true, overlay: 'translucent' };
    this.prompts.add('profile', () =>
      this.coreRoutingService.navigateModal(
        'directory/completeProfile',
        { replaceUrl: true },
        { queryParams },
      ),
    );
  }

  /** For these, whoever holds a session counts as signed in. */
  private adsOf(trigger: string, checkFreq = false): Ad[] {
    const isSignIn = this.context.isSignedIn();
    // Reads the ads and the sign-in state at the moment of the call. The result is a snapshot that
    // does not follow later changes.
    return this.adService.filterAds(this.coreContext.ads, trigger, { isSignIn, checkFreq });
  }

  /** A dialog lays its own query over that of the page. */
  private followAddress(address: string): void {
    // An address with an outlet part belongs to a dialog over the page, so the navigation bar
    // stays as the page beneath had it.
    if (hasOutletPart(address)) return;
    const channel = this.platformService.getChannel();
    this.displayNavbar = this.navigationMenuService.isRoot(address, channel);
  }

  private async showMemberCode(): Promise<void> {
    // The import sits inside a function, so the code is fetched at the tap and not with the page.
    // If fetchOnTap yields nothing, the optional call below does nothing.
    const fetchCode = () => import('../../shared/member/hub/code/show-member-qr-code');
    (await fetchOnTap(this.injector, fetchCode))?.showMemberQrCode(this.injector);
  }
}
