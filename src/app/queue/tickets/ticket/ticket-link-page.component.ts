import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { BasePage } from '../../../ui/base-page';
import { readFailure } from '../../../ui/failure';
import { TicketService } from '../../../engine/queue/ticket.service';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { TicketNotFoundComponent } from './ticket-not-found.component';
import { TicketPlaceholderComponent } from './ticket-placeholder.component';

/** The link of a text message, which knows the ticket alone. It leads to the ticket's page. */
@Component({
  selector: 'app-ticket-link-page',
  imports: [
    ContainerLayoutComponent,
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
  protected isUnknown = false;

  /** A visit that begins here has nothing behind it. */
  protected readonly leave = () => {
    this.routingService.leave();
    return false;
  };

  constructor() {
    super();
    inject(TicketService)
      .getTicket(this.navParams.get('ticketId') ?? '')
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: ({ id, storeId }) => {
          this.isUnknown = !id;
          if (!id) return;
          this.routingService.navigate(`queue/store/${storeId}/ticket/${id}`, { replaceUrl: true });
        },
        error: (error: unknown) => {
          this.isUnknown = readFailure(error).status === 404;
          if (!this.isUnknown) this.dialogService.showError(error);
        },
      });
  }
}
