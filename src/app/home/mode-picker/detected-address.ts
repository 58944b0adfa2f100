import type { DeliveryAddress } from '../../core/context/directory/directory-state';
import { textOf } from '../../util/localized';

/**
 * The name under which a detected address is saved. It must come out the same on every visit, since
 * the address is found again by it.
 */
export function detectedName({ street = '', building = '', full = '' }: DeliveryAddress): string {
  return street || building ? `${street}-${building}` : full;
}

/** What is saved of a place that the back end has found at the guest's position. */
export function detectedAddress(place: DeliveryAddress, country = 'HK'): DeliveryAddress {
  const first = (...names: string[]) =>
    names.map((name) => textOf(place, name)).find(Boolean) ?? '';
  const neighborhood = first('district', 'sublocality', 'neighborhood');
  return {
    lat: place.latitude,
    lng: place.longitude,
    full: first('full', 'line'),
    name: detectedName(place),
    region: place['region'],
    country,
    backendId: place.backendId,
    admin1: first('region', 'admin1'),
    type: 'shipping',
    enabled: false,
    geocode: true,
    autofill: true,
    streetNo: first('streetNo', 'street_number'),
    street: first('street', 'route'),
    district: neighborhood,
    neighborhood,
    building: first('building', 'building_number'),
  };
}
