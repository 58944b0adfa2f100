/*
 * Checks that versions of an order can arrive in any sequence without newer values being lost, for
 * a whole order and for its sub-orders.
 */
import type { PlacedOrder } from '../../../model/order/placed-order';
import { mergeOrder, mergeSubOrder } from './merge-order';

const order = (update: number, status: string, more?: Partial<PlacedOrder>): PlacedOrder => ({
  id: 1,
  update,
  status,
  ...more,
});
const address = { line: '8 Lantern Street' };

describe('merging the versions of an order', () => {
  // In each row the two versions end as update 3, 'ready', with the address, whichever of them
  // brought it.
  it.each([
    ['a newer one wins', order(2, 'paid', { address }), order(3, 'ready')],
    ['an older one only fills', order(3, 'ready'), order(2, 'paid', { address })],
    ['the same one adds', order(3, 'ready'), order(3, 'ready', { address })],
  ])('%s', (_, held, version) => {
    expect(mergeOrder(held, version)).toEqual(order(3, 'ready', { address }));
  });

  it('lets no sub-order step back, or lose its items, when the whole order comes again', () => {
    const stall = { id: 31, statusUrl: '/order/status/31.json' };
    const orderitems = [{ quantity: 1 }];
    const placed = order(1, 'paid', { subs: [order(1, 'paid', { ...stall, orderitems })] });

    const moved = mergeSubOrder(placed, order(5, 'ready', stall));
    // The whole order moves on from update 1 to 2, but its stall falls from 5 to 4. Sub-orders are
    // compared by their own update, so 'ready' stays.
    const { subs } = mergeOrder(moved, order(2, 'paid', { subs: [order(4, 'scheduled', stall)] }));
    expect(subs).toEqual([order(5, 'ready', { ...stall, orderitems })]);
  });
});
