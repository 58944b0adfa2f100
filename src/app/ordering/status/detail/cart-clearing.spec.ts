/*
 * Runs endingCart twice for each order in a table: first as if the page merely shows it, then as
 * if the guest comes back from paying.
 */
import type { PlacedOrder } from '../../../model/order/placed-order';
import { endingCart } from './cart-clearing';

const uuid = 'u';
const paid = { status: 'paid', paid: true };

// The last member holds both results in that order. With 'paying' only the second names a cart, as
// the order is not taken yet.
it.each<[string, Partial<PlacedOrder> | undefined, object]>([
  ['paid', { uuid, ...paid }, [{ uuid }, { uuid }]],
  ['taken, to be paid in cash', { uuid, status: 'scheduled' }, [{ uuid }, { uuid }]],
  ['not confirmed yet', { uuid, status: 'paying' }, [null, { uuid }]],
  ['declined', { uuid, status: 'failed' }, [null, null]],
  ['paid, from a back end that names no cart', paid, [null, 'whichever']],
  ['declined, from such a back end', { failed: true }, [null, null]],
  ['not to be had', undefined, [null, 'whichever']],
])(
  'with an order that is %s, looking at it and coming from paying end these carts',
  (_, order, ended) => {
    expect([endingCart(order, false), endingCart(order, true)]).toEqual(ended);
  },
);
