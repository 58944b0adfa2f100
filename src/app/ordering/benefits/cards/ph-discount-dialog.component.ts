import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A dialog on the road of an order. */
@Component({
  selector: 'app-ph-discount-dialog',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PhDiscountDialogComponent {}
