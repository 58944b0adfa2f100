import type { OrderTax } from '../../../model/order/order';

/** Whether the prices contain all of an order's taxes, none of them, or some. */
export type TaxType = 'inclusive' | 'exclusive' | 'mixed' | 'none';

/** The back end flags a tax with a boolean, or with 1 and 0. */
export type FlaggedTax = Omit<OrderTax, 'inclusive'> & { inclusive?: boolean | number | null };

export interface SortedTaxes<Tax> {
  taxType: TaxType;
  /** All that are above zero. */
  taxes: Tax[];
  inclusiveTaxes: Tax[];
  exclusiveTaxes: Tax[];
}

/**
 * Drops the taxes of zero and splits the rest. A tax without the flag is listed with the exclusive
 * ones and makes the order "mixed".
 * @param whenAllZero The type of a list of which nothing is left.
 */
export function sortTaxes<Tax extends FlaggedTax>(
  list: readonly Tax[] | null | undefined,
  whenAllZero: TaxType,
): SortedTaxes<Tax> {
  const taxes = (list ?? []).filter(({ amount }) => Number(amount) > 0);
  return {
    taxType: !list ? 'none' : taxes.length ? typeOf(taxes) : whenAllZero,
    taxes,
    inclusiveTaxes: taxes.filter(({ inclusive }) => inclusive),
    exclusiveTaxes: taxes.filter(({ inclusive }) => !inclusive),
  };
}

function typeOf(taxes: readonly FlaggedTax[]): TaxType {
  const all = (flag: number) => taxes.every(({ inclusive }) => Number(inclusive ?? NaN) === flag);
  return all(1) ? 'inclusive' : all(0) ? 'exclusive' : 'mixed';
}

/** An order's taxes as a bill shows them: in two lists, which the guest can open and close. */
export class TaxLists {
  taxType: TaxType = 'none';
  inclusiveTaxes: FlaggedTax[] = [];
  exclusiveTaxes: FlaggedTax[] = [];
  inclusiveTaxExpandState = false;
  exclusiveTaxExpandState = false;

  private hasHadTaxes = false;

  get inclusiveTaxCanExpand(): boolean {
    return this.inclusiveTaxes.length > 0;
  }

  get exclusiveTaxCanExpand(): boolean {
    return this.exclusiveTaxes.length > 1;
  }

  /** Only the first taxes open their lists by `taxCollapse`; later the guest's taps decide. */
  show(sorted: SortedTaxes<FlaggedTax>, taxCollapse: boolean): void {
    this.taxType = sorted.taxType;
    this.inclusiveTaxes = sorted.inclusiveTaxes;
    this.exclusiveTaxes = sorted.exclusiveTaxes;
    if (!this.hasHadTaxes && sorted.taxes.length) {
      this.hasHadTaxes = true;
      if (this.inclusiveTaxes.length) this.inclusiveTaxExpandState = !taxCollapse;
      if (this.exclusiveTaxes.length) this.exclusiveTaxExpandState = !taxCollapse;
    }
    if (!this.exclusiveTaxCanExpand) this.exclusiveTaxExpandState = true;
  }

  expandInclusiveTax(): void {
    if (this.inclusiveTaxCanExpand) this.inclusiveTaxExpandState = !this.inclusiveTaxExpandState;
  }

  expandExclusiveTax(): void {
    if (this.exclusiveTaxCanExpand) this.exclusiveTaxExpandState = !this.exclusiveTaxExpandState;
  }
}
