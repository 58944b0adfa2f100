/*
 * Compares the portions an order wants with what its stores have left, once before payment and
 * again when the order is taken. Both go through the same count, which leaves out items without a
 * limit. The check reserves nothing, so stock may shrink before it is spent.
 */
import { Refusal } from '../../area.ts';
import type { World } from '../../world.ts';
import { itemsOf } from '../pricing/lines.ts';
import type { PricedOrder } from '../records.ts';

const UNLIMITED = -1;

export function checkStock(world: World, order: PricedOrder): void {
  const short = demandOf(world, order).find(({ wanted, left }) => wanted > left);
  if (short) throw new Refusal(409, 'OUT_OF_STOCK', `There is not enough ${short.name} left.`);
}

export function spendStock(world: World, order: PricedOrder): void {
  for (const { storeId, id, wanted, left } of demandOf(world, order)) {
    // Another order may have been paid first; below 0 the number would mean something else.
    world.setStock(storeId, { [id]: Math.max(0, left - wanted) });
  }
}

/** The items whose portions are counted, with how many the order wants. */
function demandOf(world: World, order: PricedOrder) {
  return (order.subs ?? [order]).flatMap((part) => {
    const storeId = Number(part.storeId);
    const demand = new Map<string, { name: string; wanted: number }>();
    for (const line of part.orderitems) {
      for (const { id, name, quantity } of itemsOf(line)) {
        // A line of 2 whose item has quantity 3 wants 6, and the same item in another line of that
        // stall is added to it.
        const wanted = (demand.get(id)?.wanted ?? 0) + quantity * line.quantity;
        demand.set(id, { name: String(name ?? id), wanted });
      }
    }
    return [...demand]
      .map(([id, want]) => ({ storeId, id, ...want, left: world.stock(storeId)[id] ?? UNLIMITED }))
      .filter(({ wanted, left }) => wanted > 0 && left !== UNLIMITED);
  });
}
