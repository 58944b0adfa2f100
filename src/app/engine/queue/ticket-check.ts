import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { sameSession } from '../../core/answers';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MainContext } from '../../core/context/main-context';
import type { Id } from '../../model/id';
import type { Ticket } from '../../model/member/ticket';
import type { Store } from '../../model/store/store';
import { QueueContextStore } from './queue-context-store';
import { TicketService } from './ticket.service';

/** Asks the back end for a ticket that the phone holds: it may have been called or cancelled since. */
@Injectable({ providedIn: 'root' })
export class TicketCheck {
  private readonly configService = inject(ConfigService);
  private readonly context = inject(MainContext);
  private readonly queueContext = inject(QueueContextStore);
  private readonly ticketService = inject(TicketService);

  /** Whether it still waits. Then all screens share it; otherwise they hear that it is gone. */
  stillWaits(id: Id, knownStore: Store | null = null): Observable<boolean> {
    return this.ticketService.getTicket(id).pipe(
      sameSession(this.configService),
      map((ticket) => {
        if (!isInLine(ticket)) {
          // The next list would otherwise hear of the old state again.
          this.context.next('updateQueueTicket', { clear: true });
          return false;
        }
        const { queue = null, member = null, store = knownStore } = ticket;
        const storeId = ticket.storeId ?? store?.id ?? null;
        Object.assign(this.queueContext, { ticket, queue, member, store, storeId });
        return true;
      }),
    );
  }
}

export function isInLine({ status }: Ticket): boolean {
  return status === 'waiting' || status === 'calling';
}
