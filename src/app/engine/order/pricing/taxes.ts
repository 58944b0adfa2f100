import { MathUtil } from '../../../model/math-util';
import type { TaxRule } from '../../../model/menu/tax-rule';
import type { Order, OrderTax } from '../../../model/order/order';
import { safeNumber, taxPlaces } from './precision';
import type { Terms } from './terms';

/** An item, or a charge that is taxed like one. */
interface Taxable {
  price?: number;
  quantity: number;
  discount?: number;
}

interface TaxSum {
  name: string | undefined;
  /** Unrounded: rounding each line would let the cents drift. */
  amount: number;
  inclusive: boolean | undefined;
  /** The amount that was taxed. */
  total: number;
  rate: number;
}

/** The sums by the alias of their rate, in the order in which they were met. */
type TaxMap = Map<string | undefined, TaxSum>;

/** The tax to add to the bill. Rewrites the order's `taxes`, where each stands as `write` has it. */
export function applyTax(
  order: Order,
  terms: Terms,
  write: (tax: TaxSum, alias?: string) => OrderTax = (tax) => tax,
): number {
  const { menu } = terms;
  if (!menu?.taxRules?.length) {
    // The grand total prefers `taxes`, which may still hold what the checkout was told.
    order.taxes = [];
    return menu?.taxIncluded === false ? flatTax(order.grandTotal, menu.tax) : 0;
  }

  const places = taxPlaces(terms);
  const rules = rulesByItemType(ofTopPriority(menu.taxRules));
  const sums: TaxMap = new Map();
  for (const line of order.orderitems) {
    for (const item of line.items) {
      const rule = rules.get(item.taxGroup || 'all');
      if (rule) addRule(rule, item, line.quantity, sums, places);
    }
  }
  const general = rules.get('all');
  if (general) {
    for (const price of taxableAdjustments(order, terms)) {
      addRule(general, { price, quantity: 1 }, 1, sums, places);
    }
  }

  order.taxes = [...sums].map(([alias, tax]) =>
    write({ ...tax, amount: MathUtil.round(tax.amount, places) }, alias),
  );
  return MathUtil.round(sumOfAdded([...sums.values()]), places);
}

/** The sum of the taxes that prices do not contain yet. */
export function sumOfAdded(taxes: readonly OrderTax[]): number {
  return taxes.reduce(
    (sum, { amount, inclusive, value }) => (inclusive ? sum : sum + safeNumber(amount ?? value)),
    0,
  );
}

/** The share of an amount that a tax of so many percent makes up. */
function flatTax(amount: number, percent: unknown): number {
  return typeof percent === 'number' && percent > 0
    ? MathUtil.round((amount / (100 + percent)) * percent, 2)
    : 0;
}

/** The first rule of each item type. */
function rulesByItemType(rules: readonly TaxRule[]): Map<string, TaxRule> {
  const byType = new Map<string, TaxRule>();
  for (const rule of rules) {
    if (rule.itemType && !byType.has(rule.itemType)) byType.set(rule.itemType, rule);
  }
  return byType;
}

/** Adds the rule's three rates for `quantity` units of a line that holds the item. */
function addRule(rule: TaxRule, item: Taxable, quantity: number, sums: TaxMap, places: number) {
  addRate(rule.rate1, rule.alias1, item, quantity, sums, rule, places);
  addRate(rule.rate2, rule.alias2, item, quantity, sums, rule, places);
  addRate(rule.rate3, rule.alias3, item, quantity, sums, rule, places);
}

function addRate(
  rate: number | undefined,
  alias: string | undefined,
  item: Taxable,
  quantity: number,
  sums: TaxMap,
  { name, inclusive }: TaxRule,
  places: number,
): void {
  if (!rate) return;
  const base = quantity * item.quantity * ((item.price ?? 0) - (item.discount ?? 0));
  const tax = inclusive ? (base * rate) / (1 + rate) : base * rate;
  if (!tax) return;
  const before = sums.get(alias);
  const amount = (before?.amount ?? 0) + tax;
  const total = MathUtil.round((before?.total ?? 0) + base, places);
  sums.set(alias, { name, amount, inclusive, total, rate });
}

/** The money that the order's points are worth. */
export function pointsValue(order: Order, terms: Terms): number {
  return safeNumber(terms.pointsFactor) * safeNumber(order.usedPoints);
}

function ofTopPriority(rules: TaxRule[]): TaxRule[] {
  const priority = (rule: TaxRule) => rule.priority ?? 0;
  rules.sort((a, b) => priority(b) - priority(a));
  return rules.filter((rule) => priority(rule) === priority(rules[0]));
}

/** What the general rule taxes besides the items: charges, less points and the discount. */
function taxableAdjustments(order: Order, terms: Terms): number[] {
  const { serviceChargeTaxable, handlingChargeTaxable, pointsAsPaymentAfterTax } = terms.settings;
  const { serviceCharge = 0, handling, discount, grandTotal } = order;
  return [
    serviceChargeTaxable && serviceCharge > 0 ? serviceCharge : 0,
    handlingChargeTaxable && handling > 0 ? handling : 0,
    pointsAsPaymentAfterTax ? 0 : -pointsValue(order, terms),
    !terms.taxIgnoreDiscount && discount > 0 && discount <= grandTotal ? -discount : 0,
  ];
}
