/*
 * Recognises links that lead to a place in a store and turns them into actions. A test reads the
 * link through `placeOf`, which yields nothing outside the host app, and answers undefined when
 * the link is not of its kind, so `any` can go on to the next. Nothing opens until the caller runs
 * the action. Table and menu links open a web address in the container, while a queue is a route
 * of the app itself.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../core/context/main-context';
import type { AlertAnswer } from '../../core/ui/dialog-data';
import { DialogService } from '../../core/ui/dialog.service';
import { type Id, sameId } from '../../engine/models/id';
import { RoutingService } from '../../platform/navigation/routing.service';
import { PlatformService } from '../../platform/shell/platform.service';
import { type LinkParams, parseUrlParams } from './link-params';

/** What following a link does. */
export type LinkAction = () => void;

const TABLE_MODE = 'byod';

/** Links to a table, a store's menu or a queue. Each test answers the action, if it is such a link. */
@Injectable({ providedIn: 'root' })
export class PlaceLinks {
  private readonly context = inject(MainContext);
  private readonly translate = inject(TranslateService);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly dialogService = inject(DialogService);

  any(link: string, fromDownload = false): LinkAction | undefined {
    return this.table(link, fromDownload) ?? this.storeMenu(link) ?? this.queue(link);
  }

  /** A guest who comes from the download page has seen the store's home page already. */
  table(link: string, fromDownload = false): LinkAction | undefined {
    const { store, spot, key, brand, mode = TABLE_MODE } = this.placeOf(link);
    if (!store || !spot || !key) return undefined;
    // With `dinein` the menu opens at once. With `byod`, also assumed when the link names no mode,
    // it does so only after the download page; other cases begin at the store's home page.
    const opensMenu = mode === 'dinein' || (mode === TABLE_MODE && fromDownload);
    return opensMenu
      ? this.inContainer(menuPath(store, mode), {
          spot,
          key,
          brandId: brand ?? this.context.brandId,
        })
      : this.inContainer(`/home/store/${store}`, { spot, key, mode, storeId: store });
  }

  storeMenu(link: string): LinkAction | undefined {
    const { store, spot, brand, mode = TABLE_MODE } = this.placeOf(link);
    // A link with a spot is left to `table`. One without a mode counts as `byod` and is refused
    // too, so a menu link has to name another mode.
    if (!store || spot || mode === TABLE_MODE) return undefined;
    return this.inContainer(menuPath(store, mode), { brandId: brand });
  }

  queue(link: string): LinkAction | undefined {
    const { store, brand } = this.placeOf(link);
    if (!store || !link.includes('/queue/store/')) return undefined;
    return () => {
      // Compared when the link is followed, not when it is recognised, so a brand switched in
      // between counts.
      if (this.isOtherBrand(brand)) return this.tellOtherRegion({ offerSettings: true });
      const queryParams = { brandId: brand ?? this.context.brandId, back: true };
      this.routingService.navigate(`/queue/store/${store}`, { queryParams });
    };
  }

  isOtherBrand(brand: string | undefined): boolean {
    return !!brand && !sameId(brand, this.context.brandId);
  }

  /** Each region is a brand of its own, and the settings page switches between them. */
  tellOtherRegion({ offerSettings = false } = {}): void {
    const onAnswer = (answer: AlertAnswer) => {
      if (offerSettings && answer === 'confirm') this.routingService.goSettings();
    };
    const message = this.translate.instant('app.home-page.qrcode-different-location');
    this.dialogService.showAlert('', message, onAnswer, offerSettings);
  }

  /** Only the host app follows these links, and only to a store that is named by its number. */
  private placeOf(link: string): LinkParams {
    const params = parseUrlParams(link) ?? {};
    const isHostApp = this.platformService.isNative() && !this.platformService.isSDK();
    // Without a store each test answers undefined, so empty params refuse the link. The digits
    // also let the store stand in a path unencoded.
    return isHostApp && /^\d+$/.test(params.store ?? '') ? params : {};
  }

  private inContainer(path: string, query: Record<string, Id | undefined>): LinkAction | undefined {
    const domain = this.routingService.getByodDomain();
    // Without a domain there is no address to open, and the link counts as not recognised.
    if (!domain) return undefined;
    // Missing values are left out: a spot `5`, a key `a b` and no brand give `spot=5&key=a%20b`.
    // An empty text or a numeric 0 would be dropped as well.
    const pairs = Object.entries(query).flatMap(([name, value]) =>
      value ? `${name}=${encodeURIComponent(value)}` : [],
    );
    const url = domain + path + (pairs.length ? `?${pairs.join('&')}` : '');
    return () => this.routingService.canOpenSdkBrowser({ url });
  }
}

/**
 * The mode is encoded because it may be any text from the link, and a slash in it would change the
 * path.
 */
function menuPath(store: string, mode: string): string {
  return `/order/store/${store}/mode/${encodeURIComponent(mode)}`;
}
