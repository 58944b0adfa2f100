import type { Category } from '../menu/category';
import type { Item } from '../menu/item';
import type { ItemGroup } from '../menu/item-group';
import { OrderItem } from '../order/order-item';
import { createEmptyCategory } from './copies';
import { unitTotal } from './unit-total';

/** One unit of a line, priced. It shares the groups: modifier dialogs go on editing them. */
export function assembleLine(category: Category, groups: ItemGroup[]): OrderItem {
  const line = new OrderItem();
  line.category = createEmptyCategory(category);
  line.categoryId = category.id;
  line.categoryType = category.type;
  line.cgroupId = category.cgroupId;
  line.departmentId = category.departmentId;
  line.groups = groups;
  OrderItem.flattenItems(line);

  line.takeout = false;
  for (const item of line.items) {
    if (item.modifiable) line.modifiable = true;
    if (item.marker) line.takeout = item.marker === 'takeaway';
  }
  line.combo = !!line.items[0]?.combo && category.igMode === 'combo';
  line.total = unitTotal(line.items);
  line.points = unitPoints(line.items);
  return line;
}

/** The points that one unit of a line costs, given its entries and their modifiers. */
export function unitPoints(items: readonly Item[]): number {
  return items.reduce((sum, { points }) => (points > 0 ? sum + points : sum), 0);
}
