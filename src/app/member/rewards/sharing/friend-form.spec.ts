/*
 * Puts each calling code and number through makeFriendForm twice, without and with asNumber, and
 * compares both verdicts. The cases use the seeded definitions, a brand's own pattern and a
 * pattern that cannot be read.
 */
import { initDocument } from '../../../../../backend/seeds/brand/brand';
import type { FormDefinitions } from '../../../util/forms/form-definitions';
import { makeFriendForm } from './friend-form';

const { form } = initDocument.context;
const patterned = (regex: string): FormDefinitions => ({
  countryCode: '+852',
  regFields: [{ name: 'phone', input: 'phone', regex }] as FormDefinitions['regFields'],
});
/**
 * The field holds JSON inside a string literal, so backslashes are doubled twice. What remains
 * asks for a 7, three digits, a space and four digits.
 */
const own = patterned('{"+852-phone-regex":"^7\\\\d{3} \\\\d{4}$"}');

// The two flags are the verdicts without and with asNumber. They differ only for 7000 1234, whose
// space the brand's pattern wants and the digits rule refuses.
it.each<[string, FormDefinitions, string, string, boolean, boolean]>([
  ['a number of the region', form as FormDefinitions, '+852', '55120102', true, true],
  ['one that is too short', form as FormDefinitions, '+852', '5512', false, false],
  ['a code without a region', form as FormDefinitions, '+9999', '55120102', false, false],
  ['no code', form as FormDefinitions, '', '55120102', false, false],
  ['the brand’s own pattern alone', own, '+852', '7000 1234', true, false],
  ['a number against that pattern', own, '+852', '55120102', false, false],
  ['a pattern that is none', patterned('^5'), '+852', '55120102', true, true],
])('%s', (_, definitions, countryCode, phone, isValid, isNumberValid) => {
  const judged = [false, true].map((asNumber) => {
    const friend = makeFriendForm(definitions, { asNumber });
    // The number first: its error must go when the code changes.
    friend.controls.countryCode.setValue('+1');
    friend.controls.phone.setValue(phone);
    friend.controls.countryCode.setValue(countryCode);
    return friend.valid;
  });
  expect(judged).toEqual([isValid, isNumberValid]);
});
