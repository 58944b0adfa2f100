import { JsonPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ConfigService } from '../../core/backend/profile/config.service';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { ContextManager } from '../../core/context/context-manager';
import {
  DEFAULT_APP_ID,
  DEFAULT_REGION,
  initAddress,
  publishInitDocument,
  type Region,
  regionKey,
  switchLogFor,
  withTimeStamp,
} from '../../core/context/init/init-address';
import type { InitJson } from '../../core/context/init/init-document';
import { type AppInfo, PlatformService } from '../../core/shell/platform.service';
import type { Id } from '../../model/id';
import { paramsToObject, pathOf } from '../../platform/navigation/address';
import { RouteGuardService } from '../../platform/navigation/route-guard.service';
import { RoutingService } from '../../platform/navigation/routing.service';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { FirstNavigation } from '../start/first-navigation';
import { LoadFailures } from '../start/load-failures';

/** The first screen: loads the init document of the guest's region, or says why it cannot. */
@Component({
  selector: 'app-context-splash-page',
  imports: [JsonPipe, TranslatePipe],
  templateUrl: './context-splash-page.component.html',
  styleUrl: './context-splash-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ContextSplashPageComponent implements OnInit {
  private readonly bus = inject(SubscribeService);
  private readonly contextManager = inject(ContextManager);
  private readonly configService = inject(ConfigService);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly routeGuard = inject(RouteGuardService);
  private readonly dialogService = inject(DialogService);
  private readonly firstNavigation = inject(FirstNavigation);
  protected readonly loadFailures = inject(LoadFailures);

  /** While false the page draws nothing, but keeps what it knows. */
  @Input() shown = true;

  readonly production = !this.platformService.isTestBuild();
  readonly currentUrl = location.href;
  protected readonly regions: { code: Region; label: string }[] = [
    { code: 'HK', label: 'crm.settings.country.hk' },
    { code: 'MO', label: 'crm.settings.country.mo' },
  ];

  appInfo?: AppInfo;
  selectCountry = DEFAULT_REGION;
  /** No region is stored, so the phone app waits here until the guest has picked one. */
  isFirstInstall = false;
  countryTouched = false;
  showSelectArea = false;
  showCover = true;
  loading = false;
  error = false;
  errorMessage = '';
  homeUrl?: string;

  // For the debug block of test builds
  initUrl = '';
  apiHost = '';
  info: { brandId?: Id } = {};
  response?: AppInfo;

  /**
   * The phone app opens at "/" and is led on to the home page. Its container opens at a page, and so
   * does whoever comes back from a provider or has scanned a table's code.
   */
  get autoForward(): boolean {
    const isHostApp = this.platformService.isNative() && !this.platformService.isSDK();
    // A shell with a scheme of its own starts without the slash.
    return isHostApp && ['', '/'].includes(location.pathname);
  }

  private get appId(): string {
    return this.appInfo?.id || DEFAULT_APP_ID;
  }

  ngOnInit(): void {
    void this.start();
  }

  makeInitUrl(): string {
    this.checkLog(this.appId);
    this.initUrl = initAddress({
      region: this.selectCountry,
      appId: this.appId,
      channel: this.platformService.getChannel(),
      isNative: this.platformService.isNative(),
      platform: this.platformService.getNativePlatform(),
      production: this.production,
    });
    return this.initUrl;
  }

  loadEmbeddedContext(reload = false): void {
    if (!this.appInfo && this.loading) return this.routingService.dismissPreLoader();
    const address = withTimeStamp(this.makeInitUrl());
    this.loading = true;
    // At the first load the cover shows the wait, and nobody waits for the code of dialogs.
    if (!this.showCover) this.dialogService.superloading(true, 'initial-loading-dialog');
    void this.contextManager.loadEmbeddedContext(address, !reload, (document) =>
      this.takeAnswer(document, reload ? address : undefined),
    );
  }

  updateContext(): void {
    this.isFirstInstall = false;
    this.loadEmbeddedContext(true);
  }

  /** A browser may remember that a script has failed, until the page is loaded anew. */
  protected reload(): void {
    if (this.loadFailures.startFailed) location.reload();
    else this.updateContext();
  }

  countryChanged(region: Region): void {
    this.selectCountry = region;
    this.countryTouched = true;
    this.updateContext();
  }

  saveCountry(region: Region): void {
    this.configService.setLocal(regionKey(this.appId), region);
  }

  async goHome(): Promise<void> {
    const replaceUrl = this.autoForward;
    await this.firstNavigation.begun;
    if (!this.homeUrl) return;
    const extras = { queryParams: paramsToObject(this.homeUrl), replaceUrl };
    this.routingService.navigate(pathOf(this.homeUrl), extras);
  }

  /** Lets the host page follow the loaded document: its styles, or its home address. */
  tessalyInit(): void {
    window.tessalyInit?.(this.autoForward ? this.homeUrl : undefined);
  }

  checkLog(appId: string): void {
    if (this.platformService.isNative()) switchLogFor(appId);
  }

  private async start(): Promise<void> {
    const info = await this.platformService.getAppInfo().catch((): AppInfo => ({}));
    this.appInfo = this.response = { ...info, id: info.id || DEFAULT_APP_ID };
    const stored = this.configService.getLocal<Region>(regionKey(this.appId));
    this.isFirstInstall = !stored;
    this.selectCountry = stored ?? DEFAULT_REGION;
    this.loadEmbeddedContext();
  }

  private takeAnswer(document: InitJson | null, reloadedFrom?: string): void {
    this.showCover = this.loading = false;
    this.dialogService.superloading(false);
    this.bus.update();
    if (document?.app) {
      this.homeUrl = document.app.webUrl;
      this.tessalyInit();
      const { bus, contextManager } = this;
      publishInitDocument(document, { bus, contextManager }, reloadedFrom);
      this.saveCountry(this.selectCountry);
      this.showSelectArea = true;
    }
    if (this.homeUrl) this.routeGuard.saveHome(this.homeUrl);
    // A region that did not load must not lead to the home of the one before.
    this.error = !document?.app?.webUrl;
    this.errorMessage = document && !document.app ? 'Missing init config.' : '';
    this.info = { brandId: document?.context?.brandId };
    this.apiHost = this.configService.getApi();

    if (!this.error && this.autoForward && !this.isFirstInstall) void this.goHome();
    else this.routingService.dismissPreLoader();
  }
}
