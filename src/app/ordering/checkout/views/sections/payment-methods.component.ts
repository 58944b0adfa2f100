/*
 * Gives the template the offered entries, the payments and the removal of saved cards, and tells
 * it whether there is anything to pay. A refresh takes one of two ways: a repayment initialises
 * the payments directly, while a checkout asks for a new price that brings the entries along.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OrderManager } from '../../../../engine/order/order-manager';
import { PaymentSelectorComponent, PaymentSelectorWithBigIconComponent } from '../../../../payment';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { CheckoutState } from '../../page/checkout-state';
import { CheckoutPayments } from '../../pricing/checkout-payments';
import { OfferedPayments } from '../../pricing/payments/offered-payments';
import { SavedCardRemoval } from '../../pricing/payments/saved-card-removal';

/** The list of the ways to pay, or why there is none. */
@Component({
  selector: 'app-checkout-payment-methods',
  imports: [
    IconComponent,
    PaymentSelectorComponent,
    PaymentSelectorWithBigIconComponent,
    TranslatePipe,
  ],
  templateUrl: './payment-methods.component.html',
  styleUrl: './payment-methods.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentMethodsComponent {
  private readonly orderManager = inject(OrderManager);
  private readonly state = inject(CheckoutState);
  protected readonly dialogService = inject(DialogService);
  protected readonly offered = inject(OfferedPayments);
  protected readonly payments = inject(CheckoutPayments);
  protected readonly savedCardRemoval = inject(SavedCardRemoval);

  @Input() bigIcons = false;

  /** A repayment is for an order that stands, whatever the cart holds by now. */
  protected get hasSomethingToPay(): boolean {
    // No order counts as 0. With a total of 0 a checkout has nothing to pay, but a repayment does.
    // A payment that is free gives false in both, even with a total of 12.
    const total = this.orderManager.order?.grandTotal ?? 0;
    return !this.payments.isPaymentFree && (total > 0 || this.state.repaymentMode);
  }

  /**
   * In a checkout the price and the entries are renewed by one request, so the list is not
   * refreshed beside an old price. Neither way is waited for here.
   */
  protected refresh(): void {
    if (this.state.repaymentMode) void this.payments.initPayments();
    else this.state.askForPrice({ refreshPayments: true });
  }
}
