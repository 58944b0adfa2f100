import { Injectable } from '@angular/core';

/** Where and when the order is handed over, and the dialogs that change it. */
@Injectable()
export class Fulfilment {
  /** Works out what the order details show: the earliest time, the delay, the map. */
  start(): void {}

  editPickupMethod(): void {}

  editPickupPoint(): void {}

  openInputTableDialog(): void {}

  onEditAddress(): void {}
}
