import { Data } from '../data';
import type { Id } from '../id';

/** A mark on items, such as "spicy" or "vegetarian". */
export class Badge extends Data {
  override class = 'Badge';
  id!: Id;
  name?: string;
  /** The text by which items name the badge in their `tags`. */
  tag?: string;
  code?: string;
  type?: string;
  /** The member tiers that it stands for. */
  memberTier?: string[];
  /** Its place among the tags of a question about variations. */
  sequence?: number;
  /** The stores that carry it, for a mark on stores. */
  tagStoreIds?: Id[];
  color?: string;
  bgColor?: string;
}
