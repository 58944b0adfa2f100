/* Asks the map service which places a text may mean. It draws nothing: the page has a list. */
import type { FoundPlace } from './address-entry';

export interface PlaceSuggestion {
  /** The place in one line. */
  full: string;
  /** Its parts and its point, which the list does without. */
  load(): Promise<FoundPlace>;
}

interface Question {
  text: string;
  country?: string;
  /** What is asked until a place is loaded is paid for as one search. */
  session: google.maps.places.AutocompleteSessionToken;
}

type PlacesLibrary = typeof google.maps.places;

/** Rejects where the key is refused. */
export async function suggestPlaces(
  places: PlacesLibrary,
  question: Question,
): Promise<PlaceSuggestion[]> {
  // Newer projects can have this API alone, and older ones may have the former one alone.
  return askPlaces(places, question).catch(() => askFormerPlaces(places, question));
}

async function askPlaces(
  { AutocompleteSuggestion }: PlacesLibrary,
  { text, country, session }: Question,
): Promise<PlaceSuggestion[]> {
  const { suggestions } = await AutocompleteSuggestion.fetchAutocompleteSuggestions({
    input: text,
    sessionToken: session,
    ...(country && { includedRegionCodes: [country] }),
  });
  return suggestions
    .flatMap(({ placePrediction }) => placePrediction ?? [])
    .map((prediction) => ({ full: prediction.text.text, load: () => loadPlace(prediction) }));
}

async function loadPlace(prediction: google.maps.places.PlacePrediction): Promise<FoundPlace> {
  const fields = ['addressComponents', 'formattedAddress', 'location'];
  const { place } = await prediction.toPlace().fetchFields({ fields });
  const { addressComponents = [], formattedAddress, location } = place;
  return {
    formatted_address: formattedAddress ?? undefined,
    address_components: addressComponents.map(({ longText, shortText, types }) => ({
      long_name: longText ?? '',
      short_name: shortText ?? '',
      types,
    })),
    geometry: { location: location ?? undefined },
  };
}

async function askFormerPlaces(
  { AutocompleteService, PlacesService }: PlacesLibrary,
  { text, country, session }: Question,
): Promise<PlaceSuggestion[]> {
  const { predictions } = await new AutocompleteService().getPlacePredictions({
    input: text,
    sessionToken: session,
    ...(country && { componentRestrictions: { country } }),
  });
  const load = (placeId: string) =>
    new Promise<FoundPlace>((resolve, reject) => {
      const fields = ['address_components', 'formatted_address', 'geometry'];
      new PlacesService(document.createElement('div')).getDetails(
        { placeId, fields, sessionToken: session },
        (place, status) => (place ? resolve(place) : reject(new Error(status))),
      );
    });
  return predictions.map(({ description, place_id }) => ({
    full: description,
    load: () => load(place_id),
  }));
}
