import { Refusal } from '../area.ts';
import type { World } from '../world.ts';
import type { Charge } from './records.ts';

export type Outcome = Exclude<Charge['state'], 'open'>;

export function knownCharge(world: World, id: unknown): Charge {
  const charge = world.payments.charges.get(String(id));
  if (charge) return charge;
  throw new Refusal(404, 'unknown-charge', 'We could not find this payment.');
}

/** Not so once the charge has ended, or a newer post has taken its order's place. */
export function isPayable({ state, order }: Charge): boolean {
  return state === 'open' && order.status === 'paying';
}

/** Ends a charge as the provider tells; it ends only once. A cancelled one leaves its order waiting. */
export function settle(world: World, charge: Charge, outcome: Outcome): void {
  if (charge.state !== 'open') return;
  charge.state = isPayable(charge) ? outcome : 'cancelled';
  if (charge.state === 'paid') world.moveOrder(charge.order, 'paid');
  if (charge.state === 'declined') world.moveOrder(charge.order, 'failed');
}
