/*
 * Prepares the item list of a receipt and, for a food court, the sums below each store. `sumsOf`
 * picks the taxes of one store with `taxesOfSub` and has `storeLines` turn them into bill lines.
 * Whether prices may show comes from the card's shared `ReceiptFigures`, so the items and the
 * totals follow the same setting.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MainContext } from '../../../../../core/context/main-context';
import { SettingManager } from '../../../../../core/context/setting-manager';
import type { BillLine } from '../../../../../engine/order/pricing/bill-lines';
import type { PlacedOrder } from '../../../../../model/order/placed-order';
import { BillLinesComponent } from '../../../../../shared/bill/bill-lines.component';
import { PriceDisplayPipe } from '../../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../../ui/pipes/locale-string.pipe';
import { SubStoreNamePipe } from '../../../../../ui/pipes/order/sub-store-name.pipe';
import { linesOf } from '../../../lines-of';
import { StatusNames } from '../../../progress/status-names';
import { ReceiptFigures } from '../receipt-figures';
import { storeLines } from '../totals/total-rows';
import { ReceiptItemComponent } from './receipt-item.component';
import { taxesOfSub } from './receipt-lines';

/** What was ordered, in a food court store by store, and the gifts that came with it. */
@Component({
  selector: 'app-receipt-items',
  imports: [
    BillLinesComponent,
    LocaleStringPipe,
    PriceDisplayPipe,
    ReceiptItemComponent,
    SubStoreNamePipe,
    TranslatePipe,
  ],
  templateUrl: './receipt-items.component.html',
  styleUrl: './receipt-items.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ReceiptItemsComponent {
  private readonly t = inject(TranslateService);
  protected readonly context = inject(MainContext);
  protected readonly figures = inject(ReceiptFigures);
  protected readonly statusNames = inject(StatusNames);
  protected readonly linesOf = linesOf;
  /**
   * Read once, when the component is created.
   */
  protected readonly namesStores = inject(SettingManager).get(
    'displayModeAndStoreInByodSummary',
    true,
  );

  @Input({ required: true }) order!: PlacedOrder;
  @Input() court = false;

  /**
   * Nothing is kept between calls, so an order that was changed in place gives new lines at the
   * next drawing. For a store with a total of 30 and an exclusive tax of 2 these are the subtotal
   * 30, the tax sum 2 and the tax itself.
   */
  protected sumsOf(sub: PlacedOrder): BillLine[] {
    const { showsPrices } = this.figures;
    // `instant` gives back the key when there is no translation, so a label is not left out.
    const text = (key: string): string => this.t.instant(key);
    return storeLines(sub, taxesOfSub(this.order, sub), { showsPrices, text });
  }
}
