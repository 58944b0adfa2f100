/**
 * Stands in for the map service's browser script: it defines `google.maps`, draws a plain map of Hong
 * Kong and needs no network.
 */
import { event } from './events.ts';
import { LatLng, LatLngBounds, Point, Size } from './geometry.ts';
import { StandInMap } from './map.ts';
import { Marker } from './marker.ts';
import { Autocomplete, Geocoder } from './search.ts';

const { src } = document.currentScript as HTMLScriptElement;
StandInMap.language = new URL(src).searchParams.get('language') ?? 'en';

const page = window as { google?: object };
page.google = {
  ...page.google,
  maps: {
    ...{ Map: StandInMap, Marker, Geocoder, event },
    ...{ LatLng, LatLngBounds, Point, Size },
    places: { Autocomplete },
  },
};
