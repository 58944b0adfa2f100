/** How a card's number and expiry are shown while they are typed. */
import { formatCreditCard, formatDate, getCreditCardType, registerCursorTracker } from 'cleave-zen';

/** Month, then a year of two digits or of four. */
export type ExpiryFormat = ['m', 'y' | 'Y'];

/** A separator only comes with the digit after it, so that it can be erased. */
const LAZY = { delimiterLazyShow: true };

export const digitsOf = (text: string): string => text.replace(/\D/g, '');

export const formatNumber = (text: string): string => formatCreditCard(digitsOf(text), LAZY);

export const formatExpiry = (text: string, datePattern: ExpiryFormat): string =>
  formatDate(digitsOf(text), { ...LAZY, datePattern });

/** Such as "visa", "mastercard" or "amex"; "unknown" until the digits tell. */
export function cardType(number: string): string {
  const type: string = getCreditCardType(number);
  return type === 'general' ? 'unknown' : type;
}

/** Keeps the caret at its digit when the text is formatted anew. It lasts as long as the input. */
export function keepCaret(input: HTMLInputElement): void {
  registerCursorTracker({ input, delimiters: [' ', '/'] });
}
