/*
 * Turns an order into the lines below its items, one layout title at a time. `linesOf` gathers the
 * facts that the rows need, namely sorted taxes, price setting, language and selection, and leaves
 * the lines themselves to `totalLines`. The store's text on its charges is looked up separately.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { OrderContext } from '../../../../../core/context/order/order-context';
import type { BillLine } from '../../../../../engine/order/pricing/bill-lines';
import type { PlacedOrder } from '../../../../../model/order/placed-order';
import { BillLinesComponent } from '../../../../../shared/bill/bill-lines.component';
import { BaseComponent } from '../../../../../ui/base.component';
import { SafeHtmlPipe } from '../../../../../ui/pipes/safe-html.pipe';
import { translationOf } from '../../../../../ui/pipes/translation-of';
import { localized } from '../../../../../util/localized';
import { ReceiptFigures } from '../receipt-figures';
import { type TotalFacts, totalLines } from './total-rows';

/** Charges, taxes, discounts and the total of an order, with the store's word on its charges. */
@Component({
  selector: 'app-receipt-totals',
  imports: [BillLinesComponent, SafeHtmlPipe],
  templateUrl: './receipt-totals.component.html',
  styleUrl: './receipt-totals.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ReceiptTotalsComponent extends BaseComponent {
  private readonly figures = inject(ReceiptFigures);
  private readonly orderContext = inject(OrderContext);

  @Input({ required: true }) order!: PlacedOrder;
  /** The titles of the layout's rows. */
  @Input() titles: readonly string[] = [];

  protected get chargeDesc(): string {
    return localized(this.figures.menuSettings, this.context.userLang, 'chargeDesc');
  }

  /** Only a brand's own texts have one. */
  protected get chargeMessage(): string | undefined {
    // Either a description or an order mode in the context is enough to go on; only without both
    // is the lookup skipped.
    if (!this.chargeDesc && !this.orderContext.mode) return undefined;
    return translationOf(this.t, `byod.byod-extra-charge-message.${this.order.type}`);
  }

  protected linesOf(title: string): BillLine[] {
    const { order, figures, context } = this;
    // Gives the same `TaxLists` at each call, which is how an opened tax list survives redrawing.
    const taxes = figures.taxesOf(order);
    const hasCharges = !!(order.shipping || order.tax) || taxes.taxType !== 'none';
    // A store that hides its totals still has to show them once there is a charge: with
    // `hideTotal` and a shipping of 5 the lines stay, with neither shipping nor taxes they go.
    if (order.posReceipt || (figures.menuSettings?.hideTotal && !hasCharges)) return [];

    const facts: TotalFacts = {
      taxes,
      showsPrices: figures.showsPrices,
      language: context.userLang,
      text: (key) => translationOf(this.t, key) ?? key,
      // Binds the title of this layout row, so that the rows can ask for themselves or for one
      // another.
      isSelected: (name) => this.matchElement(title, name),
    };
    return totalLines(order, facts);
  }
}
