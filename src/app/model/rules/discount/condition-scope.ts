/* What a condition is about: the whole order, or the lines that its code names. */
import type { Condition } from '../../discount/condition';
import type { Discount } from '../../discount/discount';
import { type Id, sameId } from '../../id';
import type { Order } from '../../order/order';
import type { OrderItem } from '../../order/order-item';
import { mainItemOf } from '../order-line';

// prettier-ignore
const ORDER_TYPES = [
  'all', 'ordertype', 'coupon', 'guest', 'member', 'total', 'code', 'seats', 'points', 'source',
  'reward', 'cardprefix',
];

type LineTest = (condition: Condition, line: OrderItem) => boolean;

/** The item-level types, each with the lines that it names. */
export const LINE_TESTS = {
  item: (condition, line) => isListed(condition, line.items[0]?.id),
  item_count: (condition, line) => isListed(condition, mainItemOf(line)?.id),
  itemgroup: (condition, line) => isListed(condition, line.groups[0]?.id),
  itemgroup_count: (condition, line) => line.groups.some(({ id }) => isListed(condition, id)),
  exitemgroup: (condition, line) => !isListed(condition, line.groups[0]?.id),
  exitem: ({ code }, line) => line.items.length > 0 && !sameId(line.items[0].id, code),
} satisfies Record<string, LineTest>;

function isItemType(type = ''): type is keyof typeof LINE_TESTS {
  return Object.hasOwn(LINE_TESTS, type);
}

export function levelOfType(type = ''): string {
  if (isItemType(type)) return 'item';
  return ORDER_TYPES.includes(type) ? 'order' : '';
}

/** These types give the benefit once for every `count` units, to the cheapest lines. */
export function isCountType({ type }: Condition): boolean {
  return type === 'itemgroup_count' || type === 'item_count';
}

export function namesAll({ code }: Condition): boolean {
  return String(code).toLowerCase() === 'all';
}

export function isListed({ code }: Condition, id: Id | undefined): boolean {
  return !!code && id != null && String(code).split(',').includes(String(id));
}

export function namesLine(condition: Condition, line: OrderItem): boolean {
  const { code, type } = condition;
  if (!code) return false;
  return namesAll(condition) || (isItemType(type) && LINE_TESTS[type](condition, line));
}

/** The amount that a "total" condition compares. What a discount unlocks cannot pay for it. */
export function measureOf(condition: Condition, order: Order, discount: Discount): number {
  const handling = condition.applyHandling ? order.handling : 0;
  if (condition.discounted) return order.grandTotal + handling;

  const benefit = discount.benefits?.[0];
  const unlocked = order.orderitems
    .filter((line) => benefit?.type === 'unlock' && sameId(line.categoryId, benefit.code))
    .reduce((sum, line) => sum + line.total * Math.max(line.quantity, 0), 0);
  return order.total + handling - unlocked;
}
