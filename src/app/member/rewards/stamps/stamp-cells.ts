import type { Pictured } from '../../../core/util/has-image';

/** What a position of a stamp card gives. */
export interface StampReward {
  reward?: { name?: string; desc?: string } & Pictured;
}

export interface StampSlot {
  stampRewards?: StampReward[];
}

export interface StampTemplate {
  /** How many positions the card has. */
  max?: number;
  name?: string;
  description?: string;
  images?: Pictured['images'];
}

/** One of a membership's `stampCards`. */
export interface StampCard {
  enabled?: boolean;
  expired?: boolean;
  completed?: boolean;
  expire?: number;
  stamps?: number;
  /** The positions at which the card was redeemed. */
  redemptions?: number[];
  /** One for each position, in their order. */
  stampSlots?: StampSlot[];
  template?: StampTemplate;
}
