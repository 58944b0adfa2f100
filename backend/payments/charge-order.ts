import type { Json, Order } from '../records.ts';
import type { World } from '../world.ts';

/** Starts the payment of a priced order, and makes the whole answer to its post. */
export function chargeOrder(
  world: World,
  order: Order,
  { charge }: { charge?: Json; origin: string },
): { data: Order; charge?: Json } {
  return { data: order, charge };
}
