type Bound = number | null;

/** Whether the offer can be used now. A missing or zero bound leaves that side open. */
export function isAvailableOffer(offer: { start?: Bound; expire?: Bound }): boolean {
  return isNowBetween(offer.start, offer.expire);
}

/** Whether the reward can be had now. A missing or zero bound leaves that side open. */
export function isAvailableReward(reward: { start?: Bound; end?: Bound }): boolean {
  return isNowBetween(reward.start, reward.end);
}

function isNowBetween(start?: Bound, end?: Bound): boolean {
  const now = Date.now();
  return (start || now) <= now && now <= (end || now);
}
