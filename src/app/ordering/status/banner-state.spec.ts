/*
 * Passes orders through the combining pipe and then bannerState, so the table fixes what the two
 * give together.
 */
import { CombineOrderStatusPipe } from '../../ui/pipes/order/combine-order-status.pipe';
import { bannerState } from './banner-state';

// The sub-orders can outweigh the order: completed with paid and received shows as paid.
it.each([
  ['completed', ['ready', 'completed'], 'success'],
  ['completed', ['paid', 'received'], 'paid'],
  ['paid', ['cancelled', 'ready'], 'success'],
  ['refunded', ['cancelled'], 'cancelled'],
  ['failed', [], 'failed'],
  ['sending', [], 'pending'],
  [undefined, [], 'pending'],
])('an order that is %s, with the sub-orders %j, shows as %s', (status, subs, state) => {
  const order = { status, subs: subs.map((sub) => ({ status: sub })) };
  expect(bannerState(new CombineOrderStatusPipe().transform(order))).toBe(state);
});
