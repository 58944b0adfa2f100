import { inject, Injectable } from '@angular/core';
import { Condition } from '../../model/discount/condition';
import type { Discount } from '../../model/discount/discount';
import type { Id } from '../../model/id';
import { MathUtil } from '../../model/math-util';
import type { Order } from '../../model/order/order';
import type { Store } from '../../model/store/store';
import { MenuManager } from '../menu/menu-manager';
import { OrderManager } from './order-manager';
import type { StoreOrderManager } from './store-order-manager';

/** Currencies, by their first two letters, whose discounts go to the cent. Bills have more. */
const DISCOUNTED_IN_CENTS = new Set(['SG', 'US', 'CA', 'AU', 'EU']);
const COURT_PLACES = 1;

type Manager = StoreOrderManager | null | undefined;

/**
 * Applies promotions to an order on the device, as the back end does when it prices it. Without a
 * store manager, the active one is meant.
 */
@Injectable({ providedIn: 'root' })
export class DiscountManager {
  private readonly orderManager = inject(OrderManager);
  private readonly menuManager = inject(MenuManager);

  /** Replaces the discounts of one store's order. */
  applyPromotions(order: Order, promotions: Discount[], manager?: Manager): void {
    const storeManager = manager ?? this.orderManager.getActiveManager();
    const recalculate = () => storeManager?.calculate();
    this.resetDiscounts(order);
    // Conditions measure the grand total, which still has the former discounts taken off.
    recalculate();
    this.applyInTurn(order, promotions, (promotion) => {
      const applied = this.apply(order, promotion, storeManager);
      recalculate();
      return applied;
    });
  }

  /** Replaces the discounts of a food court's order. */
  applyWholeOrderDiscounts(order: Order, promotions: Discount[]): Order {
    // Nobody recalculates a court's order here, so what the former discounts took off goes back on.
    const takenOff = order.discounts.reduce((sum, { amount = 0 }) => sum + amount, 0);
    order.grandTotal = MathUtil.round(order.grandTotal + takenOff, 2);
    this.resetDiscounts(order);
    this.applyInTurn(order, promotions, (promotion) => this.applyCourt(order, promotion));
    return order;
  }

  /** Applies one promotion; true when it gave money off, a gift or an unlock. */
  apply(order: Order, promotion: Discount, manager?: Manager): boolean {
    const store = (manager ?? this.orderManager.getActiveManager())?.store;
    promotion.available = 0;
    if (!this.isInPeriod(promotion, store)) {
      withdraw(promotion);
      return false;
    }
    if (!promotion.enabled || !this.checkGroupPriority(order, promotion)) return false;
    return this.grant(order, promotion, store, () => (promotion.available = 1));
  }

  /** Applies one promotion of a food court, whatever its periods, switch and group. */
  applyCourt(order: Order, promotion: Discount): boolean {
    promotion.available = 0;
    return this.grant(order, promotion);
  }

  /** Whether the order meets the promotion now, which is not applied. Its group plays no part. */
  checkPromotionConditionCanApply(order: Order, promotion: Discount, store: Store): boolean {
    promotion.available = 0;
    if (!promotion.enabled || !promotion.benefits?.length) return false;
    return this.isInPeriod(promotion, store) && isSatisfied(order, promotion);
  }

  /** False when a promotion of the same group and a higher priority has been applied. */
  checkGroupPriority(order: Order, promotion: Discount): boolean {
    const outranked = order.discounts.some(
      (other) =>
        other.group && other.group === promotion.group && priority(other) > priority(promotion),
    );
    const benefit = promotion.benefits?.[0];
    if (outranked && benefit?.applied) {
      benefit.applied = false;
      if (promotion.conditions?.length) promotion.conditions[0].applicable = 0;
    }
    return !outranked;
  }

  /** The decimal places of an order's total discount. */
  getStoreGrandTotalPrecision(currency?: string | null): number {
    return DISCOUNTED_IN_CENTS.has(currency?.slice(0, 2) ?? '') ? 2 : 1;
  }

  /** The condition through which a promotion is applied: the first on items, else the first. */
  getMainCondition(conditions: readonly Condition[]): Condition {
    return conditions.find((one) => asModel(one).getLevel() === 'item') ?? conditions[0];
  }

  /** The promotions of one brand of a food court, or those of the court as a whole. */
  getAvailableDiscount(promotions: readonly Discount[], brandId?: Id | null, courtWide = false) {
    return promotions.filter(({ brandIds }) =>
      courtWide ? !brandIds?.length : brandIds?.some((id) => id === brandId),
    );
  }

  sortDiscountPrioInDescending(promotions: Discount[]): Discount[] {
    return promotions.sort((a, b) => priority(b) - priority(a));
  }

  /** By the price of a unit, the cheapest line first. */
  sortOrderItemInAscendingOrder(order: Order): void {
    order.orderitems.sort((a, b) => a.total - b.total);
  }

  private resetDiscounts(order: Order): void {
    order.discount = 0;
    order.discounts = [];
    for (const line of order.orderitems) {
      line.discount = line.discountClaimed = 0;
      line.tmpApplied = false;
      line.discounts = [];
    }
  }

  /** From the highest priority down; of the exclusive ones only the first that is no unlock. */
  private applyInTurn(order: Order, promotions: Discount[], apply: (one: Discount) => boolean) {
    order.promotions = this.sortDiscountPrioInDescending(promotions);
    let exclusiveGiven = false;
    for (const promotion of promotions) {
      if (promotion.alone && exclusiveGiven) withdraw(promotion);
      else if (apply(promotion) && promotion.alone) {
        exclusiveGiven = !!promotion.benefits?.[0].isDiscount();
      }
    }
  }

  private isInPeriod({ periods }: Discount, store: Store | undefined): boolean {
    if (!periods || !store) return true;
    return this.menuManager.isAvailabeByPeriods(store, periods, this.menuManager.getTime(store));
  }

  private grant(order: Order, promotion: Discount, store?: Store, onGranted?: () => void): boolean {
    const benefit = promotion.benefits?.[0];
    if (!benefit || !promotion.conditions?.length) return false;
    benefit.applied = false;
    promotion.overpay = undefined;
    if (!isSatisfied(order, promotion)) return false;

    const places = store ? this.getStoreGrandTotalPrecision(store.currency) : COURT_PLACES;
    const condition = asModel(this.getMainCondition(promotion.conditions));
    const exact = condition.apply(order, promotion, benefit, store, places);
    onGranted?.();
    promotion.level = condition.level;

    if (exact > 0) {
      promotion.amount = MathUtil.round(exact, 2);
      promotion.quantity = 1;
      order.grandTotal = MathUtil.round(order.grandTotal - promotion.amount, 2);
      order.discount = MathUtil.round(order.discount + promotion.amount, places);
    } else if (!benefit.applied) {
      return false;
    }
    order.discounts.push(promotion);
    return true;
  }
}

function priority(promotion: Discount): number {
  return promotion.priority ?? 0;
}

function isSatisfied(order: Order, promotion: Discount): boolean {
  const { conditions = [] } = promotion;
  return !!conditions.length && conditions.every((c) => asModel(c).isSatisfied(order, promotion));
}

/** Conditions also arrive as plain records. */
function asModel(condition: Partial<Condition>): Condition {
  return condition instanceof Condition ? condition : Condition.cloneCondition(condition);
}

function withdraw(promotion: Discount): void {
  for (const condition of promotion.conditions ?? []) condition.applicable = 0;
}
