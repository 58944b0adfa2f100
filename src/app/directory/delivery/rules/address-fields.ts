/* The brand's address fields, as the pages that take an address in draw and check them. */
import { FormControl, FormRecord, type ValidatorFn, Validators } from '@angular/forms';
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import type { MapPosition } from '../../../platform/device/location/location.service';
import type { AddressField } from '../../../util/forms/form-definitions';
import { patternValidator } from '../../../util/forms/keyed-patterns';
import { textOf } from '../../../util/localized';
import type { EntryRules } from './entry-rules';

export type NamedField = AddressField & { name: string };

type Point = Pick<DeliveryAddress, 'lat' | 'lng' | 'latitude' | 'longitude'>;

export type AddressForm = FormRecord<FormControl<string>>;

/** The fields that find an address. All these are copies: the checkout reads the same setting. */
export function searchFields(settings: readonly AddressField[]): NamedField[] {
  return settings
    .filter(({ autofill }) => autofill)
    .map((field) => ({ ...field, name: field.name || field.input || '' }));
}

/** The fields that make the address up, in order, each saying whether it must be filled. */
export function partFields(settings: readonly AddressField[], rules: EntryRules): NamedField[] {
  return settings
    .filter((field): field is NamedField => !field.autofill && !!field.name)
    .map((field) => {
      const name = rules.renames[field.name] ?? field.name;
      const required = name !== rules.unasked && (!!field.required || isNeeded(name, rules));
      return { ...field, name, required, editable: field.editable ?? true };
    });
}

export function addressForm(fields: readonly NamedField[], rules: EntryRules): AddressForm {
  const controls = fields.map((field) => {
    const validators = validatorsOf(field, rules);
    return [field.name, new FormControl('', { nonNullable: true, validators })];
  });
  return new FormRecord(Object.fromEntries(controls));
}

/** What a record of the back end has for the fields; the empty text where it has nothing. */
export function valuesOfRecord(
  record: DeliveryAddress,
  names: readonly string[],
  { renames }: EntryRules,
): Record<string, string> {
  const isWhole = Object.keys(renames).every((name) => record[name]);
  const renamed = Object.entries(renames).map(([theirs, ours]) => [ours, record[theirs]]);
  const source = isWhole ? { ...record, ...Object.fromEntries(renamed) } : record;
  const valueOf = (name: string) => textOf(source, name) || textOf(source.components, name);
  return Object.fromEntries(names.map((name) => [name, valueOf(name)]));
}

/** What a place on the map has for the fields, by the kinds of its parts. */
export function valuesOfPlace(
  place: google.maps.places.PlaceResult | google.maps.GeocoderResult,
  fields: readonly NamedField[],
): Record<string, string> {
  const point = place.geometry?.location;
  const parts: Partial<Record<string, string>> = {
    ...Object.fromEntries(
      (place.address_components ?? []).map(({ types, long_name }) => [types[0], long_name]),
    ),
    formatted_address: place.formatted_address,
    ...(point && { lat: String(point.lat()), lng: String(point.lng()) }),
  };
  const valueOf = ({ component = '', components = [] }: NamedField) =>
    components.flatMap((kind) => parts[kind] || []).join(' ') || parts[component] || '';
  return Object.fromEntries(fields.map((field) => [field.name, valueOf(field)]));
}

/** The point of a record, which the back end names one way and the forms another. */
export function pointOf(record: Point | null | undefined): MapPosition | undefined {
  const lat = record?.lat ?? record?.latitude;
  const lng = record?.lng ?? record?.longitude;
  return lat != null && lng != null ? { lat: Number(lat), lng: Number(lng) } : undefined;
}

function isNeeded(name: string, { needed }: EntryRules): boolean {
  return needed.some((part) => name.toLowerCase().includes(part));
}

/** The map's page counts the brand's own `required` only while the field is on screen. */
function validatorsOf({ name, required, regex }: NamedField, rules: EntryRules): ValidatorFn[] {
  if (!rules.keepsBrandRules) return isNeeded(name, rules) ? [Validators.required] : [];
  const pattern = name === rules.unasked ? null : regex;
  return [...(required ? [Validators.required] : []), patternValidator(name, pattern)];
}
