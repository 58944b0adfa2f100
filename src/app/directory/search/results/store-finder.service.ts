import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { DirectoryContextManager } from '../../../core/context/directory/directory-context-manager';
import type { GeoPosition } from '../../../core/context/directory/directory-state';
import { MainContext } from '../../../core/context/main-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { Data } from '../../../model/data';
import type { OrderMode } from '../../../model/order/order-mode';
import { Store } from '../../../model/store/store';

export interface StoreCriteria {
  keyword?: string;
  postal?: string | null;
  /** The nearest stores come first. */
  place?: GeoPosition | null;
}

/** Finds the brand's stores, a page at a time. */
@Injectable({ providedIn: 'root' })
export class StoreFinder {
  private readonly context = inject(MainContext);
  private readonly platformService = inject(PlatformService);
  private readonly directoryContextManager = inject(DirectoryContextManager);

  /** Those that offer the mode; for the mode "queue", those at which one can queue. */
  find(mode: OrderMode, criteria: StoreCriteria, offset: number): Observable<Store[]> {
    const { keyword, postal, place } = criteria;
    const { brand, crm } = this.context;
    return this.directoryContextManager.searchStores(
      brand?.id ?? crm?.brandId ?? '',
      mode,
      this.platformService.getChannel(),
      place,
      offset,
      keyword,
      postal,
      this.country,
    );
  }

  /** Those that have room for a catering order, which may be served elsewhere. Null for the others. */
  findCatering(criteria: StoreCriteria, offset: number): Observable<(Store | null)[]> {
    const { keyword, postal, place } = criteria;
    const brandId = this.context.brand?.id ?? '';
    return this.directoryContextManager
      .searchCateringStore(brandId, place, offset, keyword, postal, this.country)
      .pipe(
        map((places) =>
          places.map(({ quota, store, location }) =>
            quota > 0 ? Data.toData(Store, { ...store, published: true, location }) : null,
          ),
        ),
      );
  }

  private get country(): string | undefined {
    return this.context.form?.country;
  }
}
