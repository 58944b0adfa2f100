import type { PlacedOrder } from '../../../model/order/placed-order';
import { endingCart } from './cart-clearing';

const paid = { status: 'paid', paid: true };

it.each<[string, Partial<PlacedOrder> | undefined, [string, string]]>([
  ['paid', { uuid: 'u', ...paid }, ['its own', 'its own']],
  ['taken, to be paid in cash', { uuid: 'u', status: 'scheduled' }, ['its own', 'its own']],
  ['not confirmed yet', { uuid: 'u', status: 'paying' }, ['none', 'its own']],
  ['declined', { uuid: 'u', status: 'failed' }, ['none', 'none']],
  ['paid, from a back end that names no cart', paid, ['none', 'the present']],
  ['declined, from such a back end', { failed: true }, ['none', 'none']],
  ['not to be had', undefined, ['none', 'the present']],
])('with an order that is %s, ends %j', (_, order, [looking, back]) => {
  expect([endingCart(order, false), endingCart(order, true)]).toEqual([looking, back]);
});
