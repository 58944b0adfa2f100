/*
 * Shows the outcome named in the address, with a button that leads on to the membership page. The
 * status picks a text and a stroke from a fixed table and also becomes the class of the drawing.
 * Shortly after the page is built, a timer sets `active`, which adds a second class to it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { timer } from 'rxjs';
import { CrmBasePage } from '../../../shared/member/base/crm-base-page';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { DELAYS } from '../../../util/delays';

/** By status: what is said, and the stroke inside the circle. */
const RESULTS = new Map([
  ['success', { text: 'crm.payment.status.payment-success', stroke: 'M15 25l6 6 12-13' }],
  ['failed', { text: 'crm.payment.status.payment-failed', stroke: 'M17 17l14 14M31 17L17 31' }],
]);

/** How a payment on a wallet's own page has ended. */
@Component({
  selector: 'app-status-page',
  imports: [TranslatePipe],
  template: `
    @if (result) {
      <main class="page-body">
        <header class="result-head">
          <span class="plate">
            <svg viewBox="0 0 48 48" aria-hidden="true" [class]="status" [class.active]="active">
              <circle cx="24" cy="24" r="21" pathLength="1" />
              <path pathLength="1" [attr.d]="result.stroke" />
            </svg>
          </span>
          <h1>{{ result.text | translate }}</h1>
        </header>
        <button type="button" class="next plain" (click)="routingService.goMembership()">
          <span>{{ 'crm.payment.status.go-to-membership-page' | translate }}</span>
        </button>
      </main>
    }
  `,
  styleUrl: './status-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class StatusPageComponent extends CrmBasePage {
  protected readonly status = this.navParams.get('status') ?? '';
  /**
   * Undefined for a status outside the table, and the template then renders nothing, not even the
   * button. Only `success` and `failed` have an entry, in exactly this spelling.
   */
  protected readonly result = RESULTS.get(this.status);

  constructor() {
    super();
    // `takeUntilDestroyed()` without an argument needs an injection context, so this stays in the
    // constructor. It stops the timer when the page goes first.
    timer(DELAYS.resultStroke)
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.active = true));
  }
}
