/** The bill of a priced order, while it can still change. */
import {
  type BillLine,
  exclusiveTaxLines,
  holdsTaxes,
  inclusiveFold,
  taxLines,
  waivedLines,
} from '../../../engine/order/pricing/bill-lines';
import type { TaxLists } from '../../../engine/order/pricing/tax-lists';
import type { Discount } from '../../../model/discount/discount';
import type { Order } from '../../../model/order/order';
import { localized } from '../../../util/localized';

/**
 * Hands the row functions their whole input, so they keep no state between calls. The order may be
 * missing, and each row has to cope with that.
 */
export interface Bill {
  order?: Order | null;
  taxes: TaxLists;
  /** The promotions that vouchers have brought. */
  vouchers: readonly Discount[];
  /** Every dish is paid in points. */
  isAllItemPoints: boolean;
  /** The guest can choose a tip, and sees it there. */
  hasTipBlock: boolean;
  showTotalExclusiveTaxOnly: boolean;
  language: string;
  text(key: string): string;
}

/**
 * Builds the full translation key: `tips` becomes `byod.components.cart-checkout.tips`.
 */
const key = (name: string) => `byod.components.cart-checkout.${name}`;

/** These give something else than money off. */
const OTHER_BENEFITS = ['gift', 'unlock', 'cashcoupon', 'stamp', 'bonusPoint', 'offer'];

/** The rows by their layout key, in their usual order. */
const ROWS = {
  points: inMoney(({ order, text }) =>
    order && order.usedPointsForItem > 0
      ? [{ label: text(key('points')), points: order.usedPointsForItem }]
      : [],
  ),
  // Goes by `isAllItemPoints` alone, so it stays away even when a delivery fee is still due in
  // money, unlike the rows wrapped in `inMoney`.
  subtotal({ order, taxes, isAllItemPoints, text }) {
    if (isAllItemPoints) return [];
    const label = text(key(holdsTaxes(taxes) ? 'subtotal-tax-inclusive' : 'subtotal'));
    // A total of 0 becomes undefined, which leaves the label without an amount. The fold is spread
    // last, so its fields win over those before it.
    return [{ label, amount: order?.total || undefined, ...inclusiveFold(taxes) }];
  },
  promotions: ({ vouchers }) =>
    vouchers.map(({ name = '', amount = 0 }) => ({ label: name, amount, look: 'reduction' })),
  inclusiveTax: inMoney(({ order, taxes }) =>
    taxes.inclusiveTaxExpandState ? taxLines(taxes.inclusiveTaxes, !!order?.subs?.length) : [],
  ),
  pickupCharge: charge('handling', 'pickup-charge'),
  serviceCharge: charge('service', 'service-charge'),
  // `exclusiveTaxLines` decides whether there is a tax to show. The setting then swaps a filled
  // list for the single sum, while an empty list stays empty.
  exclusiveTax({ order, taxes, showTotalExclusiveTaxOnly, text }) {
    const sum = { label: text(key('tax')), amount: order?.tax || undefined };
    const lines = exclusiveTaxLines(sum, taxes, !!order?.subs?.length);
    return showTotalExclusiveTaxOnly && lines.length ? [sum] : lines;
  },
  deliveryFee: charge('shipping', 'delivery-fee'),
  promos: ({ order, language }) =>
    getPromos(order).map((promo) => ({
      label: localized(promo, language),
      amount: promo.amount || undefined,
      look: 'reduction',
    })),
  // With a tip block the tip is already on view there, and a second row would repeat it. A tip of
  // 0 gives no row either.
  tips: ({ order, hasTipBlock, text }) =>
    order?.tips && !hasTipBlock ? [{ label: text(key('tips')), amount: order.tips }] : [],
  // With every dish paid in points and a `chargeAmount` of 0, the total is in points. With a
  // `chargeAmount` of 4.5 it is the grand total in money.
  grandTotal(bill) {
    const { order, text } = bill;
    if (!order) return [];
    return isWithoutMoney(bill)
      ? [{ label: text(key('points')), points: order.usedPointsForItem ?? 0, look: 'total' }]
      : [{ label: text(key('grand-total')), amount: order.grandTotal ?? 0, look: 'total' }];
  },
  waivePayments: inMoney(({ order, language, text }) =>
    waivedLines(
      order?.payments,
      (part) => localized(part, language) || text(key(`waive-payment.${part.type}`)),
    ),
  ),
  chargeAmount: inMoney(({ order, text }) =>
    order?.payments?.length
      ? [{ label: text(key('payable-total')), amount: order.chargeAmount ?? 0, look: 'total' }]
      : [],
  ),
} satisfies Record<string, Row>;

type Row = (bill: Bill) => BillLine[];

export type RowKey = keyof typeof ROWS;

/**
 * Follows the order in which `ROWS` is written, so moving an entry there also moves its row on the
 * bill.
 */
export const ROW_KEYS = Object.keys(ROWS) as RowKey[];

export function priceLines(row: RowKey, bill: Bill): BillLine[] {
  return ROWS[row](bill);
}

/**
 * A promotion without `benefits` stays, but one with an empty list drops out. One benefit outside
 * `OTHER_BENEFITS` is enough: a gift with a discount stays, a gift with a stamp does not.
 */
function getPromos(order: Order | null | undefined): Discount[] {
  return (order?.promotions ?? []).filter(
    ({ benefits }) =>
      !benefits || benefits.some(({ type }) => !OTHER_BENEFITS.includes(type ?? '')),
  );
}

/**
 * Makes a row for one charge; a missing or zero charge gives no line. `ROWS` calls this while it
 * is being built, which works because function declarations are hoisted; a `const` here would fail
 * on load.
 */
function charge(member: 'handling' | 'service' | 'shipping', label: string): Row {
  return ({ order, text }) =>
    order?.[member] ? [{ label: text(key(label)), amount: order[member] }] : [];
}

/** Points can pay for dishes alone: the delivery fee, for one, is still due in money. */
function isWithoutMoney({ order, isAllItemPoints }: Bill): boolean {
  // A missing order counts as nothing due, so `isAllItemPoints` alone decides then.
  return isAllItemPoints && !(order && order.chargeAmount > 0);
}

/** A row that an order paid wholly in points does without. */
function inMoney(row: Row): Row {
  // The test runs at each call of the row, not when `ROWS` is built, so it sees the current bill.
  return (bill) => (isWithoutMoney(bill) ? [] : row(bill));
}
