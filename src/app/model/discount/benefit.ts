import { Data } from '../data';
import { type Id, sameId } from '../id';
import { MathUtil } from '../math-util';
import type { Category } from '../menu/category';
import type { Item } from '../menu/item';
import type { Order } from '../order/order';
import type { OrderItem } from '../order/order-item';
import { pickSet } from '../pick';
import { applyBenefit } from '../rules/discount/apply-benefit';
import { percentOff, roundLineDiscount } from '../rules/discount/discount-rounding';
import type { Store } from '../store/store';
import type { Condition } from './condition';
import type { Discount } from './discount';

// prettier-ignore
const CLONED_MEMBERS = [
  'type', 'amount', 'code', 'code2', 'max', 'percent', 'applied', 'used', 'display', 'display2',
  'fixedamount',
] as const;

/** What a discount gives. */
export class Benefit extends Data {
  override class = 'Benefit';
  /** "fixedamount", "amount", "percent", "offer", "gift" or "unlock". */
  type?: string;
  amount?: number;
  percent?: number;
  /** The price at which the item is sold. */
  fixedamount = 0;
  /** At most this many units are discounted. */
  max = 1;
  /** The id of the gift item, or of the unlocked category. */
  code?: Id;
  code2?: Id;
  /** An unlock names its categories by `codes` instead of `code`. */
  useCodes?: boolean;
  codes?: Id[];
  /** The stores of a food court in which an unlock applies. */
  possibleStoreIds?: Id[];
  display?: string;
  display2?: string;
  /** A discount card counts for its holder's share of the party's bill. */
  paxDiscountable?: boolean;
  /** A gift or an unlock is there to be taken. */
  applied = false;
  /** The units of the unlocked category that the order holds. */
  used = 0;

  /** A working copy of a benefit, which may be a plain record. */
  static cloneBenefit(record: Partial<Benefit>): Benefit {
    return Object.assign(new Benefit(), pickSet(record, CLONED_MEMBERS));
  }

  /** Gives the benefit to some units of a line, or to the whole order, and answers the amount. */
  apply(
    order: Order,
    condition: Condition,
    discount: Discount,
    line: OrderItem | null | undefined,
    units: number,
    store?: Store | null,
    precision = 1,
  ): number {
    const grant = { order, condition, discount, benefit: this, store, precision };
    return applyBenefit(grant, line ?? undefined, units);
  }

  isDiscount(): boolean {
    return this.type !== 'unlock';
  }

  round(amount: number): number {
    return MathUtil.round(amount, 2);
  }

  /** Rounds a line's discount in the direction that the store has chosen. */
  orderItemDiscountRound(amount: number, precision: number, store?: Store | null): number {
    return roundLineDiscount(amount, precision, store?.menu?.settings);
  }

  /** The benefit's percentage of the base, rounded by the store's method. */
  discountRound(base: number, precision: number, store?: Store | null): number {
    return percentOff(base, this.percent ?? 0, precision, store?.menu?.settings);
  }

  /** The category that the benefit unlocks. */
  fetchUnlock(discount: Pick<Discount, 'unlocks'>): Category | undefined {
    return discount.unlocks?.find(({ id }) => sameId(id, this.code));
  }

  findGift(discount: Pick<Discount, 'gifts'>): Item | undefined {
    return discount.gifts
      ?.flatMap((gift) => gift.groups?.[0]?.items ?? [])
      .find(({ id }) => sameId(id, this.code));
  }
}
