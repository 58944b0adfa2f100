import type { MemberRecord } from '../../core/context/member/member-record';
import type { Order } from '../../model/order/order';

/**
 * Puts on an order who orders. Discounts for members, or for guests alone, ask for it. The record
 * holds profile and session, so a copy of the order, on its way to somebody else, goes without it.
 */
export function setOrderMember(order: Order, member?: MemberRecord | null): void {
  Object.defineProperty(order, 'member', {
    value: member ?? undefined,
    configurable: true,
    writable: true,
    enumerable: false,
  });
  order.memberNumber = member?.backendId ? Number(member.backendId) : undefined;
}
