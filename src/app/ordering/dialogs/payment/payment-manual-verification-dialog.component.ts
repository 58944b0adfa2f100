import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A dialog on the road of an order. */
@Component({
  selector: 'app-payment-manual-verification-dialog',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentManualVerificationDialogComponent {}
