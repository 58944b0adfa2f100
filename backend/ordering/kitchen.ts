import type { World } from '../world.ts';
import { handOver, isHandedOver } from './hand-over.ts';
import { hasBeen } from './moves.ts';

const SECOND = 1000;
/** How far each stall of a food court is behind the one before it. */
const STALL_LAG = 4 * SECOND;

/** What becomes of an order, and how long after it was taken. */
const STEPS = [
  { after: 5 * SECOND, status: 'scheduled' },
  { after: 20 * SECOND, status: 'ready' },
  { after: 60 * SECOND, status: 'completed' },
];

/** Moves taken orders along by the clock. Journeys have no kitchen: they call `moveOrder`. */
export function startKitchen(world: World): void {
  setInterval(() => cook(world), SECOND).unref();
}

function cook(world: World): void {
  for (const whole of world.orders.values()) {
    const { takenAt } = world.saleOf(whole);
    const isFood = !['membership', 'ecredit'].includes(whole.type ?? '');
    if (takenAt === undefined || !isFood) continue;
    handOver(world, whole);
    for (const [index, order] of (whole.subs ?? [whole]).entries()) {
      const waited = world.now() - takenAt - index * STALL_LAG;
      const step = STEPS.find(({ status }) => !hasBeen(order, status));
      if (step?.status === 'completed' && !isHandedOver(whole)) continue;
      if (step && step.after <= waited && !order['ended']) world.moveOrder(order, step.status);
    }
  }
}
