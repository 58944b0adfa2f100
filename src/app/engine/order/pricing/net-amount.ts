import { MathUtil } from '../../../model/math-util';
import type { Order } from '../../../model/order/order';
import { amountDue } from '../totals';
import { payable, safeNumber, trim } from './precision';
import { pointsValue } from './taxes';
import type { Terms } from './terms';

// Further figures of an order that `calculateTotals` has priced.

/** What is left to pay after the points; below 0 when they are worth more. */
export function getNetAmount(order: Order, terms: Terms): number {
  return payable(order.grandTotal - pointsValue(order, terms), terms);
}

/** Sums `grandTotal` anew and trims it, even where the store has switched trimming off. */
export function setStoreGrandTotalFormat(order: Order, terms: Terms): void {
  order.grandTotal = trim(amountDue(order), terms);
}

/** The unit totals of the lines that the order's offers bring; `grandTotal` is summed anew. */
export function getOfferItemPriceSafe(order: Order, terms: Terms): number {
  setStoreGrandTotalFormat(order, terms);
  const lines = order.offers.flatMap(({ orderitems }) => orderitems);
  return MathUtil.round(
    lines.reduce((sum, { total }) => sum + safeNumber(total), 0),
    2,
  );
}
