/** Short ways to write the record that a guest posts, for tests and journeys. */
import type { Json } from '../records.ts';
import type { Line, OrderRecord } from './records.ts';

/** A line of one item. `more` is laid over the item. */
export function lineOf(id: string, quantity = 1, more: Json = {}): Line {
  return { quantity, groups: [{ items: [{ id, quantity: 1, ...more }] }] };
}

/** A takeaway at Star Street: two curries for $ 124, unless `more` says otherwise. */
export function takeaway(more: OrderRecord = {}): OrderRecord {
  return { storeId: 5, type: 'takeaway', orderitems: [lineOf('curry-rice', 2)], ...more };
}
