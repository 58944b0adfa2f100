import type { Customer, Offer, OrderRecord, PricedLine } from '../records.ts';

/** What a discount is tested against, and counted on. */
export interface Basket {
  /** The posted order; in a food court the whole one, not the stall's. */
  record: OrderRecord;
  member?: Customer;
  /** The store whose lines these are; none for a food court's own discounts. */
  storeId?: number;
  lines: PricedLine[];
  total: number;
  /** The promo codes that the guest entered. */
  codes: string[];
  /** The offers that the guest chose, as far as they are the member's own and unused. */
  offers: Offer[];
}
