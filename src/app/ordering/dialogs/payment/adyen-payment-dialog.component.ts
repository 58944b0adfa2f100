import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A dialog on the road of an order. */
@Component({
  selector: 'app-adyen-payment-dialog',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AdyenPaymentDialogComponent {}
