import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { ConfigService } from '../../core/backend/profile/config.service';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { MainContext } from '../../core/context/main-context';
import type { MemberRecord } from '../../core/context/member/member-record';
import { onSignOut } from '../../core/context/member/sign-outs';
import type { Id } from '../../model/id';
import type { QueueRecord, Ticket } from '../../model/member/ticket';
import type { Store } from '../../model/store/store';

/** Local storage: what is kept of the current ticket between runs. */
export const QUEUE_STORAGE_KEY = 'queueContextStore';

export interface StoredTicket {
  ticket?: Ticket;
  store?: Store;
}

/**
 * The guest's place in a queue, which all screens share. Nothing restores it at start: the screens
 * ask the back end for the ticket.
 */
@Injectable({ providedIn: 'root' })
export class QueueContextStore {
  private readonly configService = inject(ConfigService);
  private readonly context = inject(MainContext);

  ticket: Ticket | null = null;
  /** The queue in which the ticket waits. */
  queue: QueueRecord | null = null;
  /** Whose details fill the form for a ticket. */
  member: MemberRecord | null = null;
  store: Store | null = null;
  storeId: Id | null = null;

  /** What an earlier run has kept. The ticket may have been called or cancelled since. */
  get stored(): StoredTicket {
    return this.configService.getLocal<StoredTicket>(QUEUE_STORAGE_KEY) ?? {};
  }

  constructor() {
    inject(SubscribeService)
      .getObservable('updateQueueTicket')
      .pipe(
        filter((event) => !!event?.clear),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.clear());
    // A ticket may outlast a sign-out, the member's name and phone may not.
    onSignOut(() => (this.member = null));
  }

  /** Holds a ticket that was taken or found, tells every screen, and keeps it for the next run. */
  publish(ticket: Ticket, store: Store): void {
    Object.assign(this, { ticket, store, storeId: store.id });
    const stored: StoredTicket = { ticket, store };
    this.context.next('updateQueueTicket', stored);
    this.configService.setLocal(QUEUE_STORAGE_KEY, stored);
  }

  clear(): void {
    this.ticket = this.queue = this.member = this.store = this.storeId = null;
    this.configService.setLocal(QUEUE_STORAGE_KEY, null);
  }
}
