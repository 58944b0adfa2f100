import { Location } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Injector,
  Input,
  type OnChanges,
  type OnDestroy,
  type OnInit,
  Output,
} from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { type Subscription, take } from 'rxjs';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { LazyService } from '../../../platform/container/lazy.service';
import { isInDialog } from '../../../platform/navigation/dialogs/in-dialog';
import type { NavItem } from '../../../platform/navigation/menus/nav-item';
import { NavigationMenuService } from '../../../platform/navigation/menus/navigation-menu.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { TargetService } from '../../../platform/navigation/targets/target.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { DELAYS } from '../../../util/delays';
import { versionText } from '../../../util/page/version-text';
import { IconComponent } from '../../pictures/icon.component';
import { ImgComponent } from '../../pictures/img.component';
import { FavoriteItemsButtonComponent } from '../buttons/favorite-items-button.component';
import { LanguageSelectComponent } from '../buttons/language-select.component';
import { RefreshButtonComponent } from '../buttons/refresh-button.component';
import { SearchButtonComponent } from '../buttons/search-button.component';
import { UserButtonComponent } from '../buttons/user-button.component';
import { languagesOf } from '../languages';
import { MenuActions } from '../menu-actions.service';
import { homeQuery, isRewardsEntry, offersSignIn, routeOverrides } from './nav-bar-rules';
import { NavEntriesComponent } from './nav-entries.component';

const QUICK_CLICKS_FOR_VERSION = 5;

/** The bar at the top of a page: buttons and title on a phone, a web header on desktop screens. */
@Component({
  selector: 'app-nav-bar',
  imports: [
    FavoriteItemsButtonComponent,
    IconComponent,
    ImgComponent,
    LanguageSelectComponent,
    LocaleStringPipe,
    NavEntriesComponent,
    RefreshButtonComponent,
    SearchButtonComponent,
    TranslatePipe,
    UserButtonComponent,
  ],
  templateUrl: './nav-bar.component.html',
  styleUrl: './nav-bar.component.scss',
  // A literal `title` would also become the browser's tooltip.
  host: { '[attr.title]': 'null', '[class.in-dialog]': 'isInDialog' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NavBarComponent implements OnChanges, OnInit, OnDestroy {
  readonly injector = inject(Injector);
  readonly router = inject(Router);
  readonly route = inject(ActivatedRoute);
  readonly location = inject(Location);
  readonly context = inject(SubscribeService);
  readonly settingManager = inject(SettingManager);
  readonly lazyService = inject(LazyService);
  readonly dialogService = inject(DialogService);
  private readonly menuActions = inject(MenuActions);
  readonly routingService = inject(RoutingService);
  private readonly targets = inject(TargetService);
  readonly platformService = inject(PlatformService);
  readonly navigationMenuService = inject(NavigationMenuService);

  /** Shown as given: the host translates it. */
  @Input() title: string | null | undefined = '';
  @Input({ transform: booleanAttribute }) menu = false;
  @Input() menuPath = 'side/menu';
  @Input({ transform: booleanAttribute }) home = false;
  /** Where the home button and the logo lead. */
  @Input() homeUrl?: string | null;
  /** Asked before going home; true says that the page has a way of its own. */
  @Input() homeCallBack?: (() => boolean) | null;
  /** Tells the side menu that it was opened from a home page. */
  @Input({ transform: booleanAttribute }) homePage = false;
  @Input({ transform: booleanAttribute }) back = false;
  /** Asked before going back; anything but true keeps the page. */
  @Input() backCallBack?: (() => boolean) | null;
  @Input({ transform: booleanAttribute }) language = false;
  /** The member button needs both this and `login`. */
  @Input({ transform: booleanAttribute }) user = false;
  @Input({ transform: booleanAttribute }) login = true;
  @Input({ transform: booleanAttribute }) search = false;
  @Input({ transform: booleanAttribute }) favorite = false;
  @Input({ transform: booleanAttribute }) refresh = false;
  @Input({ transform: booleanAttribute }) logo = true;
  /** Pins the bar to the top of the window. */
  @Input({ transform: booleanAttribute }) fullWidth = false;
  /** The white header with the logo at every width. */
  @Input({ transform: booleanAttribute }) useWebDesign = false;
  /** Draws the exit icon in black. */
  @Input({ transform: booleanAttribute }) enabledSdkCloseStyle = false;
  @Input({ transform: booleanAttribute }) embedded = this.platformService.isEmbedded();
  /** Accepted without effect, like `forceShowExit`. */
  @Input({ transform: booleanAttribute }) hasSignedIn = false;
  @Output() readonly refreshClick = new EventEmitter<boolean>();

  protected readonly isInDialog = isInDialog(this.route.pathFromRoot);
  sdk = this.platformService.isSDK();
  /** The side menu's entries, which desktop screens show inline. */
  menuItems: NavItem[] = [];
  /** The position of the entry whose children show; -1 for none. */
  expandedItem = -1;
  currentUrl = '';
  customLogoRdvohk = false;
  lastClickedVersion = 0;
  clickCountVersion = 0;
  memberSubs$?: Subscription;

  get subscribe(): SubscribeService {
    return this.injector.get(SubscribeService);
  }

  get languages(): string[] {
    return languagesOf(this.context);
  }

  protected get logoUrl(): string {
    const variant = this.customLogoRdvohk ? '_custom' : '';
    return `./assets/images/rdvohk/rdvohk_desktop_nav_logo${variant}.png`;
  }

  ngOnChanges(): void {
    this.injectRouteData();
  }

  ngOnInit(): void {
    const menus = this.navigationMenuService;
    this.currentUrl = location.href;
    this.customLogoRdvohk = this.settingManager.get('customLogoRdvohk');
    this.menuItems = menus
      .getSideMenuItems('web')
      .filter((item) => menus.shouldDisplay(item, this.hasLogined(), this.currentUrl));
    this.memberSubs$ = this.subscribe.getObservable('member').subscribe((member) => {
      if (member?.extra?.isWebPos)
        this.menuItems = this.menuItems.filter((item) => !isRewardsEntry(item));
    });
    this.injectRouteData();
  }

  ngOnDestroy(): void {
    this.memberSubs$?.unsubscribe();
  }

  /** Lays the route's `navbarConfig` over the inputs. */
  injectRouteData(): void {
    this.route.data.pipe(take(1)).subscribe((data) => {
      Object.assign(this, routeOverrides(data['navbarConfig']));
      if (!this.platformService.isApp()) this.homeUrl = `crm/brand/${this.context.brandId}/home`;
    });
  }

  canLogin(): boolean {
    return this.user && (this.courtHasFeature('login') || offersSignIn(this.context));
  }

  courtHasFeature(feature: string): boolean {
    return !!this.context.court?.features?.includes(feature);
  }

  hasLogined(): boolean {
    return this.menuActions.hasLogined();
  }

  checkFavorite(): boolean {
    const isOffered = this.favorite && this.settingManager.get('menu.showFav');
    return isOffered && this.context.member?.guest === false;
  }

  menuClicked(): void {
    const { queryParams, params } = this.route.snapshot;
    const input = this.homePage ? { homePage: true } : {};
    this.routingService.navigateModal(this.menuPath, input, {
      queryParams: { ...queryParams, ...params },
    });
  }

  backClicked(): void {
    if (this.backCallBack && !this.backCallBack()) return;
    if (this.routingService.canStepBack()) this.location.back();
    else if (this.sdk) this.closeClicked();
    else this.routingService.goHome(location.href, { replaceUrl: true });
  }

  homeClicked(): void {
    if (this.homeCallBack?.()) return;
    // A guest at a table stays with that table's menu.
    if (this.route.snapshot.queryParams['mode'] === 'byod') return;
    if (!this.homeUrl) return this.routingService.goHome(location.href);
    const keepMode = this.settingManager.get('keepModeWhenRedirectToHome');
    this.targets.navigateByUrl(this.homeUrl, location.href, homeQuery(this.homeUrl, keepMode));
  }

  refreshClicked(): void {
    this.refreshClick.emit(true);
  }

  /** Leaves the host app's ordering browser. */
  closeClicked(): void {
    void this.lazyService.getService('RoutingService')?.finish();
  }

  logoutClicked(): void {
    this.menuActions.askToSignOut();
  }

  /** An entry with children folds or unfolds; any other is followed, with no dialog left open. */
  async menuItemClicked(item: NavItem, position = -1): Promise<void> {
    this.expandedItem = item.children && position !== this.expandedItem ? position : -1;
    if (item.children) return;
    await this.routingService.historySettled();
    await this.router.navigate([{ outlets: { modal: null } }], { queryParamsHandling: 'merge' });
    this.menuActions.follow(item, location.href);
  }

  /** Counts quick clicks on the hidden trigger. */
  showVersion({ timeStamp }: Event): void {
    if (timeStamp - this.lastClickedVersion < DELAYS.versionClicks) this.clickCountVersion++;
    this.lastClickedVersion = timeStamp;
    if (this.clickCountVersion < QUICK_CLICKS_FOR_VERSION) return;
    this.clickCountVersion = 0;
    this._showVersion();
  }

  _showVersion(): void {
    const version = versionText();
    if (version === null) return;
    this.dialogService.showAlert('Version', version || 'Cannot found', null, false, true);
  }
}
