import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../../../core/context/order/order-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { sortTaxes, TaxLists } from '../../../../engine/order/pricing/tax-lists';
import type { MenuSettings } from '../../../../model/menu/menu-settings';
import type { PlacedOrder } from '../../../../model/order/placed-order';

/** What the receipt of one card knows besides the order itself. */
@Injectable()
export class ReceiptFigures {
  private readonly orderContext = inject(OrderContext);
  private readonly taxCollapse = inject(SettingManager).get('taxCollapse', true);

  private readonly taxes = new TaxLists();
  private seen?: { order: PlacedOrder; update?: number };

  /** Those of the store that is loaded. */
  get menuSettings(): MenuSettings | undefined {
    return this.orderContext.menu?.settings;
  }

  get showsPrices(): boolean {
    return !this.menuSettings?.hideOrderHistPrice;
  }

  /** The taxes of the order as it is now. A list that the guest has opened stays open. */
  taxesOf(order: PlacedOrder): TaxLists {
    if (this.seen?.order !== order || this.seen.update !== order.update) {
      this.seen = { order, update: order.update };
      this.taxes.show(sortTaxes(order.taxes, 'none'), this.taxCollapse);
    }
    return this.taxes;
  }
}
