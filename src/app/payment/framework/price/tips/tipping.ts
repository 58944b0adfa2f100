import type { TippingPolicy } from '../../../../engine/models/menu/menu';
import { calculateTipValueByPercent, getTipsConfiguration, type TipChoice } from './tip-rules';

/** The guest's tip. It outlives the tip block, which a way to pay may hide for a while. */
export class Tipping {
  readonly tipsConfiguration: TipChoice[];
  readonly isAllowCustomTips: boolean;
  readonly tippingPrecision: number;

  currentTips = 0;
  /** The last amount that was typed, also while another tip is chosen. */
  customAmount: number | null = null;
  selectedTipType: 'premade' | 'custom' = 'premade';

  constructor(policy: TippingPolicy | null | undefined) {
    this.tipsConfiguration = getTipsConfiguration(policy);
    this.isAllowCustomTips = !!policy?.allowCustomTips;
    this.tippingPrecision = policy?.precision ?? 0;
  }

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
