import { Data } from '../data';
import type { Id } from '../id';

/** A saved payment card. */
export class CardToken extends Data {
  id?: Id;
  isSelected = false;
}
