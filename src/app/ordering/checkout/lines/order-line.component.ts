/*
 * Turns one order line into rows, an amount and ready-made text for its template. Rows and amount
 * are computed on each read from the inputs and the selected coupons, while the two pipes are
 * called from code to format money, points and the surcharges of modifiers.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import { PointDisplayPipe } from '../../../core/ui/pipes/amounts/point-display.pipe';
import { PriceDisplayPipe } from '../../../core/ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../core/ui/pipes/locale-string.pipe';
import { localized } from '../../../core/util/localized';
import { CartService } from '../../../engine/cart/cart.service';
import type { OrderItem } from '../../../engine/models/order/order-item';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { lineAmount, type LineRow, lineRows, type ModifierRow } from './line-rows';
import type { Amount, LineStyle } from './line-styles';

/** What one line of an order holds, and what it costs. */
@Component({
  selector: 'app-order-line',
  imports: [IconComponent, LocaleStringPipe],
  providers: [PointDisplayPipe],
  templateUrl: './order-line.component.html',
  styleUrl: './order-line.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderLineComponent {
  protected readonly context = inject(MainContext);
  private readonly coupons = inject(DigitalCouponService);
  private readonly priceDisplay = inject(PriceDisplayPipe);
  /**
   * Provided by the component itself, whereas the price pipe has to come from an injector further
   * out.
   */
  private readonly pointDisplay = inject(PointDisplayPipe);

  @Input({ required: true }) line!: OrderItem;
  @Input({ required: true }) lineStyle!: LineStyle;

  /**
   * Fixed when the component is created. It also drops the surcharges from the text of the
   * modifiers.
   */
  protected readonly hidePrice = inject(CartService).isHidePrice();

  protected get rows(): LineRow[] {
    return lineRows(this.line, this.lineStyle);
  }

  protected get amount(): Amount {
    const { coupons } = this;
    const vouchers = coupons.selectedOffers.filter(
      ({ reward }) => reward?.type === coupons.couponType,
    );
    return lineAmount(this.line, this.lineStyle, vouchers);
  }

  protected format(amount: Amount): string {
    // The key decides, not the value, so an amount of 0 points is still shown as points.
    if ('points' in amount) return this.pointDisplay.transform(amount.points);
    // No line may end between the sign and the figure.
    return this.priceDisplay.transform(amount.money, true, this.context, false, '\u00a0');
  }

  /** Such as "1x + Tea egg (+$ 8), 1x + Mild". */
  protected modifiersOf({ modifiers }: LineRow): string {
    // Parts that do not apply become false or undefined and are filtered out. With a count of 1,
    // added modifiers and a price of 8, the parts are "1x", "+", "Tea egg" and "(+$ 8)"; a price
    // of 0 or none leaves out the last. Non-breaking spaces hold the parts together.
    const describe = ({ item, count, price }: ModifierRow) =>
      [
        count !== undefined && `${count}x`,
        this.lineStyle.modifiers.added && '+',
        localized(item, this.context.userLang),
        !this.hidePrice && !!price && price > 0 && `(+${this.format({ money: price })})`,
      ]
        .filter(Boolean)
        .join('\u00a0');
    // The ordinary space after the comma lets the text wrap between two modifiers.
    return modifiers.map(describe).join(', ');
  }
}
