import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { LandingBaseComponent } from '../base/landing-base.component';

/** Tells why a table's page cannot be used. It knows one reason, and is empty for any other. */
@Component({
  selector: 'app-error-display',
  imports: [LocaleStringPipe, TranslatePipe],
  template: `
    @if (errorType === 'sessionExpired') {
      <div class="empty">
        <span class="plate"><img src="assets/images/no-menu.svg" alt="" /></span>
        <h3>{{ 'byod.components.no-service.session-expired' | translate }}</h3>
        <p>
          {{
            'byod.components.no-service.thanks-for-dining'
              | translate: { brandName: context.brand | i18n: context.userLang }
          }}
        </p>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ErrorDisplayComponent extends LandingBaseComponent {
  @Input() errorType?: string;
}
