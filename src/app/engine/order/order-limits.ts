import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../core/context/order/order-context';
import { SettingManager } from '../../core/context/setting-manager';
import { isPaidLater } from '../../model/order/order-mode';
import { CateringService } from '../menu/catering.service';
import { OrderManager } from './order-manager';

/** The menu settings that limit the order's total, by mode. */
const AMOUNT_LIMITS = [
  { mode: 'takeaway', min: 'minTakeawayTotal', max: 'maxTakeawayTotal' },
  { mode: 'delivery', min: 'minDeliveryTotal', max: 'maxDeliveryTotal' },
  { mode: 'dinein', min: 'minDineinTotal', max: 'maxDineinTotal' },
] as const;

/** What an order must come to before it can be checked out, and what it may not exceed. */
@Injectable({ providedIn: 'root' })
export class OrderLimits {
  private readonly settings = inject(SettingManager);
  private readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly cateringService = inject(CateringService);

  getMinOrderAmount(): number | undefined {
    return this.amountLimit('min');
  }

  getMaxOrderAmount(): number | undefined {
    return this.amountLimit('max');
  }

  /** `valid` is false when the order's total is above the maximum. */
  isMaxOrderAmountAllowedBreached(): { valid: boolean; maxAmountAllowed: number | undefined } {
    const max = this.getMaxOrderAmount();
    return { valid: !max || max >= (this.orderManager.order?.total ?? 0), maxAmountAllowed: max };
  }

  /** Whether there is nothing to check out. The minimum amount is for the cart to compare. */
  disableCheckout(): boolean {
    const orders = this.orderManager;
    if (this.settings.get('allowEmptyOrderToCart') || orders.hasOfferAlone()) return false;
    const total = orders.order?.total ?? 0;
    const nothingToPay = total <= 0 && !orders.isAllowCheckoutZeroTotal(total);
    if (this.getMinOrderAmount() != null) return nothingToPay;
    return orders.isEmpty() || (nothingToPay && !this.isPaylater());
  }

  isPaylater(): boolean {
    const { mode } = this.orderManager;
    return isPaidLater(mode) || mode === 'prekiosk';
  }

  private amountLimit(bound: 'min' | 'max'): number | undefined {
    const way = this.cateringService.wayOf(this.orderContext.mode);
    const limits = AMOUNT_LIMITS.find(({ mode }) => mode === way);
    return limits && this.orderContext.store?.menu?.settings?.[limits[bound]];
  }
}
