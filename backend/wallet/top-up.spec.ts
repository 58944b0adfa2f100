/*
 * Posts orders to a whole back end, as a signed-in member's page would, to check what a top-up
 * costs and when it reaches the wallet. `open` makes a new back end for each test, so balances
 * start from the seeds. The payment itself is left out: the test moves the order's status directly
 * on the world.
 */
import { expect, it } from 'vitest';
import { Backend } from '../backend.ts';
import type { Json } from '../records.ts';

const TOP_UP = { type: 'ecredit', ecreditPurchaseCost: 500, ecreditPurchaseAmt: 500 };
const CHARGE = { gateway: 'gcash', method: 'gcash' };

function open() {
  const { app, world } = new Backend();
  world.signIn(world.members[0], 'mei');
  const post = async (address: string, body: BodyInit) => {
    const request = { method: 'POST', body, headers: { sid: 'mei' } };
    const response = await app.request(`/api/v1/${address}`, request);
    return { status: response.status, ...((await response.json()) as { data: never }) };
  };
  return {
    world,
    order: (record: Json, query = '') => post(`menu/order.json${query}`, JSON.stringify(record)),
    activity: () => post('crm/activity.json', new URLSearchParams({ types: 'ecredit' })),
  };
}

it('a top-up is credited once, when it is paid, and shows among the activities', async () => {
  const { world, order, activity } = open();
  // A cost of 500 reaches the discount's threshold, so 10 come off; the wallet still gets 500.
  expect(await order(TOP_UP, '?calculate=true')).toMatchObject({ data: { grandTotal: 490 } });
  expect(world.orders.size).toBe(0);

  const { data } = await order({ ...TOP_UP, charge: CHARGE });
  expect(data).toMatchObject({ paid: false, grandTotal: 490, charge: { type: 'gcash' } });
  expect(world.ledger.balance(101, 'wallet')).toBe(260);
  world.moveOrder((data as { id: number }).id, 'paid');
  world.moveOrder((data as { id: number }).id, 'completed');
  // 260 + 500, and not 1,260: the move to `completed` must not credit a second time.
  expect(world.ledger.balance(101, 'wallet')).toBe(760);
  expect((await activity()).data).toMatchObject([
    { subtype: 'add', details: 'gcash', amount: 500 },
    { subtype: 'pay', details: 'ewallet', amount: 40 },
    { subtype: 'add', amount: 300 },
  ]);
});

// No units at all; units that 500 does not buy; and a cost that rounds to the right 500 units but
// has fractions of a cent.
it.each([
  [{ ecreditPurchaseAmt: 0, ecreditPurchaseCost: 0 }],
  [{ ecreditPurchaseAmt: 10_000 }],
  [{ ecreditPurchaseCost: 499.999 }],
])('a top-up with %j is refused', async (amounts) => {
  expect(await open().order({ ...TOP_UP, ...amounts })).toMatchObject({ status: 400 });
});
