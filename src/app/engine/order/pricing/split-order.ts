import { v4 as uuid } from 'uuid';
import { MathUtil } from '../../../model/math-util';
import type { Menu } from '../../../model/menu/menu';
import { Order } from '../../../model/order/order';
import type { OrderItem } from '../../../model/order/order-item';
import { cloneDeep } from '../../../util/clone-deep';
import { chargeLines, deliveryCharge, isPacked } from './charges';
import { addRule, flatTax, rulesByItemType, type TaxMap } from './taxes';

// An order over several stores is handed to each as a sub order. Those are priced by simpler rules
// than a guest's cart, and only the first pays the charges that fall once per order.

/** One copy of the order for each store of its lines, holding that store's lines. */
export function splitByStore(order: Order, numberOf: (index: number) => string): Order[] {
  const linesByStore = new Map<OrderItem['storeId'], OrderItem[]>();
  const { orderitems, ...head } = order;
  for (const line of cloneDeep(orderitems)) {
    linesByStore.set(line.storeId, [...(linesByStore.get(line.storeId) ?? []), line]);
  }
  return [...linesByStore].map(([storeId, lines], index) =>
    Object.assign(new Order(), cloneDeep(head), {
      orderitems: lines,
      storeId,
      backendId: order.orderNo,
      orderNo: numberOf(index),
    }),
  );
}

export function priceSubOrder(order: Order, handling: number, menu: Menu | undefined): Order {
  let total = 0;
  for (const line of order.orderitems) total += MathUtil.round(line.quantity * line.total, 2);
  order.total = MathUtil.round(total, 2);
  order.discount ||= 0;
  order.handling = handling;
  order.grandTotal = MathUtil.round(order.total + handling - order.discount, 2);
  order.tax = applySubOrderTax(order, menu);
  order.uuid = uuid();
  return order;
}

export function subOrderTakeawayCharge(order: Order, menu: Menu | undefined, first: boolean) {
  if (!isPacked(order)) return 0;
  const ofLines = chargeLines(order, () => menu?.pickupItemCharge ?? 0);
  return MathUtil.round((first ? (menu?.pickupCharge ?? 0) : 0) + ofLines, 2);
}

export function subOrderDeliveryCharge(order: Order, menu: Menu | undefined, first: boolean) {
  return first ? deliveryCharge(order, menu) : 0;
}

/** The tax of a sub order. One by rules is added to `grandTotal`; a flat one is only stated. */
export function applySubOrderTax(order: Order, menu: Menu | undefined): number {
  if (!menu?.taxRules?.length) return flatTax(order.grandTotal, menu?.tax);

  const rules = rulesByItemType(menu.taxRules);
  const sums: TaxMap = new Map();
  for (const line of order.orderitems) {
    for (const item of line.items) {
      const rule = item.taxGroup && rules.get(item.taxGroup);
      if (rule) addRule(rule, item, line.quantity, sums, 2);
    }
  }
  order.taxes = [...sums].map(([name, { amount }]) => ({ name, value: MathUtil.round(amount, 2) }));
  const unrounded = [...sums.values()].reduce((sum, { amount }) => sum + amount, 0);
  const tax = MathUtil.round(unrounded, 2);
  order.grandTotal = MathUtil.round(order.grandTotal + tax, 2);
  return tax;
}

/** What the listed orders have for one amount, together and unrounded. */
export function sumOver(
  orders: readonly Order[],
  amount: 'total' | 'grandTotal' | 'serviceCharge' | 'tax' | 'discount',
): number {
  return orders.reduce((sum, order) => sum + (order[amount] ?? 0), 0);
}
