/*
 * Loads the ticket named by the address, keeps it in the shared `QueueContextStore` and follows
 * its changes until the page goes or the address names another. New route parameters or a call of
 * `load` run `show`, which resets the page, fetches ticket and queues side by side and hands both
 * to `follow`. The getters read the shared store afresh and compare ids, so a record held for
 * another ticket counts as none. Cancelling clears that store and leads back to the store's
 * queues.
 */
import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  EMPTY,
  finalize,
  forkJoin,
  map,
  Observable,
  of,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { FirestoreService } from '../../../core/backend/live/firestore.service';
import { QueueContextStore } from '../../../engine/queue/queue-context-store';
import { TicketService } from '../../../engine/queue/ticket.service';
import { type Id, sameId } from '../../../model/id';
import type { QueueRecord, Ticket } from '../../../model/member/ticket';
import { BasePage } from '../../../ui/base-page';
import { readFailure } from '../../../ui/failure';
import { translateSalutation } from '../salutations';
import { StoreQueues } from '../store-queues.service';

/**
 * Thrown for an answer without an id, so that it takes the same path in `findTicket` as a 404 from
 * the back end.
 */
const NOT_FOUND = { status: 404 };

/** A ticket, followed live. A page adds its bar to `TicketDetailViewComponent`. */
@Directive()
export abstract class TicketDetailPageBase extends BasePage implements OnInit {
  readonly queueContext = inject(QueueContextStore);
  private readonly ticketService = inject(TicketService);
  private readonly storeQueues = inject(StoreQueues);
  private readonly firestoreService = inject(FirestoreService);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Has a value from the start because `combineLatest` waits for one from both sources: with a
   * plain Subject nothing would load before the first retry.
   */
  private readonly tries = new BehaviorSubject<void>(undefined);

  // From the address.
  ticketId: Id = '';
  storeId: Id = '';
  /** The guest has saved a pre-order and waits for the table to send it from. */
  quickOrder = false;
  ticketNotFound = false;
  hasFailed = false;
  salutation = '';

  /** The held ticket, when it is that of the address. Other screens change the same record. */
  get ticket(): Ticket | null {
    const { ticket } = this.queueContext;
    return sameId(ticket?.id, this.ticketId) ? ticket : null;
  }

  /** The ticket's own queue, never another. */
  get queue(): QueueRecord | null {
    const { queue } = this.queueContext;
    return sameId(queue?.id, this.ticket?.queueId) ? queue : null;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    // The router keeps the page for another ticket.
    combineLatest([this.route.params, this.tries])
      .pipe(
        switchMap(([{ storeId, ticketId }]) => this.show(storeId, ticketId)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }

  /**
   * Runs `show` again with the latest parameters of the address.
   */
  load(): void {
    this.tries.next();
  }

  orderClicked(): void {
    this.routingService.navigate(`order/store/${this.store?.id}/mode/preorder`);
  }

  quickOrderClicked(): void {
    this.routingService.navigate(`order/store/${this.storeId}/order-saved`, {
      queryParams: { back: true, quickOrder: null },
    });
  }

  cancelClicked(): void {
    this.dialogService
      .showConfirm('', this.t.instant('pages.ticketDetails.cancelConfirm'))
      .subscribe((answer) => answer === 'confirm' && this.cancel());
  }

  private show(storeId: Id, ticketId: Id): Observable<unknown> {
    const { queueContext, context } = this;
    // Has to come first: the `ticket` getter compares with `ticketId`, and the look-ups below use
    // both ids.
    Object.assign(this, { storeId, ticketId, ticketNotFound: false, hasFailed: false });
    this.quickOrder = !!this.navParams.get('quickOrder');
    // A store with another id is not taken over. The field is then undefined, and `hold` can fill
    // it from the ticket.
    this.store =
      [queueContext.store, context.store].find((store) => sameId(store?.id, storeId)) ?? undefined;
    this.salutation = translateSalutation(this.ticket?.salutation, context.userLang);
    // If `findTicket` ends empty, `forkJoin` completes without a value and nothing is followed.
    // The outer stream lives on, so `load` can try again.
    return forkJoin([this.findTicket(), this.findQueues()]).pipe(
      switchMap(([ticket, queues]) => this.follow(ticket, queues)),
    );
  }

  /** It may be held already; after a reload, or from a link, only the back end has it. */
  private findTicket(): Observable<Ticket> {
    // Both have to be held: a ticket without its own queue is fetched again.
    if (this.ticket && this.queue) return of(this.ticket);
    return this.ticketService.getTicket(this.ticketId).pipe(
      switchMap((ticket) => (ticket?.id ? of(ticket) : throwError(() => NOT_FOUND))),
      tap((ticket) => this.hold(ticket)),
      catchError((error: unknown) => {
        // Handled inside the `switchMap` of `ngOnInit`, since an error that got through would end
        // that stream and with it later retries. A 404 just sets its flag; other failures also
        // open a dialog.
        this.ticketNotFound = readFailure(error).status === 404;
        this.hasFailed = !this.ticketNotFound;
        if (this.hasFailed) this.dialogService.showError(error);
        return EMPTY;
      }),
    );
  }

  private hold(ticket: Ticket): void {
    const { queue = null, member = null } = ticket;
    if (sameId(ticket.store?.id, this.storeId)) this.store ??= ticket.store;
    const { store = null, storeId } = this;
    // An answer without a queue or member writes null, so nothing of the ticket held before stays
    // beside the new one.
    Object.assign(this.queueContext, { ticket, queue, member, store, storeId });
  }

  /** The list of stores leads here with what it knew of the queue when the ticket was taken. */
  private findQueues(): Observable<QueueRecord[]> {
    if (!this.navParams.get('queueId')) return of([]);
    const { dialogService } = this;
    dialogService.superloading(true);
    return this.storeQueues.fetch(this.storeId).pipe(
      map(({ queues = [] }) => queues),
      catchError((error: unknown) => {
        // The failure is told, but the empty list lets `forkJoin` go on: the ticket is then
        // followed with the queue already held.
        dialogService.showError(error);
        return of([]);
      }),
      finalize(() => dialogService.superloading(false)),
    );
  }

  private follow(ticket: Ticket, queues: QueueRecord[]): Observable<unknown> {
    const { queueContext } = this;
    const newer = queues.find(({ id }) => sameId(id, ticket.queueId));
    // In place: the store's page shows the same record.
    if (newer) queueContext.queue = Object.assign(this.queue ?? newer, newer);
    // Emits nothing and does not complete. It stands for the two listeners, which end when
    // `switchMap` turns to another ticket or the page is destroyed.
    return new Observable(() => {
      const ticketChanges = ticket.statusUrl && this.firestoreService.listenContent(ticket);
      // Reads the getter again, since the assignment above may have put a queue where there was
      // none.
      const queueChanges =
        this.queue && this.storeQueues.follow([this.queue], this.storeId).subscribe();
      return () => {
        if (ticketChanges) ticketChanges.unsub();
        queueChanges?.unsubscribe();
      };
    });
  }

  private cancel(): void {
    const { dialogService, queueContext } = this;
    dialogService.superloading(true);
    // Sent before the answer is known, and while the ticket is still there to give its seats.
    this.analyticsService.trackCancelQueueTicket(
      this.context.groupId,
      this.storeId,
      this.platformService.getChannel(),
      this.ticket?.seats,
    );
    // Not tied to the page's life: if the guest leaves meanwhile, the cancelled ticket is still
    // cleared from the shared store, and just the navigation is left out.
    this.ticketService.cancelTicket(this.ticketId).subscribe({
      next: (answer) => {
        dialogService.superloading(false);
        // An answer that is empty or false does not count as cancelled, and the ticket stays.
        if (!answer) return;
        queueContext.clear();
        this.context.next('updateQueueTicket', { clear: true });
        if (this.destroyRef.destroyed) return;
        this.routingService.navigate(`queue/store/${this.storeId}`, { replaceUrl: true });
      },
      error: (error: unknown) => {
        dialogService.superloading(false);
        const isOthers = readFailure(error).status === 401;
        const reason = isOthers
          ? 'pages.ticketDetails.cancelAuthError'
          : 'pages.ticketDetails.cancelError';
        dialogService.showAlert('', this.t.instant(reason));
      },
    });
  }
}
