/*
 * Runs the arrival service at a real address, feeds it one ended order through a subject, and
 * counts the requests for the member's record. It contrasts an order's own page, where the record
 * is asked for once, with a checkout, where it is not.
 */
import { TestBed } from '@angular/core/testing';
import { visit } from '@test/fakes/browser-history';
import { settle } from '@test/pages/app';
import { signInMei } from '@test/records/member';
import { Subject } from 'rxjs';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { OrderArrival } from './order-arrival';

/** A new record has the checkout priced again, under an overlay that takes what is being typed. */
it.each([
  ['/order/store/5/order/7', 1],
  ['/order/store/5/mode/takeaway/checkout', 0],
])('an order that ends while its member is at %s asks for the record %i times', async (at, n) => {
  const { http } = await visit(at, { providers: [OrderArrival] });
  signInMei();
  const changes = new Subject<PlacedOrder>();
  TestBed.inject(OrderArrival).followOrder(changes);
  changes.next({ id: 7, status: 'completed' });
  await settle();
  expect(http.match(({ url }) => url.includes('crm/member.json'))).toHaveLength(n);
});
