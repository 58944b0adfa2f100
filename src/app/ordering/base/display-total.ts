import { linesOf } from '../../engine/cart/order-lines';
import type { OrderManager } from '../../engine/order/order-manager';
import type { DigitalCouponService } from '../../engine/selection/digital-coupon.service';
import { sameId } from '../../model/id';
import { MathUtil } from '../../model/math-util';
import { OrderItem } from '../../model/order/order-item';

/** The total that the ordering screens show: unlocked lines and accessories wait for the checkout. */
export function displayTotal(orders: OrderManager, coupons: DigitalCouponService): number {
  const { order, multi } = orders;
  const leftOut = linesOf(order)
    .filter((line) => OrderItem.isUnlockOrderItem(line) || OrderItem.isAccessoryOrderItem(line))
    .reduce((sum, line) => sum + line.quantity * line.total, 0);
  const extras = multi ? 0 : voucherExtras(orders, coupons);
  return MathUtil.round((order?.total ?? 0) - leftOut + extras, 2) || 0;
}

/** A voucher pays for its item alone: this is what the choices and modifiers cost on top. */
function voucherExtras({ order }: OrderManager, coupons: DigitalCouponService): number {
  const vouchers = coupons.selectedOffers.filter(
    ({ reward }) => reward?.type === coupons.couponType,
  );
  return (order?.orderitems ?? [])
    .filter((line) => line.category?.type === 'unlock' && line.items.length)
    .filter((line) => vouchers.some(({ id }) => sameId(id, line.offerId)))
    .reduce((sum, line) => sum + line.total - line.items[0].price, 0);
}
