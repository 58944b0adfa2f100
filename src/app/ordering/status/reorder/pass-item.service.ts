import { Injectable } from '@angular/core';
import type { OrderItem } from '../../../model/order/order-item';
import type { PlacedOrder } from '../../../model/order/placed-order';

/** Holds what is ordered again inside a wallet's mini program, for that program's mode choice. */
@Injectable({ providedIn: 'root' })
export class PassItemService {
  order?: PlacedOrder;
  orderItemData?: OrderItem;
}
