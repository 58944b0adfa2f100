/** Every change of a kept order goes through `moveOrder`. */
import type { Json } from '../records.ts';
import { creditTopUp } from '../wallet/top-up.ts';
import type { World } from '../world.ts';
import { earn, spend } from './placing/spend.ts';
import type { Order } from './records.ts';
import { grantTier } from './tier-order.ts';

const ENDED = ['completed', 'cancelled', 'failed'];
/** Paid, or to be paid in cash or at the table. */
const TAKEN = ['paid', 'scheduled'];

/** Gives the order a status and further `changes`. A food court's order moves with all its stalls'. */
export function moveOrder(world: World, order: Order, status: string, changes: Json = {}): void {
  const whole = [...world.orders.values()].find(({ subs }) => subs?.includes(order));
  if (whole) return moveStall(world, whole, order, status, changes);

  world.orders.set(String(order.id), order);
  const sale = world.saleOf(order);
  const wasPaid = order.paid;
  if (TAKEN.includes(status) && !world.isTaken(order)) {
    sale.takenAt = world.now();
    spend(world, order, sale.buyer);
  }
  if (world.isTaken(order) && order.type === 'takeaway') order['callNo'] ??= `A${order.id % 100}`;
  for (const sub of order.subs ?? []) write(world, sub, status);
  write(world, order, status, changes);
  if (order.type === 'checkout') closeBill(world, order);
  if (order.paid && !wasPaid) {
    earn(world, order, sale.buyer);
    grantTier(world, order, sale.buyer);
    creditTopUp(world, order, sale.buyer);
  }
}

/** The whole order has a status once all its stalls have reached it. */
function moveStall(world: World, whole: Order, sub: Order, status: string, changes: Json): void {
  write(world, sub, status, changes);
  const together = whole.subs?.every((other) => hasBeen(other, status));
  write(world, whole, together ? status : whole.status);
}

/** A bill needs no kitchen: paid, it is done. One in cash is paid when the staff complete it. */
function closeBill(world: World, bill: Order): void {
  if (!['paid', 'completed'].includes(bill.status)) return;
  write(world, bill, 'completed', { paid: true });
  for (const order of (bill.orderIds ?? []).map((id) => world.knownOrder(id))) {
    write(world, order, order.status, { paid: true });
  }
}

export function hasBeen({ statusHistory }: Order, status: string): boolean {
  return statusHistory.some((entry) => entry.status === status);
}

function write(world: World, order: Order, status: string, changes: Json = {}): void {
  if (!hasBeen(order, status)) order.statusHistory.push({ status, timestamp: world.now() });
  Object.assign(order, {
    status,
    paid: order.paid || status === 'paid',
    failed: status === 'failed',
    canCheckFail: status === 'failed' || order['canCheckFail'],
    ended: ENDED.includes(status),
    update: order.update + 1,
    ...changes,
  });
  world.saleOf(order).movedAt = world.now();
  // Anybody may read a live document, so it does not say where the guest lives.
  world.live.publish(`Order/${order.id}`, structuredClone({ ...order, address: undefined }));
}
