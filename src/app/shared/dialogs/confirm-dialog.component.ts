import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import type { ConfirmAnswer, ConfirmData } from '../../ui/dialogs/dialog-data';
import { QuestionComponent } from './question.component';

/** The application's standard question. It always shows both buttons. */
@Component({
  selector: 'app-confirm-dialog',
  imports: [QuestionComponent],
  templateUrl: './confirm-dialog.component.html',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ConfirmDialogComponent<Data extends ConfirmData = ConfirmData> {
  readonly dialogRef = inject<MatDialogRef<unknown, ConfirmAnswer>>(MatDialogRef);
  readonly input = inject<Data>(MAT_DIALOG_DATA);

  readonly title = this.input.title ?? '';
  readonly message = this.input.message ?? '';
  readonly cancel = this.input.cancel || 'Cancel';
  readonly ok = this.input.ok || 'Ok';

  /** The buttons can still be pressed while the dialog fades out. */
  private answered = false;

  cancelClicked(): void {
    this.answer('cancel');
  }

  okClicked(): void {
    this.answer('confirm');
  }

  /** Tells the opener and closes. False when the dialog has been answered before. */
  protected answer(answer: 'confirm' | 'cancel'): boolean {
    if (this.answered) return false;
    this.answered = true;
    try {
      this.input.callback?.(answer === 'confirm' ? 'OK' : null);
    } finally {
      this.dialogRef.close(answer);
    }
    return true;
  }
}
