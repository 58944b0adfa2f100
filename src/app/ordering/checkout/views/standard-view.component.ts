import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-checkout-standard-view',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StandardViewComponent {}
