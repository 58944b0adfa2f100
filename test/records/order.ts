import { Data } from '../../src/app/model/data';
import { Order } from '../../src/app/model/order/order';
import { OrderItem } from '../../src/app/model/order/order-item';

/** An order from a record. A cart that prices itself comes from `openBistro`. */
export function makeOrder(record: object = {}): Order {
  return Data.toData(Order, record);
}

export function makeLine(record: object = {}): OrderItem {
  return Data.toData(OrderItem, record);
}
