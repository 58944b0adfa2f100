import { inject, Injectable } from '@angular/core';
import { Order } from '../../../model/order/order';
import type { OrderData } from '../../../model/order/order-record';
import { OrderManager } from '../order-manager';

/** The order as it was before the guest began to edit it. Another order has no part in it. */
@Injectable({ providedIn: 'root' })
export class OrderCheckpoint {
  private readonly orderManager = inject(OrderManager);
  private readonly records = new WeakMap<Order, OrderData>();

  saveOrderCheckpoint(): void {
    const { order } = this.orderManager;
    if (order) this.records.set(order, Order.toOrderData(order));
  }

  /** Goes back to the checkpoint, which is used up by that. */
  restoreLastOrderCheckpoint(): void {
    const { order } = this.orderManager;
    const record = order && this.records.get(order);
    if (!record) return;
    this.orderManager.clearOrderItems();
    this.orderManager.reconstructOrder(record);
    this.clearOrderCheckpoint();
  }

  clearOrderCheckpoint(): void {
    const { order } = this.orderManager;
    if (order) this.records.delete(order);
  }
}
