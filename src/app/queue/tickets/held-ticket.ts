import type { Ticket } from '../../model/member/ticket';

/** Whether the ticket still keeps a place in a queue. Whoever holds one takes no other. */
export function isHeld(ticket: Ticket | null | undefined, now: number): ticket is Ticket {
  return !!ticket?.id && ticket.status !== 'cancelled' && !(ticket.expire && ticket.expire < now);
}
