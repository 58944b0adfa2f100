/*
 * Lends `MethodPlace` a view container for as long as this section is on the page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  type OnDestroy,
  type OnInit,
  ViewChild,
} from '@angular/core';
import { PaymentMethodHostDirective } from '../../../../payment';
import { MethodPlace } from '../../pricing/payments/method-place';

/** The place of the chosen method's own fields. The checks scroll here when these are not valid. */
@Component({
  selector: 'app-checkout-payment-host',
  imports: [PaymentMethodHostDirective],
  template: '<ng-template paymentMethodHost />',
  styleUrl: './payment-host-section.component.scss',
  host: { id: 'section-payment' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentHostSectionComponent implements OnInit, OnDestroy {
  private readonly methodPlace = inject(MethodPlace);

  /**
   * Static, so that it is already set in `ngOnInit`. That works only while the template keeps the
   * host outside any condition.
   */
  @ViewChild(PaymentMethodHostDirective, { static: true })
  private paymentMethodHost!: PaymentMethodHostDirective;

  ngOnInit(): void {
    this.methodPlace.attachHost(this.paymentMethodHost.viewContainerRef);
  }

  /**
   * Otherwise `MethodPlace` would hold on to a container whose view is gone.
   */
  ngOnDestroy(): void {
    this.methodPlace.attachHost(undefined);
  }
}
