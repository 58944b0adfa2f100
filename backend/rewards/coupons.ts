import type { Offer } from '../ordering/records.ts';
import type { World } from '../world.ts';

const LIFETIME = 30 * 24 * 60 * 60_000;

/** Gives the member a coupon for the reward. */
export function issueCoupon(world: World, memberId: number, reward: Offer['reward']): Offer {
  const id = Math.max(0, ...world.offers.map((offer) => offer.id)) + 1;
  const start = world.now();
  const coupon = {
    id,
    memberId,
    start,
    expire: start + LIFETIME,
    qrcode: `coupon-${id}`,
    isTransferable: true,
    reward: structuredClone(reward),
  };
  world.offers.push(coupon);
  return coupon;
}
