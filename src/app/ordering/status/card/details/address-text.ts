/*
 * Builds one line or block of text from the parts of an address that are filled in. The caller
 * supplies the words for block, floor and the like, so no translation is needed here.
 */
import type { PlacedAddress } from '../../../../engine/models/order/placed-order';

export type AddressWord = 'streetNo' | 'block' | 'floor' | 'unit';

/** The parts that are there. */
export const joined = (separator: string, ...parts: (string | undefined)[]) =>
  parts.filter(Boolean).join(separator);

/** A delivery address as it is read: from the large to the small in Chinese, else the other way. */
export function formatOrderDeliveryAddress(
  address: PlacedAddress | null | undefined,
  language: string,
  wordFor: (part: AddressWord) => string,
): string {
  // A missing part becomes an empty string, which joined drops, while a floor of 0 becomes '0' and
  // stays.
  const text = (name: keyof PlacedAddress) => String(address?.[name] ?? '').trim();
  const wordAfter = (name: AddressWord, gap = '') => text(name) && text(name) + gap + wordFor(name);
  const wordBefore = (name: AddressWord) => text(name) && `${wordFor(name)} ${text(name)}`;
  const line = text('line') || text('full');
  const places = [text('admin1'), text('neighborhood'), text('street')];

  // Matches zh, zh-HK or tc in either case, but not a longer code that starts with tc.
  if (/^(zh|tc$)/i.test(language)) {
    const street = line || joined(' ', ...places, wordAfter('streetNo'));
    const door = joined(' ', wordAfter('block'), wordAfter('floor'), wordAfter('unit'));
    return joined('\n', street, door);
  }
  const street = line || joined(', ', wordAfter('streetNo', ' '), ...places.reverse());
  return joined(', ', wordBefore('unit'), wordAfter('floor'), wordBefore('block'), street);
}
