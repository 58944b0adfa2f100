import { MathUtil } from '../../model/math-util';
import type { Order } from '../../model/order/order';
import { addServiceCharge, handlingCharge } from './pricing/charges';
import { payable, safeNumber } from './pricing/precision';
import { applyTax, sumOfAdded } from './pricing/taxes';
import type { Terms } from './pricing/terms';

/** What an order's lines add up to. */
export interface LineSums {
  /** Units, without accessories such as cutlery. */
  count: number;
  total: number;
  points: number;
  /** Units by the id of the line's main item. */
  quantities: Record<string, number>;
}

/**
 * Prices an order from the unit totals of its lines and writes the figures into it. The steps
 * build on each other: on the way `grandTotal` is the items total, then that with service.
 * One store's part of an order brings steps of its own.
 */
export function calculateTotals(
  order: Order,
  terms: Terms,
  handling = handlingCharge,
  tax = applyTax,
): LineSums {
  const sums = sumLines(order);
  order.grandTotal = order.total = sums.total;
  order.discount ||= 0;
  order.handling = handling(order, terms.menu);
  order.usedPointsForItem = sums.points;
  order.usedPoints = sums.points + safeNumber(order.usedPointsToMoney);
  order.serviceCharge = addServiceCharge(order, terms.menu);
  order.tax = tax(order, terms);
  settleGrandTotal(order, terms);
  return sums;
}

/** Writes `grandTotal` and `overpay` from the order's other figures. */
function settleGrandTotal(order: Order, terms: Terms): void {
  order.grandTotal = Math.max(0, payable(amountDue(order), terms));
  order.overpay = (order.discounts ?? []).reduce(
    (sum, { overpay }) => sum + safeNumber(overpay),
    0,
  );
}

/** The parts of the bill, summed but not yet rounded. */
export function amountDue(order: Order): number {
  const tax = order.taxes?.length ? sumOfAdded(order.taxes) : order.tax;
  const charges = [order.handling, order.serviceCharge, tax, order.shipping];
  const net = safeNumber(order.total) - safeNumber(order.discount);
  return charges.reduce<number>((sum, charge) => sum + safeNumber(charge), net);
}

export function sumLines(order: Order): LineSums {
  const sums: LineSums = { count: 0, total: 0, points: 0, quantities: {} };
  for (const { categoryType, items, points, quantity, total } of order.orderitems) {
    if (categoryType !== 'accessory') sums.count += quantity;
    sums.total += MathUtil.round(quantity * total, 2);
    sums.points += points * quantity;
    const id = items[0]?.id;
    if (id !== undefined) sums.quantities[id] = (sums.quantities[id] ?? 0) + quantity;
  }
  sums.total = MathUtil.round(sums.total, 2);
  return sums;
}
