import { Refusal } from '../area.ts';
import type { Json, Point } from '../records.ts';
import { type Place, places } from '../seeds/places/gazetteer.ts';
import { fullAddress, lineOf, placeOfPostal, placesAround, placesWith, textIn } from './lookup.ts';

export type AddressForm = Partial<Record<string, string>>;

const SUGGESTIONS = 8;
const NEIGHBOURS = 3;

/** A place as the look-ups describe it. */
export function addressOf(place: Place, language: string) {
  const [building, street, neighborhood, admin1] = [
    place.building,
    place.street,
    place.district,
    place.region,
  ].map((text) => textIn(language, text));
  const { streetNo, postal, latitude, longitude } = place;
  const parts = { building, streetNo, street, neighborhood, admin1, region: admin1, postal };
  return {
    ...parts,
    full: fullAddress(place, language),
    line: lineOf(place, language),
    Title: building,
    backendId: place.id,
    latitude,
    longitude,
    components: parts,
  };
}

/** What a search suggests: the places that match a text, or the nearest to a point, however far. */
export function suggest({ keyword, latitude, longitude, locale = 'en' }: AddressForm) {
  const found = keyword
    ? placesWith(keyword).slice(0, SUGGESTIONS)
    : placesAround({ latitude: Number(latitude), longitude: Number(longitude) }).slice(
        0,
        NEIGHBOURS,
      );
  return found.map((place) => addressOf(place, locale));
}

/** The point of a form, which names it `lat` and `lng`, or as the records do. */
export function pointOf({ lat, lng, latitude, longitude }: AddressForm): Point | undefined {
  const [north, east] = [lat || latitude, lng || longitude];
  return north && east ? { latitude: Number(north), longitude: Number(east) } : undefined;
}

/** The place that a form is about. */
export function placeOf(form: AddressForm): Place | undefined {
  const point = pointOf(form);
  const { backendId, street } = form;
  return (
    places.find(({ id }) => id === backendId) ??
    placeOfPostal(form['postal']) ??
    (point && placesAround(point)[0]) ??
    (street ? placesWith(street)[0] : undefined)
  );
}

/** The place of a form, with what was typed laid over it. */
export function complete(form: AddressForm): Json {
  const place = placeOf(form);
  if (!place) throw new Refusal(404, 'unknown-address', 'We could not find this address.');
  const typed = Object.entries(membersOf(form)).filter(([, value]) => value);
  return { ...addressOf(place, form['locale'] ?? 'en'), ...Object.fromEntries(typed) };
}

/** A new address: with a point, and with the lines by which lists name it. */
export function toSave(form: AddressForm): Json & Point {
  const place = placeOf(form);
  const { latitude, longitude } = pointOf(form) ?? place ?? {};
  if (latitude === undefined) {
    throw new Refusal(406, 'no-place', 'Please choose an address that we can find.');
  }
  const { full, line } = place ? addressOf(place, form['locale'] ?? 'en') : {};
  return { full, line, ...membersOf(form), latitude, longitude };
}

/** What is changed of a saved address. One that has moved gets new lines. */
export function toChange(form: AddressForm): Json {
  return pointOf(form) ? toSave(form) : membersOf(form);
}

/** The address of a form, without what is about the request. */
function membersOf(form: AddressForm): Json {
  const { lat, lng, latitude, longitude, brandId, locale, autofill, geocode, ...members } = form;
  return { ...members, ...pointOf({ lat, lng, latitude, longitude }) };
}
