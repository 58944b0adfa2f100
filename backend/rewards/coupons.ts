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

interface Wanted {
  used?: boolean;
  expired?: boolean;
  /** Used and expired ones count from this time on. */
  since?: number;
}

/** The coupons that the member can still use, and the others that are wanted. */
export function offersOf(world: World, memberId?: number, wanted: Wanted = {}): Offer[] {
  const { since = 0 } = wanted;
  return world.offers.filter(({ memberId: owner, used, usedDate, expire = Infinity }) => {
    if (owner !== memberId) return false;
    if (used) return !!wanted.used && (usedDate ?? Infinity) >= since;
    return expire > world.now() || (!!wanted.expired && expire >= since);
  });
}
