import type { OrderMode } from '../../../model/order/order-mode';
import type { PlainKeyOf } from '../setting-key';
import type { SettingManager } from '../setting-manager';

export interface AdvanceOrder {
  /** How many days ahead; 0 leaves the rest of today. */
  totalAdvOrderDays: number;
  canAdvanceOrder: boolean;
}

type DaysKey = PlainKeyOf<number>;

/** Per kind of order, the same-period setting and the days setting that it falls back to. */
const SETTINGS: Partial<Record<string, [samePeriod: DaysKey, days: DaysKey]>> = {
  takeaway: ['takeawaySamePeriodAdvanceOrder', 'advanceTakeawayDays'],
  delivery: ['deliverySamePeriodAdvanceOrder', 'advanceDeliveryDays'],
  dinein: ['dineinSamePeriodAdvanceOrder', 'advanceDineinDays'],
  dineinWithSpot: ['dineinWithSpotSamePeriodAdvanceOrder', 'advanceDineinWithSpotDays'],
};

/** Whether, and how far, an order can be placed ahead of time. */
export function advanceOrder(
  settings: SettingManager,
  order: { mode?: OrderMode | null; withSpot: boolean; fromStoreHome: boolean },
): AdvanceOrder {
  const namesTable = order.mode === 'dinein' && order.withSpot;
  if (order.fromStoreHome && !namesTable && !settings.get('enableStoreLevelAdvanceOrder')) {
    return { totalAdvOrderDays: 0, canAdvanceOrder: order.mode === 'catering' };
  }
  const names = SETTINGS[namesTable ? 'dineinWithSpot' : (order.mode ?? '')];
  const days = names && (settings.get(names[0], null) ?? settings.get(names[1], null));
  return { totalAdvOrderDays: days ?? 0, canAdvanceOrder: days != null };
}
