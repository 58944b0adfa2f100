/*
 * Shows the order's lines for editing and, below them, the button towards the checkout. Order and
 * mode come from the base class, while the two managers injected here tell the button whether a
 * dining preference is still open and whether checkout is disabled. The press is only passed on,
 * so the parent decides where it leads.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderContextManager } from '../../engine/loading/order-context-manager';
import type { ItemSelection } from '../../engine/selection/item-selection-page';
import { OrderFlowManager } from '../../engine/selection/order-flow-manager';
import { OrderPageBase } from '../dialogs/base/order-page-base';
import { CartActionComponent } from '../menu/bars/cart-action.component';
import { OrderLinesComponent } from './order-lines.component';

/** The cart panel: the lines of the order, and the button that leads on. */
@Component({
  selector: 'app-cart',
  imports: [CartActionComponent, OrderLinesComponent, TranslatePipe],
  template: `
    <h2>{{ 'byod.components.cart.my-order' | translate }}</h2>
    <app-order-lines editable />
    <app-cart-action
      [cart]="orderContext.mode === 'view'"
      [showSelectDiningPreference]="orderFlowManager.isMenuFirstFlowAndNotConfirmed()"
      [disableCheckout]="orderContextManager.disableCheckout()"
      [checkOrderMin]="{ value: minimum, status: (orderManager.order?.total ?? 0) < minimum }"
      (checkout)="checkout.emit()"
    />
  `,
  styleUrl: './cart.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CartComponent extends OrderPageBase {
  protected readonly orderFlowManager = inject(OrderFlowManager);
  protected readonly orderContextManager = inject(OrderContextManager);

  @Output() readonly checkout = new EventEmitter<void>();
  /** For the items that a cart suggests; this one suggests none. */
  @Output() readonly selected = new EventEmitter<ItemSelection>();

  protected get minimum(): number {
    // Without a set minimum this is 0, and a total of 0 is not below it. With a minimum of 100, a
    // total of 80 counts as too low and 100 is enough; a missing order counts as 0.
    return this.orderContextManager.getMinOrderAmount() ?? 0;
  }
}
