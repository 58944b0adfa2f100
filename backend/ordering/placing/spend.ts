import type { Member } from '../../records.ts';
import type { World } from '../../world.ts';
import { amountIn, cents } from '../money.ts';
import type { Order } from '../records.ts';
import { spendStock } from './stock.ts';

export function walletOf(member?: Member): { balance: number } | undefined {
  return member?.['ecredit'] as { balance: number } | undefined;
}

/** Uses up what the order costs besides money: stock, points, offers and the wallet. Programmes are joined. */
export function spend(world: World, order: Order, buyer?: Member): void {
  // A bill's dishes were served long ago.
  if (order.type !== 'checkout') spendStock(world, order);

  const membership = buyer?.membership;
  const points = order.usedPointsForItem + (order.usedPoints ?? 0);
  for (const balance of ['points', 'usablePoints']) {
    if (membership) membership[balance] = amountIn(Number(membership[balance]) - points);
  }

  for (const offer of world.offers) {
    if (order.offers?.some(({ id }) => id === offer.id)) offer.used = true;
  }

  if (buyer && order.programs?.length) buyer['gm'] = { id: buyer.id, programs: order.programs };

  const wallet = walletOf(buyer);
  if (wallet && order.usedEcredit) {
    order['afterEcredit'] = wallet.balance = cents(wallet.balance - order.usedEcredit);
  }
}
