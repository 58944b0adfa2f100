/** Posting an order and paying for it again. Of one `uuid` at most one order is ever taken. */
import { Refusal } from '../../area.ts';
import { chargeOrder } from '../../payments/charge-order.ts';
import type { Json } from '../../records.ts';
import { unitsOf } from '../../wallet/top-up.ts';
import type { World } from '../../world.ts';
import { quote } from '../quote.ts';
import type { Order, OrderRecord } from '../records.ts';
import { newOrder, type Poster } from './new-order.ts';
import { checkStock } from './stock.ts';

export interface Placed {
  data: Order;
  charge?: Json;
}

/**
 * Prices the order afresh and builds it outside the world; its first move, reached through
 * `place`, puts it there. An order that is refused before that leaves no record.
 */
export function postOrder(world: World, record: OrderRecord, poster: Poster): Placed {
  const earlier = ordersOf(world, record.uuid);
  const taken = earlier.find((order) => world.isTaken(order));
  if (taken) return asItIs(world, taken);

  const order = newOrder(world, quote(world, record, poster.member), poster);
  const placed = place(world, order, record, poster);
  // Comes last, because a refusal thrown above must leave the earlier attempts as they were.
  withdraw(world, earlier);
  return placed;
}

export function repayOrder(
  world: World,
  order: Order,
  record: OrderRecord,
  poster: Poster,
): Placed {
  const others = ordersOf(world, order.uuid).filter((other) => other !== order);
  // An order taken in cash but not yet paid may go on to payment here. A taken one among the
  // others settles the matter even while it is unpaid.
  const settled = order.paid ? order : others.find((other) => world.isTaken(other));
  if (settled) return asItIs(world, settled);
  if (order.status === 'cancelled') throw new Refusal(409, 'CANCELLED', 'This order is cancelled.');

  const placed = pay(world, order, record, poster);
  withdraw(world, others);
  return placed;
}

/** What has no lines of its own: a bill, a membership card and a top-up. */
const WITHOUT_DISHES = ['checkout', 'membership', 'ecredit'];

function place(world: World, order: Order, record: OrderRecord, poster: Poster): Placed {
  const parts = [order, ...(order.subs ?? [])];
  // A reward can be had without a dish.
  const isEmpty = !order.offers?.length && parts.every(({ orderitems }) => !orderitems?.length);
  if (isEmpty && !WITHOUT_DISHES.includes(order.type ?? '')) {
    throw new Refusal(409, 'EMPTY_ORDER', 'There is nothing in this order.');
  }
  if (order.exception) {
    throw new Refusal(409, order.exception.key, 'This order is too small to be delivered.');
  }
  // A pre-order stops here, before stock and payment are looked at.
  if (order.type === 'preorder') return { data: world.moveOrder(order, 'pending') };
  // The dishes of a bill passed this check when they were ordered.
  if (order.type !== 'checkout') checkStock(world, order);
  if (order.type !== 'byod') return pay(world, order, record, poster);

  const passcode = world.passcodes[Number(order.storeId)];
  if (passcode && record['passcode'] !== passcode) {
    throw new Refusal(403, 'WRONG_PASSCODE', 'This is not the passcode of your table.');
  }
  // Guests at a table pay later, with a bill, yet 'scheduled' counts as taken, so the stock is
  // spent now.
  return { data: world.moveOrder(order, 'scheduled') };
}

function pay(world: World, order: Order, record: OrderRecord, { origin }: Poster): Placed {
  const { charge } = record;
  const sale = world.saleOf(order);
  const byWallet = !!record['usedEcredit'];
  // The wallet pays for the whole order or not at all. With neither wallet nor charge the cover is
  // 0, so the order passes only if nothing is due.
  if (byWallet || !charge || charge['paymentChannel'] === 'Nopaymentreq') {
    const cover = byWallet && sale.buyer ? world.ledger.balance(sale.buyer.id, 'wallet') : 0;
    if (unitsOf(world, order.chargeAmount) > cover) {
      throw new Refusal(402, 'PAYMENT_REQUIRED', 'Please choose how to pay for this order.');
    }
  }
  // Set before charging, since `spend` books this amount out of the wallet when the order is
  // taken. A retry by another method clears it.
  order.usedEcredit = byWallet ? unitsOf(world, order.chargeAmount) : undefined;
  const placed = chargeOrder(world, order, { charge, origin });
  // Kept so that a repeated post can be answered with the same charge.
  sale.charge = placed.charge;
  return placed;
}

/**
 * Without a uuid nothing matches, so orders that lack one do not count as attempts of each other.
 */
function ordersOf(world: World, uuid?: string): Order[] {
  return [...world.orders.values()].filter((order) => !!uuid && order.uuid === uuid);
}

function asItIs(world: World, order: Order): Placed {
  return { data: order, charge: world.saleOf(order).charge };
}

/** Earlier attempts make way, so that none of them can be paid as well. */
function withdraw(world: World, attempts: Order[]): void {
  // Failed attempts keep their record and status.
  for (const order of attempts) {
    if (order.type === 'preorder') world.orders.delete(String(order.id));
    else if (order.status === 'paying') world.moveOrder(order, 'cancelled');
  }
}
