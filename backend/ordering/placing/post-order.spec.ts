/*
 * Drives the posting of orders from the HTTP request down to stock, points and status. The tests
 * open a backend of their own, post JSON to the menu API as one signed-in member, and compare the
 * answers with what the world keeps. Payment news that would come from outside is played by
 * calling `moveOrder` on the world directly.
 */
import { describe, expect, it } from 'vitest';
import { Backend } from '../../backend.ts';
import type { Json } from '../../records.ts';
import type { Order } from '../records.ts';
import { lineOf, takeaway } from '../sample-orders.ts';

/**
 * Cash takes an order at once, as 'scheduled'; a gcash attempt stays 'paying' until something
 * moves it. The tests rely on this difference.
 */
const CASH = { gateway: 'cash', method: 'cash' };
const GCASH = { gateway: 'gcash', method: 'gcash' };

function open() {
  const { app, world } = new Backend();
  const member = world.signIn(world.members[0], 'mei');
  async function post(address: string, record: Json) {
    const request = { method: 'POST', body: JSON.stringify(record), headers: { sid: 'mei' } };
    const response = await app.request(`/api/v1/menu/${address}`, request);
    const body = (await response.json()) as { data: Order; charge?: Json };
    return { status: response.status, ...body };
  }
  const statuses = () => [...world.orders.values()].map(({ status }) => status);
  return { world, member, post, statuses };
}

describe('of one uuid at most one order is taken', () => {
  const moonCakes = takeaway({ uuid: 'u', orderitems: [lineOf('moon-cake', 2)], usedPoints: 100 });

  it('answers a second post with the first order, and spends and earns once', async () => {
    const { world, member, post, statuses } = open();
    const first = await post('order.json', { ...moonCakes, charge: CASH });
    // The gcash charge is ignored: the uuid already has a taken order, so its stored charge comes
    // back and the two answers are equal.
    expect(await post('order.json', { ...moonCakes, charge: GCASH })).toEqual(first);
    world.moveOrder(first.data.id, 'paid');

    expect(statuses()).toEqual(['paid']);
    // Of 3 cakes 2 went when the order was scheduled. The later 'paid' takes none again, because
    // stock is spent at the first taking; the points are earned at 'paid'.
    expect(world.stock(5)['moon-cake']).toBe(1);
    // 100 points paid 10 of the 96 dollars.
    expect(world.ledger.balance(member.id, 'points')).toBe(1280 - 100 + 86);
  });

  it('cancels an attempt that is still paying, and spends nothing on it', async () => {
    const { world, post, statuses } = open();
    await post('order.json', { ...moonCakes, charge: GCASH });
    expect(world.stock(5)['moon-cake']).toBe(3);
    await post('order.json', { ...moonCakes, charge: CASH });
    expect(statuses()).toEqual(['cancelled', 'scheduled']);
  });

  it('does not pay again for a failed attempt once another was taken', async () => {
    const { world, post, statuses } = open();
    await post('order.json', { ...moonCakes, charge: GCASH });
    world.moveOrder(1001, 'failed');
    await post('order.json', { ...moonCakes, charge: CASH });

    // 1001 is the first id in an empty world. Paying for it again finds 1002 taken under the same
    // uuid and answers with that one, while 1001 stays failed.
    const { data } = await post('reprocesspayment.json?orderId=1001', { charge: CASH });
    expect([data.id, statuses()]).toEqual([1002, ['failed', 'scheduled']]);
  });

  it('keeps only the last version of a pre-order', async () => {
    const { world, post, statuses } = open();
    await post('order.json', takeaway({ uuid: 'u', type: 'preorder' }));
    await post('order.json', { ...moonCakes, type: 'preorder' });
    // The second version replaces the first, which is deleted. Pre-orders skip stock and payment,
    // so the 3 cakes stay.
    expect([statuses(), world.knownOrder('u').total]).toEqual([['pending'], 96]);
    expect(world.stock(5)['moon-cake']).toBe(3);
  });
});

describe('a post', () => {
  it.each<[string, Json, number]>([
    ['too little stock', { orderitems: [lineOf('moon-cake', 4)], charge: CASH }, 409],
    ['no dish at all', { orderitems: [], charge: CASH }, 409],
    ['a closed store', { storeId: 7, charge: CASH }, 409],
    ['money due and no payment', { charge: { paymentChannel: 'Nopaymentreq' } }, 402],
    ['a wallet that holds less', { orderitems: [lineOf('rice', 40)], usedEcredit: 1 }, 402],
    ['a wrong passcode', { storeId: 70, type: 'byod', passcode: '1111' }, 403],
  ])('is refused for %s, and nothing is kept', async (_, more, status) => {
    const { world, post, statuses } = open();
    world.setClock('2025-03-03T12:00+08:00');
    // A refusal is thrown before the first `moveOrder`, which is what puts an order into the
    // world, so the list is empty.
    expect([(await post('order.json', takeaway(more))).status, statuses()]).toEqual([status, []]);
  });

  it('of a bill pays the orders of the table', async () => {
    const { world, post } = open();
    const table = { storeId: 70, type: 'byod', spot: '8', passcode: '1234' };
    await post('order.json', takeaway(table));
    await post('order.json', takeaway({ ...table, orderitems: [lineOf('rice')] }));
    await post('order.json', takeaway({ ...table, spot: '9' }));

    const outdated = { storeId: 70, charge: GCASH, grandTotal: 124 };
    expect((await post('checkout.json?spot=8', outdated)).status).toBe(409);
    const { data } = await post('checkout.json?spot=8', { ...outdated, grandTotal: 134 });
    // Paying the bill completes it and marks the orders it lists as paid; 1003 belongs to table 9
    // and stays unpaid.
    expect(world.moveOrder(data.id, 'paid')).toMatchObject({ total: 134, status: 'completed' });
    expect([1001, 1002, 1003].map((id) => world.knownOrder(id).paid)).toEqual([true, true, false]);
    expect((await post('checkout.json?spot=8', { storeId: 70, charge: GCASH })).status).toBe(409);
  });
});
