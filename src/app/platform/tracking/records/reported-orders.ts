/** Lists of the orders that were reported already, oldest first. */

const REMEMBERED_ORDERS = 10;

/** The list as it was read from storage; null for anything else. */
export function asOrderIds(stored: unknown): unknown[] | null {
  return Array.isArray(stored) ? stored : null;
}

/** The list with one more order; the oldest drop out. */
export function withOrderId(orderIds: unknown[], orderId: unknown): unknown[] {
  return [...orderIds, orderId].slice(-REMEMBERED_ORDERS);
}
