import { ChangeDetectionStrategy, Component, Input, type OnChanges } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { IconComponent } from '../../../shared/pictures/icon.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BaseComponent } from '../../../ui/base.component';
import { SafeHtmlPipe } from '../../../ui/pipes/safe-html.pipe';
import { type LayoutBlock, layoutOf, rowTitlesOf } from '../layout';
import { ByodQrcodeComponent } from '../progress/byod-qrcode.component';
import { OrderTimeLineComponent } from '../progress/order-time-line.component';
import { CardDetailsComponent } from './details/card-details.component';
import { isVirtualWebStore } from './details/order-number.component';
import { OrderActions } from './order-actions';
import { ReceiptItemsComponent } from './receipt/items/receipt-items.component';
import { ReceiptFigures } from './receipt/receipt-figures';
import { ReceiptTotalsComponent } from './receipt/totals/receipt-totals.component';
import { SurveyBoxComponent } from './survey-box.component';

/** Their progress is not the kitchen's. */
const WITHOUT_TIME_LINE = ['byod', 'membership', 'ecredit', 'checkout', 'delivery'];

/** A placed order with its number, progress and receipt, in the blocks that the brand has chosen. */
@Component({
  selector: 'app-order-card',
  imports: [
    ByodQrcodeComponent,
    IconComponent,
    CardDetailsComponent,
    OrderTimeLineComponent,
    ReceiptItemsComponent,
    ReceiptTotalsComponent,
    SafeHtmlPipe,
    SurveyBoxComponent,
    TranslatePipe,
  ],
  templateUrl: './order-card.component.html',
  styleUrl: './order-card.component.scss',
  // What the guest has done on the card lasts while it is closed and opened.
  providers: [OrderActions, ReceiptFigures],
  hostDirectives: [UsesPatterns],
  host: { '[class.page-card]': 'expanable' },
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderCardComponent extends BaseComponent implements OnChanges {
  /** It may be changed in place, with a new `update`. */
  @Input({ required: true }) order!: PlacedOrder;
  /** Items and taxes are listed by the stores of a food court. */
  @Input() court = false;
  @Input() panelOpenState = true;
  /** One card of a list, which can be closed. Otherwise its blocks fill a page, as cards of their own. */
  @Input() expanable = true;

  protected customLayout: LayoutBlock[] = [];
  protected readonly rowTitlesOf = rowTitlesOf;
  protected readonly expandStatusLog = !this.settingManager.get('defaultCollapseStatusLog');

  protected get isShowQrCode(): boolean {
    return !!this.order.displayQr && !isVirtualWebStore(this.order);
  }

  protected get hasTimeLine(): boolean {
    const { failed, posReceipt, type = '' } = this.order;
    const applies = !failed && !posReceipt && !this.court && !WITHOUT_TIME_LINE.includes(type);
    return applies && this.expandStatusLog;
  }

  /** The rows that stand for the whole card while it is closed. */
  protected get summaryTitles(): string[] {
    const blocks = this.customLayout.filter(({ title }) => this.matchElement(title, 'details'));
    return blocks.flatMap(rowTitlesOf);
  }

  ngOnChanges(): void {
    const name = this.order.store?.extra?.isEShop ? 'digital_coupon' : 'order_card';
    const setting = this.settingManager.get(`customLayout.${name}`);
    this.customLayout = layoutOf(setting, this.order.type);
  }
}
