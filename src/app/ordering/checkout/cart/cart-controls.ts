/*
 * Adapts the shared line buttons to the cart, where the lines and the selected coupons must stay
 * in step. Emptying the cart also drops the selected offers, and removing a set that a reward
 * unlocked gives up the coupon behind it. CartComponent provides this class under the LineControls
 * token, so what injects LineControls there gets these versions.
 */
import { inject, Injectable } from '@angular/core';
import { SettingManager } from '../../../core/context/setting-manager';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import { sameId } from '../../../model/id';
import type { OrderItem } from '../../../model/order/order-item';
import { stillHere } from '../../../platform/navigation/pages/page-shown';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { LineControls } from '../lines/line/line-controls';

/** The buttons of the cart panel, which also lists what coupons pay for. */
@Injectable()
export class CartControls extends LineControls {
  private readonly settings = inject(SettingManager);
  private readonly coupons = inject(DigitalCouponService);
  private readonly routingService = inject(RoutingService);

  override takesSetRequest(line: OrderItem): boolean {
    return line.modifiable && this.settings.get('comboModifierEdit');
  }

  /** The checkout, fetched meanwhile, may have opened below the question. It has no use for an empty cart. */
  override async resetClicked(): Promise<boolean> {
    // Taken before the question opens, so that the later call compares with the page on which the
    // guest was asked.
    const isHere = stillHere(this.routingService);
    const agreed = await super.resetClicked();
    if (agreed && !isHere()) this.routingService.back();
    return agreed;
  }

  protected override clear(): void {
    this.coupons.clearSelectedOffers();
    super.clear();
  }

  protected override removeSet(line: OrderItem): void {
    super.removeSet(line);
    const { unlockDiscountConditionType, discountId, offerId } = line;
    // Both ids are needed to find the coupon; a reward line that lacks either leaves the selected
    // coupons as they are.
    if (unlockDiscountConditionType === 'reward' && discountId && offerId) {
      this.coupons.deleteSeletedCouponByDiscountId(discountId, offerId);
    }
  }

  /**
   * The line's own mark is not enough: its offer must still be among the selected ones, with a
   * reward of the coupon type.
   */
  protected override isPaidByCoupon(line: OrderItem): boolean {
    return (
      line.unlockDiscountConditionType === 'reward' &&
      this.orderManager.selectedOffers.some(
        ({ id, reward }) => sameId(id, line.offerId) && reward?.type === this.coupons.couponType,
      )
    );
  }
}
