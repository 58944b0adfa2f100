import { Data } from '../data';
import type { Id } from '../id';

/** Up to three named tax rates for one tax group. Rates are fractions: 0.1 is 10 %. */
export class TaxRule extends Data {
  override class = 'TaxRule';
  id?: Id;
  name?: string;
  priority?: number;
  /** A tax group of items, or "all". */
  itemType?: string;
  /** The prices already contain the tax. */
  inclusive?: boolean;
  rate1?: number;
  rate2?: number;
  rate3?: number;
  alias1?: string;
  alias2?: string;
  alias3?: string;
}
