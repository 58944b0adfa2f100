import type { Booking } from '../../ledger.ts';
import type { Json, Member } from '../../records.ts';
import { grantStampReward } from '../../rewards/stamp-cards.ts';
import type { World } from '../../world.ts';
import type { Order } from '../records.ts';
import { spendStock } from './stock.ts';

/** Uses up what the order costs besides money: stock, points, offers and the wallet. Programmes are joined. */
export function spend(world: World, order: Order, buyer?: Member): void {
  // A bill's dishes were served long ago.
  if (order.type !== 'checkout') spendStock(world, order);

  for (const offer of world.offers) {
    if (!order.offers?.some(({ id }) => id === offer.id)) continue;
    offer.used = true;
    offer.usedDate = world.now();
  }

  if (buyer && order.programs?.length) buyer['gm'] = { id: buyer.id, programs: order.programs };

  if (!buyer?.membership) return;
  const { ledger } = world;
  const points = order.usedPointsForItem + (order.usedPoints ?? 0);
  // Another order may have been paid first, and what is paid by now cannot be refused any more.
  const redeemed = Math.min(points, ledger.balance(buyer.id, 'points'));
  const paid = order.usedEcredit ?? 0;
  ledger.book(
    ...bookings(order, buyer, 'redeem', { points: -redeemed }),
    ...bookings(order, buyer, 'order', { wallet: -paid }),
  );
  if (paid) order['afterEcredit'] = ledger.balance(buyer.id, 'wallet');
}

/** What a paid order of food brings its member. */
export function earn(world: World, order: Order, buyer?: Member): void {
  if (!buyer?.membership || ['membership', 'ecredit'].includes(order.type ?? '')) return;
  const points = Math.floor(order.chargeAmount);
  const changes = { points, tierPoints: points, stamps: 1 };
  world.ledger.book(...bookings(order, buyer, 'order', changes));
  grantStampReward(world, buyer.id);
}

/** A booking for each balance that the order changes. */
function bookings(
  order: Order,
  { id: memberId }: Member,
  type: string,
  changes: Partial<Record<Booking['account'], number>>,
): Booking[] {
  const { id, name, name_zh } = (order['store'] ?? {}) as Json;
  const activity = {
    memberId,
    type,
    referenceId: order.id,
    store: { id, name, name_zh },
    order: { type: order.type },
    amount: order.chargeAmount,
  };
  return Object.entries(changes)
    .filter(([, change]) => change !== 0)
    .map(([account, change]) => ({ ...activity, account: account as Booking['account'], change }));
}
