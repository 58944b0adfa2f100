/*
 * Turns an error type from the parent into a message, centred in at least the full height of its
 * container. The heading goes to the shared empty list as a text key, while the line below it is
 * translated here, with the brand's name in the guest's language.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { LandingBaseComponent } from '../base/landing-base.component';

/** Tells why a table's page cannot be used. It knows one reason, and is empty for any other. */
@Component({
  selector: 'app-error-display',
  imports: [EmptyListComponent, LocaleStringPipe, TranslatePipe],
  template: `
    @if (errorType === 'sessionExpired') {
      <app-empty-list
        picture="assets/images/no-menu.svg"
        heading="byod.components.no-service.session-expired"
      >
        <p>
          {{
            'byod.components.no-service.thanks-for-dining'
              | translate: { brandName: context.brand | i18n: context.userLang }
          }}
        </p>
      </app-empty-list>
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
  /**
   * Left out, it matches no branch and nothing is drawn. The comparison is exact, so a new reason
   * needs its own branch.
   */
  @Input() errorType?: string;
}
