/*
 * Passes the data its opener supplied to the code component and dismisses the sheet when that
 * component emits closed.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_BOTTOM_SHEET_DATA, MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { type RewardCode, RewardCodeComponent } from './reward-code.component';

/** A code for the counter in a bottom sheet. */
@Component({
  selector: 'app-reward-qr-code-display-bottom-sheet',
  imports: [RewardCodeComponent],
  template: '<app-reward-code [code]="code" (closed)="closeSheet()" />',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RewardQrCodeDisplayBottomSheetComponent {
  /**
   * The type argument is not checked at run time, so whoever opens the sheet must pass a
   * RewardCode as its data.
   */
  protected readonly code = inject<RewardCode>(MAT_BOTTOM_SHEET_DATA);
  private readonly sheetRef = inject(MatBottomSheetRef);

  closeSheet(): void {
    this.sheetRef.dismiss();
  }
}
