/*
 * Lets the guest type a tip and hands the answer to the opener's callback. The precision in the
 * injected data sets the step and lower bound, and `isAccepted` tests the typed amount against it.
 * Both answers, a tip or null, leave through `close`, which calls back before it closes the
 * dialog.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { DialogNameDirective } from '../../../../shared/directives/dialog-name.directive';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { isAcceptedTip, tipStep } from './tip-rules';

export interface CustomTipData {
  /** The amount that the field starts with. */
  value: number | null;
  /** The decimal places of a tip. */
  precision: number;
  /** Hears of the two buttons only; null stands for "cancel". */
  callback(answer: { tip: number } | null): void;
}

/** Asks for a tip of the guest's own. */
@Component({
  selector: 'app-input-custom-tip-dialog',
  imports: [DialogNameDirective, IconComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './input-custom-tip-dialog.component.html',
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
export class InputCustomTipDialogComponent {
  private readonly data = inject<CustomTipData>(MAT_DIALOG_DATA);
  private readonly dialogRef = inject(MatDialogRef);
  private readonly context = inject(MainContext);

  protected readonly currencySign =
    this.context.currencySign || this.context.store?.currencySign || '$';
  /**
   * Precision 2 gives 0.01, 0 gives 1, and -1 gives 10.
   */
  protected readonly step = tipStep(this.data.precision);
  /**
   * At precision -1 the least tip is 10. From 0 upwards there is no bound here, and `isAccepted`
   * refuses zero and less.
   */
  protected readonly min = this.data.precision < 0 ? this.step : null;
  protected readonly amount = new FormControl(this.data.value);

  /**
   * Empties the field without answering, so the dialog stays open and OK does nothing until an
   * amount is typed.
   */
  clearTips(): void {
    this.amount.setValue(null);
  }

  cancelClicked(): void {
    this.close(null);
  }

  /**
   * A refused amount leaves the dialog open and the callback uncalled. An empty field is refused
   * too, so `Number` never turns null into a tip of 0.
   */
  okClicked(): void {
    if (this.isAccepted) this.close({ tip: Number(this.amount.value) });
  }

  protected get isAccepted(): boolean {
    return isAcceptedTip(this.amount.value, this.data.precision);
  }

  private close(answer: { tip: number } | null): void {
    this.data.callback(answer);
    this.dialogRef.close();
  }
}
