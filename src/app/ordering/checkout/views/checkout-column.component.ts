import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { PlatformService } from '../../../core/shell/platform.service';
import { CartService } from '../../../engine/cart/cart.service';
import { OrderPriceDetailsComponent } from '../../../payment';
import { type Bar, hasBreakdown } from '../bar/bars';
import { PlaceOrderBarComponent } from '../bar/place-order-bar.component';
import { CheckoutState } from '../page/checkout-state';
import { CheckoutPricing } from '../pricing/checkout-pricing';

/**
 * A view's sections in one scrolling column, and the bar that ends them. The price breakdown always
 * scrolls: with its tips and taxes, a bar that stood still would take half of a phone's screen.
 */
@Component({
  selector: 'app-checkout-column',
  imports: [OrderPriceDetailsComponent, PlaceOrderBarComponent],
  template: `
    <div class="scroller">
      <div class="page-body">
        <ng-content />
        @if (showsBreakdown && state.displayOrder; as order) {
          <div class="page-card">
            <app-order-price-details [order]="order" (addTips)="pricing.addingTips($event)" />
          </div>
        }
        @if (bar && !bar.fixed) {
          <app-place-order-bar [bar]="bar" />
        }
      </div>
    </div>
    @if (bar && bar.fixed) {
      <app-place-order-bar [bar]="bar" />
    }
  `,
  styleUrl: './checkout-column.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CheckoutColumnComponent {
  private readonly platformService = inject(PlatformService);
  private readonly cartService = inject(CartService);
  protected readonly state = inject(CheckoutState);
  protected readonly pricing = inject(CheckoutPricing);

  @Input({ required: true }) bar?: Bar;

  protected get showsBreakdown(): boolean {
    // Only a page that has opened wide has the summary box, with a breakdown of its own.
    const desktop = this.state.isDesktop() && this.platformService.isDesktop();
    return !!this.bar && hasBreakdown(this.bar, { desktop, saysMore: this.saysMore });
  }

  /** The back end has priced the order, or something, such as service, comes on top of the dishes. */
  private get saysMore(): boolean {
    const { calculateInByod, displayOrder } = this.state;
    const hasCharges = !!displayOrder && displayOrder.grandTotal !== displayOrder.total;
    return calculateInByod || (hasCharges && !this.cartService.isHideTotal());
  }
}
