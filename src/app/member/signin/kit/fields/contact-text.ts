import type { Identity } from '../../../../engine/login/login-records';

/** Where a code goes, as its user reads it: the address, or the whole number. */
export function contactText({ email, countryCode, phone }: Identity): string {
  return email ?? `${countryCode} ${phone}`;
}
