import { v4 as newUuid } from 'uuid';
import { type Id, sameId } from '../../model/id';
import type { Order } from '../../model/order/order';
import type { OrderItem } from '../../model/order/order-item';
import { flatItems } from '../../model/rules/order-line';
import { linesOf } from '../cart/order-lines';

/** What a cart remembers of the order as which it was sent, until that is known to stand. */
export interface SentOrder {
  uuid: string;
  /** The member who has sent it. */
  by?: Id;
  /** What the cart is called while somebody else orders it. */
  othersUuid?: string;
  /** A table's order is listed there. */
  table?: { storeId?: Id; spot?: string; key?: string };
  /** Its units, by what was chosen. The lines themselves are made anew with each start. */
  units: Record<string, number>;
}

/** What makes two lines the same to the kitchen. */
export function choicesOf(line: OrderItem): string {
  const chosen = flatItems(line, true).filter(({ quantity }) => quantity > 0);
  return [line.categoryId, ...chosen.map(({ id, quantity }) => `${quantity}×${id}`)].join(' ');
}

export function countUnits(order: Order): Record<string, number> {
  const units: Record<string, number> = {};
  for (const line of linesOf(order)) {
    const choices = choicesOf(line);
    units[choices] = (units[choices] ?? 0) + line.quantity;
  }
  return units;
}

/** A guest who signs in stays the same person: from then on it is the member's order. */
export function isOrderOf(memberId: Id | undefined, sent: SentOrder): boolean {
  sent.by ??= memberId;
  return sent.by === undefined || sameId(sent.by, memberId);
}

/**
 * The back end answers a `uuid` that it knows with that order, and with whatever it says of its guest.
 * Who orders what another member has sent gives it a new one; the member finds the old one again.
 */
export function takeOwnUuid(order: Order, memberId: Id | undefined): void {
  const { sent } = order;
  if (!sent) return;
  const isOwn = isOrderOf(memberId, sent);
  if (isOwn && sent.othersUuid && order.uuid === sent.othersUuid) order.uuid = sent.uuid;
  if (!isOwn && order.uuid === sent.uuid) order.uuid = sent.othersUuid ??= newUuid();
}
