import type { Id } from '../../../model/id';
import type { UnlockEntry } from '../../cart/unlock/unlock-entry';

/** The offers that may pay for a discount's unlock. */
export interface UnlockOffers {
  offerIds?: Id[];
  /** How many of them may be used. */
  available?: number;
  storeId?: Id | null;
}

/** The unlock lines of one discount key in one store. */
export interface CurrentDiscount {
  discountId: Id;
  storeId?: Id;
  selectedDiscountId?: Id;
}

/** What a pricing of the order, or a choice of coupons, says is unlocked. */
export interface UnlockInput {
  availableUnlockDiscountIds?: Id[];
  availableUnlockDiscounts?: Record<Id, UnlockOffers>;
  availableUnlockItemDiscounts?: Record<Id, UnlockOffers>;
  /** When a choice is edited: the offer that it belongs to. */
  editedOfferId?: Id | null;
  /** When a choice is edited: its lines. */
  currentDiscounts?: CurrentDiscount[];
}

export interface UnlockDialogInput {
  unlocks?: UnlockEntry[];
  isCoupon?: boolean;
  isEditCoupon?: boolean;
  currentDiscounts?: CurrentDiscount[];
}

export interface UnlockDialogResult {
  /** The guest confirmed a choice. */
  unlockItemChanged?: boolean;
  /** The order has changed, and needs a new price. */
  calculate?: boolean;
}
