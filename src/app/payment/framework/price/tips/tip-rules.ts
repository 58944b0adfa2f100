import type { TippingPolicy } from '../../../../model/menu/menu';
import type { OrderMode } from '../../../../model/order/order-mode';

/** A fixed amount or a share of the subtotal. "No tip" has 0 for both. */
export interface TipChoice {
  value: number | null;
  percentage: number | null;
}

export interface TipSituation {
  mode?: OrderMode | null;
  /** Of the chosen way to pay. */
  method?: string;
  /** The brand has tips, and the store's policy offers some. */
  hasPolicy: boolean;
  enableTipping: boolean;
  cashPaymentAcceptTips: boolean;
}

const TIPPED_MODES = ['takeaway', 'delivery', 'dinein'];
const CASH_METHODS = ['cash', 'cod'];

export function offersTips(situation: TipSituation): boolean {
  const { mode, method, hasPolicy, enableTipping, cashPaymentAcceptTips } = situation;
  // Without a policy there is nothing to choose.
  if (!hasPolicy || !TIPPED_MODES.includes(mode ?? '')) return false;
  return !CASH_METHODS.includes(method ?? '') || (enableTipping && cashPaymentAcceptTips);
}

/** "No tip", the fixed amounts, the percentages; none when the policy offers nothing at all. */
export function getTipsConfiguration(policy: TippingPolicy | null | undefined): TipChoice[] {
  const { allowCustomTips, fixedAmounts, percentages } = policy ?? {};
  if (!allowCustomTips && !fixedAmounts && !percentages) return [];
  return [
    { value: 0, percentage: 0 },
    ...ascending(fixedAmounts).map((value) => ({ value, percentage: null })),
    ...ascending(percentages)
      .filter((percentage) => percentage <= 100)
      .map((percentage) => ({ value: null, percentage })),
  ];
}

/** @param precision Decimal places: 2 for cents, -1 for whole tens. */
export function calculateTipValueByPercent(
  subtotal: number,
  percentage: number,
  precision: number,
): number {
  return rounded(subtotal * (percentage / 100), precision);
}

/** Whether a typed amount is above zero and no finer than the precision. */
export function isAcceptedTip(amount: number | null | undefined, precision: number): boolean {
  return !!amount && amount > 0 && rounded(amount, precision) === amount;
}

/** The least by which two tips can differ. */
export function tipStep(precision: number): number {
  return Number(`1e${-precision}`);
}

function rounded(amount: number, precision: number): number {
  if (precision >= 0) return Number(amount.toFixed(precision));
  const step = tipStep(precision);
  return Math.round(amount / step) * step;
}

function ascending(amounts: readonly number[] | undefined): number[] {
  return (amounts ?? []).filter((amount) => amount > 0).sort((a, b) => a - b);
}
