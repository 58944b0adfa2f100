/*
 * Posts an order once its payment has brought a charge or an e-wallet is chosen. placeOrder
 * decides whether posting may go ahead, and otherwise hands control back through the payment's
 * failCallback. It then picks a road from the checkout state and gives the poster callbacks to
 * run. One of them, record, builds the body: it waits for the address to settle, takes the order's
 * payload and adds the charge. An answer that is taken goes to AfterOrder, and the guest's email
 * and phone are kept on the host takeover.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { MainContext } from '../../../core/context/main-context';
import { AddressTakeover } from '../../../engine/directory/delivery/address-takeover';
import { OrderManager } from '../../../engine/order/order-manager';
import type { Order } from '../../../model/order/order';
import { defaultCharge, type PaymentStartResult } from '../../../payment';
import { HostTakeover } from '../../../platform/container/host-takeover';
import { CheckoutState } from '../page/checkout-state';
import type { OrderRecord } from '../payload/order-details';
import { OrderPayload } from '../payload/order-payload';
import { CheckoutPayments } from '../pricing/checkout-payments';
import { PricingAlerts } from '../pricing/pricing-alerts';
import { AfterOrder } from './after-order';
import { PlacingChecks } from './checks/placing-checks';
import { OrderPoster } from './order-poster';
import { chargeOf } from './payment-choice';
import type { Road } from './post-roads';

/** Posts an order that is paid for now, or a table's bill, once its payment has a charge. */
@Injectable()
export class PlaceOrder {
  private readonly context = inject(MainContext);
  private readonly orderManager = inject(OrderManager);
  private readonly addressTakeover = inject(AddressTakeover);
  private readonly hostTakeover = inject(HostTakeover);
  private readonly state = inject(CheckoutState);
  private readonly alerts = inject(PricingAlerts);
  private readonly payments = inject(CheckoutPayments);
  private readonly payload = inject(OrderPayload);
  private readonly afterOrder = inject(AfterOrder);
  private readonly poster = inject(OrderPoster);
  private readonly checks = inject(PlacingChecks);

  /** Posts the order with what the payment component has made. */
  placeOrder(result: PaymentStartResult): void {
    const { order } = this.orderManager;
    const isPaidFor = !!result.charge || this.payments.isEwalletChosen;
    // The tests run left to right and stop at the first refusal, so passesPost runs only for an
    // order that exists, is paid for and is not refused by the poster.
    if (this.poster.refusesAnother() || !order || !isPaidFor || !this.checks.passesPost()) {
      return result.failCallback?.();
    }

    void this.poster.post({
      road: this.road(),
      result,
      build: () => this.record(order, result),
      onShortened: () => this.state.askForPrice(),
      onSlotFull: () => this.alerts.changeTime(),
      onTaken: (answer, { email, phone }) => {
        this.afterOrder.handleAfterPostOrderJson(answer);
        Object.assign(this.hostTakeover, { guestEmail: email, guestPhone: phone });
      },
    });
  }

  private road(): Road {
    const { isEShop, overrideMode, court, navParams } = this.state;
    const { groupId, courtId } = this.context;
    // overrideMode is tested before court, so a bill keeps its own road even when a court is set.
    if (overrideMode) return { kind: 'bill', isEShop, spot: navParams.get('spot'), groupId };
    return court ? { kind: 'court', isEShop, courtId } : { kind: 'order', isEShop };
  }

  private async record(order: Order, result: PaymentStartResult): Promise<OrderRecord | null> {
    if (!(await firstValueFrom(this.addressTakeover.settled()))) {
      // The next price says so, and asks for the address.
      this.state.askForPrice();
      return null;
    }
    const { payload, payments, context } = this;
    // chargeOf can still give null, since an e-wallet gets through placeOrder without a charge.
    // That null and the one for a free payment both fall to defaultCharge below, which takes the
    // finished record and so has to come after forPlacing.
    const charge = payments.isPaymentFree ? null : chargeOf(payments, result);
    // Falsy without overrideMode or without a spot; the spread below then adds neither spot nor
    // groupId.
    const spot = this.state.overrideMode && this.state.navParams.get('spot');
    const record = await payload.forPlacing(order, result);
    return {
      ...record,
      ...(spot && { spot, groupId: context.groupId }),
      charge: charge ?? defaultCharge(record, payload.getTrackerSource(), context.brandId),
    };
  }
}
