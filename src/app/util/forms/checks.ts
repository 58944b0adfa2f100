/* Yes-or-no checks of typed text, beneath the form validators. */
import { isObject } from '../is-object';
import { parseJson } from '../parse-json';

const ATOM = "[a-z0-9!#$%&'*+/=?^_`{|}~-]";
const LABEL = '[a-z0-9](?:[a-z0-9-]*[a-z0-9])?';
/** Not anchored: one character before the "@" is enough to know that an address is in there. */
const HOLDS_EMAIL = new RegExp(`${ATOM}@${LABEL}\\.[a-z0-9]`);
const EMAIL_FAULTS = [
  /\.web/,
  /\.\./,
  /^\./,
  /<.*>$/s,
  /@.*@/s,
  /\)$/,
  /\.[^.]{3,}\d$/, // a long last part that ends in a digit
];

/** Whether the text holds an e-mail address and none of the usual slips. */
export function isEmailValid(value: unknown): boolean {
  if (typeof value !== 'string') return false;
  const text = value.toLowerCase();
  return HOLDS_EMAIL.test(text) && !EMAIL_FAULTS.some((fault) => fault.test(text));
}

/** A password needs a letter and a digit; its length is free. */
export function isPasswordVaild(text: string | null | undefined): boolean {
  return !!text && asLetter(text) && hasNumber(text);
}

/** No name at all, or up to 20 Latin letters, ideographs and blanks. */
export function isNameVaild(text: string | null | undefined): boolean {
  return !text || /^[a-zA-Z\u4e00-\u9fff\s]{1,20}$/.test(text);
}

/** At least eight digits, blanks around them aside. */
export function isPhoneNumberVaild(text: string | null | undefined): boolean {
  return /^\s*\d{8,}\s*$/.test(text ?? '');
}

/** Missing or the empty text; 0 and false are values. */
export function isEmptyInputValue(value: unknown): boolean {
  return value === undefined || value === null || value === '';
}

export function isEmptyOrWhiteSpace(text: string): boolean {
  return /^\s*$/.test(text);
}

export function onlyHasNumber(text: string): boolean {
  return /^\d+$/.test(text);
}

export function hasNumber(text: string): boolean {
  return /\d/.test(text);
}

/** Whether the text holds a Latin letter. */
export function asLetter(text: string): boolean {
  return /[A-Za-z]/.test(text);
}

/** Whether the text is the JSON of a record or a list. */
export function isValidJson(text: string | null | undefined): boolean {
  return isObject(parseJson(text ?? ''));
}
