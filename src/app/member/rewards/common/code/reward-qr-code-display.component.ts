/*
 * Shows a reward code inside a Material dialog: the opener hands the code over as dialog data, the
 * nested component gets it with the translated e-stamp unit, and its closed event ends the dialog.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { type RewardCode, RewardCodeComponent } from './reward-code.component';

/** The code of a gift for e-stamps, in a dialog. */
@Component({
  selector: 'app-reward-qr-code-display',
  imports: [RewardCodeComponent, TranslatePipe],
  template: `
    <app-reward-code
      [code]="code"
      [unit]="'crm.estamp.estamp-unit' | translate"
      (closed)="closeSheet()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardQrCodeDisplayComponent {
  /**
   * The type argument is not checked at run time, so the opener has to pass a RewardCode.
   */
  protected readonly code = inject<RewardCode>(MAT_DIALOG_DATA);
  private readonly dialogRef = inject(MatDialogRef);

  closeSheet(): void {
    this.dialogRef.close();
  }
}
