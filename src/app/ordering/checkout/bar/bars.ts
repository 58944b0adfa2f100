import type { Order } from '../../../model/order/order';
import { isAtTable, type OrderMode } from '../../../model/order/order-mode';

export type BarElement =
  | 'error'
  | 'memberMarketing'
  | 'chargeDesc'
  | 'terms'
  | 'ticks'
  | 'guestMarketing'
  | 'saveHint'
  | 'button'
  /** Where a payment provider draws a button of its own. */
  | 'providerPlaces';

/** One form of the bar that ends the checkout. */
export interface Bar {
  /** It stands still below the column; else it is the column's last card. */
  fixed: boolean;
  /** From top to bottom. */
  elements: readonly BarElement[];
  action: 'place' | 'save' | 'sendToTable' | 'payBill' | 'repay';
  /**
   * When the price breakdown stands above it. On a wide screen the summary box has one. A table's
   * order needs it only where it says more than the button.
   */
  breakdown?: 'always' | 'narrow' | 'narrowIfMore';
  /** The order's figure on the button. */
  amount?: 'chargeAmount' | 'grandTotal';
  /** The brand's wish to hide totals takes the figure off the button. */
  hidesTotal?: boolean;
  /** Which check greys the button. Where there is one, a provider's button can replace ours. */
  greyed?: 'pay' | 'repay';
}

const SMALL_PRINT = ['memberMarketing', 'chargeDesc', 'terms'] as const;

const STANDARD = {
  elements: ['error', ...SMALL_PRINT, 'ticks', 'guestMarketing', 'button', 'providerPlaces'],
  action: 'place',
  amount: 'chargeAmount',
  greyed: 'pay',
} as const;
const PRE_ORDER = { elements: ['saveHint', 'button'], action: 'save' } as const;
const TABLE_ORDER = {
  elements: ['providerPlaces', 'button'],
  action: 'sendToTable',
  breakdown: 'narrowIfMore',
  amount: 'grandTotal',
} as const;

export const BARS = {
  standardInColumn: { ...STANDARD, fixed: false, breakdown: 'always', hidesTotal: true },
  standardFixed: { ...STANDARD, fixed: true, breakdown: 'narrow' },
  preOrderInColumn: { ...PRE_ORDER, fixed: false },
  preOrderFixed: { ...PRE_ORDER, fixed: true },
  tableOrderInColumn: { ...TABLE_ORDER, fixed: false, hidesTotal: true },
  tableOrderFixed: { ...TABLE_ORDER, fixed: true },
  bill: {
    ...STANDARD,
    fixed: true,
    elements: ['error', 'providerPlaces', ...SMALL_PRINT, 'guestMarketing', 'button'],
    action: 'payBill',
    breakdown: 'narrow',
  },
  repay: {
    fixed: true,
    elements: ['button', 'providerPlaces'],
    action: 'repay',
    amount: 'chargeAmount',
    greyed: 'repay',
  },
} satisfies Record<string, Bar>;

/** The bar of an order that is being placed. A pre-order needs a store that has an address. */
export function barOfOrder(
  mode: OrderMode | null | undefined,
  { fixed, hasLocation }: { fixed: boolean; hasLocation: boolean },
): Bar | undefined {
  if (isAtTable(mode)) return fixed ? BARS.tableOrderFixed : BARS.tableOrderInColumn;
  if (mode !== 'preorder') return fixed ? BARS.standardFixed : BARS.standardInColumn;
  if (!hasLocation) return undefined;
  return fixed ? BARS.preOrderFixed : BARS.preOrderInColumn;
}

/** The figure on the button. With nothing to charge there is none; a table's total always shows. */
export function amountOn(
  { amount, hidesTotal }: Bar,
  order: Pick<Order, 'chargeAmount' | 'grandTotal'> | null | undefined,
  hideTotal: boolean,
): number | undefined {
  if (!amount || (hidesTotal && hideTotal)) return undefined;
  return amount === 'grandTotal' ? order?.grandTotal : order?.chargeAmount || undefined;
}

export function hasBreakdown(
  { breakdown }: Bar,
  { desktop, saysMore }: { desktop: boolean; saysMore: boolean },
): boolean {
  if (breakdown === 'always') return true;
  return !desktop && (breakdown === 'narrow' || (breakdown === 'narrowIfMore' && saysMore));
}

/** What follows a title in a list such as "A , B & C". */
export function separatorAfter(position: number, count: number): string {
  const following = count - position - 1;
  return ['', ' & '][following] ?? ' , ';
}
