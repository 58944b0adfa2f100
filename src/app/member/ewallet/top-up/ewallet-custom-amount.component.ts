/*
 * Lets a member type a whole amount in a dialog and closes with it. What is typed is stripped to
 * its digits at once, while the upper limit is applied when the amount is read. The result is
 * either the text "cancel" or an object with the amount, so the opener has to tell the two apart.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../core/context/main-context';
import { DialogNameDirective } from '../../../shared/directives/dialog-name.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';

/** Asks for an amount of money in whole numbers. */
@Component({
  selector: 'app-ewallet-custom-amount',
  imports: [DialogNameDirective, IconComponent, TranslatePipe],
  templateUrl: './ewallet-custom-amount.component.html',
  styles: `
    .field {
      margin: var(--gap) 0 var(--gap-close);
      text-align: start;
    }

    .icon-button {
      margin-right: -10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class EwalletCustomAmountComponent {
  protected readonly input = inject<{ showCancel?: boolean }>(MAT_DIALOG_DATA);
  private readonly dialogRef = inject(MatDialogRef);
  protected readonly context = inject(MainContext);

  protected readonly min = 0;
  protected readonly max = 4000;
  protected value = '';

  /** The element keeps what Angular believes to be there already. */
  protected typed(field: HTMLInputElement): void {
    // "1a2" becomes "12", in the field as well as in the value.
    this.value = field.value = field.value.replace(/\D/g, '');
  }

  protected checkMax(): void {
    // "5000" turns into "4000", and an empty field into "0".
    this.value = String(this.amount);
  }

  protected cancel(): void {
    this.dialogRef.close('cancel');
  }

  protected confirm(): void {
    this.dialogRef.close({ customAmount: this.amount });
  }

  private get amount(): number {
    // The value holds digits alone, so this is never NaN. An empty text counts as 0, which the
    // top-up page takes for no choice.
    return Math.min(Number(this.value), this.max);
  }
}
