import type { OfferRecord, RewardRecord } from './records';

const WEEK = 7 * 24 * 60 * 60_000;

export function isLaterThan(time: number | null | undefined, now: number): boolean {
  return !!time && time > now;
}

/** One that only begins later is new, too. */
export function isNew(start: number | null | undefined, now = Date.now()): boolean {
  return !!start && start + WEEK > now;
}

export function rewardNotStarted(offer: OfferRecord | null | undefined, now = Date.now()): boolean {
  return isLaterThan(offer?.start, now);
}

/** A reward without a price is not for sale. */
export function isMeetingRedeemCondition(
  reward: RewardRecord | null | undefined,
  usablePoints: number | null | undefined,
): boolean {
  return reward?.cost != null && (usablePoints ?? 0) >= reward.cost;
}

/** How far the points go, in whole percent. */
export function getPercentage(usablePoints = 0, cost = 0): number {
  return cost > 0 ? Math.min(100, Math.floor((100 * usablePoints) / cost)) : 100;
}

/** From when, if that is still to come, and until when. */
export function validityOf(
  start: number | undefined,
  end: number | undefined,
  now: number,
): { from?: number; until?: number } {
  return { from: isLaterThan(start, now) ? start : undefined, until: end || undefined };
}
