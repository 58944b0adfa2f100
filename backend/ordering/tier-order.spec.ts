/*
 * Buys cards of the loyalty programme through the back end's own addresses, then moves the orders
 * on by hand to see when the membership changes. The tests cover a first purchase, a renewal and a
 * refusal, each with a back end of its own.
 */
import { expect, it } from 'vitest';
import { memberRecord } from '../accounts/member-record.ts';
import { Backend } from '../backend.ts';
import type { Json, Order } from '../records.ts';

const CHARGE = { gateway: 'gcash', method: 'gcash' };
/**
 * The posted amount of 1 is there to be ignored; the answer must say 300.
 */
const gold = { type: 'membership', memberTierItem: '2', uuid: 'u', chargeAmount: 1 };

function open(position: number) {
  const { app, world } = new Backend();
  const member = world.members[position];
  world.signIn(member, 'sid');
  return {
    world,
    // A function, so that each call reads the membership as it is at that moment.
    card: () => memberRecord(world, member).membership,
    async post(address: string, record: Json) {
      const request = { method: 'POST', body: JSON.stringify(record), headers: { sid: 'sid' } };
      const response = await app.request(`/api/v1/menu/${address}`, request);
      return { status: response.status, ...((await response.json()) as { data: Order }) };
    },
  };
}

it('a card costs what the programme says, and comes with the payment', async () => {
  const { world, card, post } = open(1);
  expect(await post('calculate.json', gold)).toMatchObject({ data: { chargeAmount: 300 } });
  const { data } = await post('order.json', { ...gold, charge: CHARGE });
  expect(data).toMatchObject({ chargeAmount: 300, paid: false, charge: { type: 'gcash' } });
  expect(data.storeId).toBeUndefined();
  expect(card()).toMatchObject({ tier: 'Classic' });

  const before = world.now();
  world.moveOrder(data.id, 'paid');
  const { expire } = card() as { expire: number };
  expect(card()).toMatchObject({ tier: 'Gold', memberTierPolicy: { id: 2 }, points: 100 });
  expect(expire).toBeGreaterThan(before);
  // Completing must not grant again: the tier is Gold by now, so a second grant would count as a
  // renewal and add another year.
  world.moveOrder(data.id, 'completed');
  expect(card()).toMatchObject({ expire });
});

it('a renewal adds a year to what is left', async () => {
  const { world, card, post } = open(0);
  const { expire } = card() as { expire: number };
  const { data } = await post('order.json', { ...gold, charge: CHARGE });
  world.moveOrder(data.id, 'paid');
  // Counted from the old end, not from today; this holds because the member already has the card
  // being bought.
  expect(card()).toMatchObject({ expire: expire + 365 * 86_400_000 });
});

it('a card that is not for sale is refused', async () => {
  const { post } = open(1);
  expect(await post('order.json', { ...gold, memberTierItem: 1 })).toMatchObject({ status: 409 });
});
