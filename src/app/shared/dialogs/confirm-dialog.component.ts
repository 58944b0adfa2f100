import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef, MatDialogTitle } from '@angular/material/dialog';
import type { ConfirmAnswer, ConfirmData } from '../../core/ui/dialog-data';

/** The question of `DialogService`: a title, a message and two buttons. */
@Component({
  selector: 'app-confirm-dialog',
  imports: [MatDialogTitle],
  template: `
    <div class="small-dialog">
      @if (title) {
        <h2 mat-dialog-title>{{ title }}</h2>
      }
      <p class="message">{{ message }}</p>
      <div class="actions">
        <button type="button" class="button secondary" (click)="cancelClicked()">
          {{ cancel }}
        </button>
        <button type="button" class="button primary" (click)="okClicked()">{{ ok }}</button>
      </div>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ConfirmDialogComponent {
  private readonly dialogRef = inject<MatDialogRef<unknown, ConfirmAnswer>>(MatDialogRef);

  readonly input = inject<ConfirmData>(MAT_DIALOG_DATA);
  readonly title = this.input.title ?? '';
  readonly message = this.input.message ?? '';
  readonly cancel = this.input.cancel || 'Cancel';
  readonly ok = this.input.ok || 'Ok';

  cancelClicked(): void {
    this.input.callback?.(null);
    this.dialogRef.close('cancel');
  }

  okClicked(): void {
    this.input.callback?.('OK');
    this.dialogRef.close('confirm');
  }
}
