/*
 * Holds a table's unpaid order and leads the guest into paying it. The page hands in the store and
 * session of a load through take, and empties the bill the same way. Paying passes the agreements
 * first, then puts the order in the cart's place through StandInOrderService, and navigates last,
 * because the checkout reads the order that stands there.
 */
import { inject, Injectable } from '@angular/core';
import { OrderContext } from '../../../core/context/order/order-context';
import type { OrderSession } from '../../../core/context/order/order-session';
import { SettingManager } from '../../../core/context/setting-manager';
import type { PlacedOrder } from '../../../model/order/placed-order';
import type { Store } from '../../../model/store/store';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { AgreementService } from '../../../shared/agreements/agreement.service';
import { StandInOrderService } from '../paying/stand-in-order.service';

export type TableSession = [Store, OrderSession | null];

/** What a table has ordered and not paid yet. The cart is left alone until the guest pays it. */
@Injectable()
export class TableBill {
  private readonly orderContext = inject(OrderContext);
  private readonly settingManager = inject(SettingManager);
  private readonly routingService = inject(RoutingService);
  private readonly agreementService = inject(AgreementService);
  private readonly standIn = inject(StandInOrderService);

  order?: PlacedOrder;
  isPayable = false;

  private store?: Store;

  /**
   * Replaces store and order together, so that both come from the same load. Undefined empties
   * them and makes the bill unpayable.
   */
  take(table: TableSession | undefined): void {
    const [store, session] = table ?? [];
    this.store = store;
    this.order = session?.order as PlacedOrder | undefined;
    this.isPayable = !!this.order && !!session?.payable;
  }

  onPayNowClick(): void {
    const { agreementService, orderContext } = this;
    const agreements = agreementService.agreementSorting('summary', 'active', orderContext.mode);
    agreementService.showListofAgreements('summary', agreements, () => void this.pay());
  }

  private async pay(): Promise<void> {
    // The closing of the agreements' dialog would count as leaving the bill unpaid.
    await this.routingService.historySettled();
    // Read after the wait, since a change of member may have emptied the bill meanwhile; then
    // nothing opens.
    const { order, store } = this;
    if (!order || !store) return;
    this.standIn.payBill(order, store, 'byod');
    if (this.settingManager.get('cartPaymentMethodPrompt')) {
      this.routingService.navigateModal('order/dialog/payment-selector', { overrideMode: true });
    } else {
      // StandInOrderService looks for overrideMode in the checkout's address and would put the
      // cart back without it.
      const queryParams = { back: true, overrideMode: true };
      this.routingService.navigate(`/order/store/${store.id}/checkout`, { queryParams });
    }
  }
}
