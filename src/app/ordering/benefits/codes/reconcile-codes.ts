import type { Id } from '../../../engine/models/id';

/** What a pricing answer says about codes. */
export interface PricedCodes {
  promotions?: { id?: Id }[] | null;
  promoCode?: string | null;
  promoCodes?: string[] | null;
}
