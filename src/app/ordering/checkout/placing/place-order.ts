import { Injectable } from '@angular/core';

/** The road of an order that is paid for now, from the press to its post. */
@Injectable()
export class PlaceOrder {
  placeOrderClicked(): void {}

  displayAgreement(): void {}
}
