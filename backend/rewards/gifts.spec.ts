/*
 * Runs the reward routes in process, through `app.request`, as the first seeded member. Each test
 * opens a back end of its own, so what one books never shows in another. They compare balances,
 * gifts and coupons before and after a request, to prove that a refusal changes nothing and that a
 * reversal restores everything.
 */
import { expect, it } from 'vitest';
import { Backend } from '../backend.ts';
import { grantStampReward } from './stamp-cards.ts';

function open() {
  const backend = new Backend();
  const { app, world } = backend;
  world.signIn(world.members[0], 'mei');
  const ask = async (path: string, form?: Record<string, string | number>) => {
    // With a form the request is a POST, without one a GET. The cast is only for the types:
    // `URLSearchParams` turns numbers into text itself.
    const body = form && new URLSearchParams(form as Record<string, string>);
    const headers = { sid: 'mei' };
    const response = await app.request(`/api/v1/crm/${path}`, {
      headers,
      body,
      method: form ? 'POST' : 'GET',
    });
    const { data, message } = (await response.json()) as { data: never; message?: string };
    return { status: response.status, data, message };
  };
  return { world, ask };
}

it('moves points to a friend whole or not at all', async () => {
  const { world, ask } = open();
  const balances = () => [101, 102].map((id) => world.ledger.balance(id, 'points'));
  const give = async (phone: string, point: string) =>
    (await ask(`sharepoint.json?countryCode=852&phone=${phone}&point=${point}`)).status;
  const [mine, theirs] = balances();

  // In order: a number that no member has, the giver's own, zero, a fraction, and one point more
  // than the balance.
  const refused = [
    ['55129999', '5'],
    ['55120101', '5'],
    ['55120102', '0'],
    ['55120102', '2.5'],
    ['55120102', String(mine + 1)],
  ];
  const statuses = [];
  for (const [phone, point] of refused) statuses.push(await give(phone, point));
  expect(statuses).toEqual([404, 406, 406, 406, 406]);
  // Checked before the valid gift, so that a refused one which moved points on either side would
  // show.
  expect(balances()).toEqual([mine, theirs]);

  expect(await give('55120102', '25')).toBe(200);
  expect(balances()).toEqual([mine - 25, theirs + 25]);
});

it('exchanges e-stamps for a gift and back', async () => {
  const { ask } = open();
  const campaign = async () =>
    (await ask('vkr/estamp.json?locale=zh')).data[0] as Record<string, never>;
  const before = await campaign();
  expect(before).toMatchObject({ title: '月光廚房', totalQty: 18, redeemGifts: [] });

  expect(await ask('vkr/estamp.json', { action: 'redeem', giftId: 2 })).toMatchObject({
    status: 406,
  });
  await ask('vkr/estamp.json', { action: 'redeem', giftId: 1 });
  const { totalQty, redeemGifts } = await campaign();
  // 18 stamps less 10 for gift 1 leave 8, so the refused gift 2 took none.
  expect([totalQty, redeemGifts]).toMatchObject([8, [{ giftId: 1, status: 1 }]]);

  await ask('vkr/estamp.json', { action: 'reverse', giftCode: redeemGifts[0]['giftCode'] });
  // Equal as a whole: the 10 stamps are back and the gift is off the list.
  expect(await campaign()).toEqual(before);
});

it('stamps a card, and gives the coupon on a reward’s position', async () => {
  const { world, ask } = open();
  const cards = async () =>
    ((await ask('member.json')).data as { membership: { stampCards: object[] } }).membership
      .stampCards;
  // 11 stamps on cards of 8: one full card, and 3 on the present one, which comes first.
  expect(await cards()).toMatchObject([{ stamps: 3 }, { stamps: 8, completed: true }]);
  const coupons = world.offers.length;
  world.ledger.book({ memberId: 101, account: 'stamps', change: 1, type: 'order' });
  // The stamp is booked first, because the position comes from the balance: (12 - 1) % 8 + 1 = 4,
  // where a reward lies.
  grantStampReward(world, 101);
  // `coupons` is the length from before, hence the index of the coupon just added.
  expect(world.offers.at(coupons)).toMatchObject({ memberId: 101, reward: { id: 7 } });
  expect(await cards()).toMatchObject([{ stamps: 4, redemptions: [4] }, {}]);
});
