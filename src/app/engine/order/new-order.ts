import { v4 as uuid } from 'uuid';
import { Order } from '../../model/order/order';
import type { OrderMode } from '../../model/order/order-mode';
import { addressForOthers } from '../../platform/navigation/query-scope';

/** Members that a new order starts with: `spot` and `session` at a table, `source`, `container`. */
export type OrderOptions = Partial<Order>;

export function newOrder(mode: OrderMode, options: OrderOptions | null, deviceId: unknown): Order {
  const order = Object.assign(new Order(), { type: mode }, options);
  order.orderitems = [];
  order.uuid = uuid();
  order.deviceId = String(deviceId);
  order.takeout = false;
  // A payment provider sends the guest back to it, and whoever sees the order can read it.
  order.sourceUrl = addressForOthers(location.href);
  return order;
}
