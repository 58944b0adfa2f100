/*
 * Wraps the agreement component and a sub bar in a dialog and keeps the bar's two events inside
 * it. Closing ends the dialog through its reference, with no result for the opener. A back press
 * raises a counter that is bound to the agreement as an input, so a press arrives there as a
 * changed number. The opener's data is handed on as it came.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { BasePage } from '../../ui/base-page';
import { DialogNameDirective } from '../directives/dialog-name.directive';
import { SubBarComponent } from '../page/sub-bar/sub-bar.component';
import type { AgreementDialogInput } from './agreement-dialog';
import { AgreementComponent } from './agreement.component';

/** Agreements in a plain dialog. However it ends, the page or dialog route behind it stays. */
@Component({
  selector: 'app-byod-agreement-detail-page-component',
  imports: [AgreementComponent, DialogNameDirective, SubBarComponent, TranslatePipe],
  template: `
    @let title = 'directory.pages.agreement-detail-page.title' | translate;
    <span appDialogName hidden>{{ title }}</span>
    <app-sub-bar
      [title]="title"
      [closeBackBehaviour]="closeBackBehaviour"
      [customCloseLogic]="true"
      (backed)="backed = backed + 1"
      (closed)="dialogRef.close()"
    />
    <app-agreement [backs]="backed" [parentComponentData]="input" />
  `,
  styleUrl: './agreement-page.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ByodAgreementDetailPageComponentComponent extends BasePage {
  /**
   * Neither injection is optional, so creation fails under an injector that lacks them; MatDialog
   * provides both.
   */
  readonly dialogRef = inject(MatDialogRef);
  readonly input = inject<AgreementDialogInput>(MAT_DIALOG_DATA);

  /** Counts the presses of the back button. */
  backed = 0;
  readonly closeBackBehaviour = false;
}
