/*
 * Looks up a ticket by its id alone and forwards to the full address, which also needs the store.
 * While the request runs the placeholder shows; an unknown ticket and a failed request have their
 * own views, and the latter offers a retry through `load`. On success the page shows nothing of
 * the ticket itself, since the navigation takes over.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { TicketService } from '../../../engine/queue/ticket.service';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { readFailure } from '../../../ui/failure';
import { TicketNotFoundComponent } from './ticket-not-found.component';
import { TicketPlaceholderComponent } from './ticket-placeholder.component';

/** The link of a text message, which knows the ticket alone. It leads to the ticket's page. */
@Component({
  selector: 'app-ticket-link-page',
  imports: [
    ContainerLayoutComponent,
    LoadFailedComponent,
    NavBarComponent,
    TicketNotFoundComponent,
    TicketPlaceholderComponent,
    TranslatePipe,
  ],
  template: `
    <app-container-layout>
      <app-nav-bar
        nav
        back
        [backCallBack]="leave"
        [title]="'directory.pages.queue-page.title' | translate"
      />
      <main center class="page-body">
        @if (isUnknown) {
          <app-ticket-not-found />
        } @else if (hasFailed) {
          <app-load-failed (retry)="load()" />
        } @else {
          <app-ticket-placeholder />
        }
      </main>
    </app-container-layout>
  `,
  styles: `
    main {
      min-height: 100%;
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TicketLinkPageComponent extends BasePage {
  private readonly ticketService = inject(TicketService);
  private readonly destroyRef = inject(DestroyRef);

  protected isUnknown = false;
  protected hasFailed = false;

  /** A visit that begins here has nothing behind it. */
  protected readonly leave = () => {
    // The service decides where to go, and false reports that no page lies behind this one.
    this.routingService.leave();
    return false;
  };

  constructor() {
    super();
    // Can run here because field initialisers come before the rest of the constructor, so the
    // injected services are in place.
    this.load();
  }

  protected load(): void {
    // Brings the placeholder back during a retry, since the template shows the failure for as long
    // as this is set.
    this.hasFailed = false;
    // `destroyRef` is passed on explicitly because a retry calls this outside an injection
    // context, where `takeUntilDestroyed` without it would throw.
    this.ticketService
      .getTicket(this.navParams.get('ticketId') ?? '')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ id, storeId }) => {
          // An answer without an id is treated like a 404: the guest sees that the ticket is
          // unknown, and no address is built from it.
          this.isUnknown = !id;
          if (!id) return;
          // Ticket 301 of store 5 leads to `queue/store/5/ticket/301`. Were this entry not
          // replaced, Back would return here and be forwarded again.
          this.routingService.navigate(`queue/store/${storeId}/ticket/${id}`, { replaceUrl: true });
        },
        error: (error: unknown) => {
          // The two flags exclude each other: a 404 will not improve with a retry, so the button
          // is kept for other failures.
          this.isUnknown = readFailure(error).status === 404;
          this.hasFailed = !this.isUnknown;
          if (this.hasFailed) this.dialogService.showError(error);
        },
      });
  }
}
