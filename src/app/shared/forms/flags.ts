/** Territories that fly another country's flag, or none. */
const WITHOUT_FLAG = ['BV', 'EH', 'HM', 'SX', 'TF', 'UM'];

const TO_FLAG_LETTER = 0x1f1e6 - 'A'.charCodeAt(0);

/** The emoji of a country's flag, or "". It is the two letters of its code in another alphabet. */
export function flagOf(country: string | null | undefined): string {
  const code = country?.toUpperCase() ?? '';
  if (!/^[A-Z]{2}$/.test(code) || WITHOUT_FLAG.includes(code)) return '';
  return String.fromCodePoint(...[...code].map((letter) => letter.charCodeAt(0) + TO_FLAG_LETTER));
}
