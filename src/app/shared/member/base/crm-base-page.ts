import type { ComponentType } from '@angular/cdk/portal';
import { Location, registerLocaleData } from '@angular/common';
import localeZh from '@angular/common/locales/zh';
import {
  type AfterViewInit,
  Directive,
  inject,
  NgZone,
  type OnDestroy,
  type OnInit,
} from '@angular/core';
import { MatDialog } from '@angular/material/dialog';
import type { MatSnackBarVerticalPosition } from '@angular/material/snack-bar';
import type { Observable } from 'rxjs';
import { AdService } from '../../../core/ads/ad.service';
import { MainContext } from '../../../core/context/main-context';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { listsFeature } from '../../../model/features';
import { NavParams } from '../../../platform/navigation/nav-params';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import type {
  AlertAnswer,
  AlertOptions,
  ConfirmAnswer,
  ConfirmOptions,
} from '../../../ui/dialogs/dialog-data';
import type { DialogHandle } from '../../../ui/dialogs/late-dialog';
import { readFailure } from '../../../ui/failure';
import { PageSpinner } from '../../../ui/page-parts/page-spinner';
import { RefreshTimer } from '../../../ui/page-parts/refresh-timer';
import { hasRouteFlag, isOn, takeParams } from '../../../ui/page-parts/route-facts';
import { globalTessaly } from '../../../util/tessaly';
import { CrmDialogService } from '../dialogs/crm-dialog.service';
import { CrmBase } from './crm-base';
import type { CrmContentKey } from './crm-content-key';
import { MemberBrand } from './member-brand';
import { OrderingEntry } from './ordering-entry';

// English is built in, and "zh-cn" falls back to this.
registerLocaleData(localeZh);

const SESSION_ENDED_ALERT = 'member-session-ended-alert';

/** A page or sheet of the member area. One that has life-cycle hooks calls those of the base too. */
@Directive()
export abstract class CrmBasePage extends CrmBase implements OnInit, AfterViewInit, OnDestroy {
  readonly coreContext = inject(MainContext);
  readonly coreRoutingService = inject(RoutingService);
  readonly routerLoc = inject(Location);
  readonly dialogCtr = inject(MatDialog);
  readonly zone = inject(NgZone);
  readonly settingManager = inject(SettingManager);
  readonly memberContextManager = inject(MemberContextManager);
  readonly platformService = inject(PlatformService);
  readonly adService = inject(AdService);
  readonly analyticsService = inject(AnalyticsService);
  readonly navParams = new NavParams();
  private readonly dialogs = inject(CrmDialogService);
  private readonly memberBrand = inject(MemberBrand);
  private readonly orderingEntry = inject(OrderingEntry);
  private readonly superLoader = new PageSpinner();
  private readonly refreshTimer = new RefreshTimer(() => this.onRefreshUI());

  // As they were when the page was created; later changes of the context do not reach them.
  member = this.context.member;
  membership = this.context.member?.membership;
  group = this.context.group;
  brand = this.context.brand;
  store = this.context.store;
  court = this.context.court;

  active = false;

  constructor() {
    super();
    takeParams(this.navParams, this.route, this.coreRoutingService.getAuxInput());
  }

  ngOnInit(): void {
    this.refreshTimer.startUnlessTooFast(this.getUIRefreshInterval());
  }

  ngAfterViewInit(): void {
    this.coreRoutingService.dismissPreLoader();
  }

  ngOnDestroy(): void {
    this.stopTimer();
  }

  // Refreshing

  /** The period in ms at which the page wants `onRefreshUI`; 0 for never. */
  getUIRefreshInterval(): number {
    return 0;
  }

  onRefreshUI(): void {}

  stopTimer(): void {
    this.refreshTimer.stop();
  }

  // Waiting and speaking

  /** Switches the page's busy state; pages may show it their own way. */
  superloading(on: boolean): void {
    if (on) this.superLoader.open(this.dialogCtr);
    else this.superLoader.close();
  }

  /** Ends the spinner and tells the member why a call has failed. */
  showError(error: unknown, logoutOn401 = true): void {
    this.superloading(false);
    const { status, text } = readFailure(error);
    if (!status) this.showAlert('', this.t.instant('global.network-error'));
    else if (status === 401 && logoutOn401) this.tellSessionEnded(error);
    else this.showAlert(String(status), text);
  }

  showAlert(
    title: string | null | undefined,
    message: string | null | undefined,
    callback?: ((answer: AlertAnswer) => void) | null,
    showCancel = false,
    disableClose = false,
    options: AlertOptions = {},
  ): DialogHandle | undefined {
    return this.dialogs.showAlert(title, message, callback, showCancel, disableClose, options);
  }

  showConfirm(title: string, message: string, options?: ConfirmOptions): Observable<ConfirmAnswer> {
    return this.dialogs.showConfirm(title, message, options);
  }

  showToast(text: string, duration?: number, position?: MatSnackBarVerticalPosition): void {
    this.dialogs.showToast(text, duration, position);
  }

  showSnack(text: string, actionText?: string, onAction?: () => void): void {
    this.dialogs.showSnack(text, actionText, onAction);
  }

  openDialog<T, Result = unknown>(
    component: ComponentType<T>,
    data?: object,
    panelClass?: string | string[],
    backdropClass?: string | string[],
  ): DialogHandle<Result> {
    const classes = { panelClass, ...(backdropClass && { backdropClass }) };
    return this.dialogs.openDialog(component, data, classes);
  }

  // Where the page stands

  /** One step back or, in a tab that began with this page, home. */
  back(): void {
    this.coreRoutingService.leave();
  }

  canBack(): boolean {
    return this.coreRoutingService.canBack();
  }

  hasMenu(): boolean {
    const isHidden = this.settingManager.get('appHideTabbarMenu');
    return !isHidden && this.coreRoutingService.hasMenu();
  }

  isTab(): boolean {
    return hasRouteFlag(this.route, 'tab');
  }

  isMenu(): boolean {
    return hasRouteFlag(this.route, 'menu');
  }

  isDev(): boolean {
    return isOn(globalTessaly().profile?.dev);
  }

  // The brand

  containsBrandLink(key: CrmContentKey): boolean {
    return !!this.brandLink(key);
  }

  /** A link that is not at hand may come with the directory. Without one nobody is called. */
  getBrandLink(key: CrmContentKey, callback: (url: string) => void): void {
    const answer = () => this.containsBrandLink(key) && callback(this.brandLink(key));
    if (this.containsBrandLink(key)) answer();
    else this.loadDirectory(answer);
  }

  crmHasFeature(name: string): boolean {
    return listsFeature(this.context.crm, name);
  }

  languageClick(language: string): void {
    this.memberBrand.switchLanguage(language);
  }

  goOrdering(): void {
    this.orderingEntry.enter();
  }

  // The member

  logout(): Promise<void> {
    return this.memberContextManager.signOut();
  }

  /** Loads the store directory into the member context. A failure is silent, and nobody is called. */
  private loadDirectory(callback: () => void): void {
    if (!this.context.brandId) return;
    this.superloading(true);
    this.memberBrand.fetchDirectory().subscribe({
      next: (directory) => {
        this.superloading(false);
        this.memberBrand.takeDirectory(directory);
        this.memberBrand.setTheme(directory?.brand);
        callback();
      },
      error: () => this.superloading(false),
    });
  }

  private brandLink(key: CrmContentKey): string {
    return this.context.brand?.links?.[key]?.url ?? '';
  }

  /** All calls of a page fail together. They share one alert and one sign-out. */
  private tellSessionEnded(error: unknown): void {
    if (this.dialogCtr.getDialogById(SESSION_ENDED_ALERT)) return;
    this.configService.noteFailure(error);
    const title = this.t.instant('global.auth-error');
    const message = this.t.instant('global.auth-error-msg');
    const options = { id: SESSION_ENDED_ALERT };
    this.showAlert(title, message, () => void this.signInAgain(error), false, false, options);
  }

  private async signInAgain(refusal: unknown): Promise<void> {
    if (await this.memberContextManager.endSession(refusal)) this.coreRoutingService.goLogin();
  }
}
