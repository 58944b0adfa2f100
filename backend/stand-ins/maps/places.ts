/** `google.maps.places`: finding places by a text. A key has the API that its project may use. */
import { fullAddress, placesWith, textIn } from '../../places/lookup.ts';
import { type Place as Known, places } from '../../seeds/places/gazetteer.ts';
import { StandInMap } from './map.ts';
import { describe, type PlaceResult } from './search.ts';

/** Newer projects can't have the former API. With any other key, neither answers. */
const KEYS: Partial<Record<string, 'present' | 'former'>> = {
  'stand-in': 'present',
  'stand-in-older-project': 'former',
};
/**
 * Shared by the whole module and read when a request is handled, so `useKey` has to run before the
 * first one.
 */
let api: 'present' | 'former' | undefined;

export function useKey(key: string | null): void {
  api = KEYS[key ?? ''];
}

/** How a request fails: `code` says why. */
class MapsRequestError extends Error {
  readonly code: string;

  constructor(code: string) {
    super(`The map service answers ${code}.`);
    this.code = code;
  }
}

/**
 * The country codes may come in either case: `hk` finds places of `HK`. An empty list lets all
 * countries pass. The cut to five comes after the filter, so that places elsewhere do not use up
 * the slots.
 */
function search(text: string, countries: string[]): Known[] {
  const wanted = countries.map((country) => country.toUpperCase());
  return placesWith(text)
    .filter(({ country }) => !wanted.length || wanted.includes(country))
    .slice(0, 5);
}

const lineOf = (place: Known) =>
  `${textIn(StandInMap.language, place.building)}, ${fullAddress(place, StandInMap.language)}`;

export class AutocompleteSessionToken {}

interface SuggestionRequest {
  input: string;
  includedRegionCodes?: string[];
}

export const AutocompleteSuggestion = {
  async fetchAutocompleteSuggestions({ input, includedRegionCodes = [] }: SuggestionRequest) {
    // Inside an async function these throws reach the caller as a rejected promise. The key is
    // checked before the input.
    if (api !== 'present') throw new MapsRequestError('PERMISSION_DENIED');
    if (!input) throw new MapsRequestError('INVALID_ARGUMENT');
    const suggestions = search(input, includedRegionCodes).map((place) => ({
      placePrediction: {
        placeId: place.id,
        text: { text: lineOf(place) },
        // Each call makes a new `Place`, so fields fetched on one do not show up on another.
        toPlace: () => new Place(place),
      },
    }));
    return { suggestions };
  },
};

/** Has nothing but its id until its fields are fetched. */
class Place {
  readonly id: string;
  readonly #known: Known;

  constructor(known: Known) {
    this.id = known.id;
    this.#known = known;
  }

  /**
   * Puts the wanted fields on this same object and returns it. The details are worked out at each
   * call, in the map's language at that time.
   */
  async fetchFields({ fields }: { fields: string[] }): Promise<{ place: Place }> {
    const { address_components, formatted_address, geometry } = describe(this.#known);
    const all: Record<string, unknown> = {
      addressComponents: address_components.map(({ long_name, short_name, types }) => ({
        ...{ longText: long_name, shortText: short_name, types },
      })),
      formattedAddress: formatted_address,
      location: geometry.location,
    };
    // Fields are set in the order asked for. If `location` is followed by an unknown name, the
    // request is rejected but `location` has already been set.
    for (const field of fields) {
      if (!(field in all)) throw new MapsRequestError('INVALID_ARGUMENT');
      Object.assign(this, { [field]: all[field] });
    }
    return { place: this };
  }
}

interface PredictionRequest {
  input: string;
  componentRestrictions?: { country?: string | string[] | null };
}

export class AutocompleteService {
  async getPlacePredictions({ input, componentRestrictions }: PredictionRequest) {
    if (api !== 'former') {
      console.error('The project of this key may not use the former API.');
      throw new MapsRequestError('REQUEST_DENIED');
    }
    // The restriction may be one code, a list, null or absent: `hk` becomes a list of one, and
    // null or nothing an empty list, which means no filter.
    const found = search(input, [componentRestrictions?.country ?? []].flat());
    return {
      predictions: found.map((place) => ({ place_id: place.id, description: lineOf(place) })),
    };
  }
}

export class PlacesService {
  getDetails(
    { placeId }: { placeId: string },
    callback: (place: PlaceResult | null, status: string) => void,
  ): void {
    const place = places.find(({ id }) => id === placeId);
    // The answer comes in a later task, after the caller's own code has run on. Failures arrive as
    // a status with null instead of an exception, and a refused key is reported before an unknown
    // id.
    setTimeout(() => {
      if (api !== 'former') callback(null, 'REQUEST_DENIED');
      else if (place) callback(describe(place), 'OK');
      else callback(null, 'NOT_FOUND');
    });
  }
}
