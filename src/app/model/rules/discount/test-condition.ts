/*
 * Decides whether an order meets a discount condition and, for the types that can tell, how many
 * times. `testCondition` looks the condition's type up in `TESTS` and runs the test found there on
 * the condition, the order and the discount. The tests build their answers with `holds`, `times`,
 * `once` or `everyUnit`, or by hand where the count and the answer can disagree. Counts of named
 * items and groups leave out lines that `freeLines` finds already discounted, unless the condition
 * names everything.
 */
import type { Condition } from '../../discount/condition';
import type { Discount } from '../../discount/discount';
import { sameId } from '../../id';
import { MathUtil } from '../../math-util';
import type { Order } from '../../order/order';
import { unitsOf } from '../order-line';
import { isListed, LINE_TESTS, measureOf, namesAll } from './condition-scope';

export interface Verdict {
  satisfied: boolean;
  /** How many times the condition is met, for the types that can tell. */
  applicable?: number;
}

type Test = (condition: Condition, order: Order, discount: Discount) => Verdict;

/**
 * Leaves `applicable` undefined, which tells "not counted" apart from a count of 0.
 */
const holds = (satisfied: unknown): Verdict => ({ satisfied: !!satisfied });
const times = (applicable: number): Verdict => ({ satisfied: applicable > 0, applicable });
const once = (satisfied: unknown) => times(satisfied ? 1 : 0);
/**
 * An order without lines still satisfies, with a count of 0.
 */
const everyUnit = (order: Order): Verdict => ({
  satisfied: true,
  applicable: unitsOf(order.orderitems),
});

/** How often the order reaches the condition's amount. */
export function timesReached(condition: Condition, order: Order, discount: Discount): number {
  const { amount } = condition;
  // A missing or zero amount gives 0 instead of a division by zero.
  return amount ? MathUtil.floor(measureOf(condition, order, discount) / amount, 0) : 0;
}

const reachesAmount: Test = (condition, order, discount) =>
  condition.amount ? times(Math.max(timesReached(condition, order, discount), 0)) : holds(false);

function freeLines(condition: Condition, order: Order, discount: Discount) {
  return order.orderitems.filter((line) => !condition.hasExistingItemLevelDiscount(line, discount));
}

/** Met once for every `count` units of the named lines; a group is met by each unit. */
function countsUnits(type: 'item' | 'item_count' | 'itemgroup'): Test {
  return (condition, order, discount) => {
    // Returns before `freeLines` and the division, so discounted lines count too and `count` plays
    // no part.
    if (namesAll(condition)) return everyUnit(order);
    const lines = freeLines(condition, order, discount);
    const units = unitsOf(lines.filter((line) => LINE_TESTS[type](condition, line)));
    // Units are pooled over the lines before dividing: 7 units with a `count` of 3 give 2. A
    // missing or zero `count` is taken as 1.
    return times(Math.floor(units / (type === 'itemgroup' ? 1 : condition.count || 1)));
  };
}

/** Choices inside sets add to the number of applications, but only whole lines can satisfy. */
const countsGroupUnits: Test = (condition, order, discount) => {
  const { code, count } = condition;
  // Also keeps the division at the end from dividing by zero.
  if (!code || !count) return holds(false);
  if (namesAll(condition)) return everyUnit(order);

  let found = 0;
  let whole = 0;
  for (const line of freeLines(condition, order, discount)) {
    if (!line.groups.length) continue;
    // A line that matches as a whole adds to both counters, and its groups are skipped so that its
    // units are not counted twice.
    if (LINE_TESTS.itemgroup(condition, line)) {
      found += line.quantity;
      whole += line.quantity;
      continue;
    }
    for (const group of line.groups.filter(({ id }) => isListed(condition, id))) {
      found += unitsOf(group.items);
      if (found >= count) break;
    }
    if (whole >= count) break;
  }
  // With a `count` of 2, a set holding 3 listed units and a matching line of quantity 1 give
  // `found` 4 and `whole` 1: not satisfied, yet applicable 2.
  return { satisfied: whole >= count, applicable: Math.floor(found / count) };
};

const TESTS: Record<string, Test> = {
  all: () => holds(true),
  coupon: () => holds(true),
  guest: (condition, order) => once(!condition.member && !order.member),
  // Without `tiers` any tier will do, but an empty list matches no member.
  member: ({ member: forMembers, tiers }, { member }) =>
    once(
      forMembers &&
        member &&
        member.method !== 'device' &&
        (!tiers || tiers.some((tier) => sameId(tier, member.tier))),
    ),
  total: reachesAmount,
  maintotal: reachesAmount,
  item: countsUnits('item'),
  item_count: countsUnits('item_count'),
  itemgroup: countsUnits('itemgroup'),
  itemgroup_count: countsGroupUnits,
  // `every` holds on an empty list, so an order without grouped lines satisfies with a count of 0.
  exitemgroup: (condition, { orderitems }) => {
    const lines = orderitems.filter((line) => line.groups.length);
    const satisfied =
      namesAll(condition) || lines.every((line) => LINE_TESTS.exitemgroup(condition, line));
    return { satisfied, applicable: satisfied ? unitsOf(lines) : 0 };
  },
  exitem: (condition, { orderitems }) =>
    times(unitsOf(orderitems.filter((line) => LINE_TESTS.exitem(condition, line)))),
  code: (condition, { promoCode, promoCodes }) =>
    once(
      condition.code &&
        [promoCode, ...(promoCodes ?? [])].some((entered) =>
          condition.promoCodeCheck(entered, condition.code),
        ),
    ),
  // Looks at the first payment's card alone.
  cardprefix: ({ prefix }, { payment, payments }) =>
    holds(payment === 'creditcard' && prefix && payments?.[0]?.cardNo?.startsWith(prefix)),
  offer: ({ code = '' }, { offers }) =>
    holds(
      offers?.some(
        ({ backendId, campaignId }) =>
          sameId(backendId, code) || sameId(campaignId, parseInt(code, 10)),
      ),
    ),
  reward: ({ code = '' }, { offers }) =>
    once(offers?.some(({ rewardId }) => sameId(rewardId, parseInt(code, 10)))),
  // A delivery order can match by its own type or by how it is taken, so it is tried under both
  // names.
  ordertype: (condition, { takeout, type }) =>
    holds(
      isListed(condition, takeout ? 'takeaway' : 'dinein') ||
        ((type === 'delivery' || type === 'byod') && isListed(condition, type)),
    ),
  // The bound is exclusive: with an amount of 4, 4 seats fail and 5 pass.
  seats: ({ amount, applicable }, { seats }) =>
    holds(Number(seats) > Number(amount) && applicable > 0),
  source: (condition, { source }) => holds(source && condition.source?.includes(source)),
  points: ({ couponPoint }, { usedPoints }) => holds(sameId(usedPoints, couponPoint)),
};

/** A condition of an unknown type never holds. */
export function testCondition(condition: Condition, order: Order, discount: Discount): Verdict {
  const type = condition.type?.toLowerCase() ?? '';
  // `hasOwn` keeps a type such as "constructor" from finding a member that the object inherits.
  return Object.hasOwn(TESTS, type) ? TESTS[type](condition, order, discount) : holds(false);
}
