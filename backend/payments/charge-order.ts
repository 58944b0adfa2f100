/*
 * Starts the payment of an order and builds the answer to its post. Orders that need no provider
 * are moved to "paid" at once. For the others, `gatewayOf` picks a row of the gateway table, its
 * `start` decides how to go on, and the result is written to the charges and the order.
 */
import { Refusal } from '../area.ts';
import type { Json, Order } from '../records.ts';
import type { World } from '../world.ts';
import { GATEWAYS } from './gateways/gateways.ts';
import { providerOrigin } from './provider-origin.ts';
import type { Charge, Gateway } from './records.ts';

/** Starts the payment of a priced order, and makes the whole answer to its post. */
export function chargeOrder(
  world: World,
  order: Order,
  { charge: posted, origin }: { charge?: Json; origin: string },
): { data: Order; charge?: Json } {
  if (order.usedEcredit) {
    return { data: world.moveOrder(order, 'paid', { payment: 'empty', subpay: 'ecredit' }) };
  }
  if (!posted || posted['paymentChannel'] === 'Nopaymentreq') {
    return { data: world.moveOrder(order, 'paid', { payment: 'nopaymentreq' }) };
  }

  const { charges } = world.payments;
  const charge: Charge = { id: `ch${charges.size + 1}`, order, state: 'open', posted };
  const provider = providerOrigin(origin);
  const page = `${provider}/stand-ins/pay/${charge.id}`;
  const attempt = { world, charge, origin, providerOrigin: provider, page };
  // `start` may throw, so it runs before anything is changed: a refusal leaves earlier attempts
  // open and stores no charge.
  const { status = 'paying', ...started } = gatewayOf(posted).start(attempt);

  // Of an order's attempts only the last can be paid.
  for (const earlier of charges.values()) {
    // The new charge joins the map only after this loop, so it does not cancel itself.
    if (earlier.order === order && earlier.state === 'open') earlier.state = 'cancelled';
  }
  if (status === 'paid') charge.state = 'paid';
  charges.set(charge.id, charge);

  const { gateway, method: payment, subpay } = posted;
  // The gateway's own changes come last and win, as when a room charge sets `payment` to "pms".
  world.moveOrder(order, status, { gateway, payment, subpay, ...started.order });
  return { data: order, charge: { id: charge.id, gateway, ...started.charge } };
}

/** A row that names a `sub` goes before one that takes any. */
export function gatewayOf(posted: Json): Gateway {
  // Where a row has `accepts`, that alone decides. Otherwise a member missing from the row's
  // config fits any posted value.
  const rows = GATEWAYS.filter(
    ({ config, accepts }) =>
      accepts?.(posted) ??
      (['gateway', 'method', 'sub'] as const).every(
        (member) => !config[member] || config[member] === posted[member],
      ),
  );
  // A post of gcash, gcash and "mini" fits two rows, and the later one wins because it names the
  // `sub`.
  const row = rows.find(({ config }) => config.sub) ?? rows[0];
  if (row) return row;
  throw new Refusal(406, 'UNKNOWN_GATEWAY', 'This store does not take this way of paying.');
}
