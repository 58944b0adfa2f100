import { Data } from '../data';
import type { Category } from './category';
import type { Item } from './item';
import type { ItemGroup } from './item-group';

/** An item that is suggested to the guest, with the place where the menu lists it. */
export class Recommendation extends Data {
  override class = 'Recommendation';
  category!: Category;
  itemgroup!: ItemGroup;
  item!: Item;
  score = 0;
  /** What the score is made of. */
  reasons: { type: string; value: number | string[]; score: number }[] = [];
  /** The item's featured rating, when it is featured for this customer. */
  featuredScore?: number;
  /** The part of the score that comes from going well with another item. */
  relationScore?: number;
}
