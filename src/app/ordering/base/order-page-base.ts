/*
 * Gathers by injection the services that ordering components share, so that a subclass such as the
 * promo-code field reads orderManager or cartService without injecting them itself. The fields
 * call inject as they initialise, so an instance needs an injection context.
 */
import { Directive, inject } from '@angular/core';
import { OrderContext } from '../../core/context/order/order-context';
import { CartService } from '../../engine/cart/cart.service';
import { LayoutService } from '../../engine/loading/layout.service';
import { OrderManager } from '../../engine/order/order-manager';
import { DigitalCouponService } from '../../engine/selection/digital-coupon.service';
import { BaseComponent } from '../../ui/base.component';

/** What the components that show items, categories or the running order can count on. */
@Directive()
export class OrderPageBase extends BaseComponent {
  readonly layoutService = inject(LayoutService);
  readonly orderManager = inject(OrderManager);
  readonly cartService = inject(CartService);
  readonly orderContext = inject(OrderContext);
  readonly digitalCouponService = inject(DigitalCouponService);
}
