import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  ActivationEnd,
  Router,
  RoutesRecognized,
  type Data,
  type NavigationExtras,
  type Params,
} from '@angular/router';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MemberContext } from '../../core/context/member/member-context';
import { injectLater } from '../../core/inject-later';
import { PlatformService } from '../../core/shell/platform.service';
import type { Id } from '../../model/id';
import { BUILD_SETTINGS } from '../../util/build-settings';
import type { AuxExtras } from './history/aux-profile';
import { HistorySteps } from './history/history-steps';
import { RoutingService } from './routing.service';
import { brandOrGroup } from './targets/home';
import { trustedTableUrl, withSession } from './targets/table/table-code';

/** The payment result that a caller names, and its page. */
const PAYMENT_PAGES = new Map([
  ['success', 'success'],
  ['faild', 'failed'],
]);

/** Knows the addresses of the member area, and which of them are dialogs and which pages. */
@Injectable({ providedIn: 'root' })
export class CrmRoutingService {
  private readonly router = inject(Router);
  private readonly steps = inject(HistorySteps);
  private readonly routingService = inject(RoutingService);
  private readonly configService = inject(ConfigService);
  private readonly platformService = inject(PlatformService);
  private readonly context = injectLater(MemberContext);

  baseUrl = 'crm';
  /** The pages visited since the last one whose route data say `root`. */
  history: { url: string; data: Data }[] = [];
  /** The route data of the last page. */
  currentRouteState: Data = {};

  constructor() {
    let recognized: string | null = null;
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof RoutesRecognized) recognized = event.urlAfterRedirects;
      // The first activation to end is that of the innermost route: the page.
      if (event instanceof ActivationEnd && recognized) {
        this.record(recognized, event.snapshot.routeConfig?.data ?? event.snapshot.data);
        recognized = null;
      }
    });
  }

  isRoot(): boolean {
    return this.history.length <= 1;
  }

  canBack(): boolean {
    return this.history.length > 0;
  }

  hasMenu(): boolean {
    return this.isRoot() && !!this.history.at(-1)?.data['menu'];
  }

  back(): void {
    this.routingService.back();
  }

  navigate(path: string, extras?: NavigationExtras): void {
    this.routingService.navigate(path, extras);
  }

  // Dialogs of a brand or of a group

  goMembership(queryParams: Params = {}): void {
    this.openOwnersDialog('membership', {}, { queryParams });
  }

  goNews(queryParams: Params = {}): void {
    this.openOwnersDialog('news', {}, { queryParams });
  }

  goEwalletTopUpPage(input: object = {}, queryParams: Params = {}): void {
    this.openOwnersDialog('ewallet/top-up', input, { queryParams });
  }

  goEwalletCheckoutPage(input: object = {}, queryParams: Params = {}): void {
    this.openOwnersDialog('ewallet/top-up-checkout', input, { queryParams });
  }

  goEwalletTopUpStatusPage(input: object = {}, queryParams: Params = {}): void {
    this.openOwnersDialog('ewallet/top-up-status', input, { queryParams, replaceUrl: true });
  }

  goEditProfile(): void {
    this.openOwnersDialog('membership/edit', {}, { queryParams: { back: true } });
  }

  goReferral(): void {
    this.openOwnersDialog('membership/referral');
  }

  goDeleteProfile(): void {
    this.openOwnersDialog('membership/delete');
  }

  /** Opens the registration form, filled with what the sign-in already knows. */
  goRegister(
    email?: string | null,
    countryCode?: string | null,
    phone?: string | null,
    showReferralCode = false,
    facebookId?: string | null,
    googleId?: string | null,
    appleId?: string | null,
    autoFillGender = false,
    verifiedData?: { member?: unknown } | null,
    input: object = {},
    queryParams: Params = {},
  ): void {
    const state = {
      email,
      countryCode,
      phone,
      showReferralCode,
      facebookId,
      googleId,
      appleId,
      autoFillGender,
      ...(!!verifiedData?.member && { verifiedData }),
    };
    this.routingService.navigateModal(
      this.signInPath('register'),
      { ...input },
      { state, queryParams },
    );
  }

  // Dialogs of a brand

  goReward(queryParams: Params = {}): void {
    const state = { width: '800px', height: '700px' };
    this.routingService.navigateModal(this.path('reward'), {}, { queryParams, state });
  }

  goStampPage(queryParams: Params = {}): void {
    this.routingService.navigateModal(this.path('stamp'), {}, { queryParams });
  }

  goPurchaseMembership(): void {
    this.routingService.navigateModal(this.path('membership/purchase'));
  }

  goTierCheckout(tierId: Id): void {
    const path = this.path(`membership/purchase/checkout/${tierId}`);
    this.routingService.navigateModal(path, {}, { queryParams: { back: true } });
  }

  /** The flag has no effect. */
  goLogin(_flag?: boolean, extras: AuxExtras = {}): void {
    this.routingService.navigateModal(`auth/login/${this.brand}`, {}, extras);
  }

  /** For whoever forgot a password. The contact stays out of the address, which others read. */
  goReset({ type, ...contact }: Params = {}): void {
    const extras = { queryParams: { type }, state: contact };
    this.routingService.navigateModal(this.signInPath('reset'), {}, extras);
  }

  goFillProfile(): void {
    this.routingService.navigateModal(this.signInPath('fill'));
  }

  goOrderNow(): void {
    this.goDirectory();
  }

  /** The directory shows every kind of store, whichever is named. */
  goDirectory(kind?: string): void;
  goDirectory(): void {
    this.routingService.navigateModal(`directory/${this.brand}`);
  }

  // Pages

  goHome(): void {
    this.navigate(this.path('home'), { replaceUrl: true });
  }

  /** For "success" and "faild"; any other result opens nothing. */
  goPaymentResult(result: string): void {
    const page = PAYMENT_PAGES.get(result);
    if (page) this.navigate(this.path(`payment/status/${page}`));
  }

  goContactUs(): void {
    this.openPage('settings/contact-us');
  }

  goWebview({ link }: { link?: string } = {}): void {
    if (link) this.platformService.openExternalLink(link);
  }

  goInbox(): void {
    this.openPage('inbox', { width: '900px', height: '650px' });
  }

  /** The order history: the member area's own in a native host, else that of the ordering pages. */
  goByodHistoryPage(state: Params = {}): void {
    const { app, userLang } = this.context();
    if (app?.externalService?.isNative?.()) return this.openPage('ordering/history', state);
    const queryParams = { locale: userLang, fromCrm: true, isIsolate: true };
    this.route(`/order/${this.brand}/order-history`, { queryParams, state });
  }

  // Dining in

  /** Has the host scan a table's code, and opens it with the member signed in. */
  goOrderDinein(): void {
    const host = this.context().app?.externalService;
    const cannotScan = () => this.openPage('ordering/dinein', { showContent: true });
    if (!host?.scanQR) return cannotScan();
    host.scanQR((result) => {
      if (!result) return cannotScan();
      const code = result.data || result.text;
      if (code && !result.cancelled) this.openTable(code);
    });
  }

  private openTable(code: string): void {
    const url = trustedTableUrl(code, BUILD_SETTINGS.orderingDomains);
    if (!url) return this.openPage('ordering/dinein', { invalidQr: true });
    const { app, membership } = this.context();
    const sessionId = membership?.status === 'active' && this.configService.getSessionId();
    app?.externalService?.openExternalBrowser?.(sessionId ? withSession(url, sessionId) : url.href);
    this.goHome();
  }

  private get brand(): string {
    return `brand/${this.context().brandId ?? ''}`;
  }

  /** The brand, or a group that has none. Without a group there is no member area. */
  private get owner(): string | null {
    const { brandId, groupId } = this.context();
    if (!groupId) return null;
    return brandId ? this.brand : `group/${groupId}`;
  }

  private path(rest: string): string {
    return `${this.baseUrl}/${this.brand}/${rest}`;
  }

  private signInPath(page: string): string {
    return `auth/login/${brandOrGroup(this.context())}/${page}`;
  }

  /** Opens a dialog of the brand, or of its group where there is no brand. */
  openOwnersDialog(rest: string, input?: object, extras?: AuxExtras): void {
    if (!this.owner) return;
    this.routingService.navigateModal(`${this.baseUrl}/${this.owner}/${rest}`, input, extras);
  }

  /** Above an open dialog as one more: below it nobody would see the page. */
  openPage(rest: string, state: Params = {}): void {
    const path = this.path(rest);
    if (this.routingService.isAux()) this.routingService.navigateModal(path, {}, { state });
    else this.route(path, { state });
  }

  /** Through the router itself: neither is the query merged nor are dialogs closed. */
  private route(path: string, extras: NavigationExtras): void {
    this.steps.whenSettled(() => void this.router.navigate([path], extras));
  }

  private record(url: string, data: Data): void {
    this.history = [...(data['root'] ? [] : this.history), { url, data }];
    this.currentRouteState = data;
  }
}
