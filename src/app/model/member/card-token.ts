import { Data } from '../data';
import type { Id } from '../id';

/** A saved payment card. */
export class CardToken extends Data {
  id?: Id;
  /** The gateway that stores the card. */
  gateway?: string;
  /** The gateway's own token for it. */
  value?: string;
  /** "M" for Mastercard, "V" for Visa; other letters for other schemes. */
  brand?: string;
  last4?: string;
  expireMonth?: string | number;
  expireYear?: string | number;
  isDefault?: boolean;
  isSelected = false;
}
