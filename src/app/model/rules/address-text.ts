import { textOf } from '../../util/localized';

export type AddressWord = 'streetNo' | 'block' | 'floor' | 'unit';

/** The guest's word for a part of an address: "Flat", "/F". */
export type WordFor = (part: AddressWord) => string;

/** The parts that are there. */
export const joined = (separator: string, ...parts: (string | undefined)[]) =>
  parts.filter(Boolean).join(separator);

/** Chinese names the large before the small. */
export const startsLarge = (language: string) => /^(zh|tc$)/i.test(language);

/** The parts of an address with their words: "Flat 8B", "3/F". What is missing is empty. */
export function partsOf(address: object | null | undefined, wordFor: WordFor) {
  const text = (name: string) => textOf(address, name).trim();
  return {
    text,
    wordAfter: (name: AddressWord) => text(name) && text(name) + wordFor(name),
    wordBefore: (name: AddressWord) => text(name) && `${wordFor(name)} ${text(name)}`,
  };
}

/**
 * A delivery address as it is read. In Chinese the door has a line of its own, and the number of the
 * house a word: "21號", but "21 Moon Street".
 */
export function formatOrderDeliveryAddress(
  address: object | null | undefined,
  language: string,
  wordFor: WordFor,
): string {
  const { text, wordAfter, wordBefore } = partsOf(address, wordFor);
  const line = text('line') || text('full');
  const places = [text('admin1'), text('neighborhood')];

  if (startsLarge(language)) {
    const street = line || joined(' ', ...places, text('street'), wordAfter('streetNo'));
    const door = joined(' ', wordAfter('block'), wordAfter('floor'), wordAfter('unit'));
    return joined('\n', street, door);
  }
  const house = joined(' ', text('streetNo'), text('street'));
  const street = line || joined(', ', house, ...places.reverse());
  return joined(', ', wordBefore('unit'), wordAfter('floor'), wordBefore('block'), street);
}
