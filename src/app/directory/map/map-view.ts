import type { MapMarker } from './map-marker';

/**
 * What the map moves to when its markers change: nowhere, so that all are in view, or around the
 * first one, with its neighbours. A marker in another country would leave the others too small to
 * see, or out of view: it is passed over.
 */
export type MapFocus = 'none' | 'all' | 'first';

const NEIGHBOURS = 4;
/** In degrees, about 400 m: a single place is shown with the streets around it. */
const SURROUNDINGS = 0.004;
/** How far from the first one a marker still counts, in degrees. */
const REACH = 1.5;

/** The part of the map that should be in view, or nothing when it may stay as it is. */
export function viewOf(
  allMarkers: MapMarker[],
  focus: MapFocus,
): google.maps.LatLngBoundsLiteral | undefined {
  if (focus === 'none' || !allMarkers.length) return undefined;
  const { lat, lng } = allMarkers[0].position;
  const markers = allMarkers.filter(
    ({ position }) => Math.hypot(position.lat - lat, position.lng - lng) < REACH,
  );
  const latitudes = markers.map(({ position }) => position.lat);
  const longitudes = markers.map(({ position }) => position.lng);
  if (focus === 'all') {
    return {
      south: Math.min(...latitudes) - SURROUNDINGS,
      north: Math.max(...latitudes) + SURROUNDINGS,
      west: Math.min(...longitudes) - SURROUNDINGS,
      east: Math.max(...longitudes) + SURROUNDINGS,
    };
  }
  const away = markers
    .map(({ position }) => [Math.abs(position.lat - lat), Math.abs(position.lng - lng)])
    .sort((a, b) => Math.hypot(...a) - Math.hypot(...b))
    .slice(0, NEIGHBOURS + 1);
  const [height, width] = [0, 1].map(
    (side) => Math.max(...away.map((distance) => distance[side])) + SURROUNDINGS,
  );
  return { south: lat - height, north: lat + height, west: lng - width, east: lng + width };
}
