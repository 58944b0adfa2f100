import { Data } from '../data';
import type { Id } from '../id';

/** A coupon that comes with an item. */
export class Coupon extends Data {
  override class = 'Coupon';
  id!: Id;
  name?: string;
  quantity?: number;
}
