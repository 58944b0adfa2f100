/** Which step of each progress an order has reached; -1 for none. */
import type { PlacedOrder } from '../../../model/order/placed-order';
import { isOff } from '../banner-state';

type Progress = Pick<
  PlacedOrder,
  'status' | 'statusHistory' | 'deliveryStatus' | 'courier' | 'pickupStatus'
>;

export const TIME_LINE_STEPS = ['scheduled', 'ready', 'completed'];
export const PICKUP_STEPS = ['pending', 'checkedin', 'dispatched', 'picked'];

const DELIVERY_STEPS = ['confirming-order', 'delivering', 'nearby', 'delivered', 'completed'];
/** The store's own courier does not report being near. */
const OWN_DELIVERY_STEPS = DELIVERY_STEPS.filter((step) => step !== 'nearby');

/** The steps that a courier's status stands for; the first that the list has counts. */
const STEPS_OF_DELIVERY_STATUS = new Map([
  ['picked', ['delivering']],
  ['arrived', ['nearby', 'delivering']],
  ['delivered', ['delivered']],
  ['completed', ['completed']],
]);
const BEFORE_THE_KITCHEN = ['paid', 'failed', 'paying', 'pending', 'received'];

export function deliverySteps({ courier }: Progress): string[] {
  return courier?.type === 'self' ? OWN_DELIVERY_STEPS : DELIVERY_STEPS;
}

/** Of an order that was called off, no courier is on the way either. */
export function isDeliveryOrderActive({ status, deliveryStatus }: Progress): boolean {
  return !isOff(status) && !isOff(deliveryStatus);
}

export function deliveryIndex(order: Progress): number {
  const steps = deliverySteps(order);
  if (order.status === 'completed') return steps.length - 1;
  if (!isDeliveryOrderActive(order)) return -1;
  const meant = STEPS_OF_DELIVERY_STATUS.get(order.deliveryStatus?.toLowerCase() ?? '');
  return meant?.map((step) => steps.indexOf(step)).find((index) => index >= 0) ?? 0;
}

export function pickupIndex({ status, pickupStatus }: Progress): number {
  return isOff(status) ? -1 : PICKUP_STEPS.indexOf(pickupStatus?.toLowerCase() ?? '');
}

/** By the number of moves that the kitchen has made, whatever their names. */
export function timeLineIndex({ status, statusHistory }: Progress): number {
  if (isOff(status)) return -1;
  const moves = statusHistory?.filter(({ status }) => !BEFORE_THE_KITCHEN.includes(status)) ?? [];
  return moves.length > TIME_LINE_STEPS.length ? -1 : moves.length - 1;
}
