import type { Benefit } from '../../discount/benefit';
import type { Condition } from '../../discount/condition';
import type { Discount } from '../../discount/discount';
import type { Order } from '../../order/order';
import type { OrderItem } from '../../order/order-item';
import type { Store } from '../../store/store';

/** One benefit of a discount, being given to an order under one condition. */
export interface Grant {
  order: Order;
  discount: Discount;
  condition: Condition;
  benefit: Benefit;
  store?: Store | null;
  /** The decimal places of a line's discount. */
  precision: number;
}

/** Notes on the line that it carries the discount, and what it is let off in all. */
export function markLine(line: OrderItem, discount: Discount, amount: number): void {
  line.discount = amount;
  if (!line.discounts.includes(discount)) line.discounts.push(discount);
}

export function claimUnits(line: OrderItem, units: number): void {
  line.discountClaimed = (line.discountClaimed ?? 0) + units;
}

export function unclaimedUnits(line: OrderItem): number {
  return line.quantity - (line.discountClaimed ?? 0);
}
