import type { Observable } from 'rxjs';
import type { GeoPosition } from '../../../core/context/directory/directory-state';
import type { Store } from '../../../model/store/store';

/** Every mode. */
export const ALL_MODES = 'all';

/** Where the locator's stores come from: the brand's record, or the back end's search. */
export interface StoreSource {
  /** All that are known without a search. */
  readonly allStores: readonly Store[];
  /** Whether a search can go on after its first stores. */
  readonly hasPages: boolean;
  /** The stores around a place, the nearest first, with their distance in kilometres. */
  near(place: GeoPosition | undefined, mode: string, page: number): Observable<Store[]>;
}
