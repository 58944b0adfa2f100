import { MathUtil } from '../math-util';
import type { Item } from '../menu/item';

/** What the units of an item cost; the first `baseQty` of them are included and free. */
export function priceOfUnits(item: Item, quantity: number): number {
  const charged = item.baseQty ? Math.max(0, quantity - item.baseQty) : quantity;
  return MathUtil.round((item.price ?? 0) * charged, 2);
}

/** The price of one unit of a line, from its flattened items. */
export function unitTotal(items: readonly Item[]): number {
  let total = 0;
  for (const item of items) total += priceOfUnits(item, item.quantity);
  return MathUtil.round(total, 2);
}
