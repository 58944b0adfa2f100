/*
 * Tells whether a promo code is known to a store or its court, and which discount it belongs to.
 */
import { answer, type Area } from '../../area.ts';
import { knowsCode } from '../../ordering/pricing/conditions.ts';
import type { Discount } from '../../ordering/records.ts';

/** Promo codes. */
export const benefits: Area = (app, world) => {
  app.get('/api/v1/coupon/validity.json', (c) => {
    const { storeId, pid, code = '' } = c.var.params;
    const court = world.courts.find(({ id }) => id === Number(pid));
    // The store's discounts come before the court's, so the store wins if both know the code.
    const discount = [world.knownStore(storeId).menu, court]
      .flatMap((seller) => (seller?.['discounts'] ?? []) as Discount[])
      .find((one) => knowsCode(one, code));
    return answer(c, { valid: !!discount, discountId: discount?.id });
  });
};
