/*
 * Renders a checkout page whose template reads the order straight from the order manager, so the
 * amount on the button and the price card come from the same object. Tips are switched off on the
 * price card, and the payment selector is given no inputs. The class itself adds one field; the
 * context and the back check that the template uses are inherited through the base page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderManager } from '../../../engine/order/order-manager';
import { PaymentComponentsModule } from '../../../payment';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { PriceDisplayPipe } from '../../../ui/pipes/amounts/price-display.pipe';

/**
 * What an order that is paid later comes to. The back end has no request for such a payment, so
 * the page offers no method and its button does nothing.
 */
@Component({
  selector: 'app-pay-later-checkout-page',
  imports: [
    ContainerLayoutComponent,
    NavBarComponent,
    PaymentComponentsModule,
    PriceDisplayPipe,
    TranslatePipe,
  ],
  template: `
    @let title = 'crm.membership.purchase-membership-page.purchase-membership' | translate;
    @let amount = orderManager.order?.chargeAmount | priceDisplay: true : context : false : '';
    <app-container-layout>
      <app-nav-bar nav [title]="title" [back]="canBack()" />
      <main center class="page-body">
        <app-payment-selector />
        <app-order-price-details
          class="page-card"
          [order]="orderManager.order"
          [takesTips]="false"
        />
        <footer class="foot-bar">
          <button type="button" class="next plain">
            {{ 'crm.membership.purchase-membership-page.purchase' | translate }} ({{ amount }})
          </button>
        </footer>
      </main>
    </app-container-layout>
  `,
  styleUrl: '../../../shared/styles/foot-bar.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PayLaterCheckoutPageComponent extends BasePage {
  /**
   * Protected and not private, because the template reads it. The order may be absent: the
   * optional chaining then hands undefined to the price pipe, so the page still renders.
   */
  protected readonly orderManager = inject(OrderManager);
}
