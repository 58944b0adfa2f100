import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The outline of a ticket that is on its way. */
@Component({
  selector: 'app-ticket-placeholder',
  imports: [TranslatePipe],
  template: `
    <div class="waiting-blocks" role="progressbar" [attr.aria-label]="'a11y.loading' | translate">
      <i></i><i></i><i></i>
    </div>
  `,
  styles: `
    div {
      display: grid;
      gap: var(--gap);
    }

    i {
      height: 82px;
    }

    i:last-child {
      height: 380px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TicketPlaceholderComponent {}
