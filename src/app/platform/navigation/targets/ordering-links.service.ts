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
 * Links to a table or to a store's menu, which the host app opens in its ordering browser. Each test
 * answers the action, if the parameters are those of such a link.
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
      ? this.inContainer(menuPath(store, mode), {
          spot,
          key,
          brandId: brand ?? globalContext().brandId,
        })
      : this.inContainer(`/home/store/${store}`, { spot, key, mode, storeId: store });
  }

  storeMenu(params?: LinkParams): LinkAction | undefined {
    const { store, spot, brand, mode = TABLE_MODE } = this.placeOf(params);
    if (!store || spot || mode === TABLE_MODE) return undefined;
    return this.inContainer(menuPath(store, mode), { brandId: brand });
  }

  /** Only the host app follows these links, and only to a store that is named by its number. */
  placeOf(params: LinkParams = {}): LinkParams {
    const isHostApp = this.platformService.isNative() && !this.platformService.isSDK();
    return isHostApp && /^\d+$/.test(params.store ?? '') ? params : {};
  }

  private inContainer(
    path: string,
    query: Record<string, Id | null | undefined>,
  ): LinkAction | undefined {
    const domain = this.routingService.getByodDomain();
    if (!domain) return undefined;
    const pairs = Object.entries(query).flatMap(([name, value]) =>
      value ? `${name}=${encodeURIComponent(value)}` : [],
    );
    const url = domain + path + (pairs.length ? `?${pairs.join('&')}` : '');
    return () => this.routingService.canOpenSdkBrowser({ url });
  }
}

function menuPath(store: string, mode: OrderMode): string {
  return `/order/store/${store}/mode/${encodeURIComponent(mode)}`;
}
