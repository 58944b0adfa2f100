import { type Observable, of } from 'rxjs';
import type { GeoPosition } from '../../../core/context/directory/directory-state';
import { Data } from '../../../model/data';
import { Store } from '../../../model/store/store';
import { calDistance } from './distance';
import type { StoreSource } from './store-source';

const FIRST_LOOK = 10;

/** The stores that came with the brand. They are sorted on the device. */
export class BrandStores implements StoreSource {
  readonly hasPages = false;
  allStores: readonly Store[];

  constructor(stores: readonly Store[]) {
    this.allStores = stores.filter(({ location }) => location);
  }

  near(place: GeoPosition): Observable<Store[]> {
    return of(this.getCloestStores(place));
  }

  /** Later looks at the list keep this order. The brand's own records stay as they are. */
  getCloestStores(place: GeoPosition, limit = FIRST_LOOK): Store[] {
    this.allStores = this.allStores
      .map((store) => Data.toData(Store, { ...store, distance: distanceTo(store, place) }))
      .sort((a, b) => (a.distance ?? Infinity) - (b.distance ?? Infinity) || 0);
    return this.allStores.slice(0, limit);
  }
}

function distanceTo({ location }: Store, place: GeoPosition): number | undefined {
  const { latitude, longitude } = location ?? {};
  return latitude != null && longitude != null
    ? calDistance(place, { latitude, longitude })
    : undefined;
}
