/*
 * Runs the form validators directly on bare control groups, with no component or template. The
 * phone table pairs a calling code and number with a brand's field list, which decides whether a
 * configured pattern or the general rules apply. The password cases cover format and repetition.
 */
import { FormControl, FormGroup } from '@angular/forms';
import type { FormField } from './form-definitions';
import {
  countryPhoneValidator,
  loginPasswordFormatValidator,
  passwordMatchesConfirmValidator,
} from './login-validators';

const groupOf = (values: Record<string, string>) =>
  new FormGroup(
    Object.fromEntries(Object.entries(values).map(([name, text]) => [name, new FormControl(text)])),
  );

const withRegex = (regex: string) => [{ name: 'phone', regex }];
/**
 * Both keys contain "+852-phone-regex" and the last match wins, so "2" passes and "1" fails. "+65"
 * matches neither key and falls back to the general rules.
 */
const OWN = withRegex(JSON.stringify({ '+852-phone-regex': '^1$', 'new+852-phone-regex': '^2$' }));

it.each<[string, string, FormField[] | undefined, boolean]>([
  ['+852', '91234567', [], true],
  ['+852', '9123', [], false],
  ['+852', '9123', undefined, true],
  ['+852', '', [], true],
  // Guernsey shares the code and comes first.
  ['+44', '7400123456', [], true],
  ['+999', '91234567', [], false],
  ['+852', '2', OWN, true],
  ['+852', '1', OWN, false],
  ['+852', '91234567', OWN, false],
  ['+65', '81234567', OWN, true],
  ['+852', '91234567', withRegex('^1$'), true],
])('the phone %s %s with the fields %j passes: %s', (countryCode, phone, fields, passes) => {
  const errors = countryPhoneValidator(fields)(groupOf({ countryCode, phone }));
  expect(errors).toEqual(passes ? null : { phoneInvalid: true });
});

it.each([
  ['abc1', true],
  ['1ABC', true],
  ['', true],
  ['abcABC', false],
  ['1234', false],
])('the password "%s" passes: %s', (password, passes) => {
  expect(loginPasswordFormatValidator(new FormControl(password)) === null).toBe(passes);
});

it('wants the password repeated', () => {
  const errors = (confirm: string) =>
    passwordMatchesConfirmValidator(groupOf({ password: 'abc1', confirm }));
  // An empty repeat fails here, whereas the format check lets an empty password pass.
  expect([errors('abc1'), errors('')]).toEqual([null, { passwordNotMatch: true }]);
});
