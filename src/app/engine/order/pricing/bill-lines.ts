/**
 * What the bills have in common: the checkout's, a receipt's, and that of one store of a food court.
 * Every figure is a member of the order: nothing is added up here.
 */
import type { Id } from '../../../model/id';
import type { PlacedPayment } from '../../../model/order/placed-order';
import type { FlaggedTax, TaxLists } from './tax-lists';

export interface BillLine {
  label: string;
  amount?: number;
  /** In place of an amount. */
  points?: number;
  /** In place of an amount. */
  text?: string;
  look?: 'total' | 'reduction' | 'tax' | 'points' | 'note';
  /** The stall whose tax this is. */
  storeId?: Id;
  /** The list of taxes that a tap on the line opens and closes. */
  fold?: { isOpen: boolean; toggle(): void };
}

/** Whether the subtotal is to say that it contains taxes. */
export const holdsTaxes = ({ taxType }: Pick<TaxLists, 'taxType'>): boolean =>
  taxType === 'inclusive' || taxType === 'mixed';

export function taxLines(taxes: readonly FlaggedTax[], namesStores = false): BillLine[] {
  return taxes.map(({ name = '', amount = 0, storeId }) => ({
    label: name,
    amount,
    look: 'tax',
    ...(namesStores && { storeId }),
  }));
}

/** Opens and closes the taxes that the subtotal contains. */
export function inclusiveFold(taxes: TaxLists): Pick<BillLine, 'fold'> {
  const fold = { isOpen: taxes.inclusiveTaxExpandState, toggle: () => taxes.expandInclusiveTax() };
  return taxes.inclusiveTaxCanExpand ? { fold } : {};
}

/** The sum of the taxes that come on top, and each of them while their list is open. */
export function exclusiveTaxLines(
  sum: BillLine,
  taxes: TaxLists,
  namesStores: boolean,
): BillLine[] {
  if (!taxes.exclusiveTaxes.length) return [];
  const fold = { isOpen: taxes.exclusiveTaxExpandState, toggle: () => taxes.expandExclusiveTax() };
  return [
    { ...sum, ...(taxes.exclusiveTaxCanExpand && { fold }) },
    ...(fold.isOpen ? taxLines(taxes.exclusiveTaxes, namesStores) : []),
  ];
}

/** The parts that are settled otherwise than by the chosen way to pay. */
export function waivedLines(
  payments: readonly PlacedPayment[] | undefined,
  labelOf: (part: PlacedPayment) => string,
): BillLine[] {
  return (payments ?? [])
    .filter(({ waivePayment }) => waivePayment)
    .map((part) => ({
      label: labelOf(part),
      amount: part.detail?.amount ?? 0,
      look: 'reduction',
    }));
}
