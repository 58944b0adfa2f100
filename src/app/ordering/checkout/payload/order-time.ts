import type { DistributeMethod } from '../../../engine/menu/catering.service';
import type { Id } from '../../../model/id';
import type { OrderMode } from '../../../model/order/order-mode';
import { fromStoreClock } from '../../../util/time/time-zone';

export interface TimeFacts {
  mode?: OrderMode | null;
  /** The chosen time, whose local fields show the store's wall clock. None: as soon as possible. */
  scheduled?: { time: number; slotId?: Id };
  timezone?: string | null;
  now: number;
  /** The moment at which an order placed now would be ready. */
  earliest: number;
  catering: { method: DistributeMethod; pickupId?: Id; addressId?: Id };
}

export interface OrderTime {
  pickupTime?: number;
  schedule?: number;
  timeSlotId?: Id;
  pickupId?: Id;
  addressId?: Id;
}

/** When the order is wanted. Only a chosen time is on the store's clock; "now" is a moment anywhere. */
export function orderTime(facts: TimeFacts): OrderTime {
  const { mode, scheduled, catering } = facts;
  const chosen = scheduled && fromStoreClock(facts.timezone, scheduled.time);
  if (mode === 'catering') {
    const time = chosen ?? facts.now;
    return catering.method === 'takeaway'
      ? { pickupId: catering.pickupId, pickupTime: time }
      : { addressId: catering.addressId, schedule: time };
  }
  const isCollected = mode === 'takeaway' || mode === 'dinein';
  if (!scheduled) return isCollected ? { pickupTime: facts.earliest } : {};
  if (isCollected) return { timeSlotId: scheduled.slotId, pickupTime: chosen };
  return mode === 'delivery' ? { timeSlotId: scheduled.slotId, schedule: chosen } : {};
}
