/** The details that a guest completes at the checkout, with the most characters of each. */
export const DETAIL_LENGTHS = { block: 5, unit: 10, floor: 5 } as const;

export type AddressDetail = keyof typeof DETAIL_LENGTHS;

/** Not every building has blocks. */
export const isRequired = (detail: AddressDetail): boolean => detail !== 'block';

/** Letters of any script, digits, blanks, "/" and "-", with one letter or digit at the least. */
export const DETAIL_PATTERN = /^(?=.*[\p{L}0-9])[\p{L}\p{M}0-9 /-]+$/u;

/** Marks count as letters: Thai writes its vowels and tones with them. */
const FOREIGN_TO_DETAILS = /[^\p{L}\p{M}0-9 /-]/gu;

/** What stays of the text that was typed into a detail. */
export function filterDetail(detail: AddressDetail, typed: string): string {
  return [...typed.replace(FOREIGN_TO_DETAILS, '')].slice(0, DETAIL_LENGTHS[detail]).join('');
}
