/*
 * Checks how brand settings become fields, validators and values, mostly under the rules of the
 * form and of the pin side by side. The functions are called directly, with plain objects for
 * settings, records and places.
 */
import type { AddressField } from '../../../util/forms/form-definitions';
import {
  addressForm,
  partFields,
  searchFields,
  valuesOfPlace,
  valuesOfRecord,
} from './address-fields';
import { FORM_RULES, PIN_RULES } from './entry-rules';

/**
 * Each key is the error to report when its pattern fails: "x" is too short, while "xyz" is long
 * enough but has no digit.
 */
const KEYED = JSON.stringify({ 'too-short': '^..', 'no-digit': '\\d' });

/** The form's errors for a field that holds the value, under the rules of the form and of the pin. */
function errorsOf(field: AddressField, value: string) {
  // The form comes first and the pin second, the order in which the table lists its errors.
  return [FORM_RULES, PIN_RULES].map((rules) => {
    const fields = partFields([field], rules);
    // Looked up by the name after `partFields`, which may rename the field.
    const control = addressForm(fields, rules).controls[fields[0].name];
    control.setValue(value);
    return Object.keys(control.errors ?? {}).join();
  });
}

// An empty text stands for no error. The pin ignores the brand's `required` and `regex`, and the
// form does so for "building" alone.
it.each<[AddressField, string, form: string, pin: string]>([
  [{ name: 'street', required: true }, '', 'required', ''],
  [{ name: 'street' }, '', '', ''],
  [{ name: 'FloorNo' }, '', 'required', 'required'],
  [{ name: 'building', required: true, regex: '^\\d+$' }, '', '', 'required'],
  [{ name: 'building', regex: '^\\d+$' }, 'x', '', ''],
  [{ name: 'floor', regex: '^\\d+$' }, '1a', 'floor-regex', ''],
  [{ name: 'gate', regex: '^\\d+$' }, '', '', ''],
  [{ name: 'gate', regex: KEYED }, 'x', 'too-short', ''],
  [{ name: 'gate', regex: KEYED }, 'xyz', 'no-digit', ''],
])('%j with "%s" fails with "%s" on the form and "%s" on the map', (field, value, ...errors) => {
  expect(errorsOf(field, value)).toEqual(errors);
});

const SETTINGS: AddressField[] = [
  { input: 'gmap', autofill: true },
  { name: 'unit' },
  { title: 'Heading' },
  { name: 'street', component: 'route' },
  { name: 'neighborhood', component: 'locality', components: ['ward', 'town'] },
  { name: 'admin1', component: 'region', components: ['state'] },
];

it('names a search after its kind, and leaves the setting as it is', () => {
  // A deep copy, to show at the end that the shared settings were not written to.
  const before = structuredClone(SETTINGS);
  expect(searchFields(SETTINGS).map(({ name }) => name)).toEqual(['gmap']);
  const names = [FORM_RULES, PIN_RULES].map((rules) =>
    partFields(SETTINGS, rules).map(({ name }) => name),
  );
  expect(names).toEqual([
    ['unit', 'street', 'district', 'region'],
    ['unit', 'street', 'neighborhood', 'admin1'],
  ]);
  expect(SETTINGS).toEqual(before);
});

it('takes from a record what the fields ask for, also from its components', () => {
  const record = {
    unit: '8B',
    neighborhood: 'Wan Chai',
    admin1: 'Island',
    components: { street: 'Moon Street', unit: 'unused' },
  };
  const names = ['unit', 'street', 'district', 'region', 'note'];
  // "unit" comes from the record itself, which goes before its components; "street" is found only
  // in the components.
  expect(valuesOfRecord(record, names, FORM_RULES)).toEqual({
    unit: '8B',
    street: 'Moon Street',
    district: 'Wan Chai',
    region: 'Island',
    note: '',
  });
});

it('fills the fields from the parts of a place, several parts before one', () => {
  // Only the first type of a part counts, so "political" plays no role.
  const part = (long_name: string, ...types: string[]) => ({ long_name, short_name: '', types });
  const place = {
    address_components: [
      part('Moon Street', 'route', 'political'),
      part('Wan Chai', 'town'),
      part('East', 'ward'),
      part('Island', 'region'),
    ],
  };
  // The order of `components` decides, not that of the place: "ward" before "town" gives "East Wan
  // Chai". No part is a "state", so "admin1" falls back to its single component, "region".
  expect(valuesOfPlace(place, partFields(SETTINGS, PIN_RULES))).toEqual({
    unit: '',
    street: 'Moon Street',
    neighborhood: 'East Wan Chai',
    admin1: 'Island',
  });
});
