import { Directive, inject } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import { DELAYS } from '../../../util/delays';
import { BaseComponent } from '../../../ui/base.component';
import { MethodPipe } from '../../../util/caching/method-pipe';
import { CartService } from '../../../engine/cart/cart.service';
import { linesOf } from '../../../engine/cart/order-lines';
import { LayoutService } from '../../../engine/loading/layout.service';
import type { Category } from '../../../model/menu/category';
import { sameId, type Id } from '../../../model/id';
import { MathUtil } from '../../../model/math-util';
import type { CategoryGroup } from '../../../model/menu/menu';
import { OrderItem } from '../../../model/order/order-item';
import { OrderManager } from '../../../engine/order/order-manager';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';

/** The base of the components that show items, categories or the running order. */
@Directive()
export class OrderPageBase extends BaseComponent {
  readonly layoutService = inject(LayoutService);
  readonly orderManager = inject(OrderManager);
  readonly cartService = inject(CartService);
  readonly orderContext = inject(OrderContext);
  readonly digitalCouponService = inject(DigitalCouponService);

  /** The total that the ordering screens show: unlocked lines and accessories wait for the checkout. */
  getDisplayTotal(): number {
    const { order, multi } = this.orderManager;
    const leftOut = linesOf(order)
      .filter((line) => OrderItem.isUnlockOrderItem(line) || OrderItem.isAccessoryOrderItem(line))
      .reduce((sum, line) => sum + line.quantity * line.total, 0);
    const extras = multi ? 0 : this.getTotalItemVoucherAddOnPrice();
    return MathUtil.round((order?.total ?? 0) - leftOut + extras, 2) || 0;
  }

  /** A voucher pays for its item alone: this is what the choices and modifiers cost on top. */
  private getTotalItemVoucherAddOnPrice(): number {
    const { selectedOffers, couponType } = this.digitalCouponService;
    const vouchers = selectedOffers.filter(({ reward }) => reward?.type === couponType);
    const extras = (this.orderManager.order?.orderitems ?? [])
      .filter((line) => line.category?.type === 'unlock' && line.items.length)
      .filter((line) => vouchers.some(({ id }) => sameId(id, line.offerId)))
      .reduce((sum, line) => sum + line.total - line.items[0].price, 0);
    return MathUtil.round(extras, 2);
  }

  /** Whether the menu arranges its categories in groups. */
  isCatGroupLayout(): boolean {
    return !!this.orderContext.cgroups?.length && !!this.orderContext.menu?.catGroup;
  }

  /** The category, if it is available now. */
  @MethodPipe(DELAYS.categoryMemoLifetime)
  private findCatById(categoryId: Id): Category | undefined {
    return this.orderContext.availableCategories?.find(({ id }) => id === categoryId);
  }

  /** The group's categories in its order, with a gap for each that is not available now. */
  findGroupCats(group?: CategoryGroup | null): (Category | undefined)[] {
    return group?.categoryIds?.map((id) => this.findCatById(id)) ?? [];
  }
}
