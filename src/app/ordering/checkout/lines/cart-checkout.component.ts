import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { Order } from '../../../engine/models/order/order';

/** What the guest is about to order, to be read only. */
@Component({
  selector: 'app-cart-checkout',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: '',
})
export class CartCheckoutComponent {
  @Input() displayOrder?: Order | null;
  /** The tip that the guest chose in the price breakdown. */
  @Output() readonly addCartTips = new EventEmitter<number>();
}
