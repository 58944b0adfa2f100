/*
 * Shows the agreements that belong to the 'home' trigger as a list of buttons, each of which hands
 * its agreement back to the same service to be displayed. The list and the language are both taken
 * once, when the page is created. If there are no agreements, the heading stays and the card is
 * left out.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Agreement } from '../../../model/member/agreement';
import { AgreementService } from '../../../shared/agreements/agreement.service';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { globalContext } from '../../../util/tessaly';

/** Lists the brand's terms. A tap opens one of them above this page. */
@Component({
  selector: 'app-terms-page',
  imports: [IconComponent, LocaleStringPipe, SubBarComponent, TranslatePipe],
  template: `
    <app-sub-bar [title]="'directory.pages.agreement-detail-page.title' | translate" />
    <div class="page-body">
      <h1 class="list-title">{{ 'directory.pages.terms-page.heading' | translate }}</h1>
      @if (agreements.length) {
        <div class="list-card">
          @for (agreement of agreements; track agreement) {
            <button type="button" class="list-row" (click)="agreementClicked(agreement)">
              <b class="grow">{{ agreement | i18n: language : 'title' }}</b>
              <app-icon name="navigate_next" source="mat" size="20" />
            </button>
          }
        </div>
      }
    </div>
  `,
  styleUrl: './terms-page.component.scss',
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TermsPageComponent {
  private readonly agreementService = inject(AgreementService);

  /**
   * The trigger is the same one that agreementClicked passes on, so keep the two alike.
   */
  readonly agreements = this.agreementService.agreementSorting('home');
  /**
   * This page does not extend BasePage, so it takes the language from the global context.
   */
  protected readonly language = globalContext().userLang;

  agreementClicked(agreement: Agreement): void {
    // The service expects a list, hence the array around a single agreement.
    this.agreementService.showAgreement([agreement], 'home', true);
  }
}
