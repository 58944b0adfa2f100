import type { DeliveryAddress } from '../../../../core/context/directory/directory-state';
import { textOf } from '../../../../core/util/localized';

export type AddressLabel = 'streetNo' | 'block' | 'floor' | 'unit';

/** The details that a guest completes at the checkout, with the most characters of each. */
export const DETAIL_LENGTHS = { block: 5, unit: 10, floor: 5 } as const;

export type AddressDetail = keyof typeof DETAIL_LENGTHS;

/** Letters of any script, digits, blanks, "/" and "-", with one letter or digit at the least. */
export const DETAIL_PATTERN = /^(?=.*[\p{L}0-9])[\p{L}\p{M}0-9 /-]+$/u;

/** Marks count as letters: Thai writes its vowels and tones with them. */
const FOREIGN_TO_DETAILS = /[^\p{L}\p{M}0-9 /-]/gu;

/** What stays of the text that was typed into a detail. */
export function filterDetail(detail: AddressDetail, typed: string): string {
  return [...typed.replace(FOREIGN_TO_DETAILS, '')].slice(0, DETAIL_LENGTHS[detail]).join('');
}

/** An address as it is written: from the district inwards in Chinese, else from the door outwards. */
export function addressText(
  address: DeliveryAddress | null | undefined,
  language: string | null | undefined,
  labelOf: (name: AddressLabel) => string,
): string {
  const part = (name: string) => textOf(address, name).trim();
  const before = (name: AddressLabel, gap = '') => part(name) && part(name) + gap + labelOf(name);
  const after = (name: AddressLabel) => part(name) && `${labelOf(name)} ${part(name)}`;
  const line = part('line') || part('full');

  if (language === 'zh' || language === 'zh-cn') {
    const street = [part('admin1'), part('neighborhood'), part('street'), before('streetNo')];
    const door = [before('block'), before('floor'), before('unit')];
    return joined([line || joined(street, ' '), joined(door, ' ')], '\n');
  }
  const street = [before('streetNo', ' '), part('street'), part('neighborhood'), part('admin1')];
  const door = [after('unit'), before('floor'), after('block')];
  return joined([...door, line || joined(street, ', ')], ', ');
}

function joined(pieces: string[], separator: string): string {
  return pieces.filter(Boolean).join(separator);
}
