/*
 * Tests paying from the outside: orders are posted to a fresh `Backend`, the buttons of the
 * provider's page are pressed by request, and the order is then read from `world`. They cover the
 * three outcomes of a charge, an attempt replaced by a newer one, an unknown gateway, and whose
 * saved cards a member can reach.
 */
import { expect, it } from 'vitest';
import { Backend } from '../backend.ts';
import type { Json, Order } from '../records.ts';

const GCASH = {
  gateway: 'gcash',
  method: 'gcash',
  returnUrl: 'http://site.test/order/@orderId',
  cancelUrl: 'http://site.test/menu?cancel=true',
};

function open() {
  const { app, world } = new Backend();
  const orderitems = [{ quantity: 1, groups: [{ items: [{ id: 'egg-tart', quantity: 1 }] }] }];
  world.setStock(5, { 'egg-tart': -1 });
  // The fixed `uuid` makes a second post another attempt at the same order, not a new order.
  async function post(charge: Json) {
    const body = JSON.stringify({ uuid: 'u1', storeId: 5, type: 'takeaway', orderitems, charge });
    const response = await app.request('/api/v1/menu/order.json', { method: 'POST', body });
    const answer = (await response.json()) as { data: Order; charge: Json };
    return { status: response.status, ...answer };
  }
  // Returns the address that the provider's page redirects to.
  async function press(page: unknown, outcome: string) {
    const response = await app.request(`${page}/${outcome}`, { method: 'POST' });
    return response.headers.get('location');
  }
  return { app, world, post, press };
}

// The cancel address already has a query, so the error is joined with "&". A cancelled charge
// leaves the order unpaid but still "paying".
it.each([
  ['paid', 'paid', 'http://site.test/order/1001'],
  ['declined', 'failed', `${GCASH.cancelUrl}&error=Your%20payment%20was%20declined.`],
  ['cancelled', 'paying', GCASH.cancelUrl],
])('a charge that is %s leaves its order %s, for good', async (outcome, status, address) => {
  const { world, post, press } = open();
  const { data, charge } = await post(GCASH);
  // Requests without a host go to localhost, so the provider is served from 127.0.0.1. The first
  // charge of an empty map is "ch1".
  expect(charge['paymentUrl']).toBe('http://127.0.0.1/stand-ins/pay/ch1');
  expect(await press(charge['paymentUrl'], outcome)).toBe(address);
  // The second press asks for a different outcome, which must change nothing.
  await press(charge['paymentUrl'], outcome === 'paid' ? 'declined' : 'paid');
  expect(world.live.document(`Order/${data.id}`)).toMatchObject({ status });
});

it('cannot be paid once a newer post has taken the place of its order', async () => {
  const { world, post, press } = open();
  const { data, charge } = await post(GCASH);
  await post({ gateway: 'cash', method: 'cash' });
  // The cash post has cancelled this charge, so pressing "paid" leads to the cancel address.
  expect(await press(charge['paymentUrl'], 'paid')).toBe(GCASH.cancelUrl);
  expect(world.knownOrder(data.id).paid).toBe(false);
});

it('refuses a gateway that it does not know, and keeps no order', async () => {
  const { world, post } = open();
  expect((await post({ gateway: 'barter' })).status).toBe(406);
  expect(world.orders.size).toBe(0);
});

it("shows and removes a member's own cards only", async () => {
  const { app, world } = open();
  const [mei, sam] = world.members;
  world.signIn(mei, 'mei');
  // The plus sign in the value is there to test how the address is decoded.
  const card = (id: number, memberId: number) => ({ id, memberId, value: `a+${id}`, gateway: 'g' });
  world.payments.cards = [card(1, mei.id), card(2, sam.id), card(3, mei.id)];
  const call = (address: string, method = 'DELETE') =>
    app.request(`/api/v1/pay/token${address}`, { method, headers: { sid: 'mei' } });

  expect((await call('/2.json')).status).toBe(404);
  // The query decodes "a%252B3" to "a%2B3", and a second decoding gives "a+3", the value of card
  // 3.
  expect((await call('.json?tokenId=a%252B3')).status).toBe(200);
  const listed = await (await call('.json', 'GET')).json();
  // Card 3 is gone, card 2 belongs to the other member, and `memberId` is not shown.
  expect(listed).toEqual({ data: [{ id: 1, value: 'a+1', gateway: 'g' }] });
});
