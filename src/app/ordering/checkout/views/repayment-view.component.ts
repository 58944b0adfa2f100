import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-checkout-repayment-view',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RepaymentViewComponent {}
