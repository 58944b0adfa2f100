import { Location } from '@angular/common';
import { inject, Injectable, NgZone } from '@angular/core';
import { Router, type NavigationExtras, type ParamMap, type Params } from '@angular/router';
import { LocalStorageService } from '../../core/backend/storage/local-storage.service';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { storeClock } from '../../core/context/directory/store-clock';
import { SettingManager } from '../../core/context/setting-manager';
import { injectLater } from '../../core/inject-later';
import { PlatformService } from '../../core/shell/platform.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { DELAYS } from '../../util/delays';
import { TimeService } from '../../util/time/time.service';
import { LazyLoadService } from '../container/lazy-load.service';
import { LazyService } from '../container/lazy.service';
import type { ClosedData, SdkBrowserOptions } from '../container/native/sdk-records';
import {
  addressOrDialogParam,
  hasOutletPart,
  paramsToObject,
  pathOf,
  primaryPathOf,
} from './address';
import type {
  AuxExtras,
  AuxInput,
  AuxOutlet,
  AuxProfile,
  CloseOptions,
} from './history/aux-profile';
import { HistoryDepth } from './history/history-depth';
import { HistorySteps } from './history/history-steps';
import { NavigationMenuService } from './menus/navigation-menu.service';
import type { Destination } from './targets/destination';
import { APP_LINK_TARGETS, MENU_TARGETS, menuDestination } from './targets/hash-targets';
import { brandOrGroup, crmHome, findHome, isHome, type PathAndQuery } from './targets/home';
import {
  BRAND_MODES,
  filterModes,
  isCourtRequest,
  isMenuFirstFlow,
  planOrderNow,
  STORE_MODES,
  type OrderNowRequest,
} from './targets/order-now';
import { appendModeToLink, orderingAppUrl } from './targets/ordering-app-url';

/**
 * The one way to change what is shown. The page lives in the primary outlet; dialogs and bottom
 * sheets are routes of the outlets `modal` and `bottom`, each with a history entry of its own, so
 * closing them means going back. An operation called while such a step is under way waits for it.
 *
 * Paths are bare: a query goes through the extras, and is merged into the current one, where null
 * or undefined removes a parameter.
 */
@Injectable({ providedIn: 'root' })
export class RoutingService {
  /** The id of the next dialog. */
  static auxCounter = 1;
  /** The profiles of the current stack of dialogs, by id. */
  static readonly auxCache = new Map<number, AuxProfile>();

  readonly router = inject(Router);
  protected readonly context = inject(SubscribeService);
  protected readonly platformService = inject(PlatformService);
  protected readonly bridge = inject(ShellBridge);
  private readonly location = inject(Location);
  private readonly zone = inject(NgZone);
  private readonly steps = inject(HistorySteps);
  private readonly depth = inject(HistoryDepth);
  private readonly navigationMenuService = inject(NavigationMenuService);
  private readonly lazyService = inject(LazyService);
  private readonly lazyLoadService = inject(LazyLoadService);
  private readonly settingManager = injectLater(SettingManager);
  private readonly timeService = injectLater(TimeService);
  /** Pages ask for the query in every redraw, and the address seldom changes. */
  private parsed?: { address: string; query: ParamMap };

  /** The length of the browser's history when the application started. */
  readonly rootIndexInHistory = history.length;

  // Pages and dialogs

  /** Opens a page. Open dialogs are first taken out of the history. */
  navigate(path: string, extras: NavigationExtras = {}): void {
    const open = () =>
      void this.router.navigate([{ outlets: { primary: segmentsOf(path), modal: null } }], {
        ...extras,
        queryParamsHandling: extras.queryParamsHandling ?? 'merge',
      });
    this.steps.whenSettled(() => {
      // After a reload the entry still tells of dialogs that the router has never opened.
      const depth = this.isAux() && hasOutletPart(this.router.url) ? this.auxDepth : 0;
      if (!depth) return open();
      this.steps.back(depth);
      this.clearCache();
      this.steps.whenSettledAfter(DELAYS.navigateAfterHistoryStep, open);
    });
  }

  /** Opens a dialog, above the one that is open. It reads its input with `getAuxInput`. */
  navigateModal(path: string, input: object = {}, extras: AuxExtras = {}): void {
    const { queryParams } = extras;
    const withoutTarget = queryParams?.['topage'] && {
      queryParams: { ...queryParams, topage: null },
    };
    this.openAux('modal', path, input, { ...extras, ...withoutTarget });
  }

  /** Opens a bottom sheet, which in all else is a dialog. */
  navigateBottomPopup(path: string, input: object = {}, extras: AuxExtras = {}): void {
    this.openAux('bottom', path, input, extras);
  }

  saveAuxProfile(id: number, profile: AuxProfile): void {
    RoutingService.auxCache.set(id, profile);
  }

  /** The profile of the top dialog; empty when there is none. */
  getAuxProfile(): Partial<AuxProfile> {
    return this.getAuxById(this.steps.state.auxId);
  }

  /** The input of the top dialog; empty when there is none. */
  getAuxInput(): AuxInput {
    return this.getAuxProfile().input ?? {};
  }

  getAuxById(id: number | undefined): Partial<AuxProfile> {
    return (id !== undefined && RoutingService.auxCache.get(id)) || {};
  }

  /** Forgets the profiles of all dialogs. */
  clearCache(): void {
    RoutingService.auxCache.clear();
  }

  // Going back

  /** Closes the top dialog. */
  navigateCloseModal(options: CloseOptions = {}): void {
    this.closeDialogs(() => 1, options);
  }

  /** Closes every dialog. */
  navigateCloseAllModal(options: CloseOptions = {}): void {
    const { actionAfterClosed } = options;
    this.closeDialogs((depth) => depth, options);
    if (actionAfterClosed) this.steps.whenSettledAfter(DELAYS.afterClose, actionAfterClosed);
  }

  /** Closes dialogs until `level` of them remain, and at least one. */
  navigateCloseModalTo(level = 1, options: CloseOptions = {}): void {
    this.closeDialogs((depth) => (level > 0 ? depth - level : 0), options);
  }

  /** Closes the top dialog, or else returns to the previous page. */
  back(): void {
    this.steps.whenSettled(() => (this.isAux() ? this.navigateCloseModal() : this.steps.back()));
  }

  /** Leaves a screen that cannot stay: one step back or, where a visit has begun with it, home. */
  leave(): void {
    if (hasStepBack()) this.back();
    else this.goHome(location.href, { replaceUrl: true });
  }

  /** Opens the `forwardUrl` of a closing operation. */
  handleForward({ forwardUrl, extras }: CloseOptions): void {
    if (forwardUrl) setTimeout(() => this.navigate(forwardUrl, extras), DELAYS.afterClose);
  }

  /** Fulfilled when no history step is under way. Await it before using the router directly. */
  historySettled(): Promise<void> {
    return new Promise((resolve) => this.steps.whenSettled(resolve));
  }

  /** A mark for `backTo`. The browser counts, because frames add entries that the router misses. */
  mark(): number {
    return history.length;
  }

  backTo(mark: number): void {
    this.steps.whenSettled(() => this.steps.back(this.mark() - mark));
  }

  /** Goes back that many entries, and from there to the page. */
  navigateBackAndForward(steps: number, path?: string, extras?: NavigationExtras): void {
    this.steps.whenSettled(() => {
      this.steps.back(steps);
      if (path) setTimeout(() => this.navigate(path, extras), DELAYS.navigateAfterHistoryStep);
    });
  }

  /** Goes back to the application's first entry, and from there to the page. */
  navigateBackRootAndForward(path?: string, extras?: NavigationExtras): void {
    this.steps.whenSettled(() => {
      const steps = Math.min(this.depth.current, this.mark() - this.rootIndexInHistory);
      this.navigateBackAndForward(steps, path, extras);
    });
  }

  // Where the guest is

  /** Whether a dialog or a bottom sheet is open. One without a page below restarts the application. */
  isAux(address = this.address): boolean {
    if (pathOf(address).includes('/(')) window.location.assign('/');
    return hasOutletPart(address);
  }

  /** The address without its dialogs. */
  getPrimaryPath(address = this.location.path()): string {
    return primaryPathOf(address);
  }

  getQuery(name: string): string | null {
    const { address } = this;
    if (this.parsed?.address !== address) {
      this.parsed = { address, query: this.router.parseUrl(address).queryParamMap };
    }
    return this.parsed.query.get(name);
  }

  getCurrentRoute(): string {
    return this.router.url;
  }

  paramsToObject(address = ''): Record<string, string> {
    return paramsToObject(address);
  }

  /** The query value of that name, else the path segment that follows the name. */
  getNavParams(address: string, name: string): string | null {
    return addressOrDialogParam(address, name);
  }

  isMobile(): boolean {
    return this.platformService.isMobile();
  }

  /** Whether the page is one of the phone app's tabs. Outside the app every page counts as one. */
  isRoot(): boolean {
    if (!this.platformService.isApp()) return true;
    return this.navigationMenuService.isRoot(this.getPrimaryPath(), this.channel);
  }

  canBack(): boolean {
    return this.getQuery('back') === 'true' || !this.isRoot();
  }

  hasMenu(): boolean {
    return this.platformService.isApp() && this.isRoot();
  }

  isHome(address: string): boolean {
    return isHome(address);
  }

  // Ordering

  /** Leads to the menu, or to whatever the guest has to choose before it. */
  orderNowHandle(request: OrderNowRequest = {}): void {
    if (!isCourtRequest(request)) return this.startOrdering(request, true);
    this.lazyLoadService.lazyLoad('directory', () =>
      this.startOrdering(request, this.isCourtOpen()),
    );
  }

  orderHistoryClicked({ storeId, brandId, mode, key, spot }: OrderNowRequest): void {
    const { court, courtId } = this.context;
    const [owner, queryParams] = court
      ? [`court/${courtId}`, { back: true, mode }]
      : [`brand/${brandId ?? ''}`, { mode, spot, key, back: true, storeId: storeId || null }];
    this.go({ via: 'router', path: `/order/${owner}/order-history`, extras: { queryParams } });
  }

  /** Whether the guest sees the menu before he chooses mode and store. */
  isMenuFirstFlow(): boolean {
    return isMenuFirstFlow(this.context);
  }

  getValidModeForBrand(modes?: string[] | null): string[] {
    return filterModes(modes, BRAND_MODES);
  }

  getValidModeForStore(modes?: string[] | null): string[] {
    return filterModes(modes, STORE_MODES);
  }

  filterModes(modes: string[] | null | undefined, allowed: string[]): string[] {
    return filterModes(modes, allowed);
  }

  // Home, member pages and configured targets

  /** The home page for a guest at that address. */
  getHome(address = ''): PathAndQuery {
    return findHome(this.navigationMenuService.getHomePath(this.channel), address, this.context);
  }

  goHome(address = '', extras: NavigationExtras = {}): void {
    const [path, queryParams] = this.getHome(address);
    this.navigate(path, { ...extras, queryParams });
  }

  getCrmHome(): string {
    return crmHome(this.context);
  }

  goCrmHome(): void {
    this.navigate(this.getCrmHome());
  }

  goLogin(input?: object, extras?: AuxExtras): void {
    this.navigateModal(`auth/login/${brandOrGroup(this.context)}`, input, extras);
  }

  goReferral(): void {
    this.goBrandPage('app/membership/brand/@/referral');
  }

  goNews(): void {
    this.goBrandPage('app/news/brand/@');
  }

  goMembership(): void {
    this.goBrandPage('app/membership/brand/@');
  }

  goMembershipHub(): void {
    this.goBrandPage('app/membership/brand/@/membershipHub', {
      webPath: 'crm/brand/@/membership/membershiphub',
    });
  }

  goInbox(): void {
    this.goBrandPage('app/inbox/brand/@');
  }

  goSettings(): void {
    this.goBrandPage('app/settings/brand/@');
  }

  goReward(queryParams: Params = {}): void {
    this.goBrandPage('app/rewards/brand/@', { queryParams });
  }

  goEstamp(): void {
    this.goBrandPage('app/estamps/brand/@', { webPath: 'crm/brand/@/estamps' });
  }

  /** Asks a member for the rest of his profile, and anybody else to sign in. */
  goCompleteProfile(): void {
    const { member } = this.context;
    if (member && !member.guest && !member.infoCompleted) {
      const queryParams = { completeProfilePopup: true, overlay: 'translucent' };
      this.navigateModal('directory/completeProfile', {}, { queryParams });
    }
    if (member?.guest ?? true) this.processDeeplink('#login');
  }

  /** Follows the route of a menu item: a hash target, an outside link, "modal:" or a path. */
  navigateByUrl(target: string, address = '', extraQuery: Params = {}): void {
    if (target.startsWith('#')) {
      MENU_TARGETS.get(target)?.({ routing: this, context: this.context, address, params: {} });
    } else if (/^https?:\/\//.test(target)) {
      this.platformService.openExternalLink(target);
    } else {
      this.go(menuDestination(target, address, extraQuery));
    }
  }

  /** Follows the app link of a banner or an ad: a hash target, a path or an outside link. */
  processDeeplink(target: string, params: Params = {}): void {
    const { context, address } = this;
    if (target.startsWith('/')) this.navigate(target, { queryParams: params });
    else if (target.startsWith('http')) this.platformService.openExternalLink(target);
    else APP_LINK_TARGETS.get(target)?.({ routing: this, context, address, params });
  }

  // The ordering web app and the shell

  appendModeToLink(link: string, options?: SdkBrowserOptions): string {
    return appendModeToLink(link, options);
  }

  /** The address of a page of the ordering web app; empty when there is none. */
  generateSdkUrl(options: SdkBrowserOptions): string {
    if (options.url) return options.url;
    const domain = this.getByodDomain();
    const brandId = options.brandId || this.context.brandId;
    return domain ? orderingAppUrl(domain, { ...options, brandId }) : '';
  }

  /** The origin of the ordering web app. */
  getByodDomain(): string | undefined {
    const name = this.context.domain?.name;
    if (!name) return undefined;
    return name.startsWith('http') ? name : `https://${name}`;
  }

  /** Whether ordering belongs in the host app's container, which is then opened. Never on the web. */
  canOpenSdkBrowser(options: SdkBrowserOptions, open?: boolean): boolean;
  canOpenSdkBrowser(): boolean {
    return false;
  }

  openBrowser(options: SdkBrowserOptions): void {
    const url = this.generateSdkUrl(options);
    if (url) window.open(url)?.focus();
  }

  openExternalUrl(url: string | null | undefined): void {
    if (url) this.platformService.openExternalLink(url);
  }

  /** Removes the start-up picture of the host page and of the shell. */
  dismissPreLoader(): void {
    window.dismissPreLoader?.();
    this.hideSplashScreen();
  }

  /** Quits the phone app. */
  exit(): void {
    console.log('web exit not implemented');
  }

  /** Hands control back to the host app. */
  finish(closedData?: ClosedData): Promise<void>;
  async finish(): Promise<void> {
    console.log('web finish not implemented');
  }

  protected hideSplashScreen(): void {
    // Every page and dialog asks for this as it appears, and the answer changes nothing on it.
    this.zone.runOutsideAngular(() => this.bridge.splashScreen.hide().catch(() => undefined));
  }

  private get address(): string {
    return this.location.path(true);
  }

  private get channel(): string {
    return this.platformService.getChannel() ?? '';
  }

  private get auxDepth(): number {
    return this.steps.state.auxDepth ?? 0;
  }

  private openAux(type: AuxOutlet, path: string, input: object, given: AuxExtras): void {
    this.steps.whenSettled(() => {
      const id = RoutingService.auxCounter++;
      // One that replaces another stands no higher than that did.
      const auxDepth = this.auxDepth + (given.replaceUrl && this.auxDepth ? 0 : 1);
      const state = { ...given.state, auxDepth, auxId: id };
      const extras: AuxExtras = { ...given, state, queryParamsHandling: 'merge' };
      if (!this.isAux()) this.clearCache();
      this.saveAuxProfile(id, { id, path, input: input as AuxInput, extras, type });
      void this.router.navigate([{ outlets: { [type]: segmentsOf(path) } }], extras);
    });
  }

  /** Closes as many dialogs as `countOf` makes of the depth, then forwards. */
  private closeDialogs(countOf: (depth: number) => number, options: CloseOptions): void {
    this.steps.whenSettled(() => {
      if (this.isAux()) {
        const depth = this.auxDepth;
        const count = depth && countOf(depth);
        if (count <= 0) console.log('MISSING auxDepth in history state!');
        else if (count === depth) this.clearCache();
        this.steps.back(Math.max(count, 1));
      } else {
        console.log('Not AUX dialog');
      }
      this.handleForward(options);
    });
  }

  private go({ via, path, extras, input }: Destination): void {
    if (via === 'page') this.navigate(path, extras);
    else if (via === 'dialog') this.navigateModal(path, input, extras);
    else this.steps.whenSettled(() => void this.router.navigate([path], extras));
  }

  /** "@" stands for the brand id. Without a `webPath` the page exists in the phone app only. */
  private goBrandPage(appPath: string, more: { webPath?: string; queryParams?: Params } = {}) {
    const { brandId } = this.context;
    const path = this.platformService.isApp() ? appPath : more.webPath;
    if (!brandId || !path) return;
    this.navigate(path.replace('@', String(brandId)), { queryParams: more.queryParams });
  }

  private startOrdering(request: OrderNowRequest, isCourtOpen: boolean): void {
    const isOn = (setting: string) => !!this.settingManager().get(setting, false);
    const plan = planOrderNow(request, {
      context: this.context,
      address: this.address,
      isApp: this.platformService.isApp(),
      isMobile: this.isMobile(),
      needsHotelRoom: isOn('verifiedByPmsForRoomNumber') && isOn('pos.requireSpot'),
      hotelRoom: LocalStorageService.getLocal<{ room?: string }>('authHotelRoom'),
      isCourtOpen,
    });
    if (!plan.container || !this.canOpenSdkBrowser(plan.container)) this.go(plan);
  }

  private isCourtOpen(): boolean {
    const { court, brand } = this.context;
    const storeClass = this.lazyService.getService('DirectoryService')?.getStoreClass();
    if (!court || !storeClass) return true;
    const zoned = { timezone: court.timezone, brand };
    return storeClass.isOpeningHours(court, storeClock(zoned, this.timeService().getTime()));
  }
}

function segmentsOf(path: string): string[] {
  return path.split('/').filter(Boolean);
}

/** The length of the history also counts other sites and entries ahead, so it comes second. */
function hasStepBack(): boolean {
  return window.navigation?.canGoBack ?? history.length > 1;
}
