import type { Id } from '../../../model/id';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Pictured } from '../../../util/has-image';

/** What points can buy, and what a coupon is good for. Times are in ms. */
export interface RewardRecord {
  id: Id;
  /** In points. */
  cost?: number;
  name?: string;
  desc?: string;
  /** HTML, as are the terms. */
  instruction?: string;
  termCondition?: string;
  start?: number;
  end?: number;
  images?: Record<string, { url?: string; url_zh?: string } | undefined> | null;
  type?: string;
  /** The discount that its coupon unlocks in an order. */
  discountId?: Id;
  discount?: { id?: Id; modes?: OrderMode[]; channels?: string[] };
}

/** A coupon that a member holds. */
export interface OfferRecord {
  id: Id;
  used?: boolean;
  usedDate?: number;
  start?: number;
  expire?: number;
  /** For the counter. */
  qrcode?: string;
  /** Only false keeps it with its member. */
  isTransferable?: boolean | null;
  reward?: RewardRecord;
}

/** An item of the brand's e-shop. */
export interface ShopItem extends Pictured {
  id: Id;
  backendId?: Id;
  name?: string;
  desc?: string;
  start?: number;
  end?: number;
}

/** The list from which a coupon or a reward is opened. */
export type OfferType = 'active' | 'redeemable' | 'used' | 'expired';

/** What a detail page and the page of a gift are handed. */
export interface OfferInput {
  offer?: OfferRecord;
  reward?: RewardRecord;
  type?: OfferType | 'item';
}
