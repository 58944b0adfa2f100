import type { PlacedOrder } from '../../model/order/placed-order';
import { toBrandClock } from '../../util/time/time-zone';

/** When an order was placed, on its store's clock: the time stands beside the store's business date. */
export function orderedAt({ create, timezone, store }: PlacedOrder): number | undefined {
  return create && toBrandClock(create, timezone || store?.timezone);
}
