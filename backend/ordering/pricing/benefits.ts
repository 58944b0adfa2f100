import { sumOf } from '../money.ts';
import type { Benefit, Discount, OrderRecord } from '../records.ts';
import type { Basket } from './basket.ts';

/** The money that a benefit takes off, by its type. One of another type takes off nothing. */
const BENEFITS: Partial<Record<string, (benefit: Benefit, basket: Basket) => number>> = {
  amount: ({ amount = 0 }) => amount,
  percent: ({ percent = 0, paxDiscountable }, { total, record }) =>
    ((paxDiscountable ? total * holdersShare(record) : total) * percent) / 100,
};

export function worthOf({ benefits = [] }: Discount, basket: Basket): number {
  return sumOf(benefits, (benefit) => BENEFITS[benefit.type]?.(benefit, basket) ?? 0);
}

function holdersShare({ identifications = [], groupSize }: OrderRecord): number {
  return groupSize ? Math.min(identifications.length / groupSize, 1) : 1;
}
