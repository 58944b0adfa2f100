import { Data } from '../data';
import type { Id } from '../id';

/** A place in a store's queue. */
export class Ticket extends Data {
  override class = 'Ticket';
  id?: Id;
  storeId?: Id;
  status?: string;
  phoneNotify = false;
}
