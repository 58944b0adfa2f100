import type { QueueRecord, Ticket } from '../../../model/member/ticket';

/** How many are called before the ticket; 0 when it is its turn, and less when it has passed. */
export function ticketsAhead(ticket: Ticket, queue: QueueRecord): number {
  return (ticket.seq ?? 0) - queue.current;
}

/** Whether the guest is to come to the door. */
export function isCalled({ status, number }: Ticket, { currentDisplay }: QueueRecord): boolean {
  return status !== 'waiting' || (!!number && number === currentDisplay);
}
