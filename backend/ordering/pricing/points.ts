import { Refusal } from '../../area.ts';
import type { Json } from '../../records.ts';
import { amountIn, cents } from '../money.ts';
import type { Customer, OrderRecord } from '../records.ts';

/** A store's part in the loyalty programme. */
export interface Loyalty extends Json {
  features?: string[];
  /** How many points are worth one unit of money. */
  pointToMoneyRatio?: number;
  /** Balances count in this many parts of a point. */
  smallestPointsUnit?: number;
  /** The most that one order may take, in those parts. */
  maxUsablePoints?: number;
}

/** Paid at the table or later, so nothing is paid now, with points either. */
const PAID_LATER = ['byod', 'preorder', 'checkout'];

interface Due {
  grandTotal: number;
  usedPointsForItem: number;
}

/** How much of the grand total the member's points pay. */
export function redeemPoints(record: OrderRecord, due: Due, crm?: Loyalty, member?: Customer) {
  const usablePoints = amountIn(member?.membership?.['usablePoints']) - due.usedPointsForItem;
  if (usablePoints < 0) throw new Refusal(409, 'POINTS_NOT_ENOUGH', 'You have too few points.');

  const countsAsCash = crm?.features?.includes('point-as-cash');
  const ratio = countsAsCash && !PAID_LATER.includes(record.type ?? '') ? ratioOf(crm) : 0;
  const maxUsablePoints = Math.min(cents(due.grandTotal * ratio), crm?.maxUsablePoints ?? Infinity);
  const usedPoints = Math.min(usablePoints, maxUsablePoints, amountIn(record.usedPoints));
  const amount = ratio ? cents(usedPoints / ratio) : 0;
  const detail = { usedPoints, amount, total: amount };
  return {
    usablePoints,
    maxUsablePoints,
    usedPoints,
    usedPointsAmt: amount,
    payments: amount > 0 ? [{ type: 'points', name: 'Points', waivePayment: true, detail }] : [],
  };
}

function ratioOf({ pointToMoneyRatio = 0, smallestPointsUnit = 1 }: Loyalty = {}): number {
  return pointToMoneyRatio * smallestPointsUnit;
}
