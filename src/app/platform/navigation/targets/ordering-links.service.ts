import { inject, Injectable } from '@angular/core';
import { PlatformService } from '../../../core/shell/platform.service';
import type { Id } from '../../../model/id';
import type { OrderMode } from '../../../model/order/order-mode';
import { globalContext } from '../../../util/tessaly';
import { RoutingService } from '../routing.service';
import type { LinkParams } from './link-params';

/** What following a link does. */
export type LinkAction = () => void;

const TABLE_MODE = 'byod';

/**
 * Links to a table or to a store's menu, which the host app opens in its ordering browser or, for a brand
 * without one, by itself. Each test answers the action, if the parameters are those of such a link.
 */
@Injectable({ providedIn: 'root' })
export class OrderingLinks {
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);

  /** A guest who comes from the download page has seen the store's home page already. */
  table(params?: LinkParams, fromDownload = false): LinkAction | undefined {
    const { store, spot, key, brand, mode = TABLE_MODE } = this.placeOf(params);
    if (!store || !spot || !key) return undefined;
    const opensMenu = mode === 'dinein' || (mode === TABLE_MODE && fromDownload);
    return opensMenu
      ? this.opening(menuPath(store, mode), {
          spot,
          key,
          brandId: brand ?? globalContext().brandId,
        })
      : this.opening(`/home/store/${store}`, { spot, key, mode, storeId: store });
  }

  storeMenu(params?: LinkParams): LinkAction | undefined {
    const { store, spot, brand, mode = TABLE_MODE } = this.placeOf(params);
    if (!store || spot || mode === TABLE_MODE) return undefined;
    return this.opening(menuPath(store, mode), { brandId: brand });
  }

  /** Only the host app follows these links, and only to a store that is named by its number. */
  placeOf(params: LinkParams = {}): LinkParams {
    const isHostApp = this.platformService.isNative() && !this.platformService.isSDK();
    return isHostApp && /^\d+$/.test(params.store ?? '') ? params : {};
  }

  private opening(
    path: string,
    query: Record<string, Id | null | undefined>,
  ): LinkAction | undefined {
    const domain = this.routingService.getByodDomain();
    if (!domain) return undefined;
    const pairs = Object.entries(query).filter(([, value]) => value);
    const text = pairs.map(([name, value]) => `${name}=${encodeURIComponent(value!)}`).join('&');
    const url = domain + path + (text && `?${text}`);
    return () => {
      if (this.routingService.canOpenSdkBrowser({ url })) return;
      const queryParams = { ...Object.fromEntries(pairs), back: true };
      // The mode or table of the page on show may be another.
      this.routingService.navigate(path, { queryParams, queryParamsHandling: 'replace' });
    };
  }
}

function menuPath(store: string, mode: OrderMode): string {
  return `/order/store/${store}/mode/${encodeURIComponent(mode)}`;
}
