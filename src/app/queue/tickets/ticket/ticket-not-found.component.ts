import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What shows in place of a ticket that the back end does not know. */
@Component({
  selector: 'app-ticket-not-found',
  imports: [TranslatePipe],
  template: `
    <span class="plate"><img src="assets/queue/images/no-ticket.svg" alt="" /></span>
    <p role="status">{{ 'pages.ticketDetails.msg.ticketNotFound' | translate }}</p>
  `,
  styles: `
    p {
      margin-top: var(--gap-wide);
    }
  `,
  host: { class: 'empty' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketNotFoundComponent {}
