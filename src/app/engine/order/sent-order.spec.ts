import { makeOrder } from '@test/records/order';
import { takeOwnUuid } from './sent-order';

it.each<[by: number | undefined, now: number | undefined, uuid: RegExp]>([
  [7, 7, /^sent$/],
  [7, 8, /-/],
  [7, undefined, /-/],
  // Who has signed in since is still the same guest.
  [undefined, 8, /^sent$/],
])('what member %s has sent, member %s orders as %s', (by, now, uuid) => {
  const order = makeOrder({ uuid: 'sent', sent: { uuid: 'sent', by, units: {} } });
  takeOwnUuid(order, now);
  expect(order.uuid).toMatch(uuid);

  takeOwnUuid(order, by);
  expect(order.uuid).toBe('sent');
  order.uuid = 'changed';
  takeOwnUuid(order, now);
  expect(order.uuid).toBe('changed');
});
