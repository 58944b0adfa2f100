import { onlyHasNumber } from '../forms/checks';
import { PHONE_REGIONS } from './phone-regions';

const DEFAULT_REGION = 'HK';

/** Region → calling code without "+". Regions that share a code keep their alphabetical order. */
export const countryCallingCodes: Readonly<Record<string, string>> = Object.fromEntries(
  PHONE_REGIONS.map(([region, code]) => [region, code]),
);

/** Region → pattern of a whole mobile number in national form. */
export const countryPhoneReg: Readonly<Record<string, string>> = Object.fromEntries(
  PHONE_REGIONS.map(([region, , pattern]) => [region, pattern]),
);

/** Calling code → length of a national number, exact or as "min-max". */
const PHONE_LENGTHS: Readonly<Record<string, number | string | undefined>> = {
  852: 8,
  853: 8,
  65: 8,
  60: 10,
  886: 10,
  86: 11,
  62: '8-12',
  33: '7-14',
  61: '8-9',
  673: '6-7',
};

/** How a valid number divides into calling code and national number. */
export interface PhoneParts {
  isSeparate?: boolean;
  isIncludingCode?: boolean;
  separateSymbol?: string | null;
  noCodePhone?: string;
}

/** The region's calling code; Hong Kong's for an unknown region. */
export function getCountryCallingCode(region?: string | null): string {
  return countryCallingCodes[region && isKnown(region) ? region : DEFAULT_REGION];
}

export function getPhoneLength(region?: string | null): number | string | undefined {
  return PHONE_LENGTHS[getCountryCallingCode(region)];
}

/** The first region with exactly this calling code (no "+"), else Hong Kong. */
export function findCountryByCodes(code: string | null | undefined): string {
  return PHONE_REGIONS.find((row) => row[1] === code)?.[0] ?? DEFAULT_REGION;
}

/** Whether the text, exactly as typed, is a mobile number of the region. A pattern decides alone. */
export function isPhoneValid(
  phone: string,
  region?: string | null,
  pattern?: string | null,
): boolean {
  if (pattern) return new RegExp(pattern).test(phone);
  region ??= DEFAULT_REGION;
  if (isKnown(region)) return new RegExp(countryPhoneReg[region]).test(phone);

  // An unknown region has the default calling code, whose numbers are of one length.
  const code = getCountryCallingCode(region);
  const length = getPhoneLength(region);
  const fits =
    phone.length === length || (phone.startsWith(code) && isLengthWithCode(phone, region));
  return fits && onlyHasNumber(phone);
}

/** Takes a valid number apart; the empty record for an invalid one. */
export function isPhoneIncludingCode(phone: string, region?: string | null): PhoneParts {
  if (!isPhoneValid(phone, region)) return {};

  const codeLength = getCountryCallingCode(region).length;
  const isIncludingCode = phone.length !== getPhoneLength(region);
  const isSeparate = isIncludingCode && !isLengthWithCode(phone, region);
  return {
    isSeparate,
    isIncludingCode,
    separateSymbol: isSeparate ? phone[codeLength] : null,
    noCodePhone: isIncludingCode ? phone.slice(codeLength + (isSeparate ? 1 : 0)) : phone,
  };
}

function isKnown(region: string): boolean {
  return Object.hasOwn(countryCallingCodes, region);
}

function isLengthWithCode(phone: string, region?: string | null): boolean {
  return phone.length - getCountryCallingCode(region).length === getPhoneLength(region);
}
