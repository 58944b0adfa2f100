import { expect, it } from 'vitest';
import { Backend } from './backend.ts';
import type { Booking } from './ledger.ts';

const booking = (account: Booking['account'], change: number): Booking => ({
  memberId: 102,
  account,
  change,
  type: 'redeem',
});

it('books several changes whole or not at all, and overdraws nothing', () => {
  const { ledger } = new Backend().world;
  expect(() =>
    ledger.book(booking('wallet', 5), booking('points', -60), booking('points', -60)),
  ).toThrow('too low');
  expect([ledger.balance(102, 'wallet'), ledger.balance(102, 'points')]).toEqual([0, 100]);
  ledger.book(booking('wallet', 5), booking('points', -60));
  expect([ledger.balance(102, 'wallet'), ledger.balance(102, 'points')]).toEqual([5, 40]);
});

it('tells member and activities from the same entries', async () => {
  const { app, world } = new Backend();
  world.setClock('2025-03-03T12:00+08:00');
  world.signIn(world.members[1], 'sam');
  const get = async (address: string) => {
    const response = await app.request(`/api/v1/crm/${address}`, { headers: { sid: 'sam' } });
    return ((await response.json()) as { data: never }).data;
  };
  expect(await get('member.json')).toMatchObject({
    membership: {
      points: 100,
      tierPoints: 640,
      tier: 'Classic',
      memberTierPolicy: {
        tier: { name: 'Basic Card' },
        pointsToNextTier: 1360,
        nextTierPolicy: { name: 'Gold Card', pointsToAdvance: 2000 },
      },
    },
  });

  const since = Date.parse('2025-02-10');
  expect(await get(`activity.json?type=all&from=${since}`)).toMatchObject([
    { type: 'order', billType: '1', points: 120, amount: 120, order: { type: 'dinein' } },
    { type: 'order', billType: '1', points: 124, store: { name: 'Half Moon Star Street' } },
    { type: 'redeem', billType: '2', points: -540, usedPoints: 540 },
  ]);
  expect(await get(`activity.json?type=earn&from=${since}`)).toHaveLength(2);
});
