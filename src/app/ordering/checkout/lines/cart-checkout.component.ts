import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Order } from '../../../model/order/order';
import { OrderPriceDetailsComponent } from '../../../payment';
import { OrderPageBase } from '../../base/order-page-base';
import { LineListComponent } from './line-list.component';

/** What the guest is about to order, to be read only; on a wide screen with its price. */
@Component({
  selector: 'app-cart-checkout',
  imports: [LineListComponent, OrderPriceDetailsComponent, TranslatePipe],
  template: `
    @if (!byodMode) {
      <header>
        <h2>{{ 'byod.components.cart-checkout.my-cart' | translate }}</h2>
      </header>
    }
    @if (displayOrder) {
      <app-line-list [view]="priced ? 'priced' : 'summary'" [order]="displayOrder" />
      @if (platformService.isDesktop()) {
        <app-order-price-details [order]="displayOrder" (addTips)="addCartTips.emit($event)" />
      }
    }
  `,
  styleUrl: './titled-lines.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CartCheckoutComponent extends OrderPageBase {
  @Input() displayOrder?: Order | null;
  /** The back end has priced that order; else it is the cart's own. */
  @Input() priced = false;
  /** The tip that the guest chose in the price breakdown. */
  @Output() readonly addCartTips = new EventEmitter<number>();

  protected readonly byodMode = this.orderContext.isAtTable;
}
