/* Form validators. Forms look their messages up by the error keys, so the odd spellings stay. */
import type { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import {
  isEmailValid,
  isEmptyInputValue,
  isEmptyOrWhiteSpace,
  isNameVaild,
  isPasswordVaild,
  isPhoneNumberVaild,
} from './checks';

/** Patterns by name, in the order in which they are tested. */
export type PatternMap = Map<string, RegExp>;

type Verdict = ValidationErrors | null;

const EMAIL =
  /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}])|(([a-zA-Z\-0-9]+\.)+[a-zA-Z]{2,}))$/;

/** For an optional e-mail field. */
export function emailValidator({ value }: AbstractControl): Verdict {
  return !value || EMAIL.test(value) ? null : { email: true };
}

/** For a required e-mail field: an empty value fails. */
export function emailFormatValidator({ value }: AbstractControl): Verdict {
  return isEmailValid(value) ? null : { 'email format': 'email invaild' };
}

export function phoneValidator({ value }: AbstractControl): Verdict {
  const passes = isEmptyInputValue(value) || isPhoneNumberVaild(String(value));
  return passes ? null : { 'mobile phone invaild': 'phone number invaild' };
}

export function passwordFormatValidator({ value }: AbstractControl): Verdict {
  return isPasswordVaild(value) ? null : { invalidPassword: true };
}

/** The value must repeat the form's `password`. */
export function confirmPasswordFormatValidator({ value, root }: AbstractControl): Verdict {
  return value === root.value?.password ? null : { passwordNotEqual: true };
}

/** The value must repeat the form's `email`. */
export function confirmEmailFormatValidator({ value, root }: AbstractControl): Verdict {
  return value === root.value?.email ? null : { emailNotMatch: true };
}

export function firstNameFormatValidator({ value }: AbstractControl): Verdict {
  return isNameVaild(value) ? null : { nameformat: true };
}

export const lastNameFormatValidator = firstNameFormatValidator;

/** Refuses a value of blanks only; an empty one is left to the `required` rule. */
export function isEmptyOrWhiteSpaceValidator({ value }: AbstractControl): Verdict {
  const passes = isEmptyInputValue(value) || !isEmptyOrWhiteSpace(String(value));
  return passes ? null : { emptyOrWhiteSpaceOnly: true };
}

/** A validator that reports the name of the first pattern that a value fails. */
export function multipleRegexValidator(patterns: PatternMap): ValidatorFn {
  return ({ value }) => {
    const failed = value && [...patterns].find(([, pattern]) => !pattern.test(value));
    return failed ? { [failed[0]]: true } : null;
  };
}

/** Compiles the named pattern texts of a brand's form definition. */
export function parseRegex(texts: Record<string, string>): PatternMap {
  return new Map(Object.entries(texts).map(([name, text]) => [name, new RegExp(text)]));
}

/** The patterns of a name field for which the brand has configured none. */
export function nameDefaultRegex(limit?: number | string | null): PatternMap {
  return parseRegex({
    'no-punctuation': '^[^,;]+$',
    ...(limit ? { 'limit-character': `^[a-zA-Z\\u4e00-\\u9eff\\s]{1,${limit}}$` } : {}),
  });
}
