import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogNameDirective } from '../../../../shared/directives/dialog-name.directive';

/** All texts come translated. */
export interface RedeemTips {
  title?: string | null;
  message: string;
  /** A button without a text is not there. */
  cancelText?: string;
  useText?: string;
  /** Gets what to call when the reward is the member's. */
  redeemClickCallback?(redeemed: () => void): void;
}

/** Asks before points are spent. It hands the redemption back to whoever has opened it. */
@Component({
  selector: 'app-redeem-tips',
  imports: [DialogNameDirective, TranslatePipe],
  templateUrl: './redeem-tips.component.html',
  styleUrl: './redeem-tips.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RedeemTipsComponent {
  readonly input = inject<RedeemTips>(MAT_DIALOG_DATA);
  readonly dialogRef = inject<MatDialogRef<RedeemTipsComponent, boolean>>(MatDialogRef);
  isRedeemSuccess = false;
  private isAnswered = false;

  /** A prompt that is closing still takes taps. */
  useClicked(): void {
    if (this.isAnswered) return;
    this.isAnswered = true;
    this.input.redeemClickCallback?.(() => (this.isRedeemSuccess = true));
    this.dialogRef.close();
  }
}
