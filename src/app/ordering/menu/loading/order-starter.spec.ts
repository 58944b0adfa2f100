/*
 * Checks which cart OrderStarter goes on with when a store is opened inside a food court: the
 * court's saved one, or the one in memory.
 */
import { TestBed } from '@angular/core/testing';
import { openBistro } from '@test/records/bistro';
import { MainContext } from '../../../core/context/main-context';
import { linesOf } from '../../../engine/cart/order-lines';
import { Order } from '../../../model/order/order';
import type { OrderMode } from '../../../model/order/order-mode';
import { Court } from '../../../model/store/court';
import { OrderStarter } from './order-starter';

// The store is opened for dinein both times. A saved dinein cart matches and brings back the rice;
// a takeaway cart doesn't count, so the noodles in memory stay.
it.each<[OrderMode, string]>([
  ['dinein', 'rice'],
  ['takeaway', 'noodles'],
])('a food court whose cart is for %s goes on with %s', (type, dish) => {
  const { context, orders, store } = openBistro({ mode: 'dinein' });
  orders.addSingleItemById('rice');
  const sub = Order.toOrderData(orders.order!);
  // The court's own item list is empty; its lines lie in the store's sub-order, where OrderStarter
  // looks for them.
  const saved = { ...sub, type, courtId: 9, orderitems: [], subs: [sub] };
  orders.clearOrderItems();
  orders.addSingleItemById('noodles');

  const court = Object.assign(new Court(), { id: 9, stores: [store] });
  Object.assign(context, { court, previousOrder: saved });
  TestBed.inject(MainContext).court = court;
  TestBed.inject(OrderStarter).start(store, null, { storeId: store.id, mode: 'dinein' });
  expect(linesOf(orders.order).map(({ items }) => items[0].id)).toEqual([dish]);
});
