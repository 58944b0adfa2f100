/* An address as each screen writes it. Records of the back end differ from what the form holds. */
import type { DeliveryAddress } from '../../../core/context/directory/directory-state';
import {
  formatOrderDeliveryAddress,
  partsOf,
  startsLarge,
  type WordFor,
} from '../../../model/rules/address-text';
import { textOf } from '../../../util/localized';

type Address = DeliveryAddress | null | undefined;

/** For a row of the delivery tab: put together from the parts, in Chinese on two lines. */
export function rowText(address: Address, language: string, wordFor: WordFor): string {
  const parts = Object.entries(address ?? {}).filter(([, value]) => value !== 0);
  return partsText(Object.fromEntries(parts), language, wordFor);
}

/** For a row of the address book: on one line, and from the whole text where the parts lack. */
export function bookText(address: Address, language: string, wordFor: WordFor): string {
  const line = partsText(address, language, wordFor).replace('\n', ' ');
  return line || textOf(address, 'full').trim() || textOf(address, 'line').trim();
}

/** For the page that confirms an address. `typed` serves where the record has no street line. */
export function confirmText(
  address: Address,
  typed: string | undefined,
  language: string,
  wordFor: WordFor,
): string {
  const hasLine = textOf(address, 'line').trim() || textOf(address, 'full').trim();
  return hasLine ? formatOrderDeliveryAddress(address, language, wordFor) : (typed ?? '').trim();
}

/** For an address that has just been typed. The form names district and region its own way. */
export function typedText(address: Address, language: string, wordFor: WordFor): string {
  const { text, wordAfter, wordBefore } = partsOf(address, wordFor);
  const pieces: [text: string, end: string][] = startsLarge(language)
    ? [
        [text('region'), ' '],
        [text('district'), ' '],
        [text('street'), ' '],
        [wordAfter('streetNo'), ' '],
        [wordAfter('block'), ''],
        [wordAfter('floor'), ''],
        [wordAfter('unit'), ''],
      ]
    : [
        [wordBefore('unit'), ', '],
        [wordAfter('floor'), ', '],
        [wordBefore('block'), ', '],
        [text('streetNo'), ' '],
        [text('street'), ', '],
        [text('district'), ', '],
        [text('region'), ' '],
      ];
  return pieces.map(([piece, end]) => piece && piece + end).join('');
}

function partsText(address: Address, language: string, wordFor: WordFor): string {
  return formatOrderDeliveryAddress({ ...address, line: '', full: '' }, language, wordFor);
}
