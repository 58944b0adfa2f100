/*
 * Shows the guest's queue ticket once it is confirmed, and leads to its page. On init restore()
 * takes up the stored ticket and refresh() asks whether it still waits; after that follow() takes
 * in the tickets that arrive as events. Both ways end in haveQueueContextTicket, while the ticket
 * itself lives in the shared QueueContextStore. The banner therefore needs the flag and a fitting
 * ticket in that store at once.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import type { BusValue } from '../../../core/context/bus/bus-events';
import { storeClock } from '../../../core/context/directory/store-clock';
import { MemberContext } from '../../../core/context/member/member-context';
import { QueueContextStore, type StoredTicket } from '../../../engine/queue/queue-context-store';
import { isInLine, TicketCheck } from '../../../engine/queue/ticket-check';
import { type Id, sameId } from '../../../model/id';
import type { Ticket } from '../../../model/member/ticket';
import { Store } from '../../../model/store/store';
import { BaseComponent } from '../../../ui/base.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';

/** The guest's place in a store's queue, while there is one. */
@Component({
  selector: 'app-queue-ticket-banner',
  imports: [LocaleStringPipe, TranslatePipe],
  templateUrl: './queue-ticket-banner.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class QueueTicketBannerComponent extends BaseComponent implements OnInit {
  protected readonly queueContext = inject(QueueContextStore);
  private readonly ticketCheck = inject(TicketCheck);
  private readonly memberContext = inject(MemberContext);
  private readonly destroyRef = inject(DestroyRef);

  /** The ticket is known to be the guest's present one. */
  haveQueueContextTicket = false;

  /**
   * Worked out anew at each read, because the shared ticket can change or go while the flag is
   * still true, as when follow() clears an expired one.
   */
  get ticket(): Ticket | null {
    const { ticket } = this.queueContext;
    return this.haveQueueContextTicket && ticket?.number && isInLine(ticket) ? ticket : null;
  }

  ngOnInit(): void {
    this.restore(this.queueContext.stored);
    this.context
      .listen('updateQueueTicket')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((event) => this.follow(event));
  }

  /**
   * What the context knows comes first, and the ticket's own queueId is the fallback. With only
   * storeId 5 known, ticket 301 leads to queue/store/5/ticket/301.
   */
  goLastQueueTicketStore({ id, queueId }: Ticket): void {
    const { store, storeId, queue } = this.queueContext;
    this.routingService.navigate(`queue/store/${store?.id ?? storeId}/ticket/${id}`, {
      queryParams: { queueId: queue?.id ?? queueId },
    });
  }

  private restore({ ticket, store }: StoredTicket): void {
    const { queueContext } = this;
    const now = this.timeService.getTime();
    // Opening hours are judged by the store's clock. A ticket stored without its store is not
    // judged by hours.
    const isShut = !!store && !Store.isOpeningHours(store, storeClock(store, now));
    if (isShut || queueContext.store?.closed) queueContext.clear();
    // A missing or expired ticket ends here without a request. One without an id cannot be asked
    // about, so the flag stays false.
    if (!ticket || hasExpired(queueContext.ticket, now)) queueContext.clear();
    else if (ticket.id) this.refresh(ticket.id, store);
  }

  private refresh(id: Id, knownStore?: Store): void {
    // Turned on before the request; finalize() turns it off after an answer, a failure or the end
    // of the component.
    this.dialogService.superloading(true);
    this.ticketCheck
      .stillWaits(id, knownStore)
      .pipe(
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.dialogService.superloading(false)),
      )
      .subscribe({
        next: (waits) => (this.haveQueueContextTicket = waits),
        // A failed check only hides the banner; the stored ticket is not cleared here.
        error: () => (this.haveQueueContextTicket = false),
      });
  }

  /** `QueueContextStore` follows a ticket's end by itself. */
  private follow(event: BusValue<'updateQueueTicket'>): void {
    if (event?.clear) this.haveQueueContextTicket = false;
    const { ticket, store = null } = event ?? {};
    // A ticket of another person changes nothing, so the one already shown stays.
    if (!ticket || !isSamePerson(ticket.memberId, this.memberContext.member?.id)) return;
    // An event without a store sets null, or else the store of the former ticket would stay beside
    // the new one.
    Object.assign(this.queueContext, { ticket, store });
    this.haveQueueContextTicket = true;
    if (hasExpired(ticket, this.timeService.getTime())) this.queueContext.clear();
  }
}

/**
 * A ticket without an expiry does not expire, and one whose expiry equals now is still good.
 */
function hasExpired(ticket: Ticket | null, now: number): boolean {
  return !!ticket?.expire && ticket.expire < now;
}

/** Somebody without an id is the same as anybody else without one. */
function isSamePerson(a?: Id, b?: Id): boolean {
  return sameId(a ?? '', b ?? '');
}
