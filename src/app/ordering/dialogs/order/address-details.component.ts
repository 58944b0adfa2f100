import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A dialog on the road of an order. */
@Component({
  selector: 'app-address-details',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AddressDetailsComponent {}
