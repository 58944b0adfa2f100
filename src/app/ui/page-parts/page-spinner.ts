import { DestroyRef, inject } from '@angular/core';
import type { MatDialog, MatDialogRef } from '@angular/material/dialog';
import { TranslateService } from '@ngx-translate/core';
import { SpinnerDialogComponent } from '../dialogs/spinner-dialog.component';

/** A page's own spinner, at most one. Make it where `inject()` works. */
export class PageSpinner {
  private readonly t = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);
  private dialog?: MatDialogRef<SpinnerDialogComponent>;

  constructor() {
    // The user cannot close it, so it must not outlive its page.
    this.destroyRef.onDestroy(() => this.close());
  }

  open(dialogCtr: MatDialog | undefined): void {
    if (this.destroyRef.destroyed) return;
    this.dialog ??= dialogCtr?.open(SpinnerDialogComponent, {
      disableClose: true,
      minWidth: '0',
      ariaLabel: this.t.instant('a11y.loading'),
    });
  }

  close(): void {
    this.dialog?.close();
    this.dialog = undefined;
  }
}
