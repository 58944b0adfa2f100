import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of, switchMap, tap } from 'rxjs';
import { DataService } from '../../core/backend/data.service';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import type { DeliveryAddress, GeoPosition } from '../../core/context/directory/directory-state';
import { MainContext } from '../../core/context/main-context';
import { DirectoryService } from '../../engine/directory/directory.service';
import { Data } from '../../model/data';
import { type Id, sameId } from '../../model/id';
import { Store } from '../../model/store/store';
import { detectedAddress, detectedName } from './detected-address';
import type { Found } from './found';

/**
 * Finds out where the guest is and who delivers there. The address goes into the address book, and
 * the choice is confirmed, so that ordering starts with it. Whoever unsubscribes ends all that.
 */
@Injectable({ providedIn: 'root' })
export class DeliveryDetection {
  private readonly context = inject(MainContext);
  private readonly dataService = inject(DataService);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly directoryService = inject(DirectoryService);

  /** Nothing is found without an address, and after a failure. */
  detect({ longitude, latitude }: GeoPosition): Observable<Found> {
    return this.directoryService.getTempAddressUsingLongLat(longitude, latitude, true).pipe(
      switchMap((places) => (places?.length ? this.deliverTo(places[0]) : of({}))),
      catchError((error: unknown) => {
        console.warn('Delivery auto-detect failed:', error);
        return of({});
      }),
    );
  }

  /** The same for an address that was detected earlier; null when it has left the address book. */
  restore(addressId: Id | null | undefined): Observable<Found | null> {
    if (!addressId) return of(null);
    return this.directoryService.getSavedAddress(false).pipe(
      map((book) => book?.find(({ id }) => sameId(id, addressId))),
      switchMap((address) => {
        if (!address) return of(null);
        const found: Found = { address, addressId };
        return this.findStore(found).pipe(catchError(() => of(found)));
      }),
      catchError(() => of({})),
    );
  }

  /** Whether the store that was found still delivers. */
  check({ address, addressId }: Found): Observable<boolean> {
    const storeId = address?.['storeId'] as Id | undefined;
    return this.storesFor(addressId, storeId, false).pipe(map((stores) => stores.length > 0));
  }

  private deliverTo(place: DeliveryAddress): Observable<Found> {
    const name = detectedName(place);
    const { directoryService } = this;
    return directoryService.getSavedAddress(false).pipe(
      catchError(() => of(null)),
      map((book) => book?.find((saved) => saved.name === name)),
      switchMap((known) => {
        if (known) return of({ saved: known, isKnown: true });
        const address = detectedAddress(place, this.context.country ?? undefined);
        return directoryService
          .saveAddress(address)
          .pipe(map((saved) => ({ saved, isKnown: false })));
      }),
      switchMap(({ saved, isKnown }) =>
        saved?.id
          ? this.findStore({ address: place, addressId: saved.id, isKnown }, saved)
          : of({}),
      ),
    );
  }

  /** The place may name its store; otherwise the first one that delivers there is taken. */
  private findStore(found: Found, saved = found.address): Observable<Found> {
    const storeId = found.address?.['storeId'] as Id | undefined;
    const named = storeId ? this.fetchStore(storeId) : of(null);
    return named.pipe(
      switchMap((store) =>
        store ? of(store) : this.storesFor(found.addressId).pipe(map(([first]) => first)),
      ),
      tap((store) => store && saved && this.confirm(store, saved)),
      map((store) => ({ ...found, store })),
    );
  }

  private fetchStore(id: Id): Observable<Store | null> {
    return this.dataService
      .get<object | null>(`/api/v1/store/store/${encodeURIComponent(id)}.json`)
      .pipe(map((store) => (store ? Data.toData(Store, store) : null)));
  }

  private storesFor(addressId?: Id, storeId?: Id, useCache = true): Observable<Store[]> {
    const { brandId, country } = this.context;
    return this.directoryService.searchAvailableStore(
      brandId,
      country,
      { addressId, storeId },
      useCache,
    );
  }

  private confirm(store: Store, address: DeliveryAddress): void {
    const { directoryContext, directoryContextManager } = this;
    directoryContextManager.setSelectedStoreId(store);
    directoryContextManager.setSelectedStore(store);
    directoryContextManager.setSelectedDeliveryAddress(address);
    directoryContextManager.setSelectedMode(directoryContext.DELIVERY);
    if (!directoryContext.changeLocationMode) directoryContextManager.setSchedule(true);
    directoryContextManager.setFinalState();
  }
}
