import { Data } from '../data';
import type { Id } from '../id';
import type { Order } from '../order/order';
import type { OrderItem } from '../order/order-item';
import { pickSet } from '../pick';
import { applyCondition } from '../rules/discount/apply-condition';
import { levelOfType, namesLine } from '../rules/discount/condition-scope';
import { testCondition } from '../rules/discount/test-condition';
import type { Store } from '../store/store';
import type { Benefit } from './benefit';
import type { Discount } from './discount';

// prettier-ignore
const CLONED_MEMBERS = [
  'type', 'code', 'member', 'amount', 'applicable', 'discounted', 'applyHandling', 'display',
  'prefix', 'level', 'tiers', 'source', 'couponPoint', 'count', 'traverseItemsDiscountable',
  'ignoreCase',
] as const;

const DISPLAYS: Record<string, string> = { guest: 'Guest', member: 'Member' };

/** Something that an order must fulfil for a discount. */
export class Condition extends Data {
  override class = 'Condition';
  type?: string;
  /** Ids separated by ",", or "all"; for the type "code", the promo code. */
  code?: string;
  ignoreCase?: boolean;
  /** The discount is for members, of these `tiers` when there are any. */
  member?: boolean;
  tiers?: string[];
  /** The threshold of the total, or of the seats. */
  amount?: number;
  /** Units needed for one application. */
  count = 1;
  /** Measure the order after earlier discounts. */
  discounted = false;
  /** Count the handling charge into the measure. */
  applyHandling?: boolean;
  /** The beginning of a card number. */
  prefix?: string;
  source?: string | string[];
  couponPoint?: Id;
  /** For the type "demo": the roles of discount cards that qualify. */
  demos?: string[];
  /** Look at each item of a line for whether it may be discounted, not only at the first. */
  traverseItemsDiscountable?: boolean;
  display?: string;
  level?: string;
  /** How many times the condition is met; written by `isSatisfied`. */
  applicable = 1;

  /** A working copy of a condition, which may be a plain record. */
  static cloneCondition(record: Partial<Condition>): Condition {
    const condition = Object.assign(new Condition(), pickSet(record, CLONED_MEMBERS));
    if (record.tiers) condition.tiers = [...record.tiers];
    condition.getLevel();
    condition.getDisplay();
    return condition;
  }

  isSatisfied(order: Order, discount?: Discount | null): boolean {
    if (!discount) return false;
    const { satisfied, applicable } = testCondition(this, order, discount);
    this.applicable = applicable ?? this.applicable;
    return satisfied;
  }

  /** Gives the benefit to the order, or to the lines that this names, and answers the amount. */
  apply(
    order: Order,
    discount: Discount,
    benefit: Benefit,
    store?: Store | null,
    precision = 1,
  ): number {
    return applyCondition({ order, condition: this, discount, benefit, store, precision });
  }

  /** "item", "order", or empty for a type that is neither. */
  getLevel(): string {
    return (this.level ||= levelOfType(this.type));
  }

  getDisplay(): string {
    return (this.display ||= DISPLAYS[this.type ?? ''] ?? '');
  }

  /** Whether the line is one that the condition names. */
  oiContainsCode(line: OrderItem): boolean {
    return namesLine(this, line);
  }

  /** A line takes one item-level discount only, and each discount once. */
  hasExistingItemLevelDiscount(line: OrderItem, discount: Discount): boolean {
    return (
      this.getLevel() === 'item' &&
      line.discounts.some(({ id, level }) => id === discount.id || level === 'item')
    );
  }

  /** Whether a percentage is taken of the line's main item alone. */
  isMainItemOnly(): boolean {
    const countsItems = ['itemgroup', 'itemgroup_count', 'item_count'].includes(this.type ?? '');
    return this.type === 'total' || (countsItems && !this.traverseItemsDiscountable);
  }

  promoCodeCheck(entered: string | null | undefined, code: string | null | undefined): boolean {
    if (entered == null || code == null) return false;
    return this.ignoreCase ? entered.toLowerCase() === code.toLowerCase() : entered === code;
  }

  setCode(code: string): void {
    this.code = code;
  }
}
