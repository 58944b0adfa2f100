/*
 * Feeds the template of one order line with its rows and its amount. Both are worked out anew on
 * every read from the two required inputs, so nothing has to be reset when an input changes. The
 * amount also depends on the coupons selected at that moment, and can therefore change while the
 * line stays the same.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { MainContext } from '../../../../core/context/main-context';
import { CartService } from '../../../../engine/cart/cart.service';
import { DigitalCouponService } from '../../../../engine/selection/digital-coupon.service';
import type { OrderItem } from '../../../../model/order/order-item';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { lineAmount, type LineRow, lineRows } from '../line-rows';
import { AmountPipe } from './amount.pipe';
import type { Amount, LineStyle } from './line-styles';

/** What one line of an order holds, and what it costs. */
@Component({
  selector: 'app-order-line',
  imports: [AmountPipe, IconComponent, LocaleStringPipe],
  templateUrl: './order-line.component.html',
  styleUrl: './order-line.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderLineComponent {
  protected readonly context = inject(MainContext);
  private readonly coupons = inject(DigitalCouponService);

  @Input({ required: true }) line!: OrderItem;
  @Input({ required: true }) lineStyle!: LineStyle;

  /**
   * Read once, when the component is created: a later change in the cart service does not reach a
   * line already shown.
   */
  protected readonly hidePrice = inject(CartService).isHidePrice();

  protected get rows(): LineRow[] {
    return lineRows(this.line, this.lineStyle);
  }

  protected get amount(): Amount {
    const { coupons } = this;
    // An offer without a reward is compared as undefined instead of throwing.
    const vouchers = coupons.selectedOffers.filter(
      ({ reward }) => reward?.type === coupons.couponType,
    );
    return lineAmount(this.line, this.lineStyle, vouchers);
  }
}
