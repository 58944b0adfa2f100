/*
 * Turns a position into an address, a record of the address book and a store, gathered step by
 * step in one Found. A new detection and a restored address share the same store lookup, while
 * check asks again before an order and confirm writes the result to the directory context. Until
 * confirm runs, only the address book may have changed. Failures in detect and restore become
 * values, so the picker's subscription needs no error handler for them.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable, of, switchMap } from 'rxjs';
import { apiPath } from '../../core/backend/api-path';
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
 * Finds out where the guest is and who delivers there. The address goes into the address book.
 * Whoever unsubscribes ends all that.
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
    // Only the first place counts; an empty or absent list gives an empty Found.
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
    // Null tells the caller to detect afresh, whereas an empty Found means that the search is over
    // without a result.
    if (!addressId) return of(null);
    return this.directoryService.getSavedAddress(false).pipe(
      map((book) => book?.find(({ id }) => sameId(id, addressId))),
      switchMap((address) => {
        if (!address) return of(null);
        // The saved record serves as the address too. As isKnown stays unset, the picker does not
        // leave for the directory when no store is found.
        const found: Found = { address, saved: address };
        // Caught here, a failed store lookup still keeps the address; the outer handler would drop
        // it.
        return this.findStore(found).pipe(catchError(() => of(found)));
      }),
      catchError(() => of({})),
    );
  }

  /** Whether the store that was found still delivers. */
  check({ address, saved }: Found): Observable<boolean> {
    const storeId = address?.['storeId'] as Id | undefined;
    // The cache is bypassed, since an earlier answer could hide that the store has stopped
    // delivering.
    return this.storesFor(saved?.id, storeId, false).pipe(map((stores) => stores.length > 0));
  }

  /** Makes it what the guest has chosen, in place of a store and a time chosen before. */
  confirm({ store, saved }: Found): void {
    // Both parts are needed: without a store or a saved record, the former choice stays untouched.
    if (!store || !saved) return;
    const { directoryContext, directoryContextManager } = this;
    directoryContextManager.setSelectedStoreId(store);
    directoryContextManager.setSelectedStore(store);
    directoryContextManager.setSelectedDeliveryAddress(saved);
    directoryContextManager.setSelectedMode(directoryContext.DELIVERY);
    if (!directoryContext.changeLocationMode) directoryContextManager.setSchedule(true);
    // Comes last, after store, address, mode and schedule have been set.
    directoryContextManager.setFinalState();
  }

  private deliverTo(place: DeliveryAddress): Observable<Found> {
    const name = detectedName(place);
    const { directoryService } = this;
    // A failed read of the address book counts as no match, so the address is then saved as a new
    // one.
    return directoryService.getSavedAddress(false).pipe(
      catchError(() => of(null)),
      map((book) => book?.find((saved) => saved.name === name)),
      switchMap((known) => {
        // The name is the only key: a place with just the street "Moon Street" is looked up as
        // "Moon Street-", and a match avoids a second record.
        if (known) return of({ saved: known, isKnown: true });
        // A null country becomes undefined, because only then does the default of detectedAddress
        // apply.
        const address = detectedAddress(place, this.context.country ?? undefined);
        return directoryService
          .saveAddress(address)
          .pipe(map((saved) => ({ saved, isKnown: false })));
      }),
      switchMap(({ saved, isKnown }) =>
        saved?.id ? this.findStore({ address: place, saved, isKnown }) : of({}),
      ),
    );
  }

  /** The place may name its store; otherwise the first one that delivers there is taken. */
  private findStore(found: Found): Observable<Found> {
    const storeId = found.address?.['storeId'] as Id | undefined;
    const named = storeId ? this.fetchStore(storeId) : of(null);
    // A named store that yields null falls back to the search. If that is empty too, first is
    // undefined and the Found keeps its address without a store.
    return named.pipe(
      switchMap((store) =>
        store ? of(store) : this.storesFor(found.saved?.id).pipe(map(([first]) => first)),
      ),
      map((store) => ({ ...found, store })),
    );
  }

  private fetchStore(id: Id): Observable<Store | null> {
    return this.dataService
      .get<object | null>(apiPath`/api/v1/store/store/${id}.json`)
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
}
