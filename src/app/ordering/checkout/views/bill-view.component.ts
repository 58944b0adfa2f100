/*
 * Lays out the payment of a bill: the ways to pay, below them the chosen method's own fields, and
 * the bill's bar at the end. The column is created only while `state.haveOrder` holds; without an
 * order the frame has nothing projected into it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BARS } from '../bar/bars';
import { CheckoutState } from '../page/checkout-state';
import { CheckoutColumnComponent } from './checkout-column.component';
import { CheckoutFrameComponent } from './checkout-frame.component';
import { PaymentHostSectionComponent } from './sections/payment-host-section.component';
import { PaymentMethodsComponent } from './sections/payment-methods.component';

/** Paying for what a table has ordered. */
@Component({
  selector: 'app-bill-view',
  imports: [
    CheckoutColumnComponent,
    CheckoutFrameComponent,
    PaymentHostSectionComponent,
    PaymentMethodsComponent,
  ],
  template: `
    <app-checkout-frame>
      @if (state.haveOrder) {
        <app-checkout-column [bar]="bar">
          <app-checkout-payment-methods />
          <app-checkout-payment-host />
        </app-checkout-column>
      }
    </app-checkout-frame>
  `,
  styleUrl: './view.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BillViewComponent {
  protected readonly state = inject(CheckoutState);
  /**
   * The same bar for each bill. The column reads its `fixed` flag to place it inside or below the
   * scrolling part.
   */
  protected readonly bar = BARS.bill;
}
