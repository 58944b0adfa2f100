/*
 * Lays out a second try at paying: a top bar with the payment heading, then one column with the
 * ways to pay and the chosen method's fields. It uses the plain container layout in place of the
 * checkout frame, so the frame's summary and benefits do not appear. Unlike the bill's view, it
 * shows the column without asking the state for an order.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BARS } from '../bar/bars';
import { CheckoutColumnComponent } from './checkout-column.component';
import { PaymentHostSectionComponent } from './sections/payment-host-section.component';
import { PaymentMethodsComponent } from './sections/payment-methods.component';
import { TopBarComponent } from './top-bar.component';

/** Paying again for an order whose payment has failed. Nothing of the order can be changed. */
@Component({
  selector: 'app-repayment-view',
  imports: [
    CheckoutColumnComponent,
    ContainerLayoutComponent,
    PaymentHostSectionComponent,
    PaymentMethodsComponent,
    TopBarComponent,
    TranslatePipe,
  ],
  template: `
    <app-container-layout>
      <app-checkout-top-bar nav [heading]="'byod.pages.checkout-page.payment' | translate" />
      <app-checkout-column center role="main" [bar]="bar">
        <app-checkout-payment-methods />
        <app-checkout-payment-host />
      </app-checkout-column>
    </app-container-layout>
  `,
  styleUrls: ['./view.scss', './repayment-view.component.scss'],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RepaymentViewComponent {
  /**
   * The column needs it for more than the button: without a bar it would show no price breakdown
   * either.
   */
  protected readonly bar = BARS.repay;
}
