/*
 * Buys rewards with points through the API and reads the member's coupons back after each step.
 * The steps build on one another: the refusals must leave balance and coupons alone, the purchase
 * adds one coupon, and the later clock then tests the filters for used and expired ones.
 */
import { expect, it } from 'vitest';
import { Backend } from '../backend.ts';

it('sells a reward for points, or changes nothing', async () => {
  const { app, world } = new Backend();
  world.signIn(world.members[0], 'mei');
  const headers = { sid: 'mei' };
  const redeem = async (rewardId: string) => {
    const init = { headers, method: 'POST', body: new URLSearchParams({ rewardId }) };
    return (await app.request('/api/v1/reward/redeempoints.json', init)).status;
  };
  const coupons = async (query = '') => {
    const response = await app.request(`/api/v1/crm/offer.json${query}`, { headers });
    return ((await response.json()) as { data: { id: number; reward: object }[] }).data;
  };
  const held = [71, 72, 73, 76, 77];
  const ids = async (query?: string) => (await coupons(query)).map(({ id }) => id);

  expect([await redeem('99'), await redeem('23')]).toEqual([404, 406]);
  expect([world.ledger.balance(101, 'points'), await ids()]).toEqual([1280, held]);
  expect(await redeem('22')).toBe(200);
  // The reward costs 200 points, and its coupon gets the highest id so far plus one.
  expect([world.ledger.balance(101, 'points'), await ids()]).toEqual([1080, [...held, 78]]);
  expect((await coupons('?locale=zh')).at(-1)?.reward).toMatchObject({ id: 22, name: '減 $20' });

  world.setClock('2026-01-05T12:00+08:00');
  const all = '?includeUsed=true&includeExpired=true';
  // 74 and 75 appear only now, as the plain list leaves out used and expired coupons.
  expect(await ids(all)).toEqual([71, 72, 73, 74, 75, 76, 77, 78]);
  // 74 was used or had expired before the query date.
  expect(await ids(`${all}&queryDate=${Date.parse('2025-12-21')}`)).not.toContain(74);
});
