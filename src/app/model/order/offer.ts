import { Data } from '../data';
import type { Id } from '../id';
import type { OrderItem } from './order-item';
import { Reward } from './reward';

/** A member's coupon: one grant of a reward. */
export class Offer extends Data {
  override class = 'Offer';
  id!: Id;
  backendId?: Id;
  name?: string;
  hint?: string;
  /** Spelled as the back end spells it. */
  publihed?: boolean;
  start?: number;
  expire?: number;
  used?: boolean;
  /** "kavrilo" for an offer of the partner programme. */
  source?: string;
  campaignId?: Id;
  rewardId?: Id;
  reward?: Reward;
  /** The lines that come with the offer. */
  orderitems: OrderItem[] = [];

  override toProperty(name: string, value: unknown): unknown {
    return name === 'reward' ? Data.toData(Reward, value) : value;
  }
}
