import type { Json, Menu } from '../../records.ts';
import { amountIn, cents, sumOf } from '../money.ts';
import type { PricedLine } from '../records.ts';
import { itemsOf, listing } from './lines.ts';

export interface Courier extends Json {
  name: string;
  /** The least total that it delivers. */
  minimum: number;
  fee: number;
}

/** For a store that names no courier of its own. */
const FREE_DELIVERY: Courier = { name: 'Our own riders', minimum: 0, fee: 0 };

/** The charge for a delivery, or for packing a takeaway. */
export function handlingOf(lines: PricedLine[], menu: Menu, mode?: string): number {
  if (mode === 'delivery') return amountIn(menu['deliveryCharge']);
  if (mode !== 'takeaway' || lines.length === 0) return 0;
  const packs = sumOf(
    lines,
    (line) => line.quantity * amountIn(listing(menu, itemsOf(line)[0])['packing']),
  );
  return cents(amountIn(menu['pickupCharge']) + packs * amountIn(menu['pickupItemCharge']));
}

export function serviceOf(lines: PricedLine[], menu: Menu, mode?: string): number {
  if ((menu.settings.serviceChargeApplyOrderType ?? mode) !== mode) return 0;
  // A dish's extras count for themselves.
  const served = (line: PricedLine) =>
    itemsOf(line).filter((item) => listing(menu, item)['serviceChargeable']);
  const base = sumOf(
    lines,
    (line) => line.quantity * sumOf(served(line), ({ price, quantity }) => (price ?? 0) * quantity),
  );
  return cents((base * amountIn(menu['serviceCharge'])) / 100);
}

/** Below the courier's minimum an order is still priced, and marked as failed. */
export function deliveryOf(total: number, courier = FREE_DELIVERY) {
  const extras = { minDeliveryTotal: courier.minimum };
  const tooSmall = { status: 'failed', exception: { key: 'MINIMUM_DELIVERY', code: 492, extras } };
  return { courier, shipping: courier.fee, ...(total < courier.minimum && tooSmall) };
}
