/*
 * Picks one of two address entry pages by a setting and loads only the code of the one picked,
 * showing nothing until it has arrived.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, type Type } from '@angular/core';
import { SettingManager } from '../../../core/context/setting-manager';

/** The page on which a delivery address is entered: the form, or the map with its pin. */
@Component({
  selector: 'app-address-flow-page',
  imports: [NgComponentOutlet],
  template: '<ng-container *ngComponentOutlet="page ?? null" />',
  styles: ':host { display: block; height: 100%; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AddressFlowPageComponent {
  protected page?: Type<unknown>;

  constructor() {
    // Only an explicit false leads to the form. A setting that is undefined or null still gives
    // the page with the pin.
    const usesPin = inject(SettingManager).get('isAddressDragDropPinFlow') !== false;
    void (usesPin ? loadPinPage() : loadForm()).then((page) => (this.page = page));
  }
}

const loadForm = async () =>
  (await import('./form/delivery-add-address.component')).DeliveryAddAddressComponent;
const loadPinPage = async () =>
  (await import('./pin/delivery-add-new-address.component')).DeliveryAddNewAddressComponent;
