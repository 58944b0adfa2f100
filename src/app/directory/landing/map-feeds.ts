import type { DeliveryAddress, DirectoryState } from '../../core/context/directory/directory-state';
import { sameId } from '../../model/id';
import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import { localized } from '../../util/localized';
import type { MapMarker } from '../map/map-marker';

/** The marker of an entry of the list beside the map, which has the same `data-place`. */
export interface PlaceMarker extends MapMarker {
  place: string;
}

/** The stores that have a position, nearest first; the one where the order is now stands out. */
export function storeMarkers(
  stores: readonly Store[],
  mode: OrderMode,
  language: string | undefined,
  chosen: DirectoryState | null,
): PlaceMarker[] {
  return stores
    .filter(({ location }) => location?.latitude && location.longitude)
    .sort((one, other) => (one.distance ?? Infinity) - (other.distance ?? Infinity) || 0)
    .map((store) => ({
      place: `store-${store.id}`,
      position: { lat: Number(store.location!.latitude), lng: Number(store.location!.longitude) },
      title: localized(store, language),
      chosen: chosen?.mode === mode && sameId(chosen.storeId, store.id),
    }));
}

export function addressMarkers(addresses: readonly DeliveryAddress[]): PlaceMarker[] {
  return addresses
    .filter(({ latitude, longitude }) => latitude && longitude)
    .map(({ id, latitude, longitude, name, full }) => ({
      place: `address-${id}`,
      position: { lat: Number(latitude), lng: Number(longitude) },
      title: [name, full].filter(Boolean).join(', '),
      symbol: 'address',
    }));
}
