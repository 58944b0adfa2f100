import type { Discount } from '../../../model/discount/discount';
import type { Id } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { Item } from '../../../model/menu/item';
import type { ItemGroup } from '../../../model/menu/item-group';
import type { Offer } from '../../../model/order/offer';
import type { Store } from '../../../model/store/store';

export const DISCOUNT_ID_OFFER_ID_SEPARATOR = '#';

/** One thing that a discount unlocks: a category to choose from, or a single item. */
export interface UnlockEntry {
  store: Store;
  category: Category;
  min: number;
  max: number;
  unlockDiscount: Discount;
  /** The member's offer that pays for it. */
  offerId?: Id | null;
  item?: Item;
  itemGroup?: ItemGroup;
  /** The item needs no choice, so no dialog either. */
  canAddDirectly?: boolean;
  /** Set by the unlock-item dialog once the item is in the unlock order. */
  fulfilled?: boolean;
}

/** The entry of a single unlocked item. */
export interface UnlockItemEntry extends UnlockEntry {
  item: Item;
  itemGroup: ItemGroup;
}

export type UnlockType = 'promoCode' | 'reward' | 'others';

const UNLOCK_TYPE_BY_CONDITION: Partial<Record<string, UnlockType>> = {
  code: 'promoCode',
  couponSet: 'promoCode',
  reward: 'reward',
};

/** What the guest brought to get the discount. Of several conditions, the last that tells decides. */
export function unlockTypeOf(discount: Discount): UnlockType {
  return (discount.conditions ?? []).reduce<UnlockType>(
    (type, condition) => UNLOCK_TYPE_BY_CONDITION[condition.type ?? ''] ?? type,
    'others',
  );
}

/** What an unlock line carries as its `discountId`: each coupon of a discount has its own lines. */
export function discountKey(discountId: Id, offerId?: Id | null): Id {
  return offerId ? `${discountId}${DISCOUNT_ID_OFFER_ID_SEPARATOR}${offerId}` : discountId;
}

export function entryKey({ unlockDiscount, offerId }: UnlockEntry): Id {
  return discountKey(unlockDiscount.id, offerId);
}

export function discountIdOfKey(key: Id): string {
  return String(key).split(DISCOUNT_ID_OFFER_ID_SEPARATOR)[0];
}

/** The discount that an offer's reward gives. */
export function rewardDiscountId({ reward }: Offer): Id | undefined {
  return reward?.discount?.id ?? reward?.discountId;
}

export function filterDiscountsByBenefitType(
  type: string,
  discounts: readonly Discount[] | null | undefined,
): Discount[] {
  const hasBenefit = ({ benefits }: Discount) => benefits?.some((benefit) => benefit.type === type);
  return discounts?.filter(hasBenefit) ?? [];
}
