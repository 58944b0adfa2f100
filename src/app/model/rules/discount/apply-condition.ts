/*
 * Chooses which lines, and how many units of each, get a benefit, then has `applyBenefit` work out
 * the amounts and adds them up. An order-level condition skips the choice. Otherwise `sharesOf`
 * returns the complete list before the first unit is claimed, so claims made in the loop cannot
 * change the shares. The claims stay on the lines, where a later grant finds them.
 */
import type { OrderItem } from '../../order/order-item';
import { unitsOf } from '../order-line';
import { applyBenefit } from './apply-benefit';
import { isCountType } from './condition-scope';
import { claimUnits, type Grant, unclaimedUnits } from './grant';

/** So many units of a line get the benefit. */
type Share = [line: OrderItem, units: number];

/** Gives the benefit to the whole order or line by line, and answers the amount. */
export function applyCondition(grant: Grant): number {
  const { condition, discount, benefit } = grant;
  if (condition.getLevel() !== 'item') return applyBenefit(grant, undefined, 0);

  let total = 0;
  for (const [line, units] of sharesOf(grant)) {
    const amount = applyBenefit(grant, line, units);
    // Units are claimed even if the benefit came to 0, as it does for a gift or an unlock.
    claimUnits(line, units);
    if (amount && discount.backendId) line.discountCode = discount.backendId;
    // A gift or unlock has no amount, so `applied` is what gets its name onto the line.
    if (amount || benefit.applied) line.discountDesc = discount.desc || discount.name;
    total += amount;
  }
  return total;
}

function sharesOf(grant: Grant): Share[] {
  if (!isCountType(grant.condition)) return inOrderOfLines(grant);
  if (grant.benefit.max > 1) return cheapestFirst(grant);
  return grant.benefit.max === 1 ? cheapestUnit(grant) : [];
}

/** The named lines that have units left and no item discount yet. */
function openLines({ order, condition, discount }: Grant): OrderItem[] {
  return order.orderitems.filter(
    (line) =>
      condition.oiContainsCode(line) &&
      !condition.hasExistingItemLevelDiscount(line, discount) &&
      unclaimedUnits(line) > 0,
  );
}

function inOrderOfLines(grant: Grant): Share[] {
  const shares: Share[] = [];
  let remaining = grant.benefit.max;
  for (const line of openLines(grant)) {
    if (remaining <= 0) break;
    const units = unclaimedUnits(line) >= remaining ? remaining : line.quantity;
    shares.push([line, units]);
    remaining -= units;
  }
  return shares;
}

function cheapestUnit(grant: Grant): Share[] {
  // `openLines` returns a new array, so this sort leaves the order's own lines in place.
  const cheapest = openLines(grant).sort(byTotal).at(0);
  return cheapest ? [[cheapest, 1]] : [];
}

/** Leaves the order's lines sorted by their unit price. */
function cheapestFirst({ order, condition, benefit }: Grant): Share[] {
  const lines = order.orderitems.sort(byTotal).filter((line) => condition.oiContainsCode(line));
  // Two burgers and a tea with a count of 3 make floor(3 / 3) = 1 application, which goes to the
  // tea.
  condition.applicable = Math.floor(unitsOf(lines) / (condition.count || 1));

  const shares: Share[] = [];
  let remaining = benefit.max;
  let applications = condition.applicable;
  for (const line of lines.filter((candidate) => unclaimedUnits(candidate) > 0)) {
    if (remaining <= 0 || applications <= 0) break;
    if (unclaimedUnits(line) >= remaining) return [...shares, [line, remaining]];
    const units = Math.min(applications, line.quantity);
    shares.push([line, units]);
    applications -= units;
    remaining -= line.quantity;
  }
  return shares;
}

function byTotal(a: OrderItem, b: OrderItem): number {
  return a.total - b.total;
}
