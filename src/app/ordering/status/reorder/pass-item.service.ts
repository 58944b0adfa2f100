import { Injectable } from '@angular/core';
import type { OrderItem } from '../../../engine/models/order/order-item';
import type { PlacedOrder } from '../../../engine/models/order/placed-order';

/** Holds what is ordered again inside a wallet's mini program, for that program's mode choice. */
@Injectable({ providedIn: 'root' })
export class PassItemService {
  order?: PlacedOrder;
  orderItemData?: OrderItem;
}
