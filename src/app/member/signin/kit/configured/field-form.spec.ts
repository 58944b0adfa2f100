/*
 * Checks makeFieldForm and recordOf together: which values make a form valid, and which record a
 * filled form turns into. Each case lays its values over a complete set, so it names only what it
 * changes.
 */
import type { RegField } from '../../../../util/forms/form-definitions';
import { firstNameFormatValidator } from '../../../../util/forms/validators';
import { type FieldFormSetup, makeFieldForm, NONE, recordOf } from './field-form';

const FIELDS: RegField[] = [
  { name: 'phone', input: 'phone', required: true },
  { name: 'firstName', input: 'text', required: true },
  { name: 'email', input: 'email' },
  { name: 'gender', input: 'text', options: [{ value: 'F' }] },
  { name: 'livingDistrict', input: 'region' },
  { name: 'birthdate', input: 'date' },
];
const MEI = { countryCode: '+852', phone: '51234567', firstName: 'Mei' };

/**
 * The setup is spread last, so `values` or `checks` given there replace the defaults whole instead
 * of adding to them.
 */
const formOf = (values: object, setup: Partial<FieldFormSetup> = {}, fields = FIELDS) =>
  makeFieldForm(fields, {
    values: { ...MEI, ...values },
    checks: { firstName: firstNameFormatValidator },
    ...setup,
  });

it.each<[object, boolean]>([
  [{}, true],
  [{ firstName: '' }, false],
  [{ firstName: 'A1' }, false],
  [{ phone: '5123' }, false],
  [{ phone: '7400123456', countryCode: '+44' }, true],
  [{ email: 'mei' }, false],
])('a form with %j is valid: %s', (values, isValid) => {
  // With every field locked all controls are disabled, and Angular then reports neither valid nor
  // invalid. That is why the second check asks for `invalid` to be false, not for `valid` to be
  // true.
  expect(formOf(values).valid).toBe(isValid);
  // What its user cannot change, holds nobody back.
  expect(formOf(values, { isEditable: () => false }).invalid).toBe(false);
});

it.each(['signature', 'phone'])(
  'is not held back by a required field that nobody can fill, as a %s of another name',
  (input) => {
    // Neither input is one that can be drawn under this name, so checksOf drops the required rule.
    expect(formOf({}, {}, [{ name: 'seal', input, required: true }]).valid).toBe(true);
  },
);

it.each<[object, object]>([
  [{}, { gender: null, livingDistrict: null, email: '', birthdate: null }],
  [
    { gender: NONE, livingDistrict: NONE },
    { gender: null, livingDistrict: null },
  ],
  [
    { gender: 'F', birthdate: '1990-05-17' },
    { gender: 'F', birthdate: '1990-05-17' },
  ],
])('from %j sends %j', (values, sent) => {
  // A locked field is sent like an open one, since getRawValue reads disabled controls too.
  for (const isEditable of [() => true, () => false]) {
    const record = recordOf(FIELDS, formOf(values, { isEditable }).getRawValue());
    expect(record).toMatchObject({ ...MEI, ...sent });
  }
});
