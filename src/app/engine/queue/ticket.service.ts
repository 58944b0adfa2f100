import { inject, Injectable } from '@angular/core';
import { defer, from, map, type Observable, of, switchMap } from 'rxjs';
import { apiPath } from '../../core/backend/api-path';
import { DataService } from '../../core/backend/data.service';
import { ConfigService } from '../../core/backend/profile/config.service';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import type { Id } from '../../model/id';
import type { Ticket } from '../../model/member/ticket';

const TICKETS = '/api/v1/queue/ticket.json';

/** Takes, finds and cancels the tickets of a store's queues. Each belongs to a session. */
@Injectable({ providedIn: 'root' })
export class TicketService {
  private readonly configService = inject(ConfigService);
  private readonly dataService = inject(DataService);
  private readonly memberContextManager = inject(MemberContextManager);

  createTicket(ticket: Ticket): Observable<Ticket> {
    // The back end puts the ticket's id in place of "@ticketId".
    const trackerUrl = `${location.origin}/queue/ticket/@ticketId`;
    return this.asSession((session) =>
      this.dataService.postWithParams(TICKETS, { ...ticket, session, trackerUrl }),
    );
  }

  /** With its queue and its store. */
  getTicket(ticketId: Id): Observable<Ticket> {
    return this.asSession((session) => this.dataService.get(addressOf(ticketId), { session }));
  }

  /** The session's tickets at a store, the newest first. */
  listTicket(storeId: Id): Observable<Ticket[]> {
    return this.asSession((session) =>
      this.dataService.get<Ticket[]>(TICKETS, { storeId, session }),
    ).pipe(
      // An answer without tickets comes as a whole.
      map((tickets) => (Array.isArray(tickets) ? tickets : [])),
    );
  }

  cancelTicket(ticketId: Id): Observable<unknown> {
    return this.asSession((session) =>
      this.dataService.putWithParams(addressOf(ticketId), { action: 'cancel', session }),
    );
  }

  /**
   * Waits for the device's guest sign-in when nobody is signed in. A session that was made up here
   * would be replaced by it later, and the ticket could be neither found nor cancelled.
   */
  private asSession<T>(send: (session: string) => Observable<T>): Observable<T> {
    const { configService, memberContextManager } = this;
    return defer(() => {
      const isReady = configService.getSessionId() || memberContextManager.isAliApp();
      return isReady ? of(true) : from(memberContextManager.checkGuestLogin());
    }).pipe(switchMap(() => send(configService.getAnonSessionId())));
  }
}

/** Encoded, since the id comes from the page's address. */
function addressOf(ticketId: Id): string {
  return apiPath`/api/v1/queue/ticket/${ticketId}.json`;
}
