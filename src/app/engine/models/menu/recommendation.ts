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
  score?: number;
}
