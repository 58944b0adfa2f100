/** Looks places up. The map's script in the browser uses it too. */
import type { Point } from '../records.ts';
import { type Place, places } from '../seeds/places/gazetteer.ts';
import { metresBetween } from './distance.ts';

/**
 * Both names in the form that `textIn` splits. `geocodingResult` falls back to the bare code for a
 * country that is not listed here.
 */
const COUNTRIES: Record<string, string> = { HK: 'Hong Kong|香港', PH: 'Philippines|菲律賓' };

/** The half of "Moon Street|月街" for a language; Chinese has several codes. */
export function textIn(language: string, texts: string): string {
  // A text without a bar serves both languages, as the English half is the default for the Chinese
  // one.
  const [english, chinese = english] = texts.split('|');
  return language.startsWith('zh') ? chinese : english;
}

/** "21 Moon Street", or "月街21號". */
export function lineOf({ streetNo, street }: Place, language: string): string {
  const name = textIn(language, street);
  return language.startsWith('zh') ? `${name}${streetNo}號` : `${streetNo} ${name}`;
}

export function fullAddress(place: Place, language: string): string {
  const [district, region] = [place.district, place.region].map((text) => textIn(language, text));
  const line = lineOf(place, language);
  // Chinese goes from the region down to the number without separators, English the other way
  // round with commas.
  return language.startsWith('zh') ? region + district + line : `${line}, ${district}, ${region}`;
}

/** Those whose texts hold every word, in either language. */
export function placesWith(keyword: string, country?: string): Place[] {
  // A blank keyword leaves no words, and `every` holds for none, so all places of the country
  // match.
  const words = keyword.toLowerCase().split(/\s+/).filter(Boolean);
  return places.filter((place) => {
    // The street number is only in the lines. The Chinese line also lets "月街21號" match as one
    // word, which the separate parts would not.
    const texts = [
      ...[place.building, place.street, place.district, place.region, place.postal],
      ...['en', 'zh'].map((language) => lineOf(place, language)),
    ];
    const text = texts.join(' ').toLowerCase();
    return (!country || place.country === country) && words.every((word) => text.includes(word));
  });
}

/** All places, nearest first. */
export function placesAround(point: Point): Place[] {
  // Measured once per place, not at each comparison. A point without a position makes every
  // distance 0, and the stable sort then keeps the gazetteer's order.
  const distance = new Map(places.map((place) => [place, metresBetween(place, point) ?? 0]));
  // Sorts a copy, because `places` is shared and the other look-ups take the first match in its
  // order.
  return [...places].sort((a, b) => distance.get(a)! - distance.get(b)!);
}

export function placeOfPostal(postal: string | undefined): Place | undefined {
  return places.find((place) => place.postal === postal);
}

/** A place as the map service describes it. */
export function geocodingResult(place: Place, language: string) {
  // Only the country has a short name of its own, such as "HK" beside "Hong Kong".
  const part = (type: string, long_name: string) => ({
    long_name,
    short_name: type === 'country' ? place.country : long_name,
    types: [type],
  });
  return {
    place_id: place.id,
    formatted_address: fullAddress(place, language),
    address_components: [
      part('premise', textIn(language, place.building)),
      part('street_number', place.streetNo),
      part('route', textIn(language, place.street)),
      part('neighborhood', textIn(language, place.district)),
      part('administrative_area_level_1', textIn(language, place.region)),
      part('country', textIn(language, COUNTRIES[place.country] ?? place.country)),
      part('postal_code', place.postal),
    ],
    geometry: { location: { lat: place.latitude, lng: place.longitude } },
  };
}
