import { Data } from '../data';
import type { Id } from '../id';

/** A receipt or kitchen printer of a store. */
export class Printer extends Data {
  override class = 'Printer';
  id?: Id;
  name?: string;
  enabled = false;
  cloud = false;
}
