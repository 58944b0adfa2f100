/*
 * Lets the guest pick a tip and reports it through `chosen`. The choice itself is kept in the
 * `Tipping` that the parent passes in, so it can outlive this block. A premade tip goes straight
 * to `selectTip`; a typed one comes back from the dialog to the same method.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../../core/context/main-context';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { DialogService } from '../../../../ui/dialogs/dialog.service';
import { PriceDisplayPipe } from '../../../../ui/pipes/amounts/price-display.pipe';
import {
  type CustomTipData,
  InputCustomTipDialogComponent,
} from './input-custom-tip-dialog.component';
import type { Tipping } from './tipping';

/** The tips to choose from, and the way to an amount of one's own. */
@Component({
  selector: 'app-tip-block',
  imports: [IconComponent, PriceDisplayPipe, TranslatePipe],
  templateUrl: './tip-block.component.html',
  styleUrl: './tip-block.component.scss',
  host: { role: 'group', '[attr.aria-label]': "t.instant('pay.tips.heading')" },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TipBlockComponent {
  private readonly dialogService = inject(DialogService);
  protected readonly context = inject(MainContext);
  protected readonly t = inject(TranslateService);

  @Input({ required: true }) tipping!: Tipping;
  /** What percentages are taken of. */
  @Input() subtotal = 0;
  /** The tip, also when it is chosen once more. */
  @Output() readonly chosen = new EventEmitter<number>();

  /**
   * Stores the choice before it emits, so a listener that reads `tipping` finds the new amount.
   */
  selectTip(amount: number, type: Tipping['selectedTipType'] = 'premade'): void {
    this.tipping.select(amount, type);
    this.chosen.emit(amount);
  }

  customTip(): void {
    // The last typed amount wins over the current tip: after typing 7 and then choosing 5, the
    // dialog starts with 7.
    const { customAmount, currentTips, tippingPrecision } = this.tipping;
    const data: CustomTipData = {
      value: customAmount ?? currentTips,
      precision: tippingPrecision,
      // A null answer keeps the earlier choice and emits nothing.
      callback: (answer) => answer && this.selectTip(answer.tip, 'custom'),
    };
    this.dialogService.openComponent(InputCustomTipDialogComponent, data);
  }
}
