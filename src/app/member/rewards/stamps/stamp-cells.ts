import type { PictureContent } from '../../../util/picture-address';

/** What a position of a stamp card gives. */
export interface StampReward {
  reward?: PictureContent & { desc?: string };
}

export interface StampSlot {
  stampRewards?: StampReward[];
}

export interface StampTemplate extends PictureContent {
  /** How many positions the card has. */
  max?: number;
  description?: string;
}

/** One of a membership’s `stampCards`. */
export interface StampCard {
  enabled?: boolean;
  expired?: boolean;
  completed?: boolean;
  /** It collects for life. */
  unlimited?: boolean;
  expire?: number;
  stamps?: number;
  /** The positions at which the card was redeemed. */
  redemptions?: number[];
  /** One for each position, in their order. */
  stampSlots?: StampSlot[];
  template?: StampTemplate;
}

/** One position as it is drawn. */
export interface StampCell {
  /** Counted from 1. */
  index: number;
  /** The member has this stamp. */
  claimed: boolean;
  /** It is not spent yet. */
  active: boolean;
  slot?: StampSlot;
}

export function stampCells({ stamps = 0, redemptions, stampSlots, template }: StampCard) {
  const spent = redemptions?.at(-1) ?? 0;
  const cells = Array.from({ length: template?.max ?? 0 }, (_, position): StampCell => ({
    index: position + 1,
    claimed: stamps > position,
    active: position >= spent,
    slot: stampSlots?.[position],
  }));
  const lastReached = cells.findLast(({ claimed, slot }) => claimed && slot?.stampRewards);
  /** Plain stamps up to this position have brought their reward. */
  const shadeIndex = lastReached ? lastReached.index - 1 : 0;
  return { cells, shadeIndex };
}

export function isReward({ slot }: StampCell): boolean {
  return !!slot?.stampRewards?.length;
}

/**
 * The picture on a collected position or on a reward; without one, the default mark stands there.
 * One edition shows the card’s own stamp only beside a picture for reached rewards.
 */
export function cellPicture(
  cell: StampCell,
  images: StampTemplate['images'],
  stampNeedsRewardPicture = false,
): string | undefined {
  const { stamp, rewardPending, rewardRedeemed } = images ?? {};
  if (isReward(cell)) return (cell.claimed ? rewardRedeemed : rewardPending)?.source;
  return stampNeedsRewardPicture && !rewardRedeemed ? undefined : stamp?.source;
}

/** Cards that still collect, and those that are used up, over or switched off. */
export function sortCards(cards: readonly StampCard[]) {
  const isOpen = ({ enabled, expired, completed }: StampCard) => enabled && !expired && !completed;
  return { active: cards.filter(isOpen), expired: cards.filter((card) => !isOpen(card)) };
}
