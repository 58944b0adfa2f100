/*
 * Gives its template the current order and the cart service and adds no logic of its own, so a
 * change to what the page shows belongs in the template or in those services. Of the two style
 * sheets the page's own comes second, so it wins where both set the same property with equal
 * specificity.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BasePage } from '../../core/ui/base-page';
import { PriceDisplayPipe } from '../../core/ui/pipes/amounts/price-display.pipe';
import { CartService } from '../../engine/cart/cart.service';
import { OrderManager } from '../../engine/order/order-manager';
import { ContainerLayoutComponent } from '../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../shared/page/nav-bar/nav-bar.component';
import { OrderLinesComponent } from './order-lines.component';

/** Sums the order up. It cannot place it yet, and says so. */
@Component({
  selector: 'app-checkout-page',
  imports: [
    ContainerLayoutComponent,
    NavBarComponent,
    OrderLinesComponent,
    PriceDisplayPipe,
    TranslatePipe,
  ],
  templateUrl: './checkout-page.component.html',
  styleUrls: ['./order-sheet.scss', './checkout-page.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CheckoutPageComponent extends BasePage {
  /**
   * Protected rather than private, because Angular templates cannot read private members.
   */
  protected readonly orderManager = inject(OrderManager);
  protected readonly cartService = inject(CartService);
}
