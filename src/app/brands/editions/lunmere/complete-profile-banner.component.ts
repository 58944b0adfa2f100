/*
 * Draws a strip with an icon, two lines of text and a button that asks for the profile page and
 * reports the click. It keeps no state and takes no inputs, so whether it appears is up to the
 * page that places it. Both services are used only by the click.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CrmRoutingService } from '../../../platform/navigation/crm-routing.service';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { IconComponent } from '../../../shared/pictures/icon.component';

/** Asks a member to finish the profile. */
@Component({
  selector: 'app-crm-complete-profile-banner',
  imports: [IconComponent, TranslatePipe],
  template: `
    <app-icon name="gift2" size="30" />
    <div>
      <b>{{ 'home.components.complete-profile-banner.one-more-step' | translate }}</b>
      <p>{{ 'home.components.complete-profile-banner.complete-your-profile' | translate }}</p>
    </div>
    <button type="button" class="button small quiet" (click)="completeProfileClicked()">
      <app-icon name="edit_note" source="mat" size="22" />
      {{ 'home.components.complete-profile-banner.complete-profile' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--gap);
      padding: var(--gap) var(--gap-wide);
      background: var(--note-soft);
      color: var(--note);
    }

    div {
      flex: 1;
      font: var(--type-small);
    }

    b {
      font: var(--type-name);
    }

    .button {
      flex: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CrmCompleteProfileBannerComponent {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly routingService = inject(CrmRoutingService);

  /**
   * Starts the navigation first and does not wait for its outcome before reporting, so the figures
   * count clicks, not profile pages that opened. Should the first call throw, nothing is reported.
   */
  completeProfileClicked(): void {
    this.routingService.goFillProfile();
    this.analyticsService.trackClickCompleteProfile();
  }
}
