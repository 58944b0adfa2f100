import { Data } from '../data';
import type { Id } from '../id';

/** A table or seat of a store. */
export class Spot extends Data {
  override class = 'Spot';
  id?: Id;
  name?: string;
  status?: string;
  expire?: number;
  seats?: number;
  /** The key of the ordering session that is running at it. */
  session?: string;
}
