import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Shows an entered address on the map, and saves it once the guest agrees. */
@Component({
  selector: 'app-delivery-address-confirm-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DeliveryAddressConfirmPageComponent {}
