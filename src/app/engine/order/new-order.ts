import { v4 as uuid } from 'uuid';
import { Order } from '../../model/order/order';

/** Members that a new order starts with: `spot` and `session` at a table, `source`, `container`. */
export type OrderOptions = Partial<Order>;

export function newOrder(mode: string, options: OrderOptions | null, deviceId: unknown): Order {
  const order = Object.assign(new Order(), { type: mode }, options);
  order.orderitems = [];
  order.uuid = uuid();
  order.deviceId = String(deviceId);
  order.takeout = false;
  order.sourceUrl = addressWithoutError();
  return order;
}

/** The page's address without what a failed payment left in it: the next one returns there. */
export function addressWithoutError(): string {
  const address = new URL(location.href);
  address.searchParams.delete('error');
  address.searchParams.delete('msgHash');
  return address.toString();
}
