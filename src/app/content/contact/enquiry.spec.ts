/*
 * Checks what presets and typed values become in the request, and which phone numbers make the
 * form valid.
 */
import type { Store } from '../../model/store/store';
import type { ContactField } from '../../util/forms/form-definitions';
import { enquiryOf, makeEnquiryForm } from './enquiry';

const FIELDS: ContactField[] = [
  { name: 'phone', input: 'phone' },
  { name: 'store', input: 'storeList' },
  { name: 'day', input: 'date' },
];
const STORES = [
  { id: 5, name: 'Star Street' },
  { id: 6, name: 'Harbour' },
] as Store[];

describe('an enquiry', () => {
  it.each([
    ['the preset store, with its name', {}, { store: '5', storeName: 'Star Street' }],
    ['the store chosen last', { store: '6' }, { store: '6', storeName: 'Harbour' }],
    ['no store', { store: '' }, { store: '', storeName: null }],
    ['no date', { day: '' }, { day: null }],
    ['a date without zeros', { day: '2024-03-05' }, { day: '2024-3-5' }],
    ['a phone with its code', { phone: '12345678' }, { phone: '+852 12345678' }],
  ])('sends %s', (_, typed, sent) => {
    const form = makeEnquiryForm(FIELDS, { countryCode: '+852', store: 5 });
    form.patchValue(typed);
    // Each row names only the members it is about. The preset store 5 comes back as '5', because
    // the controls hold strings.
    expect(enquiryOf(FIELDS, form, STORES)).toMatchObject(sent);
  });

  // No field is required here, so an empty phone passes, while blanks alone count as input and
  // fail. Seven digits are one too few.
  it.each([
    ['', true],
    ['  12345678 ', true],
    ['1234567', false],
    ['1234567a', false],
    ['   ', false],
  ])('with the phone "%s" is valid: %s', (phone, isValid) => {
    const form = makeEnquiryForm(FIELDS, { phone });
    expect(form.valid).toBe(isValid);
  });
});
