import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../../../core/context/main-context';
import { OrderContext } from '../../../../core/context/order/order-context';
import { listsFeature } from '../../../../model/features';
import { calculateTipValueByPercent, getTipsConfiguration, type TipChoice } from './tip-rules';

/**
 * The guest's tip. A page that takes tips provides it, so that the choice outlives a breakdown: a
 * window that is turned or widened gets a new one.
 */
@Injectable()
export class Tipping {
  private readonly policy = listsFeature(inject(MainContext).brand, 'tips')
    ? inject(OrderContext).store?.menu?.tippingPolicy
    : null;

  readonly tipsConfiguration = getTipsConfiguration(this.policy);
  readonly isAllowCustomTips = !!this.policy?.allowCustomTips;
  readonly tippingPrecision = this.policy?.precision ?? 0;

  currentTips = 0;
  /** The last amount that was typed, also while another tip is chosen. */
  customAmount: number | null = null;
  selectedTipType: 'premade' | 'custom' = 'premade';

  get hasPolicy(): boolean {
    return this.tipsConfiguration.length > 0;
  }

  amountOf({ value, percentage }: TipChoice, subtotal: number): number {
    return value ?? calculateTipValueByPercent(subtotal, percentage ?? 0, this.tippingPrecision);
  }

  /** By amount: a percentage loses its mark when the subtotal changes, as the tip stays. */
  isMarked(amount: number): boolean {
    return this.selectedTipType === 'premade' && this.currentTips === amount;
  }

  select(amount: number, type: Tipping['selectedTipType']): void {
    this.currentTips = amount;
    this.selectedTipType = type;
    if (type === 'custom') this.customAmount = amount;
  }

  /** Follows a priced order that carries another tip than the chosen one. */
  adopt(tips: number): void {
    if (tips && tips !== this.currentTips) this.select(tips, 'custom');
  }
}
