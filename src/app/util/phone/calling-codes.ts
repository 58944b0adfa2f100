import type { CallingCode, FormDefinitions } from '../forms/form-definitions';
import { countryCallingCodes, isPhoneValid } from './phone-numbers';

/** Whether one of the regions that share the code ("+44") takes the number. */
export function isPhoneOfCallingCode(
  phone: string,
  code: string | null | undefined,
  pattern?: string,
): boolean {
  return Object.entries(countryCallingCodes).some(
    ([region, digits]) => `+${digits}` === code && isPhoneValid(phone, region, pattern),
  );
}

/** Whether the list offers the code, blanks in it aside. */
export function isINCountryCodes(
  countryCodes: readonly CallingCode[] | null | undefined,
  code: string | null | undefined,
): boolean {
  const wanted = withoutBlanks(code);
  return !!wanted && !!countryCodes?.some((entry) => entry.code === wanted);
}

/** The code that a form starts with: the member's own if it is offered, else the brand's. */
export function startingCallingCode(
  form: FormDefinitions | null | undefined,
  ownCode?: string | null,
): string {
  const { countryCodes, countryCode } = form ?? {};
  const isOffered = isINCountryCodes(countryCodes, ownCode);
  return withoutBlanks(isOffered ? ownCode : countryCode || countryCodes?.[0]?.code);
}

/**
 * The number that a form starts with. Where the code of the person's own is not on offer the phone
 * stays empty, or the number would be a stranger's.
 */
export function startingNumber(
  form: FormDefinitions | null | undefined,
  own: { countryCode?: string | null; phone?: string | null },
): { countryCode: string; phone: string } {
  const countryCode = startingCallingCode(form, own.countryCode);
  const isForeign = !!own.countryCode && withoutBlanks(own.countryCode) !== countryCode;
  return { countryCode, phone: (!isForeign && own.phone) || '' };
}

function withoutBlanks(code: string | null | undefined): string {
  return code?.replaceAll(' ', '') ?? '';
}
