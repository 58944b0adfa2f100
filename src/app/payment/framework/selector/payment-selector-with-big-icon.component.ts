/*
 * Turns a tap on a box into events for the host and keeps the box in `tempSelectedConfig`, which
 * `canSelectPayment` reads again. An entry without a `label` is reported at once and asks the host
 * to fold the grid, while one with a `label` emits nothing here and waits for a sub-payment. The
 * configurations and the outputs come from `BasePaymentSelector`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ArrowKeysDirective } from '../../../shared/directives/arrow-keys.directive';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import type { PaymentEntry } from '../methods/payment-records';
import { BasePaymentSelector } from './base-payment-selector';
import { PaymentLogosComponent } from './payment-logos.component';

/** The ways to pay as a grid of boxes with large marks. */
@Component({
  selector: 'app-payment-selector-with-big-icon',
  imports: [ArrowKeysDirective, IconComponent, PaymentLogosComponent, TranslatePipe],
  templateUrl: './payment-selector-with-big-icon.component.html',
  styleUrls: ['./folding.scss', './payment-selector-with-big-icon.component.scss'],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PaymentSelectorWithBigIconComponent extends BasePaymentSelector {
  paymentSelect(entry: PaymentEntry): void {
    this.tempSelectedConfig = entry;
    if (entry.label) return;
    this.selected.emit(entry);
    this.expansionChanged.emit(false);
    this.subPaymentSelected.emit(null);
  }

  /** One entry alone leaves nothing to choose, unless it has sub-payments. */
  override canSelectPayment(): boolean {
    // Absent configurations count as 0. `[CASH]` gives 1 > 1, so false, unless the entry held in
    // `tempSelectedConfig` has a `label`.
    return (this.supportedConfigs?.length ?? 0) > 1 || !!this.tempSelectedConfig?.label;
  }
}
