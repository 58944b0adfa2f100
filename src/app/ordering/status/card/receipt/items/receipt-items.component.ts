import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MainContext } from '../../../../../core/context/main-context';
import { SettingManager } from '../../../../../core/context/setting-manager';
import type { PlacedOrder } from '../../../../../model/order/placed-order';
import { PriceDisplayPipe } from '../../../../../ui/pipes/amounts/price-display.pipe';
import { LocaleStringPipe } from '../../../../../ui/pipes/locale-string.pipe';
import { SubStoreNamePipe } from '../../../../../ui/pipes/order/sub-store-name.pipe';
import { linesOf } from '../../../lines-of';
import { StatusNames } from '../../../progress/status-names';
import { ReceiptFigures } from '../receipt-figures';
import { ReceiptItemComponent } from './receipt-item.component';
import { taxesOfSub } from './receipt-lines';

/** What was ordered, in a food court store by store, and the gifts that came with it. */
@Component({
  selector: 'app-receipt-items',
  imports: [
    LocaleStringPipe,
    PriceDisplayPipe,
    ReceiptItemComponent,
    SubStoreNamePipe,
    TranslatePipe,
  ],
  templateUrl: './receipt-items.component.html',
  styleUrls: ['../totals/amounts.scss', './receipt-items.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ReceiptItemsComponent {
  protected readonly context = inject(MainContext);
  protected readonly figures = inject(ReceiptFigures);
  protected readonly statusNames = inject(StatusNames);
  protected readonly taxesOfSub = taxesOfSub;
  protected readonly linesOf = linesOf;
  protected readonly namesStores = inject(SettingManager).get(
    'displayModeAndStoreInByodSummary',
    true,
  );

  @Input({ required: true }) order!: PlacedOrder;
  @Input() court = false;
}
