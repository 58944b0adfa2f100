/*
 * Asks a last time whether the account should go, and closes with the answer. It deletes nothing
 * itself: the page that opened it acts on `confirm` and takes anything else as a no. The focus
 * starts on the button that keeps the account, so a hasty Enter does no harm.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Escape or a click beside a Material dialog can close it without a result, so whoever opens this
 * one has to expect undefined too.
 */
export interface DeletionAnswer {
  action: 'confirm' | 'close';
}

/** The last question before an account is deleted. Its solid button keeps the account. */
@Component({
  selector: 'app-verify-delete',
  imports: [MatDialogModule, TranslatePipe],
  template: `
    <div class="small-dialog">
      <h2 mat-dialog-title>
        {{ 'crm.membership.delete-account-page.confirm-title' | translate }}
      </h2>
      <p class="message">
        {{ 'crm.membership.delete-account-page.confirm-description' | translate }}
      </p>
      <div class="actions">
        <button type="button" class="button text wide" (click)="confirmClicked()">
          {{ 'crm.membership.delete-account-page.confirm-confirm' | translate }}
        </button>
        <button type="button" class="button primary wide" cdkFocusInitial (click)="closeClicked()">
          {{ 'crm.membership.delete-account-page.confirm-cancel' | translate }}
        </button>
      </div>
    </div>
  `,
  styles: `
    .actions {
      flex-direction: column;
    }

    .text {
      color: var(--ink-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class VerifyDeleteComponent {
  /**
   * The token `MatDialogRef` carries no type arguments of its own. Naming them here lets the
   * compiler check what `close` is given.
   */
  private readonly dialogRef =
    inject<MatDialogRef<VerifyDeleteComponent, DeletionAnswer>>(MatDialogRef);

  confirmClicked(): void {
    this.dialogRef.close({ action: 'confirm' });
  }

  closeClicked(): void {
    this.dialogRef.close({ action: 'close' });
  }
}
