import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The page on which a delivery address is entered: the form, or the map with its pin. */
@Component({
  selector: 'app-address-flow-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AddressFlowPageComponent {}
