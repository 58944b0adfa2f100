import type { Order } from '../../../model/order/order';
import { pick } from '../../../model/pick';

// prettier-ignore
const FIGURES = [
  'gifts', 'taxes', 'tax', 'grandTotal', 'discount', 'handling', 'shipping', 'usedPointsAmt',
  'chargeAmount', 'payments', 'promoCode', 'promoCodes', 'tips', 'usedCashCouponAmt', 'eqvEcreditAmt',
] as const;

/** What the cart takes over from its price. Its lines and its `uuid` are not among it. */
export function pricedFigures(priced: Order): Partial<Order> {
  const promotions = priced.promotions ?? [];
  return {
    ...pick(priced, FIGURES),
    serviceCharge: priced.service,
    promotions,
    discounts: promotions,
  };
}
