import type { MemberRecord } from '../../core/context/member/member-record';
import type { Order } from '../../model/order/order';

/** Puts on an order who orders. Discounts for members, or for guests alone, ask for it. */
export function setOrderMember(order: Order, member?: MemberRecord | null): void {
  order.member = member ?? undefined;
  order.memberNumber = member?.backendId ? Number(member.backendId) : undefined;
}
