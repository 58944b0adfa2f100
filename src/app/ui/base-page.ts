import { type AfterViewInit, Directive, inject, type OnDestroy, type OnInit } from '@angular/core';
import type { MatDialog } from '@angular/material/dialog';
import { AdService } from '../core/ads/ad.service';
import { ContextManager } from '../core/context/context-manager';
import { MemberContext } from '../core/context/member/member-context';
import type { PlainKey } from '../core/context/setting-key';
import { Data } from '../model/data';
import { Brand } from '../model/store/brand';
import { isPageShown } from '../platform/navigation/pages/page-shown';
import { SentryService } from '../platform/tracking/sentry.service';
import { globalContext, globalTessaly } from '../util/tessaly';
import { BaseComponent } from './base.component';
import { PageSpinner } from './page-parts/page-spinner';
import { RefreshTimer } from './page-parts/refresh-timer';
import { hasRouteFlag, takeParams } from './page-parts/route-facts';
import { ThemeColorService } from './theme/theme-color.service';

const CONTEXT_IDS = ['groupId', 'courtId', 'brandId', 'storeId'] as const;

type ContextIds = Partial<Record<(typeof CONTEXT_IDS)[number], string | number>>;

/** A routed page or dialog. One that has life-cycle hooks of its own calls those of the base too. */
@Directive()
export abstract class BasePage extends BaseComponent implements OnInit, AfterViewInit, OnDestroy {
  readonly themeColorService = inject(ThemeColorService);
  readonly contextManager = inject(ContextManager);
  readonly memberContext = inject(MemberContext);
  readonly adService = inject(AdService);
  readonly sentryService = inject(SentryService);

  // As they were when the page was created; later changes of the context do not reach them.
  member = this.context.member;
  membership = this.context.membership;
  group = this.context.group;
  store = this.context.store;
  court = this.context.court;
  brand = Data.toData(Brand, this.context.brand);

  /** Set by a page that wants a spinner of its own. */
  dialogCtr?: MatDialog;
  private readonly superLoader = new PageSpinner();
  private readonly refreshTimer = new RefreshTimer(() => this.onRefreshUI());

  constructor() {
    super();
    takeParams(this.navParams, this.route, this.routingService.getAuxInput());
  }

  ngOnInit(): void {
    this.refreshTimer.startUnlessTooFast(this.getUIRefreshInterval());
  }

  ngAfterViewInit(): void {
    if (!this.route.snapshot.data['preloader']) this.dialogService.dismissPreLoader();

    const { brandId, courtId } = globalContext();
    this.sentryService.setContext('Tessaly', { version: globalTessaly().version ?? '' });
    if (brandId) this.sentryService.setTag('brandId', brandId);
    if (courtId) this.sentryService.setTag('courtId', courtId);
  }

  ngOnDestroy(): void {
    this.stopTimer();
  }

  /** The period in ms at which the page wants `onRefreshUI`; 0 for never. */
  getUIRefreshInterval(): number {
    return 0;
  }

  onRefreshUI(): void {
    console.log('you need to implment onRefreshUI');
  }

  stopTimer(): void {
    this.refreshTimer.stop();
  }

  canBack(): boolean {
    return this.routingService.canBack();
  }

  hasMenu(): boolean {
    return this.routingService.hasMenu() && !this.settingManager.get('appHideTabbarMenu', false);
  }

  isTab(): boolean {
    return hasRouteFlag(this.route, 'tab');
  }

  /** Makes the context hold the fields for the ids of the address, then themes and calls `init`. */
  autoContext(fields = this.context.fields ?? [], ids = this.idsOfAddress()): void {
    const take = () => {
      this.themeColorService.setThemeByContext();
      this.init();
    };
    const isShown = () => isPageShown(this.router, this.route);
    this.contextManager.autoContext(fields, ids, take, isShown);
  }

  /** Where a page that has asked for `autoContext` goes on. */
  init(): void {}

  /** Switches the language of the screens, for later visits too. */
  setLang(code: string): void {
    this.t.setFallbackLang(code);
    this.memberContext.setLang(code);
  }

  /** The setting at any dotted path, also at one that the application doesn't know. */
  getSetting(path: string, fallback: unknown = null): unknown {
    return this.settingManager.get(path as PlainKey, fallback as null);
  }

  /** Switches the page's busy state; pages may show it their own way. */
  superloading(on: boolean): void {
    if (on) this.superLoader.open(this.dialogCtr);
    else this.superLoader.close();
  }

  private idsOfAddress(): ContextIds {
    return Object.fromEntries(CONTEXT_IDS.map((name) => [name, this.navParams.get(name)]));
  }
}
