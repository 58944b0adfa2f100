/*
 * Works out what one benefit is worth to a line or to the whole order, and writes the outcome on
 * the line, the discount or the benefit. `applyCondition` calls in once without a line for an
 * order-level condition, and once for each share of an item-level one. Units given add up in
 * `discount.available`, which later calls read back, so the sequence of the lines matters. Gifts
 * and unlocks are worth 0 and only set fields of the benefit.
 */
import { sameId } from '../../id';
import type { OrderItem } from '../../order/order-item';
import { mainItemOf, unitsOf } from '../order-line';
import { isCountType } from './condition-scope';
import { claimUnits, type Grant, markLine } from './grant';
import { percentOffLine, percentOffOrder } from './percent-benefit';
import { timesReached } from './test-condition';

/** Gives the benefit to units of a line, or without a line to the order; answers the amount. */
export function applyBenefit(grant: Grant, line: OrderItem | undefined, units: number): number {
  const { benefit, condition, discount } = grant;
  switch (benefit.type) {
    case 'fixedamount':
      return line && !isUsedUp(grant) ? sellAtFixedPrice(grant, line, Math.max(units, 1)) : 0;
    case 'amount':
      return isUsedUp(grant) ? 0 : takeAmountOff(grant, line, units);
    case 'percent':
      if (!benefit.percent) return 0;
      if (condition.getLevel() !== 'item') return percentOffOrder(grant, benefit.percent);
      return line ? percentOffLine(grant, benefit.percent, line, units) : 0;
    case 'gift':
      if (benefit.code) benefit.applied = !!benefit.findGift(discount);
      return 0;
    case 'unlock':
      if (benefit.code) countUnlockedUnits(grant);
      return 0;
    default:
      return 0;
  }
}

/**
 * For `itemgroup`, `benefit.max` is a limit over all lines together: once the units given so far
 * reach it, later lines get 0.
 */
function isUsedUp({ condition, discount, benefit }: Grant): boolean {
  return condition.type === 'itemgroup' && discount.available >= benefit.max;
}

function sellAtFixedPrice(grant: Grant, line: OrderItem, units: number): number {
  const { benefit, condition, discount } = grant;
  const main = mainItemOf(line);
  if (!main) return 0;

  const { fixedamount } = benefit;
  const perUnit = fixedamount < line.total ? main.price - fixedamount : fixedamount;
  const amount = benefit.round(perUnit * units);
  markLine(line, discount, amount);
  for (const item of line.groups[0]?.items ?? []) {
    item.discounted = true;
    item.discount = amount;
    item.discountCode = discount.backendId;
    item.discountedId = discount.id;
  }
  if (!isCountType(condition) && condition.type !== 'item') claimUnits(line, units);
  discount.available += units;
  return amount;
}

function takeAmountOff(grant: Grant, line: OrderItem | undefined, givenUnits: number): number {
  const { benefit, discount, order } = grant;
  if (!benefit.amount || benefit.amount < 0) return 0;

  const units = Math.min(unitsOfAmount(grant, line, givenUnits), benefit.max);
  const amount = benefit.round(benefit.amount * units);
  // The amount is still returned in full; only the excess is noted here.
  if (amount > order.grandTotal) discount.overpay = benefit.round(amount - order.grandTotal);
  if (line) markLine(line, discount, amount);
  discount.available += units;
  return amount;
}

/**
 * Order-level conditions arrive with 0 units, so the count is found here: a `total` counts each
 * time its amount is reached, other order-level types count once. Item-level types without a count
 * take the line's whole quantity, whatever the share said.
 */
function unitsOfAmount(grant: Grant, line: OrderItem | undefined, givenUnits: number): number {
  const { condition, order, discount } = grant;
  if (condition.type === 'total') return timesReached(condition, order, discount);
  if (isCountType(condition)) return givenUnits;
  return (condition.getLevel() === 'item' && line?.quantity) || 1;
}

function countUnlockedUnits({ benefit, discount, order }: Grant): void {
  const lines = order.orderitems.filter(({ categoryId }) => sameId(categoryId, benefit.code));
  benefit.used = benefit.fetchUnlock(discount) ? unitsOf(lines) : 0;
  benefit.applied = benefit.used === 0;
}
