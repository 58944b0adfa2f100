import { sameId } from '../../id';
import type { Item } from '../../menu/item';
import type { OrderItem } from '../../order/order-item';
import { mainItemOf } from '../order-line';
import { type Grant, markLine } from './grant';

const priceOf = (items: readonly Item[]) =>
  items.reduce((sum, item) => sum + (item.price ?? 0) * item.quantity, 0);

/** What some of a line's items cost, over all its units. */
const amountOf = (line: OrderItem, items: readonly Item[]) => priceOf(items) * line.quantity;

/** A percentage of the order without what may not be discounted; each line notes its share. */
export function percentOffOrder(grant: Grant, percent: number): number {
  const { order, condition, discount, benefit, precision, store } = grant;
  const itemByItem = discount.conditions?.some((other) => other.traverseItemsDiscountable);
  let base = condition.discounted ? order.grandTotal : order.total;

  for (const line of order.orderitems) {
    const discountable = line.items.filter(
      (item) => (itemByItem ? item : line.items[0]).discountable,
    );
    const share = amountOf(line, discountable);
    base -= amountOf(line, line.items) - share;
    const amount = withEarlierDiscounts(line, (share * percent) / 100);
    markLine(line, discount, benefit.orderItemDiscountRound(amount, precision, store));
  }
  discount.available += 1;
  return benefit.discountRound(base, precision, store);
}

/** The share replaces that of an order-level discount on the line, and adds to any other. */
function withEarlierDiscounts(line: OrderItem, share: number): number {
  if (!line.discounts.length) return line.discount + share;
  return line.discounts.reduce(
    (amount, { level }) => (level === 'order' ? share : amount + share),
    line.discount,
  );
}

/** A percentage of some units of a line. */
export function percentOffLine(
  grant: Grant,
  percent: number,
  line: OrderItem,
  givenUnits: number,
): number {
  const { discount, benefit, precision, store } = grant;
  const main = mainItemOf(line);
  if (!main) return 0;

  const units = Math.max(line.quantity ? Math.min(line.quantity, benefit.max) : 1, givenUnits);
  const base = main.discountable ? line.total * units - amountOf(line, exempt(grant, line)) : 0;
  const parents = line.groups.find(({ id }) => sameId(id, main.pgroupId))?.items ?? [];
  const exemptParents = priceOf(parents.filter((item) => !item.discountable)) * units;

  const exact = benefit.discountRound(base, precision, store) - (exemptParents * percent) / 100;
  const amount = benefit.orderItemDiscountRound(exact, precision, store);
  markLine(line, discount, amount);
  discount.available += units;
  return amount;
}

/** The items of a line that get no discount. Its first item is known to be discountable. */
function exempt({ condition, discount }: Grant, { items }: OrderItem): Item[] {
  // For conditions on groups the flag has the opposite sense.
  const flag = condition.type !== 'itemgroup' && condition.type !== 'itemgroup_count';
  const itemByItem =
    !condition.isMainItemOnly() &&
    discount.conditions?.some((other) => other.traverseItemsDiscountable === flag);
  return itemByItem ? items.filter((item) => !item.discountable) : items.slice(1);
}
