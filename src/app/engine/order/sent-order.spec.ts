/*
 * Checks what a cart remembers of the order as which it was sent. `takeOwnUuid` must keep the
 * `uuid` for whoever sent it and give others a new one, and `countUnits` must recognise the same
 * dishes after the lines have been rebuilt.
 */
import { openBistro } from '@test/records/bistro';
import { makeOrder } from '@test/records/order';
import { Order } from '../../model/order/order';
import { cloneDeep } from '../../util/clone-deep';
import { linesOf } from '../cart/order-lines';
import { countUnits, takeOwnUuid } from './sent-order';

it.each<[by: number | undefined, now: number | undefined, isOwn: boolean]>([
  [undefined, undefined, true],
  // Who has signed in since is still the same guest.
  [undefined, 8, true],
  [7, 7, true],
  [7, 8, false],
  [7, undefined, false],
])('what member %s has sent is called the same by member %s: %s', (by, now, isOwn) => {
  const order = makeOrder({ uuid: 'sent', sent: { uuid: 'sent', by, units: {} } });
  takeOwnUuid(order, now);
  expect(order.uuid === 'sent').toBe(isOwn);

  // The member is back.
  takeOwnUuid(order, order.sent!.by);
  // For member 7 after 8, the `uuid` equals `othersUuid` by now and is changed back to 'sent'.
  expect(order.uuid).toBe('sent');
});

it('a guest who has signed in and out leaves no order to the next one', () => {
  const order = makeOrder({ uuid: 'sent', sent: { uuid: 'sent', units: {} } });
  // The first sign-in claims the order: `sent.by` becomes 8 while the `uuid` stays. Without a
  // member the second call no longer matches 8 and renames the cart.
  takeOwnUuid(order, 8);
  takeOwnUuid(order, undefined);
  expect(order.uuid).not.toBe('sent');
});

it('knows the dishes again when the cart comes back after a reload', () => {
  const { orders, place } = openBistro();
  for (const dish of ['steak', 'tea', 'tea']) orders.addSingleItemById(dish);
  const [steak] = linesOf(orders.order);
  // Cloned so that choosing 'well' below leaves the menu's own group as it is.
  const [doneness] = cloneDeep(place('steak').item.mgroups!);
  Object.assign(doneness.items[1], { quantity: 1 });
  steak.groups[0].items[0].mgroups = [doneness];
  orders.refreshOrderItem(steak);
  const sent = countUnits(orders.order!);
  // A key is the category followed by the chosen items, so two teas count as 2 under one key.
  expect(sent).toMatchObject({ 'mains 1×steak 1×well': 1, 'mains 1×tea': 2 });

  // The copy is taken before the cart is cleared and shares no objects with it.
  const saved = structuredClone(Order.toOrderData(orders.order!));
  orders.clearOrderItems();
  orders.reconstructOrder(saved);
  expect(countUnits(orders.order!)).toEqual(sent);
});
