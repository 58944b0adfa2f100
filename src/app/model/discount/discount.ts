import { Data } from '../data';
import type { Id } from '../id';
import { Category } from '../menu/category';
import type { OrderMode } from '../order/order-mode';
import { Benefit } from './benefit';
import { Condition } from './condition';

/** A promotion. Its conditions say whether and how often it applies, its first benefit how much. */
export class Discount extends Data {
  override class = 'Discount';
  id!: Id;
  backendId?: Id;
  name?: string;
  desc?: string;
  enabled?: boolean;
  /** Higher runs first. */
  priority?: number;
  /** Discounts of one group compete by priority. */
  group?: Id;
  /** Of the exclusive discounts only the first that gives money off counts. */
  alone = false;
  /** It may bring the order down to nothing. */
  allowZeroTotal?: boolean;
  /** A voucher that changes the ways to pay names its products. */
  extra?: { refreshPayment?: boolean; voucherProductCodes?: string };
  periods?: string[];
  brandIds?: Id[];
  /** The ordering modes, and the stores, in which it applies; all when empty. */
  modes?: OrderMode[];
  enabledStoreIds?: Id[];
  /** Coupons of one such group exclude each other. */
  discountGroupId?: Id;
  /** Set by a pricing: why the discount cannot apply to the order. */
  failedReasonCode?: string;
  conditions?: Condition[];
  benefits?: Benefit[];
  unlocks?: Category[];
  /** The first group of each lists the gift items. */
  gifts?: Category[];
  /** The reward that has brought it, as a pricing says. */
  reward?: { type?: string };

  // Written while the discount is applied.
  /** How often the benefit was given. */
  available = 0;
  level?: string;
  amount?: number;
  quantity?: number;
  /** The part of the amount beyond the order's grand total. */
  overpay?: number;

  override toProperty(name: string, value: unknown): unknown {
    switch (name) {
      case 'conditions':
        return Data.toDataArray(Condition, value);
      case 'benefits':
        return Data.toDataArray(Benefit, value);
      case 'unlocks':
        return Data.toDataArray(Category, value);
      default:
        return value;
    }
  }
}
