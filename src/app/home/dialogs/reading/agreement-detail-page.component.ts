/*
 * Passes presses of the bar's back button down to the agreement component. A growing count is used
 * because each press must change the input: a flag set to true twice would look unchanged the
 * second time.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AgreementComponent } from '../../../shared/agreements/agreement.component';
import { SubBarComponent } from '../../../shared/page/sub-bar/sub-bar.component';
import { BasePage } from '../../../ui/base-page';

/** The dialog route that `AgreementService` opens. The agreement component reads its input. */
@Component({
  selector: 'app-agreement-detail-page',
  imports: [AgreementComponent, SubBarComponent, TranslatePipe],
  template: `
    <app-sub-bar
      [title]="'directory.pages.agreement-detail-page.title' | translate"
      [closeBackBehaviour]="closeBackBehaviour"
      (backed)="backed = backed + 1"
    />
    <app-agreement [backs]="backed" />
  `,
  styleUrl: '../../../shared/agreements/agreement-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class AgreementDetailPageComponent extends BasePage {
  /** Counts the presses of the back button. */
  backed = 0;
  /**
   * Read once at creation; an absent parameter becomes false.
   */
  readonly closeBackBehaviour = !!this.navParams.get('closeBackBehaviour');
}
