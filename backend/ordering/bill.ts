import { Refusal } from '../area.ts';
import type { World } from '../world.ts';
import { addUp, settle } from './pricing/price-order.ts';
import type { Customer, Order, OrderRecord, PricedOrder } from './records.ts';

/**
 * The table's unpaid orders as one. The record names the table, and may add a tip. Whoever pays names
 * the amount, too, which is out of date once a friend has ordered more.
 */
export function billFor(world: World, record: OrderRecord, member?: Customer): PricedOrder {
  const orders = unpaidOrders(world, record);
  if (orders.length === 0) throw new Refusal(409, 'NOTHING_TO_PAY', 'This table has no open bill.');

  const orderIds = orders.map(({ id }) => id);
  const goods = {
    uuid: `bill-${orderIds.join('-')}`,
    ...record,
    ...addUp(orders),
    type: 'checkout',
    storeId: orders[0].storeId,
    orderIds,
    orderitems: orders.flatMap(({ orderitems }) => orderitems),
    subs: undefined,
    offers: undefined,
    // The points went when each order was taken.
    usedPointsForItem: 0,
  };
  const bill = settle(goods, world.knownStore(goods.storeId), member);
  if ((record['grandTotal'] ?? bill.grandTotal) === bill.grandTotal) return bill;
  throw new Refusal(409, 'BILL_CHANGED', 'More has been ordered. Please look at the bill again.');
}

/** What a table's session says of its bill, at a store whose guests pay it themselves. */
export function openBill(world: World, storeId?: string, spot?: string) {
  const modes = (world.store(storeId)?.['modes'] ?? []) as string[];
  if (!spot || !modes.includes('checkout')) return {};
  const payable = unpaidOrders(world, { storeId, spot }).length > 0;
  return { payable, order: payable ? billFor(world, { storeId, spot }) : undefined };
}

function unpaidOrders(world: World, { storeId, spot }: OrderRecord): Order[] {
  return [...world.orders.values()].filter(
    (order) =>
      order.type === 'byod' &&
      order.storeId === Number(storeId) &&
      order.spot === spot &&
      !order.paid &&
      !['cancelled', 'rejected'].includes(order.status),
  );
}
