import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { OrderContext } from '../../../../../core/context/order/order-context';
import type { PlacedOrder } from '../../../../../model/order/placed-order';
import { IconComponent } from '../../../../../shared/pictures/icon.component';
import { ImgComponent } from '../../../../../shared/pictures/img.component';
import { BaseComponent } from '../../../../../ui/base.component';
import { PointDisplayPipe } from '../../../../../ui/pipes/amounts/point-display.pipe';
import { PriceDisplayPipe } from '../../../../../ui/pipes/amounts/price-display.pipe';
import { SubStoreNamePipe } from '../../../../../ui/pipes/order/sub-store-name.pipe';
import { SafeHtmlPipe } from '../../../../../ui/pipes/safe-html.pipe';
import { translationOf } from '../../../../../ui/pipes/translation-of';
import { localized } from '../../../../../util/localized';
import { ReceiptFigures } from '../receipt-figures';
import { type TotalFacts, type TotalLine, totalLines } from './total-rows';

/** Charges, taxes, discounts and the total of an order, with the store's word on its charges. */
@Component({
  selector: 'app-receipt-totals',
  imports: [IconComponent, ImgComponent, SafeHtmlPipe],
  templateUrl: './receipt-totals.component.html',
  styleUrls: ['./amounts.scss', './receipt-totals.component.scss'],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ReceiptTotalsComponent extends BaseComponent {
  private readonly figures = inject(ReceiptFigures);
  private readonly orderContext = inject(OrderContext);
  private readonly priceDisplay = inject(PriceDisplayPipe);
  private readonly pointDisplay = new PointDisplayPipe();
  private readonly subStoreName = new SubStoreNamePipe();

  @Input({ required: true }) order!: PlacedOrder;
  /** The titles of the layout's rows. */
  @Input() titles: readonly string[] = [];

  protected get chargeDesc(): string {
    return localized(this.figures.menuSettings, this.context.userLang, 'chargeDesc');
  }

  /** Only a brand's own texts have one. */
  protected get chargeMessage(): string | undefined {
    if (!this.chargeDesc && !this.orderContext.mode) return undefined;
    return translationOf(this.t, `byod.byod-extra-charge-message.${this.order.type}`);
  }

  protected linesOf(title: string): TotalLine[] {
    const { order, figures, context } = this;
    const taxes = figures.taxesOf(order);
    const hasCharges = !!(order.shipping || order.tax) || taxes.taxType !== 'none';
    if (order.posReceipt || (figures.menuSettings?.hideTotal && !hasCharges)) return [];

    const facts: TotalFacts = {
      taxes,
      showsPrices: figures.showsPrices,
      language: context.userLang,
      text: (key) => translationOf(this.t, key) ?? key,
      price: (amount) => this.priceDisplay.transform(amount, true, context),
      points: (amount) => this.pointDisplay.transform(amount),
      storeName: ({ storeId }) => this.subStoreName.transform(storeId, context.userLang),
      isSelected: (name) => this.matchElement(title, name),
    };
    return totalLines(order, facts);
  }
}
