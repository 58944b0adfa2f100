import { Data } from '../data';
import { Discount } from '../discount/discount';
import { type Id, sameId } from '../id';
import type { Order } from './order';

/** What an offer is good for. */
export class Reward extends Data {
  override class = 'Reward';
  id!: Id;
  backendId?: Id;
  name?: string;
  hint?: string;
  /** The terms and conditions, as HTML. */
  termCondition?: string;
  type?: string;
  published?: boolean;
  start?: number;
  end?: number;
  price?: number;
  /** `alone`: it may be checked out without any item. */
  extra?: { alone?: boolean };
  discount?: Discount;
  /** Names the discount when its record is not sent. */
  discountId?: Id;

  /** The reward's discount among those that the back end applied to the order. */
  findPromo_discount(order?: Order | null): Discount | undefined {
    return order?.promotions?.find(({ id }) => sameId(id, this.discount?.id));
  }

  /** False when the discount was applied to the order but a condition no longer holds. */
  isReawardSatisfied(order?: Order | null): boolean {
    const promotion = this.findPromo_discount(order);
    if (!order || !promotion) return true;
    const conditions = this.discount?.conditions ?? [];
    return conditions.every((condition) => condition.isSatisfied(order, promotion));
  }

  override toProperty(name: string, value: unknown): unknown {
    return name === 'discount' ? Data.toData(Discount, value) : value;
  }
}
