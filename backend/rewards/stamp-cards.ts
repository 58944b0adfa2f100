import type { Ledger } from '../ledger.ts';
import type { Json } from '../records.ts';
import { stampRewards, stampSlots, stampTemplate } from '../seeds/members/stamps.ts';
import type { World } from '../world.ts';
import { issueCoupon } from './coupons.ts';

const { max } = stampTemplate;

/** The member's cards, the present one first. Nobody without a stamp has any. */
export function stampCardsOf(ledger: Ledger, memberId: number, expire: number): Json[] {
  const collected = ledger.balance(memberId, 'stamps');
  if (!collected) return [];
  const card = (stamps: number) => ({
    enabled: true,
    completed: stamps === max,
    expire,
    stamps,
    redemptions: [...stampRewards.keys()].filter((position) => position <= stamps),
    stampSlots,
    template: stampTemplate,
  });
  const full = Array.from({ length: Math.floor(collected / max) }, () => card(max));
  return [card(collected % max), ...full];
}

/** Gives the member the coupon that lies on the newest stamp’s position. */
export function grantStampReward(world: World, memberId: number): void {
  const position = ((world.ledger.balance(memberId, 'stamps') - 1) % max) + 1;
  const reward = stampRewards.get(position);
  if (reward) issueCoupon(world, memberId, reward);
}
