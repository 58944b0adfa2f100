/*
 * Shows a fixed message in the dialog frame and closes when the frame reports `closed`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogFrameComponent } from '../parts/dialog-frame.component';

/** Opens under the name of a dialog that is not built yet, and says so. */
@Component({
  selector: 'app-placeholder-dialog',
  imports: [DialogFrameComponent, TranslatePipe],
  template: `
    <app-dialog-frame
      [heading]="'byod.dialogs.placeholder.title' | translate"
      (closed)="dialogRef.close()"
    >
      <p class="empty soft">{{ 'byod.dialogs.placeholder.message' | translate }}</p>
    </app-dialog-frame>
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PlaceholderDialogComponent {
  /**
   * The template closes through this reference without a value, so code that waits for the result
   * of the Material dialog gets undefined.
   */
  protected readonly dialogRef = inject(MatDialogRef);
}
