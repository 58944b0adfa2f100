import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-checkout-bill-view',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class BillViewComponent {}
