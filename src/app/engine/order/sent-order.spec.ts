import { makeOrder } from '@test/records/order';
import { takeOwnUuid } from './sent-order';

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
  expect(order.uuid).toBe('sent');
});

it('a guest who has signed in and out leaves no order to the next one', () => {
  const order = makeOrder({ uuid: 'sent', sent: { uuid: 'sent', units: {} } });
  takeOwnUuid(order, 8);
  takeOwnUuid(order, undefined);
  expect(order.uuid).not.toBe('sent');
});
