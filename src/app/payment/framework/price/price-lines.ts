/* The lines of a bill. Every figure is a member of the priced order: nothing is added up here. */
import type { FlaggedTax, TaxLists } from '../../../engine/order/pricing/tax-lists';
import type { Discount } from '../../../model/discount/discount';
import type { Id } from '../../../model/id';
import type { Order } from '../../../model/order/order';
import { localized } from '../../../util/localized';

export interface PriceLine {
  /** The key of the label. A line that the back end has named has `name` instead. */
  label?: string;
  name?: string;
  amount?: number;
  points?: number;
  look?: 'total' | 'reduction' | 'tax';
  /** The stall whose tax this is. */
  storeId?: Id;
  /** The tax list that a tap on the line opens and closes. */
  fold?: { isOpen: boolean; toggle(): void };
}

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
}

const TEXTS = 'byod.components.cart-checkout';

/** These give something else than money off. */
const OTHER_BENEFITS = ['gift', 'unlock', 'cashcoupon', 'stamp', 'bonusPoint', 'offer'];

/** The rows by their layout key, in their usual order. */
const ROWS = {
  points: inMoney(({ order }) =>
    order && order.usedPointsForItem > 0
      ? [{ label: `${TEXTS}.points`, points: order.usedPointsForItem }]
      : [],
  ),
  subtotal,
  promotions: ({ vouchers }) =>
    vouchers.map(({ name, amount = 0 }) => ({ name, amount, look: 'reduction' })),
  inclusiveTax: inMoney(({ order, taxes }) =>
    taxes.inclusiveTaxExpandState ? taxLines(taxes.inclusiveTaxes, order) : [],
  ),
  pickupCharge: charge('handling', `${TEXTS}.pickup-charge`),
  serviceCharge: charge('service', `${TEXTS}.service-charge`),
  exclusiveTax,
  deliveryFee: charge('shipping', `${TEXTS}.delivery-fee`),
  promos: ({ order, language }) =>
    getPromos(order).map((promo) => ({
      name: localized(promo, language),
      amount: promo.amount || undefined,
      look: 'reduction',
    })),
  tips: ({ order, hasTipBlock }) =>
    order?.tips && !hasTipBlock ? [{ label: `${TEXTS}.tips`, amount: order.tips }] : [],
  grandTotal,
  waivePayments: inMoney(waivePayments),
  chargeAmount: inMoney(({ order }) =>
    order?.payments?.length
      ? [{ label: `${TEXTS}.payable-total`, amount: order.chargeAmount ?? 0, look: 'total' }]
      : [],
  ),
} satisfies Record<string, Row>;

type Row = (bill: Bill) => PriceLine[];

export type RowKey = keyof typeof ROWS;

export const ROW_KEYS = Object.keys(ROWS) as RowKey[];

export function priceLines(key: RowKey, bill: Bill): PriceLine[] {
  return ROWS[key](bill);
}

function subtotal({ order, taxes, isAllItemPoints }: Bill): PriceLine[] {
  if (isAllItemPoints) return [];
  const holdsTax = taxes.taxType === 'inclusive' || taxes.taxType === 'mixed';
  const fold = { isOpen: taxes.inclusiveTaxExpandState, toggle: () => taxes.expandInclusiveTax() };
  return [
    {
      label: holdsTax ? `${TEXTS}.subtotal-tax-inclusive` : `${TEXTS}.subtotal`,
      amount: order?.total || undefined,
      ...(taxes.inclusiveTaxCanExpand && { fold }),
    },
  ];
}

function exclusiveTax({ order, taxes, showTotalExclusiveTaxOnly }: Bill): PriceLine[] {
  if (taxes.taxType !== 'exclusive' && taxes.taxType !== 'mixed') return [];
  const sum = { label: `${TEXTS}.tax`, amount: order?.tax || undefined };
  if (showTotalExclusiveTaxOnly) return [sum];
  const fold = { isOpen: taxes.exclusiveTaxExpandState, toggle: () => taxes.expandExclusiveTax() };
  return [
    { ...sum, ...(taxes.exclusiveTaxCanExpand && { fold }) },
    ...(fold.isOpen ? taxLines(taxes.exclusiveTaxes, order) : []),
  ];
}

function taxLines(taxes: readonly FlaggedTax[], order: Order | null | undefined): PriceLine[] {
  const multiStore = !!order?.subs?.length;
  return taxes.map(({ name, amount, storeId }) => ({
    name,
    amount,
    look: 'tax',
    ...(multiStore && { storeId }),
  }));
}

function grandTotal(bill: Bill): PriceLine[] {
  const { order } = bill;
  if (!order) return [];
  return isWithoutMoney(bill)
    ? [{ label: `${TEXTS}.points`, points: order.usedPointsForItem ?? 0, look: 'total' }]
    : [{ label: `${TEXTS}.grand-total`, amount: order.grandTotal ?? 0, look: 'total' }];
}

/** The parts that are settled otherwise than by the chosen way to pay. */
function waivePayments({ order, language }: Bill): PriceLine[] {
  return (order?.payments ?? [])
    .filter(({ waivePayment }) => waivePayment)
    .map((part) => ({
      ...(part.name
        ? { name: localized(part, language) }
        : { label: `${TEXTS}.waive-payment.${part.type}` }),
      amount: part.detail?.amount ?? 0,
      look: 'reduction',
    }));
}

function getPromos(order: Order | null | undefined): Discount[] {
  return (order?.promotions ?? []).filter(
    ({ benefits }) =>
      !benefits || benefits.some(({ type }) => !OTHER_BENEFITS.includes(type ?? '')),
  );
}

function charge(member: 'handling' | 'service' | 'shipping', label: string): Row {
  return ({ order }) => (order?.[member] ? [{ label, amount: order[member] }] : []);
}

/** Points can pay for dishes alone: the delivery fee, for one, is still due in money. */
function isWithoutMoney({ order, isAllItemPoints }: Bill): boolean {
  return isAllItemPoints && !(order && order.chargeAmount > 0);
}

/** A row that an order paid wholly in points does without. */
function inMoney(row: Row): Row {
  return (bill) => (isWithoutMoney(bill) ? [] : row(bill));
}
