/*
 * Puts an alert's data into the common question layout and closes the dialog with the guest's
 * answer. A missing title or message becomes empty text, and without `showCancel` the cancel label
 * is empty.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { QuestionComponent } from '../../shared/dialogs/question.component';
import type { AlertAnswer, AlertData } from '../../ui/dialogs/dialog-data';

/** The alert of the directory's pages. Its message is plain text. */
@Component({
  selector: 'app-alert-dialog',
  imports: [QuestionComponent, TranslatePipe],
  template: `
    <app-question
      [heading]="data.title ?? ''"
      [message]="data.message ?? ''"
      [cancel]="data.showCancel ? ('buttons.cancel' | translate) : ''"
      [ok]="'buttons.confirm' | translate"
      (declined)="dialogRef.close('cancel')"
      (confirmed)="dialogRef.close('confirm')"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DirectoryAlertDialogComponent {
  /**
   * Handed over by whoever opens the dialog, so it is there before the first render.
   */
  protected readonly data = inject<AlertData>(MAT_DIALOG_DATA);
  /**
   * Closes with 'cancel' or 'confirm', which the opener receives through `afterClosed`.
   */
  protected readonly dialogRef = inject<MatDialogRef<unknown, AlertAnswer>>(MatDialogRef);
}
