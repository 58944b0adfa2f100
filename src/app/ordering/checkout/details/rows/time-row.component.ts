/*
 * Draws a row with a clock icon and a translated label around the time that the parent projects
 * into it, and adds a button for changing that time only while `canAdvanceOrder` holds. The row
 * stores no time and emits nothing: a press goes straight to `PricingAlerts`.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PricingAlerts } from '../../pricing/pricing-alerts';
import { Fulfilment } from '../fulfilment';
import { DetailRowComponent } from './detail-row.component';

/** When the order is ready or arrives; the time is its content. */
@Component({
  selector: 'app-time-row',
  imports: [DetailRowComponent, TranslatePipe],
  template: `
    <app-detail-row icon="schedule" [label]="label | translate">
      <b class="value"><ng-content /></b>
      @if (fulfilment.canAdvanceOrder) {
        <button
          end
          type="button"
          class="link"
          [attr.aria-label]="'byod.pages.checkout-page.change-time' | translate"
          (click)="alerts.changeTime()"
        >
          {{ 'byod.pages.checkout-page.change' | translate }}
        </button>
      }
    </app-detail-row>
  `,
  styleUrl: './row.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TimeRowComponent {
  /**
   * Read by the template itself at each check, not copied, so the button follows the current state
   * of the order.
   */
  protected readonly fulfilment = inject(Fulfilment);
  protected readonly alerts = inject(PricingAlerts);

  /** The key of the label. */
  @Input({ required: true }) label = '';
}
