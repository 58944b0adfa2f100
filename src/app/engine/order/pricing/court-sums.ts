import { MathUtil } from '../../../model/math-util';
import type { Order } from '../../../model/order/order';

const SUMS = ['total', 'grandTotal', 'serviceCharge', 'tax', 'discount'] as const;

/** Sums the stores' orders into their food court's. Each store has rounded its own bill already. */
export function sumUp(court: Order, subs: Order[]): void {
  for (const amount of SUMS) {
    const sum = subs.reduce((before, sub) => before + (sub[amount] ?? 0), 0);
    court[amount] = MathUtil.round(sum, 2);
  }
  court.subs = subs;
}
