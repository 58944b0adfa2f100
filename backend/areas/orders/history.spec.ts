/*
 * Runs the backend in process on seeded orders and checks two things: which orders a history
 * request returns, and how orders move on by themselves once the kitchen runs. Requests go through
 * `app.request`, while the state is prepared and read directly on the `world` of the same
 * `Backend`. Each test case calls `start` for itself, so orders moved or placed in one do not show
 * up in the next.
 */
import { describe, expect, it, vi } from 'vitest';
import { Backend } from '../../backend.ts';
import { startKitchen } from '../../ordering/kitchen.ts';
import { postOrder } from '../../ordering/placing/post-order.ts';
import { takeaway } from '../../ordering/sample-orders.ts';
import type { Order } from '../../records.ts';
import { seedOrders } from '../../seeds/orders/orders.ts';

const origin = 'http://localhost';

function start() {
  const { app, world } = new Backend();
  seedOrders(world, origin);
  return { app, world };
}

describe('placed orders', () => {
  // The rows are built while the file loads, so `since` means one hour before that moment. The ids
  // are compared in order, newest order first.
  it.each([
    ['member', '', [903, 902, 905, 901, 904, 906]],
    ['member', 'type=delivery,dinein', [902]],
    ['member', 'status=completed&limit=2', [901, 904]],
    ['member', 'courtId=3', [904]],
    ['member', `since=${Date.now() - 3_600_000}`, [903, 902, 905]],
    ['nobody', 'deviceId=D1', [1001]],
    ['nobody', '', []],
  ])('the history of %s with "%s"', async (sid, query, ids) => {
    const { app, world } = start();
    world.signIn(world.members[0], 'member');
    // Order 901 is the member's and now carries device D1 as well. The row for "nobody" on D1
    // still expects just 1001, the preorder placed below, which shows that a member's order stays
    // hidden from the device.
    world.moveOrder(901, 'completed', { deviceId: 'D1' });
    postOrder(world, takeaway({ type: 'preorder', deviceId: 'D1' }), { origin });

    const answer = await app.request(`/api/v1/menu/history.json?${query}`, { headers: { sid } });
    const { data } = (await answer.json()) as { data: Order[] };
    expect(data.map(({ id }) => id)).toEqual(ids);
  });

  it('are handed over before they complete; one at the kerb waits for its guest', async () => {
    // The clock has to be faked before the backend and the kitchen start, or their timers would
    // run in real time.
    vi.useFakeTimers();
    const { app, world } = start();
    const [delivery, curbside] = [world.knownOrder(902), world.knownOrder(903)];
    const checkIn = (token: unknown) =>
      app.request(`/api/v1/menu/order/903.json?pickupStatus=checkedin&token=${token}`, {
        method: 'PUT',
      });
    startKitchen(world);

    vi.advanceTimersByTime(11_000);
    expect(delivery).toMatchObject({ status: 'ready', deliveryStatus: 'arrived' });
    // The live document leaves the address out, though the order itself keeps it, as the check a
    // minute later shows.
    expect(world.live.document('Order/902')?.['address']).toBeUndefined();
    vi.advanceTimersByTime(60_000);
    expect(delivery).toMatchObject({ status: 'completed', address: { id: 1 } });
    expect(delivery.statusHistory).toHaveLength(4);
    expect(curbside).toMatchObject({ status: 'ready', pickupStatus: 'pending' });

    expect((await checkIn('guess')).status).toBe(403);
    await checkIn(curbside['session']);
    vi.advanceTimersByTime(25_000);
    expect(curbside).toMatchObject({ status: 'completed', pickupStatus: 'picked' });
  });
});
