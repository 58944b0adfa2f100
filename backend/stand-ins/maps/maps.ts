/**
 * Stands in for the map service's browser script: it defines `google.maps`, draws a plain map of Hong
 * Kong and needs no network.
 */
import { event } from './events.ts';
import { LatLng, LatLngBounds, Point, Size } from './geometry.ts';
import { StandInMap } from './map.ts';
import { Marker } from './marker.ts';
import {
  AutocompleteService,
  AutocompleteSessionToken,
  AutocompleteSuggestion,
  PlacesService,
  useKey,
} from './places.ts';
import { Geocoder } from './search.ts';

const { src } = document.currentScript as HTMLScriptElement;
const { searchParams } = new URL(src);
StandInMap.language = searchParams.get('language') ?? 'en';
useKey(searchParams.get('key'));

const page = window as { google?: object };
page.google = {
  ...page.google,
  maps: {
    ...{ Map: StandInMap, Marker, Geocoder, event },
    ...{ LatLng, LatLngBounds, Point, Size },
    places: {
      ...{ AutocompleteSuggestion, AutocompleteSessionToken },
      ...{ AutocompleteService, PlacesService },
    },
  },
};
