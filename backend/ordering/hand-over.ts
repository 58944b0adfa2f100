/** What happens between "ready" and "completed". It changes no `status` and leaves no history. */
import type { Json } from '../records.ts';
import type { World } from '../world.ts';
import type { Order } from './records.ts';

const STEP_TIME = 10_000;
const DELIVERY = ['picked', 'arrived', 'delivered'];
const CURBSIDE = ['pending', 'checkedin', 'dispatched', 'picked'];

/** What a delivery gains when the courier takes it. */
export function courierOf(origin?: string): Json {
  return {
    driver: { name: 'Wing', phone: '+852 5512 0999' },
    deliveryTracker: { url: `${origin}/files/tracker.html` },
  };
}

export function isHandedOver(order: Order): boolean {
  if (order.type === 'delivery') return order['deliveryStatus'] === DELIVERY.at(-1);
  return !order['pickupStatus'] || order['pickupStatus'] === CURBSIDE.at(-1);
}

/** Takes a ready order one step on, when that is due. A curbside order waits for its guest. */
export function handOver(world: World, order: Order): void {
  const { movedAt = 0, origin } = world.saleOf(order);
  const isDue = order.status === 'ready' && world.now() - movedAt >= STEP_TIME;
  if (!isDue || isHandedOver(order) || order['pickupStatus'] === 'pending') return;

  const next = (steps: string[], member: string) => ({
    [member]: steps[steps.indexOf(String(order[member])) + 1],
  });
  const changes =
    order.type === 'delivery'
      ? { ...courierOf(origin), ...next(DELIVERY, 'deliveryStatus') }
      : next(CURBSIDE, 'pickupStatus');
  world.moveOrder(order, order.status, changes);
}
