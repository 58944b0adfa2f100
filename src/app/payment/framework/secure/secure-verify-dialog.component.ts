import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { type Verdict, VerdictFrameComponent } from './verdict-frame.component';

export interface SecureVerifyData {
  body?: string;
  url?: string;
  /** Not called when the opener closes the dialog. */
  callback?: (verdict: Verdict) => void;
}

/** A card issuer's 3-D Secure step in a dialog, which closes when the step ends. */
@Component({
  selector: 'app-secure-verify-dialog',
  imports: [VerdictFrameComponent],
  template: `<app-verdict-frame [body]="data.body" [url]="data.url" (verdict)="end($event)" />`,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SecureVerifyDialogComponent {
  private readonly dialogRef = inject(MatDialogRef);
  protected readonly data = inject<SecureVerifyData>(MAT_DIALOG_DATA);

  protected end(verdict: Verdict): void {
    this.dialogRef.close();
    this.data.callback?.(verdict);
  }
}
