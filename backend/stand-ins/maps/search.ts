/** What the map service knows of a place, and the nearest one to a point. */
import { geocodingResult, placesAround, placesWith, textIn } from '../../places/lookup.ts';
import type { Place } from '../../seeds/places/gazetteer.ts';
import { LatLng, type Position, read } from './geometry.ts';
import { StandInMap } from './map.ts';

export type PlaceResult = ReturnType<typeof describe>;

/**
 * Takes the geocoding result but replaces its geometry with just a location, made into a `LatLng`.
 * `PlaceResult` is derived from what this returns, so a change here changes that type too.
 */
export function describe(place: Place) {
  const { geometry, ...rest } = geocodingResult(place, StandInMap.language);
  return {
    ...rest,
    name: textIn(StandInMap.language, place.building),
    geometry: { location: new LatLng(geometry.location) },
  };
}

interface Request {
  location?: Position;
  address?: string;
}

/** `google.maps.Geocoder` */
export class Geocoder {
  async geocode(
    { location, address = '' }: Request,
    callback?: (results: PlaceResult[], status: string) => void,
  ): Promise<{ results: PlaceResult[] }> {
    // A location takes precedence over an address. The zeros are mere fillers: without a location
    // the search goes by address.
    const { lat: latitude, lng: longitude } = location ? read(location) : { lat: 0, lng: 0 };
    const found = location ? placesAround({ latitude, longitude }) : placesWith(address);
    const results = found.slice(0, 1).map(describe);
    // Finding nothing is no error: the callback gets `ZERO_RESULTS` and the promise still
    // resolves, with an empty list.
    callback?.(results, results.length ? 'OK' : 'ZERO_RESULTS');
    return { results };
  }
}
