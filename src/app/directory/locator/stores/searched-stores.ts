/*
 * Asks the back end for stores and gives them out with distances in kilometres. Searches by place
 * and by postal code meet in `search`, which adds what they share; the search for delivery goes
 * through the directory service instead. Both ways end in `inKilometres`. No results are kept
 * here, so callers hold the list and count the pages themselves.
 */
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { SystemConfigService } from '../../../core/backend/profile/system-config.service';
import type { DeliveryAddress, GeoPosition } from '../../../core/context/directory/directory-state';
import { MemberContext } from '../../../core/context/member/member-context';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { Data } from '../../../model/data';
import { Store } from '../../../model/store/store';
import { CrmDataService } from '../../../shared/member/services/crm-data.service';
import { ALL_MODES, type LocatorMode, type StoreSource } from './store-source';

/** In metres: far enough for any country. */
const RADIUS = 1_000_000;

/** The stores that the back end finds. */
@Injectable({ providedIn: 'root' })
export class SearchedStores implements StoreSource {
  private readonly dataService = inject(CrmDataService);
  private readonly context = inject(MemberContext);
  private readonly systemConfigService = inject(SystemConfigService);
  private readonly directoryService = inject(DirectoryService);

  readonly hasPages = true;
  /**
   * Stays empty, since nothing is known here before a search.
   */
  readonly allStores = [];

  near(place: GeoPosition | undefined, mode: LocatorMode, page: number): Observable<Store[]> {
    return this.fetchCloestStores(place, mode, this.systemConfigService.crmMaxFetchStore, page);
  }

  /**
   * Pages count from 1: with a limit of 20, page 1 starts at offset 0 and page 3 at 40.
   */
  fetchCloestStores(
    place: GeoPosition | undefined,
    mode: LocatorMode,
    limit: number,
    page = 1,
  ): Observable<Store[]> {
    // Without a place both coordinates are undefined, and the search is still sent.
    const { latitude, longitude } = place ?? {};
    return this.search(mode, { latitude, longitude, limit, offset: (page - 1) * limit });
  }

  /**
   * Sends no offset, so it gives one batch of stores, at most the configured number.
   */
  byPostal(postal: string, mode: LocatorMode): Observable<Store[]> {
    return this.search(mode, { postal, limit: this.systemConfigService.crmMaxFetchStore });
  }

  deliveringTo({ postal, latitude, longitude }: DeliveryAddress): Observable<Store[]> {
    const { brandId, country } = this.context;
    return this.directoryService
      .searchAvailableStore(brandId, country, { postal, latitude, longitude }, false)
      .pipe(map(inKilometres));
  }

  private search(mode: LocatorMode, params: object): Observable<Store[]> {
    // The mode 'delivery' gives 'feature:byod modes:delivery'; for all modes the second term is
    // left out.
    const q = ['feature:byod', ...(mode === ALL_MODES ? [] : [`modes:${mode}`])].join(' ');
    const { brandId } = this.context;
    return this.dataService
      .postWithParams('/api/v1/store/store.json', { q, brandId, radius: RADIUS, ...params })
      .pipe(map((answer) => inKilometres(Data.toDataArray(Store, answer))));
  }
}

/**
 * Changes the stores themselves, 1500 becoming 1.5, so a list must pass through only once. A
 * distance that is missing or 0 stays as it is.
 */
function inKilometres(stores: Store[]): Store[] {
  for (const store of stores) if (store.distance) store.distance /= 1000;
  return stores;
}
