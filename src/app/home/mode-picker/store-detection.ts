/*
 * Looks for a store that offers a given order mode, either by searching the directory around a
 * position or by going through the stores visited before. Both ways answer with a `Found` whose
 * `store` may be missing, so a caller has to test for it.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of } from 'rxjs';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import type { GeoPosition } from '../../core/context/directory/directory-state';
import { LastVisitedStoreContext } from '../../core/context/directory/last-visited-store-context';
import { MainContext } from '../../core/context/main-context';
import { PlatformService } from '../../core/shell/platform.service';
import type { OrderMode } from '../../model/order/order-mode';
import type { Found } from './found';

/** Finds a store that offers a mode, without asking the guest. */
@Injectable({ providedIn: 'root' })
export class StoreDetection {
  private readonly context = inject(MainContext);
  private readonly platformService = inject(PlatformService);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly lastVisitedStoreContext = inject(LastVisitedStoreContext);

  /**
   * An empty result leaves `store` undefined and a failed search becomes `{}`, so the caller gets
   * an answer without a store instead of an error.
   */
  nearest(mode: OrderMode, position: GeoPosition): Observable<Found> {
    const { brandId, form } = this.context;
    const channel = this.platformService.getChannel();
    const country = form?.country ?? 'HK';
    return this.directoryContextManager
      .searchStores(brandId ?? '', mode, channel, position, 0, null, null, country, 'multi')
      .pipe(
        map(([store]) => ({ store })),
        catchError(() => of({})),
      );
  }

  /** Does not complete, since the list of visits may still have to be read. */
  lastVisited(mode: OrderMode): Observable<Found> {
    // The list is read anew at each emission, and the first visit whose store includes the mode
    // wins. `isLastVisited` is true even when no visit fits.
    const context = this.lastVisitedStoreContext;
    return context.listen('lastVisitedStore').pipe(
      map(() => context.lastVisitedStores?.find(({ store }) => store.modes?.includes(mode))),
      map((visit) => ({ store: visit?.store, isLastVisited: true })),
    );
  }
}
