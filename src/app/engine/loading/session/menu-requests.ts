import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs';
import { map, type Observable } from 'rxjs';
import { withoutSession } from '../../../core/answers';
import { apiPath } from '../../../core/backend/api-path';
import { DataService } from '../../../core/backend/data.service';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { PlatformService } from '../../../core/shell/platform.service';
import { Data } from '../../../model/data';
import type { Id } from '../../../model/id';
import { Store } from '../../../model/store/store';
import { HostTakeover } from '../../../platform/container/host-takeover';
import { globalContext } from '../../../util/tessaly';

const PATH = '/api/v1/menu/store/';
const MENU_HOST_PATH = '/menu/store/';

type Query = Record<string, string | boolean | null | undefined>;

/** Fetches stores with their menus. There is no cache: prices and stock must be today's. */
@Injectable({ providedIn: 'root' })
export class MenuRequests {
  private readonly dataService = inject(DataService);
  private readonly configs = inject(ConfigService);
  private readonly platform = inject(PlatformService);
  private readonly hostTakeover = inject(HostTakeover);

  /** The stores whose menu has been fetched since the page was loaded. */
  private readonly fetched = new Set<string>();

  /** The store to order from. Its answer also sets the application's clock. */
  forOrdering(storeId: Id, mode: string, locale: string, useMenuHost: boolean): Observable<Store> {
    const address = this.address(this.configs.getMenuApi() ? MENU_HOST_PATH : PATH, storeId, {
      menu: mode,
      locale,
      date: dayjs().format('YYYY-MM-DD'),
      channel: this.platform.getMenuChannel(),
      container: this.platform.getContainer(),
      'ngsw-bypass': true,
    });
    return this.dataService
      .get<object | null>(address, {}, false, true, useMenuHost)
      .pipe(map(toStore));
  }

  /** A store to look at. */
  forBrowsing(storeId: Id, mode: string, locale: string, extra: Query = {}): Observable<Store> {
    const address = this.address(PATH, storeId, {
      menu: mode,
      locale,
      ...extra,
      container: this.platform.getContainer(),
      channel: this.platform.getMenuChannel(),
    });
    return this.dataService.get<object | null>(address).pipe(map(toStore));
  }

  /** Store id, mode and container come from the page's address, so all of them are encoded. */
  private address(path: string, storeId: Id, query: Query): string {
    const pairs = Object.entries(query).flatMap(([name, value]) =>
      value == null || value === '' ? [] : [`${name}=${encodeURIComponent(value)}`],
    );
    const key = this.cacheKey(String(storeId));
    return `${path}${apiPath`${storeId}.json`}?${[...pairs, key].join('&')}`;
  }

  /** The date, or the moment for each store's first menu when the host app wants fresh ones. */
  private cacheKey(storeId: string): string {
    const fresh = this.hostTakeover.isClearCache && !this.fetched.has(storeId);
    this.fetched.add(storeId);
    if (!fresh) return `t=${dayjs().format('YYYY-MM-DD')}`;
    const noCache = globalContext().config?.data?.app?.addClearCacheToUrl ? 'nocache=true&' : '';
    return `${noCache}t=${Date.now()}`;
  }
}

/** An answer without a store is a failed load, not a store that offers nothing. */
function toStore(record: object | null): Store {
  const store = Data.toData(Store, withoutSession(record ?? {}));
  if (store.id == null) throw new Error('The answer holds no store.');
  return store;
}
