import { isLaterThan, isMeetingRedeemCondition, rewardNotStarted } from '../common/offer-states';
import type { OfferInput, RewardRecord } from '../common/records';

/** "order" opens the menu with the coupon as a promotion; "use" puts it into the order. */
export type DetailAction = 'scan' | 'order' | 'use' | 'redeem';

/** The actions in their order, each with its icon. */
export type DetailActions = readonly (readonly [action: DetailAction, icon?: string])[];

export interface DetailFacts extends OfferInput {
  /** When the page was opened. */
  todayTime: number;
  usablePoints?: number;
  /** The brand's settings. */
  showsScan: boolean;
  showsOrdering: boolean;
  /** "use" is there for rewards that only the till takes, too. */
  showsUseAlways: boolean;
  /** A coupon can be used before its reward begins. */
  ignoresRewardStart?: boolean;
}

/** Only to be used at the till, while dining in. */
function rewardDineinOnly(reward: RewardRecord | undefined): boolean {
  const { modes, channels } = reward?.discount ?? {};
  if (!modes || !channels) return false;
  return modes.every((mode) => mode === 'dinein') && channels.every((one) => one === 'pos');
}

const SHOWN: Record<DetailAction, (facts: DetailFacts) => boolean> = {
  scan: ({ offer, showsScan }) => !!offer?.qrcode && showsScan,
  order: ({ offer, showsOrdering }) => !!offer && showsOrdering,
  use: ({ type, reward, showsUseAlways }) =>
    type === 'active' && (showsUseAlways || !rewardDineinOnly(reward)),
  redeem: ({ type }) => type === 'redeemable',
};

function isEnabled(action: DetailAction, facts: DetailFacts): boolean {
  const { ignoresRewardStart, offer, reward, todayTime, usablePoints } = facts;
  if (action === 'redeem') return isMeetingRedeemCondition(reward, usablePoints);
  const hasBegun = ignoresRewardStart || !isLaterThan(reward?.start, todayTime);
  return hasBegun && (action === 'use' || !rewardNotStarted(offer));
}

export function detailButtons(actions: DetailActions, facts: DetailFacts) {
  return actions
    .filter(([action]) => SHOWN[action](facts))
    .map(([action, icon]) => ({ action, icon, disabled: !isEnabled(action, facts) }));
}
