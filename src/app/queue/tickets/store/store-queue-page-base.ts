import { DestroyRef, Directive, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { combineLatest, distinctUntilChanged, filter, finalize, map, Subscription } from 'rxjs';
import { latestOnly } from '../../../core/answers';
import { storeClock } from '../../../core/context/directory/store-clock';
import { logoOf } from '../../../core/context/logo-of';
import { globalContext } from '../../../core/context/tessaly';
import { BasePage } from '../../../core/ui/base-page';
import { Data } from '../../../engine/models/data';
import { listsFeature } from '../../../engine/models/features';
import { type Id, sameId } from '../../../engine/models/id';
import { type QueueRecord, Ticket } from '../../../engine/models/member/ticket';
import { Store } from '../../../engine/models/store/store';
import { QueueContextStore } from '../../../engine/queue/queue-context-store';
import { TicketService } from '../../../engine/queue/ticket.service';
import { isHeld } from '../held-ticket';
import { salutationOfMember, salutationsIn } from '../salutations';
import { StoreQueues } from '../store-queues.service';
import { type PaxOption, partySizes } from './party-sizes';
import { createTicketForm, startingPhone } from './ticket-form';

/** A store's queues, where a guest takes a ticket. A page adds its bar to `StoreQueueViewComponent`. */
@Directive()
export abstract class StoreQueuePageBase extends BasePage implements OnInit {
  readonly queueContext = inject(QueueContextStore);
  private readonly ticketService = inject(TicketService);
  private readonly storeQueues = inject(StoreQueues);
  private readonly destroyRef = inject(DestroyRef);
  private readonly latestStore = latestOnly();
  private readonly latestLookup = latestOnly();

  /** From the address. */
  storeId: Id = '';
  queues: QueueRecord[] = [];
  /** Within its opening hours. */
  opened = true;
  isLoading = true;
  paxOptions: PaxOption[] = [];
  ticketForm = this.newForm();
  readonly logoUrl = logoOf(this.context);

  private language = this.context.userLang;
  private following = Subscription.EMPTY;
  private isSubmitting = false;

  /** The guest's place in a queue, here or at another store. */
  get ticket(): Ticket | null {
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
    // The router keeps the page for another store, and a member may sign in above it.
    const storeId = this.route.params.pipe(map((params): Id => params['storeId']));
    const memberId = this.context.listen('member').pipe(map(() => this.signedIn?.id));
    combineLatest([storeId, memberId])
      .pipe(
        distinctUntilChanged((a, b) => a[0] === b[0] && a[1] === b[1]),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(([id]) => this.begin(id));
    this.t.onLangChange
      .pipe(
        map(({ lang }) => lang),
        // Each context that is loaded announces the present language once more.
        filter((language) => language !== this.language),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((language) => this.switchLanguage(language));
  }

  /** Once the context is that of the store. */
  override init(): void {
    if (this.destroyRef.destroyed) return;
    this.queueContext.member = this.signedIn ?? this.queueContext.member;
    this.ticketForm = this.newForm();
    this.load();
  }

  /** Takes the ticket, once. */
  handleTicketSubmit(): void {
    const { ticketForm, storeId, store, dialogService } = this;
    if (ticketForm.invalid) return ticketForm.markAllAsTouched();
    if (this.isSubmitting || !store) return;
    this.isSubmitting = true;
    const values = ticketForm.getRawValue();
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
    this.ticketService
      .createTicket(party)
      .pipe(finalize(() => (this.isSubmitting = false)))
      .subscribe({
        next: (ticket) => {
          dialogService.superloading(false);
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
    this.store = sameId(store?.id, storeId) ? store : undefined;
    this.queues = [];
    this.opened = this.isLoading = true;
    this.following.unsubscribe();
    this.autoContext();
  }

  private get signedIn() {
    return this.isLoggedIn() ? this.context.member : null;
  }

  private newForm() {
    const { context, signedIn, canNotify } = this;
    const language = context.userLang;
    return createTicketForm(context.form, {
      salutation: signedIn ? salutationOfMember(signedIn, language) : salutationsIn(language)[0],
      person: signedIn ?? this.queueContext.member,
      phoneNotify: canNotify,
    });
  }

  private load(): void {
    const { dialogService } = this;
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
        error: (error) => dialogService.showError(error),
      });
  }

  private setData(store: Store): void {
    store.brand ??= this.context.brand;
    this.context.store = this.store = store;
    this.queues = store.queues ?? [];
    this.opened = Store.isOpeningHours(store, storeClock(store, this.timeService.getTime()));
    this.paxOptions = partySizes(this.queues);
    const { countryCode, phone } = this.ticketForm.controls;
    if (countryCode.dirty || phone.dirty) return;
    const { form } = this.context;
    this.ticketForm.patchValue(startingPhone(form, this.queueContext.member, store.country));
  }

  /** After a reload only the back end knows of the ticket. */
  private findTicket(store: Store): void {
    const { dialogService, timeService } = this;
    this.ticketService
      .listTicket(this.storeId)
      .pipe(this.latestLookup, takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ([newest]) => {
          dialogService.superloading(false);
          if (isHeld(newest, timeService.getTime())) this.queueContext.publish(newest, store);
        },
        error: (error) => dialogService.showError(error),
      });
  }

  private follow(): void {
    this.following.unsubscribe();
    this.following = this.storeQueues
      .follow(this.queues, this.storeId)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => (this.paxOptions = partySizes(this.queues)));
  }

  private switchLanguage(language: string): void {
    this.language = globalContext().userLang = this.context.userLang = language;
    this.ticketForm.patchValue({ salutation: salutationsIn(language)[0] });
    if (!this.isLoading) this.load();
  }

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
