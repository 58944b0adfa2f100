/* The validators that the forms of sign-in, registration and checkout share. */
import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import { isPhoneOfCallingCode } from '../phone/calling-codes';
import type { FormField } from './form-definitions';
import { keyedPatterns } from './keyed-patterns';
import { passwordFormatValidator } from './validators';

export { isEmailValid as isLoginEmailValid } from './checks';
export { confirmPasswordFormatValidator as loginConfirmPasswordValidator } from './validators';

/**
 * For a group with the controls `countryCode` and `phone`. The phone field of `fields` may bring a
 * pattern for a calling code. Without `fields` every number passes; an empty list keeps the rules.
 */
export function countryPhoneValidator(fields?: readonly FormField[] | null): ValidatorFn {
  if (!fields) return () => null;
  const patterns = Object.entries(
    keyedPatterns(fields.find(({ name }) => name === 'phone')?.regex) ?? {},
  );
  return (group) => {
    const phone: string | null | undefined = group.get('phone')?.value;
    const code: string | null | undefined = group.get('countryCode')?.value;
    const pattern = patterns.filter(([key]) => key.includes(`${code}-phone-regex`)).at(-1)?.[1];
    return !phone || isPhoneOfCallingCode(phone, code, pattern) ? null : { phoneInvalid: true };
  };
}

/** A letter and a digit; an empty value is left to the `required` rule. */
export function loginPasswordFormatValidator(control: AbstractControl): ValidationErrors | null {
  return control.value ? passwordFormatValidator(control) : null;
}

/** For a group with the controls `password` and `confirm`. */
export const passwordMatchesConfirmValidator = passwordRepeatedIn('confirm');

function passwordRepeatedIn(name: string): ValidatorFn {
  return (group) =>
    group.get('password')?.value === group.get(name)?.value ? null : { passwordNotMatch: true };
}
