/*
 * Reads the region that is stored for the app and moves the application to another one. A change
 * first loads the init document of the new region and looks for its home address. Only when both
 * are there does it store the region, publish the document and go to the new home, so a failure
 * leaves nothing half changed.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ConfigService } from '../../../../core/backend/profile/config.service';
import { SubscribeService } from '../../../../core/context/bus/subscribe.service';
import { ContextManager } from '../../../../core/context/context-manager';
import {
  DEFAULT_APP_ID,
  DEFAULT_REGION,
  initAddress,
  publishInitDocument,
  type Region,
  regionKey,
  switchLogFor,
  withTimeStamp,
} from '../../../../core/context/init/init-address';
import type { InitJson } from '../../../../core/context/init/init-document';
import { PlatformService } from '../../../../core/shell/platform.service';
import { paramsToObject, pathOf } from '../../../../platform/navigation/address';
import { CustomRouteReuseStrategy } from '../../../../platform/navigation/pages/custom-route-reuse-strategy';
import { RouteGuardService } from '../../../../platform/navigation/route-guard.service';
import { RoutingService } from '../../../../platform/navigation/routing.service';
import { DialogService } from '../../../../ui/dialogs/dialog.service';

/** Each region is a brand of its own. Changing it starts the application anew, at the other home. */
@Injectable({ providedIn: 'root' })
export class RegionChange {
  private readonly t = inject(TranslateService);
  private readonly bus = inject(SubscribeService);
  private readonly configService = inject(ConfigService);
  private readonly contextManager = inject(ContextManager);
  private readonly dialogService = inject(DialogService);
  private readonly keptPages = inject(CustomRouteReuseStrategy);
  private readonly platformService = inject(PlatformService);
  private readonly routeGuard = inject(RouteGuardService);
  private readonly routingService = inject(RoutingService);

  /**
   * An empty id falls back to the default too. The id is part of the key under which the region is
   * stored, so reading and writing must both take it from here.
   */
  private get appId(): string {
    return this.platformService.getAppInfoInstant()?.id || DEFAULT_APP_ID;
  }

  get current(): Region {
    return this.configService.getLocal<Region>(regionKey(this.appId)) ?? DEFAULT_REGION;
  }

  /** False when the region's document cannot be had. The guest has read so, and all stays as it was. */
  async changeTo(region: Region): Promise<boolean> {
    const address = withTimeStamp(this.makeInitUrl(region));
    this.dialogService.superloading(true);
    // Turns the loader's callback into a promise. The answer comes through the callback alone, and
    // null stands for no document.
    const document = await new Promise<InitJson | null>((answer) => {
      void this.contextManager.loadEmbeddedContext(address, true, answer);
    });
    this.dialogService.superloading(false);
    const home = document?.app?.webUrl;
    // Catches both a missing document and one without a home. It has to stay ahead of the lines
    // below, which store and publish.
    if (!home) {
      this.tellFailure(!!document);
      return false;
    }
    // The region is stored before the document is published and the new home opens, so `current`
    // already gives the new region to whatever reads it from then on.
    this.configService.setLocal(regionKey(this.appId), region);
    // Does nothing where the window has no such function.
    window.tessalyInit?.();
    const { bus, contextManager } = this;
    publishInitDocument(document, { bus, contextManager }, address);
    this.goHome(home);
    return true;
  }

  private makeInitUrl(region: Region): string {
    const { appId, platformService } = this;
    const isNative = platformService.isNative();
    if (isNative) switchLogFor(appId);
    return initAddress({
      region,
      appId,
      isNative,
      channel: platformService.getChannel(),
      platform: platformService.getNativePlatform(),
      production: !platformService.isTestBuild(),
    });
  }

  /** Back must not lead to pages of the former region. */
  private goHome(home: string): void {
    // The new home is saved and the kept pages are dropped before the navigation, so that the
    // router cannot bring back a page built for the former region. `replaceUrl` puts the home in
    // the place of the current history entry. Path and query are handed over apart.
    this.routeGuard.saveHome(home);
    this.keptPages.clearAll();
    const extras = { queryParams: paramsToObject(home), replaceUrl: true };
    this.routingService.navigate(pathOf(home), extras);
  }

  /**
   * A document that came without a home is told as missing configuration; no document at all is
   * told as a network error.
   */
  private tellFailure(isIncomplete: boolean): void {
    if (isIncomplete) this.dialogService.showAlert('Missing init config.', '');
    else this.dialogService.showAlert('', this.t.instant('global.network-error'));
  }
}
