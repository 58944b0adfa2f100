/*
 * Checks the path from a member's record through the profile form to what a save would send,
 * without drawing a page. The helper runs the same steps for each case: it picks the visible
 * fields, builds the form in edit mode and reads the changes back. The first test looks at which
 * fields go out, the second at how a month and a day become a time.
 */
import type { MemberRecord, MembershipRecord } from '../../../../core/context/member/member-record';
import type { RegField } from '../../../../util/forms/form-definitions';
import { profileFields } from './profile-fields';
import { changesOf, makeProfileForm } from './profile-form';

/**
 * Mixes locked and open fields. The phone, the promo code, the password and the hidden referral
 * code must all be missing from the result, though three of them are editable.
 */
const FIELDS: RegField[] = [
  { name: 'phone', input: 'phone' },
  { name: 'firstName', input: 'name', editable: true },
  { name: 'lastName', input: 'text' },
  { name: 'birthdate', input: 'date' },
  { name: 'livingDistrict', input: 'region', editable: true },
  { name: 'promoCode', input: 'text', editable: true },
  { name: 'password', input: 'password', editable: true },
  { name: 'referralCode', input: 'text', editable: true },
];
const MEI = { countryCode: '+852', phone: '51234567', firstName: 'Mei', livingDistrict: 'kt' };

/**
 * The fields are copies, so what the form opens in them does not leak into FIELDS and the next
 * case.
 */
function edit(member: MemberRecord, membership: MembershipRecord = {}) {
  const profile = { form: { regFields: FIELDS }, member, membership };
  const fields = profileFields(profile, ['referralCode']);
  const lacksBirthday = !membership.bmonth || !membership.bday;
  const form = makeProfileForm(fields, profile, { isEditMode: true, lacksBirthday });
  return { form, changes: () => changesOf(fields, form) };
}

it('sends what may be changed: also what is locked but empty, and what is not drawn', () => {
  const { changes } = edit({ ...MEI, extra: { kavriloCardNo: '1' } }, { marketing: true });
  expect(changes()).toEqual({
    firstName: 'Mei',
    lastName: '',
    livingDistrict: 'kt',
    birthdate: null,
    bmonth: '',
    bday: '',
    marketing: true,
    kavriloCardNo: '1',
  });
  // Here the last name and the birthday are known, so both stay locked. The birthday is still
  // sent, because the raw value of a disabled group includes its controls.
  const complete = edit({ ...MEI, lastName: 'Chan' }, { bmonth: 5, bday: 7 });
  expect(Object.keys(complete.changes())).not.toEqual(expect.arrayContaining(['lastName']));
  expect(complete.changes()).toMatchObject({ marketing: false, bmonth: '5', bday: '7' });
  expect(complete.form.birthday.disabled).toBe(true);
});

// Months count from 1 here and from 0 in Date, so "3" and "17" give new Date(2000, 2, 17). The
// year 2000 is a leap year, which lets 29 February pass.
it.each([
  ['3', '17', new Date(2000, 2, 17).getTime(), true],
  ['2', '29', new Date(2000, 1, 29).getTime(), true],
  ['2', '31', expect.any(Number), false],
  ['2', '', null, true],
  ['null', 'null', null, true],
])('a birthday in month %s on day %s is sent as %s', (bmonth, bday, birthdate, isValid) => {
  // This member has no birthday, so the group is enabled; a disabled one would never count as
  // valid.
  const { form, changes } = edit(MEI);
  form.birthday.setValue({ bmonth, bday });
  expect(changes()).toMatchObject({ birthdate, bmonth, bday });
  expect(form.birthday.valid).toBe(isValid);
});
