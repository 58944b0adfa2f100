/*
 * Checks both ends of a registration: what it is opened with, and the record it sends. The table
 * feeds readOpening pairs of navigation state and dialog input against one form, and the last test
 * compares a whole record from registrationRecord.
 */
import type { RegField } from '../../../../util/forms/form-definitions';
import { type Opening, readOpening, type RegisterInput, type RegisterState } from './opening';
import { type Registration, registrationRecord } from './registration-record';

const FORM = { countryCode: '+852' };
const BEN = { firstName: 'Ben', phone: '55120143', countryCode: '+60' };

// State goes before input, and input before the form: '5' wins over '6', and '+65' over '+852'.
// Verified data without a member counts as unverified, so the stage stays 0.
it.each<[RegisterState, RegisterInput, Partial<Opening>, object]>([
  [{}, {}, { type: 'phone', stage: 0 }, { countryCode: '+852', phone: '', email: '' }],
  [
    {},
    { countryCode: '+65', phone: '91234567' },
    { stage: 0 },
    { countryCode: '+65', phone: '91234567' },
  ],
  [{ phone: '5', countryCode: '+60' }, { phone: '6' }, {}, { phone: '5', countryCode: '+60' }],
  [{ autoFillGender: true }, {}, {}, { gender: 'O' }],
  [{ verifiedData: { token: 'T' } }, {}, { stage: 0, verified: undefined }, {}],
  [{ verifiedData: { member: BEN, otpType: 'email' } }, {}, { stage: 2, type: 'email' }, BEN],
])('opened with %j and %j', (state, input, opening, values) => {
  const read = readOpening(state, input, FORM);
  expect(read).toMatchObject(opening);
  expect(read.values).toMatchObject(values);
});

const FIELDS: RegField[] = [
  { name: 'firstName', input: 'text' },
  { name: 'birthdate', input: 'date' },
];
const REGISTRATION: Registration = {
  type: 'phone',
  values: { phone: '5', countryCode: '+852', firstName: '', birthdate: '1990-05-17T00:00' },
  code: '123456',
  optIns: { marketing: true },
  socialIds: { googleId: '', facebookId: 'F' },
};

// FIELDS has no phone, yet '5' is sent. The empty googleId is dropped, and the birthdate is cut to
// its day.
it('sends the verified contact even if the brand asks for none, and no empty id', () => {
  expect(registrationRecord(FIELDS, REGISTRATION)).toEqual({
    phone: '5',
    countryCode: '+852',
    firstName: '',
    birthdate: '1990-05-17',
    code: '123456',
    marketing: true,
    referralCode: null,
    joinChannel: undefined,
    facebookId: 'F',
  });
});
