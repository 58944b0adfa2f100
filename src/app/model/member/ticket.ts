import type { MemberRecord } from '../../core/context/member/member-record';
import { Data } from '../data';
import type { Id } from '../id';
import type { Store } from '../store/store';

/** One of a store's queues. It serves parties of a certain size. */
export interface QueueRecord {
  id: Id;
  storeId: Id;
  /** The smallest and the largest party. A `max` of 99 stands for "or more". */
  min: number;
  max: number;
  /** Nobody can join a suspended queue. */
  active: boolean;
  /** The `seq` of the ticket that was called last; 0 before the first call. */
  current: number;
  /** The number of that ticket. */
  currentDisplay?: string;
  /** How many are waiting. */
  next?: string | number;
  currentCallDate?: number | string;
  /** The address of the queue's live document. */
  statusUrl?: string;
}

/** A place in a store's queue. */
export class Ticket extends Data {
  override class = 'Ticket';
  id?: Id;
  storeId?: Id;
  queueId?: Id;
  /** "waiting", "calling" or "cancelled". */
  status?: string;
  /** What the guest is called by. */
  number?: string;
  /** The ticket's place in the order of calls. */
  seq?: number;
  salutation?: string;
  username?: string;
  countryCode?: string;
  phone?: string;
  /** The size of the party. */
  seats?: number;
  /** The guest wants to be told by phone. */
  phoneNotify = false;
  create?: number | string;
  /** After this moment the ticket is void. */
  expire?: number;
  memberId?: Id;
  /** The address of the ticket's live document. */
  statusUrl?: string;
  /** Grows with each change of the live document. */
  update?: number;
  // A ticket that was fetched by its id also has these.
  queue?: QueueRecord;
  member?: MemberRecord;
  store?: Store;
}
