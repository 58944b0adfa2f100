/*
 * Loads a store's queues, keeps them live, finds the ticket a guest already holds and sends the
 * form for a new one. Store, member, language and navigation meet in keepUp, which starts over
 * through begin or merely loads again. Once the context is ready, init builds the form and calls
 * load; setData must then run before follow, which works on the queues it sets. The ticket itself
 * lives in the queue context, not in the page.
 */
import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd } from '@angular/router';
import {
  catchError,
  combineLatest,
  defaultIfEmpty,
  filter,
  finalize,
  map,
  type Observable,
  of,
  startWith,
  Subscription,
  switchMap,
} from 'rxjs';
import { latestOnly } from '../../../core/answers';
import { storeClock } from '../../../core/context/directory/store-clock';
import { logoOf } from '../../../core/context/logo-of';
import { memberOf } from '../../../core/context/member/member-record';
import { QueueContextStore } from '../../../engine/queue/queue-context-store';
import { TicketCheck } from '../../../engine/queue/ticket-check';
import { TicketService } from '../../../engine/queue/ticket.service';
import { Data } from '../../../model/data';
import { listsFeature } from '../../../model/features';
import { type Id, sameId } from '../../../model/id';
import { type QueueRecord, Ticket } from '../../../model/member/ticket';
import { Store } from '../../../model/store/store';
import { isPageShown } from '../../../platform/navigation/pages/page-shown';
import { BasePage } from '../../../ui/base-page';
import { isHeld } from '../held-ticket';
import { salutationOfMember, salutationsIn, translateSalutation } from '../salutations';
import { StoreQueues } from '../store-queues.service';
import { type PaxOption, partySizes } from './party-sizes';
import { createTicketForm, startingPhone } from './ticket-form';

/** A store's queues, where a guest takes a ticket. `StoreQueueViewComponent` shows it. */
@Directive()
export abstract class StoreQueuePageBase extends BasePage implements OnInit {
  readonly queueContext = inject(QueueContextStore);
  private readonly ticketCheck = inject(TicketCheck);
  private readonly ticketService = inject(TicketService);
  private readonly storeQueues = inject(StoreQueues);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Kept as fields so that successive calls of load share one operator, and those of findTicket
   * another.
   */
  private readonly latestStore = latestOnly();
  private readonly latestLookup = latestOnly();

  /** From the address. */
  storeId: Id = '';
  queues: QueueRecord[] = [];
  /** Within its opening hours. */
  opened = true;
  /**
   * True from begin until the store has arrived. It stays true after a failure, which load relies
   * on.
   */
  isLoading = true;
  /** There is nothing to show. */
  hasFailed = false;
  paxOptions: PaxOption[] = [];
  /**
   * Has to stand below queueContext: newForm reads it through person, and fields are set in the
   * order they are written.
   */
  ticketForm = this.newForm();
  readonly logoUrl = logoOf(this.context);

  private language = this.context.userLang;
  private memberId?: Id;
  private following = Subscription.EMPTY;
  private isSubmitting = false;

  /** The guest's place in a queue, here or at another store. */
  get ticket(): Ticket | null {
    // Judged by the present time at each read, so the result can turn null while the context still
    // has the ticket.
    const { ticket } = this.queueContext;
    return isHeld(ticket, this.timeService.getTime()) ? ticket : null;
  }

  get isTicketOfOtherStore(): boolean {
    return !!this.ticket && !sameId(this.ticket.storeId, this.storeId);
  }

  get canNotify(): boolean {
    return listsFeature(this.context.brand, 'phone-notify');
  }

  override ngOnInit(): void {
    super.ngOnInit();
    const { route, router, context } = this;
    // The router keeps the page for another store, and a member may sign in above it.
    const storeId = route.params.pipe(map((params): Id => params['storeId']));
    const memberId = context.listen('member').pipe(map(() => this.signedIn?.id));
    const language = this.t.onLangChange.pipe(
      map(({ lang }) => lang),
      startWith(context.userLang),
    );
    const arrival = router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      startWith(null),
    );
    // A navigation that ends sends the latest values through again. Changes that the filter
    // dropped while the page was hidden are thus caught up with when it is shown.
    combineLatest([storeId, memberId, language, arrival])
      .pipe(
        // A page that is kept under a menu must not put its store in place of the menu's.
        filter(() => isPageShown(router, route)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(([store, member, chosen]) => this.keepUp(store, member, chosen));
  }

  /** Once the context is that of the store. */
  override init(): void {
    // The page may be gone by the time this runs, and a load would then put its store into the
    // context.
    if (this.destroyRef.destroyed) return;
    this.queueContext.member = this.person;
    this.ticketForm = this.newForm();
    this.load();
  }

  /** Takes the ticket, once. */
  handleTicketSubmit(): void {
    const { ticketForm, storeId, store, dialogService } = this;
    if (ticketForm.invalid) return ticketForm.markAllAsTouched();
    // The form can be valid before the store is there, and a second tap can come before the first
    // answer.
    if (this.isSubmitting || !store) return;
    this.isSubmitting = true;
    const values = ticketForm.getRawValue();
    // The select holds text, so seats of "3" become 3. The id is taken from the loaded store
    // rather than from the address.
    const party = Data.toData(Ticket, {
      ...values,
      seats: Number(values.seats),
      storeId: store.id,
    });
    dialogService.superloading(true);
    this.analyticsService.trackGetQueueTicket(
      this.context.groupId,
      storeId,
      this.platformService.getChannel(),
      party.seats,
    );
    // Not tied to the life of the page: a ticket that arrives after the guest has left is still
    // published, and only openTicket holds back. The finalize step frees the form after success
    // and failure alike.
    this.ticketService
      .createTicket(party)
      .pipe(finalize(() => (this.isSubmitting = false)))
      .subscribe({
        next: (ticket) => {
          dialogService.superloading(false);
          // An answer without an id is no ticket: nothing is published and the form stays.
          if (!ticket?.id) return;
          this.queueContext.publish(ticket, store);
          this.queueContext.queue = this.queueOf(ticket) ?? null;
          this.openTicket(ticket);
        },
        error: (error) => dialogService.showError(error),
      });
  }

  /** Without its queue there is nothing to show of the ticket. */
  viewTicketClicked(): void {
    const { ticket } = this;
    const queue = ticket && this.queueOf(ticket);
    if (!queue) return;
    this.queueContext.queue = queue;
    this.openTicket(ticket, { back: true });
  }

  /** Starts over for a store. */
  protected begin(storeId: Id): void {
    const { store } = this.context;
    this.storeId = storeId;
    // The context may already hold this store, which can then be shown while its queues load. Any
    // other is dropped, which also blocks submitting until the right one is there.
    this.store = sameId(store?.id, storeId) ? store : undefined;
    this.queues = [];
    this.opened = this.isLoading = true;
    // Ends the live updates of the previous store before its queues are replaced. At first this is
    // the empty subscription, where it does nothing.
    this.following.unsubscribe();
    this.autoContext();
  }

  /** Follows what has changed since the page was last on the screen. */
  private keepUp(storeId: Id, memberId: Id | undefined, language: string): void {
    const speaksAnother = language !== this.language;
    if (speaksAnother) this.switchLanguage(language);
    // Starting over loads in any case, so a change of language at the same time needs no load of
    // its own. On the first run storeId is still empty, which is what brings the page to begin.
    if (storeId !== this.storeId || memberId !== this.memberId) {
      this.memberId = memberId;
      this.begin(storeId);
    } else if (speaksAnother) {
      this.load();
    }
  }

  /**
   * Keeps the form and what the guest has typed, changing only the salutation: "Mrs" becomes "女士",
   * the entry at the same place. One that was never on offer becomes empty, and the required field
   * then asks for a choice.
   */
  private switchLanguage(language: string): void {
    this.language = language;
    const { salutation } = this.ticketForm.controls;
    salutation.setValue(translateSalutation(salutation.value, language));
  }

  private get signedIn() {
    return memberOf(this.context.member);
  }

  /** Whose details the form starts with. */
  private get person() {
    return this.signedIn ?? this.queueContext.member;
  }

  /**
   * Name and phone may come from a person remembered in the queue context, but only a signed-in
   * member's gender decides the salutation. Otherwise the first on offer is taken.
   */
  private newForm() {
    const { context, signedIn, person, canNotify } = this;
    const language = context.userLang;
    return createTicketForm(context.form, {
      salutation: signedIn ? salutationOfMember(signedIn, language) : salutationsIn(language)[0],
      person,
      phoneNotify: canNotify,
    });
  }

  load(): void {
    const { dialogService } = this;
    this.hasFailed = false;
    // On success this is switched off in findTicket, not here, so that it covers both requests.
    dialogService.superloading(true);
    this.storeQueues
      .fetch(this.storeId)
      .pipe(this.latestStore, takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (store) => {
          this.setData(store);
          this.findTicket(store);
          this.isLoading = false;
          this.follow();
        },
        error: (error) => {
          // Only a failure before the store has arrived leaves nothing to show. If a reload for
          // another language fails, the queues already on the screen remain.
          this.hasFailed = this.isLoading;
          dialogService.showError(error);
        },
      });
  }

  private setData(store: Store): void {
    store.brand ??= this.context.brand;
    this.context.store = this.store = store;
    this.queues = store.queues ?? [];
    this.opened = Store.isOpeningHours(store, storeClock(store, this.timeService.getTime()));
    this.paxOptions = partySizes(this.queues);
    const { countryCode, phone } = this.ticketForm.controls;
    // A number the guest has begun to type is left alone. Filling in by patchValue does not mark
    // the fields dirty, so a later load may fill them again.
    if (countryCode.dirty || phone.dirty) return;
    const { form } = this.context;
    // The store's country is known only now; newForm had to do without it.
    this.ticketForm.patchValue(startingPhone(form, this.person, store.country));
  }

  /** The guest's place in the queue here, else the one that the phone holds elsewhere. */
  private findTicket(store: Store): void {
    const { dialogService, timeService, queueContext } = this;
    this.ticketService
      .listTicket(this.storeId)
      .pipe(
        switchMap(([newest]) => {
          // Compared before publish or clear changes the ticket in the context. A known ticket
          // that is no longer held is cleared, while one with another id, say from another store,
          // is left in place.
          const isKnown = sameId(newest?.id, queueContext.ticket?.id);
          if (isHeld(newest, timeService.getTime())) queueContext.publish(newest, store);
          // The store may have cancelled it meanwhile.
          else if (isKnown) queueContext.clear();
          return this.restoreTicket();
        }),
        this.latestLookup,
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: () => dialogService.superloading(false),
        error: (error) => dialogService.showError(error),
      });
  }

  /** After a reload only storage and back end know of a ticket. Without both, the form serves. */
  private restoreTicket(): Observable<unknown> {
    const { ticket, stored } = this.queueContext;
    // Every path has to emit, since findTicket ends the loading display on a value. Hence null for
    // nothing to restore, for a failed check and for one that completes without a value.
    if (ticket || !stored.ticket?.id) return of(null);
    return this.ticketCheck.stillWaits(stored.ticket.id, stored.store).pipe(
      catchError(() => of(null)),
      defaultIfEmpty(null),
    );
  }

  /**
   * Runs after each load, because a load brings new records and the old subscription would go on
   * writing into the former ones. The sizes are worked out again after each change, as a queue may
   * have been suspended or resumed.
   */
  private follow(): void {
    this.following.unsubscribe();
    this.following = this.storeQueues
      .follow(this.queues, this.storeId)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => (this.paxOptions = partySizes(this.queues)));
  }

  /**
   * Searches this store's queues only. The ids go through sameId, since they need not be of one
   * type.
   */
  private queueOf({ queueId }: Ticket): QueueRecord | undefined {
    return this.queues.find(({ id }) => sameId(id, queueId));
  }

  private openTicket({ id }: Ticket, queryParams = {}): void {
    if (this.destroyRef.destroyed) return;
    this.routingService.navigate(`queue/store/${this.storeId}/ticket/${id}`, {
      queryParams,
      queryParamsHandling: 'replace',
    });
  }
}
