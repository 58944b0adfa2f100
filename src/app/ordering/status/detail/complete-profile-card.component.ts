/*
 * Shows a short request with one button that leads to the profile form. The card holds no state
 * and does not look at the member's profile itself, so whoever places it decides when it is due.
 * Its host element is the card: the page-card class and the grid sit there, without a wrapper in
 * the template.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { IconComponent } from '../../../shared/pictures/icon.component';

/** Asks a member who has signed in with a limited profile for the rest of it. */
@Component({
  selector: 'app-complete-profile-card',
  imports: [IconComponent, TranslatePipe],
  template: `
    <h2>{{ 'byod.components.complete-profile-card.one-more-step' | translate }}</h2>
    <p class="soft">
      {{ 'byod.components.complete-profile-card.complete-your-profile' | translate }}
    </p>
    <button type="button" class="button quiet small" (click)="completeProfile()">
      <app-icon source="mat" name="edit_note" size="20" />
      {{ 'byod.components.complete-profile-card.complete-profile' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--gap-close);
      text-align: center;
    }

    h2 {
      font: var(--type-name);
      text-transform: uppercase;
    }
  `,
  host: { class: 'page-card' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CompleteProfileCardComponent {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly crmRoutingService = inject(CrmRoutingService);

  /**
   * The click is reported first, because the routing that follows may take the guest off this page
   * and the card with it.
   */
  protected completeProfile(): void {
    this.analyticsService.trackClickCompleteProfile();
    this.crmRoutingService.goFillProfile();
  }
}
