import { Location } from '@angular/common';
import { inject, Injectable, NgZone } from '@angular/core';
import { Router, type NavigationExtras, type ParamMap } from '@angular/router';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { OrderContext } from '../../core/context/order/order-context';
import { injectLater } from '../../core/inject-later';
import { PlatformService } from '../../core/shell/platform.service';
import { ShellBridge } from '../../core/shell/shell-bridge';
import { DELAYS } from '../../util/delays';
import type { ClosedData, SdkBrowserOptions } from '../container/native/sdk-records';
import { addressOrDialogParam, hasOutletPart, pathOf, primaryPathOf } from './address';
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
import { isPageShown, pageOnShow } from './pages/page-shown';
import type { Destination } from './targets/destination';
import { firstDialogQuery, isFromProvider, leavingBehind } from './query-scope';
import { brandOrGroup, crmHome, findHome, type PathAndQuery } from './targets/home';

/**
 * The one way to change what is shown. The page lives in the primary outlet; dialogs and bottom
 * sheets are routes of the outlets `modal` and `bottom`, each with a history entry of its own, so
 * closing them means going back. An operation called while such a step is under way waits for it.
 *
 * Paths are bare: a query goes through the extras, and is merged into the current one, where null
 * or undefined removes a parameter. `query-scope.ts` says which end with their page or table.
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
  private readonly orderContext = injectLater(OrderContext);
  /** Pages ask for the query in every redraw, and the address seldom changes. */
  private parsed?: { address: string; query: ParamMap };

  /** The length of the browser's history when the application started. */
  readonly rootIndexInHistory = history.length;
  private readonly beganAtProvider = isFromProvider(location.href);

  // Pages and dialogs

  /** Opens a page. Open dialogs are first taken out of the history. */
  navigate(path: string, extras: NavigationExtras = {}): void {
    const segments = segmentsOf(path);
    const storeOfTable = () => this.orderContext().storeOfTable(this.getQuery('spot'));
    const open = () =>
      void this.router.navigate([{ outlets: { primary: segments, modal: null } }], {
        ...extras,
        queryParams: leavingBehind(
          this.router.url,
          segments.join('/'),
          extras.queryParams ?? {},
          storeOfTable,
        ),
        queryParamsHandling: extras.queryParamsHandling ?? 'merge',
      });
    this.steps.whenSettled(() => {
      // After a reload the entry still tells of dialogs that the router has never opened.
      const depth = this.isAux() && hasOutletPart(this.router.url) ? this.auxDepth : 0;
      if (!depth) return open();
      this.steps.back(depth);
      RoutingService.auxCache.clear();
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

  /** Makes a navigation that was decided elsewhere. */
  follow({ via, path, extras, input }: Destination): void {
    if (via === 'page') this.navigate(path, extras);
    else this.navigateModal(path, input, extras);
  }

  /** The profile of the top dialog; empty when there is none. */
  getAuxProfile(): Partial<AuxProfile> {
    return this.getAuxById(this.steps.state.auxId);
  }

  /** The input of the top dialog; empty when there is none. */
  getAuxInput(): AuxInput {
    return this.getAuxProfile().input ?? {};
  }

  /** The history can lead to a dialog over a page that was opened anew: nobody there waits for it. */
  getAuxById(id: number | undefined): Partial<AuxProfile> {
    const profile = id === undefined ? undefined : RoutingService.auxCache.get(id);
    return profile && isPageShown(this.router, profile.page) ? profile : {};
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
    // The browser's own answer, where it has one, leaves other sites out.
    if (window.navigation?.canGoBack ?? this.canStepBack()) this.back();
    else this.goHome(location.href, { replaceUrl: true });
  }

  /**
   * False on the first page of a new tab, such as that of a scanned code. Other sites count, too, but
   * not a provider's, where a payment is over: in the phone app there are no others.
   */
  canStepBack(): boolean {
    const isDeep = this.depth.current > 0;
    if (this.platformService.isNative()) return window.navigation?.canGoBack ?? isDeep;
    return isDeep || (!this.beganAtProvider && this.rootIndexInHistory > 1);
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

  // Home and sign-in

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

  // The ordering web app and the shell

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

  openExternalUrl(url: string | null | undefined): void {
    if (url) this.platformService.openExternalLink(url);
  }

  /** Removes the start-up picture of the host page and of the shell. */
  dismissPreLoader(): void {
    window.dismissPreLoader?.();
    this.hideSplashScreen();
  }

  /** Hands control back to the host app. */
  finish(closedData?: ClosedData): Promise<void>;
  async finish(): Promise<void> {
    console.log('web finish not implemented');
  }

  protected hideSplashScreen(): void {
    // A browser has none, and would fetch a plugin to be told so.
    if (!this.bridge.isNativePlatform()) return;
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
      const isFirst = !this.isAux();
      if (isFirst) RoutingService.auxCache.clear();
      const page = pageOnShow(this.router);
      RoutingService.auxCache.set(id, { id, path, input: input as AuxInput, extras, type, page });
      void this.router.navigate([{ outlets: { [type]: segmentsOf(path) } }], {
        ...extras,
        queryParams: isFirst ? firstDialogQuery(given.queryParams) : given.queryParams,
      });
    });
  }

  /** Closes as many dialogs as `countOf` makes of the depth, then forwards. */
  private closeDialogs(countOf: (depth: number) => number, options: CloseOptions): void {
    this.steps.whenSettled(() => {
      if (this.isAux()) {
        const depth = this.auxDepth;
        const count = depth && countOf(depth);
        if (count <= 0) console.log('MISSING auxDepth in history state!');
        else if (count === depth) RoutingService.auxCache.clear();
        this.steps.back(Math.max(count, 1));
      } else {
        console.log('Not AUX dialog');
      }
      const { forwardUrl, extras } = options;
      if (forwardUrl) setTimeout(() => this.navigate(forwardUrl, extras), DELAYS.afterClose);
    });
  }
}

function segmentsOf(path: string): string[] {
  return path.split('/').filter(Boolean);
}
