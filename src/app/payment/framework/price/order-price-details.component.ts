/*
 * Breaks a priced order down into bill rows, picked by the configured layout, and keeps the
 * guest's tip in step with it. A new `order` passes through `ngOnChanges`, which sorts its taxes
 * into the shared `TaxLists` and offers its tip to `Tipping`. Rows are then read through
 * `linesOf`, which gathers the current state into a `Bill` for `priceLines`. The order object is
 * written to on the way: its taxes are reordered and a missing tip becomes 0.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { OrderManager } from '../../../engine/order/order-manager';
import type { BillLine } from '../../../engine/order/pricing/bill-lines';
import { sortTaxes, TaxLists } from '../../../engine/order/pricing/tax-lists';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import type { Discount } from '../../../model/discount/discount';
import type { Order } from '../../../model/order/order';
import { BillLinesComponent } from '../../../shared/bill/bill-lines.component';
import { BaseComponent } from '../../../ui/base.component';
import { priceLines, ROW_KEYS, type RowKey } from './price-lines';
import { TipBlockComponent } from './tips/tip-block.component';
import { offersTips } from './tips/tip-rules';
import { Tipping } from './tips/tipping';

/** Shows how the amount of a priced order is made up, and lets the guest add a tip. */
@Component({
  selector: 'app-order-price-details',
  imports: [BillLinesComponent, TipBlockComponent],
  templateUrl: './order-price-details.component.html',
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderPriceDetailsComponent extends BaseComponent implements OnChanges {
  private readonly orderManager = inject(OrderManager);
  private readonly digitalCouponService = inject(DigitalCouponService);

  @Input() order?: Order | null;
  /** The chosen way to pay: cash takes no tips. */
  @Input() selectedConfig?: { method?: string } | null;
  /** Off where the amount stands already, and a tip would not be charged. */
  @Input() takesTips = true;
  /** The tip, after every choice. The host prices the order again with it. */
  @Output() readonly addTips = new EventEmitter<number>();

  /**
   * Worked out once, at construction, from `orderManager`, so it must stay below that field; a
   * later change of mode leaves these rows as they are.
   */
  protected readonly rowKeys = this.rowsOfLayout();
  /**
   * Without a provider the choice lives only as long as this component. `Tipping` calls `inject`
   * itself, so `new` works here because field initializers run in an injection context.
   */
  protected readonly tipping = inject(Tipping, { optional: true }) ?? new Tipping();
  private readonly taxes = new TaxLists();
  private readonly isAllItemPoints = this.orderManager.isAllItemPoints();

  ngOnChanges({ order: change }: SimpleChanges): void {
    if (!change) return;
    const { order } = this;
    const sorted = sortTaxes(order?.taxes, 'inclusive');
    // Comes before the check for an order, so that the lists are also refreshed when the order is
    // taken away.
    this.taxes.show(sorted, this.settingManager.get('taxCollapse', true));
    if (!order) return;
    if (order.taxes) order.taxes = sorted.taxes;
    // Gives `adopt` a number in each case. It ignores 0, so an order priced without a tip does not
    // undo the guest's choice.
    order.tips ||= 0;
    // A tip left in the first order is from an earlier visit, and the next pricing drops it.
    if (!change.firstChange) this.tipping.adopt(order.tips);
  }

  /**
   * Read afresh on each access, so a switch to cash counts at once. `linesOf` passes it on to
   * leave out the tips row while the block shows the tip.
   */
  protected get tipFeature(): boolean {
    if (!this.takesTips) return false;
    return offersTips({
      mode: this.orderManager.mode,
      method: this.selectedConfig?.method,
      hasPolicy: this.tipping.hasPolicy,
      enableTipping: this.settingManager.get('enableTipping'),
      cashPaymentAcceptTips: this.settingManager.get('cashPaymentAcceptTips'),
    });
  }

  protected linesOf(key: RowKey): BillLine[] {
    return priceLines(key, {
      order: this.order,
      taxes: this.taxes,
      vouchers: this.getVoucherPromo(),
      isAllItemPoints: this.isAllItemPoints,
      hasTipBlock: this.tipFeature,
      showTotalExclusiveTaxOnly: this.settingManager.get('showTotalExclusiveTaxOnly'),
      language: this.context.userLang,
      // This `key` is a translation key and hides the row key of the method.
      text: (key) => this.t.instant(key),
    });
  }

  /**
   * Takes the promotions from the order manager's order, not from the `order` input. No order or
   * no promotions gives an empty list.
   */
  private getVoucherPromo(): Discount[] {
    const { couponType } = this.digitalCouponService;
    return (
      this.orderManager.order?.promotions?.filter(({ reward }) => reward?.type === couponType) ?? []
    );
  }

  /**
   * Rows follow the layout's titles, and within one title the order of `ROW_KEYS`; a key that
   * matches two titles comes twice. A mode without a layout falls back to the title `old`, but an
   * empty layout is kept and gives no rows.
   */
  private rowsOfLayout(): RowKey[] {
    const layouts = this.settingManager.get('customLayout.order_price_details');
    const layout = typeof layouts === 'object' && layouts[this.orderManager.mode ?? ''];
    return (layout || [{ title: 'old' }]).flatMap(({ title }) =>
      ROW_KEYS.filter((key) => this.matchElement(title, key)),
    );
  }
}
