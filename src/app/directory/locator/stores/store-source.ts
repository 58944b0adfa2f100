import type { Observable } from 'rxjs';
import type { GeoPosition } from '../../../core/context/directory/directory-state';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';

/** Every mode. */
export const ALL_MODES = 'all';
/** What the locator lists: the stores of a mode, all of them, or the addresses to deliver to. */
export type LocatorMode = OrderMode | 'all' | 'addAddress';

/** Where the locator's stores come from: the brand's record, or the back end's search. */
export interface StoreSource {
  /** All that are known without a search. */
  readonly allStores: readonly Store[];
  /** Whether a search can go on after its first stores. */
  readonly hasPages: boolean;
  /** The stores around a place, the nearest first, with their distance in kilometres. */
  near(place: GeoPosition | undefined, mode: LocatorMode, page: number): Observable<Store[]>;
}
