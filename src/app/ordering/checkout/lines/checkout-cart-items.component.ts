import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

/** The order's lines at the checkout, which the guest may change there. */
@Component({
  selector: 'app-checkout-cart-items',
  changeDetection: ChangeDetectionStrategy.Eager,
  template: '',
})
export class CheckoutCartItemsComponent {
  /** Edit mode, which belongs to the page. */
  @Input() isEdited = false;
  /** The page is to switch edit mode. */
  @Output() readonly edit = new EventEmitter<void>();
  /** The order has changed, and no end of an edit will price it. */
  @Output() readonly calculate = new EventEmitter<void>();
}
