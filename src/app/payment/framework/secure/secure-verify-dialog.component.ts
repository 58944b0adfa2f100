/*
 * Puts the verdict frame into a Material dialog. The opener's `body` and `url` go down to the
 * frame, which does the listening and checking; its verdict comes back to `end`, which closes the
 * dialog and informs the opener. The close button bypasses `end`, so no verdict is reported then.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogNameDirective } from '../../../shared/directives/dialog-name.directive';
import { type Verdict, VerdictFrameComponent } from './verdict-frame.component';

export interface SecureVerifyData {
  /**
   * Wins over `url` when both are given. With neither, the frame stays blank and no verdict comes.
   */
  body?: string;
  url?: string;
  /** Not called when the guest or the opener closes the dialog. */
  callback?: (verdict: Verdict) => void;
}

/** A card issuer's 3-D Secure step in a dialog, which closes when the step ends. */
@Component({
  selector: 'app-secure-verify-dialog',
  imports: [DialogNameDirective, TranslatePipe, VerdictFrameComponent],
  template: `
    <header>
      <h2 appDialogName>{{ 'payments.secure-verify' | translate }}</h2>
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'a11y.close' | translate"
        (click)="dialogRef.close()"
      >
        <i class="material-icons" aria-hidden="true">close</i>
      </button>
    </header>
    <app-verdict-frame [body]="data.body" [url]="data.url" (verdict)="end($event)" />
  `,
  styleUrl: './secure-verify-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SecureVerifyDialogComponent {
  protected readonly dialogRef = inject(MatDialogRef);
  protected readonly data = inject<SecureVerifyData>(MAT_DIALOG_DATA);

  /**
   * Closing comes first, so a callback that opens another dialog finds this one already on its way
   * out.
   */
  protected end(verdict: Verdict): void {
    this.dialogRef.close();
    this.data.callback?.(verdict);
  }
}
