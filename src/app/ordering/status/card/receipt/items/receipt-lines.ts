import { type SortedTaxes, sortTaxes } from '../../../../../engine/order/pricing/tax-lists';
import { sameId } from '../../../../../model/id';
import { isAtTable, type OrderMode } from '../../../../../model/order/order-mode';
import type {
  PlacedOrder,
  PlacedOrderItem,
  PlacedTax,
} from '../../../../../model/order/placed-order';

/** What stands beside an item's main line. An item that is paid both ways shows neither. */
export function mainAmount(
  { total = 0, usedPoints, quantity }: PlacedOrderItem,
  type: OrderMode | undefined,
): { price?: number; points?: number } {
  if (isAtTable(type)) return { price: total };
  if (total > 0 && !usedPoints) return { price: total * quantity };
  return total === 0 && usedPoints != null && usedPoints >= 0
    ? { points: usedPoints * quantity }
    : {};
}

/** The taxes of one store of a food court: those that the whole order lists for it, else its own. */
export function taxesOfSub(order: PlacedOrder, sub: PlacedOrder): SortedTaxes<PlacedTax> {
  const listed = order.taxes?.filter(({ storeId }) => sameId(storeId, sub.storeId));
  const sorted = sortTaxes(listed, 'none');
  return sorted.taxes.length ? sorted : sortTaxes(sub.taxes, 'none');
}
