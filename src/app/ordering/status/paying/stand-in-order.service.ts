import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { GuardsCheckEnd, Router } from '@angular/router';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { OrderContext } from '../../../core/context/order/order-context';
import { injectLater } from '../../../core/inject-later';
import { OrderManager } from '../../../engine/order/order-manager';
import { Data } from '../../../model/data';
import { Order } from '../../../model/order/order';
import type { OrderMode } from '../../../model/order/order-mode';
import type { PlacedOrder } from '../../../model/order/placed-order';
import type { Store } from '../../../model/store/store';
import { hasOutletPart, paramsToObject, pathOf } from '../../../platform/navigation/address';
import { addressForOthers } from '../../../platform/navigation/query-scope';
import { RouteGuardService } from '../../../platform/navigation/route-guard.service';
import { CheckoutOrderContext } from '../../checkout/page/checkout-order-context';

interface Due {
  record: PlacedOrder;
  store: Store;
  mode: OrderMode;
  /** The parameter of the checkout's address that asks for this order. */
  asked: 'repayment' | 'overrideMode';
  /** Where the guest was. A provider leads back there, since no visit can begin at the checkout. */
  sourceUrl: string;
}

const CHECKOUT = /\/checkout\b/;
const AFTER_POSTING = /\/(secure-verify|pendingOrder)\b/;

/**
 * Lets a placed order stand in the cart's place while the guest pays for it. The cart is put aside,
 * stays the saved one, and is back as soon as the guest leaves the payment unpaid.
 */
@Injectable({ providedIn: 'root' })
export class StandInOrderService {
  private readonly bus = inject(SubscribeService);
  private readonly orderManager = inject(OrderManager);
  private readonly orderContext = inject(OrderContext);
  private readonly checkoutContext = injectLater(CheckoutOrderContext);
  private readonly routeGuard = inject(RouteGuardService);
  private readonly router = inject(Router);

  /** Outlives a return of the cart: the guest may come forward to the checkout again. */
  private due?: Due;
  private isStanding = false;

  constructor() {
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      // The last moment before the next page reads the order.
      if (event instanceof GuardsCheckEnd && event.shouldActivate) this.follow(event.url);
    });
  }

  /** Before the checkout opens with `repayment`. */
  repay(record: PlacedOrder, store: Store, mode: OrderMode): void {
    this.standIn({ record, store, mode, asked: 'repayment', sourceUrl: this.markPage() });
  }

  /** Before the checkout opens with `overrideMode`, or the dialog that leads there. */
  payBill(record: PlacedOrder, store: Store, mode: OrderMode): void {
    this.standIn({ record, store, mode, asked: 'overrideMode', sourceUrl: this.markPage() });
  }

  /** Whether the table has ordered more since its bill was opened. Then that makes way for this one. */
  renewBill(record: PlacedOrder): boolean {
    const { due } = this;
    if (!due || record.grandTotal === due.record.grandTotal) return false;
    this.standIn({ ...due, record });
    this.bus.next('order', this.orderManager.order ?? null);
    return true;
  }

  /** Who reloads the checkout, or steps back from a provider, comes to this page as well. */
  private markPage(): string {
    this.routeGuard.saveCheckpoint(this.router.url);
    return addressForOthers(location.href);
  }

  private standIn(due: Due): void {
    const { record, store, mode, asked, sourceUrl } = (this.due = due);
    const { orderManager } = this;
    const order = Data.toData(Order, { ...record, sourceUrl });
    this.isStanding = true;
    Object.assign(this.orderContext, { storeId: store.id, mode });
    if (asked === 'repayment') return orderManager.holdPlacedOrder(order, store);

    // A bill is priced again, and the checkout looks for its lines in the store's manager.
    orderManager.putCartAside();
    orderManager.createOrder(store, mode);
    orderManager.reconstructOrder(order);
    orderManager.order = order;
    this.checkoutContext().payments = store.brand?.payments ?? [];
  }

  private follow(address: string): void {
    // Paying has ended the order, and the order manager has seen to the cart.
    if (this.isStanding && !this.orderManager.isCartAside) {
      this.isStanding = false;
      this.due = undefined;
    }
    if (!this.due) return;

    const path = pathOf(address);
    if (CHECKOUT.test(path) && paramsToObject(address)[this.due.asked]) {
      if (!this.isStanding) this.standIn(this.due);
    } else if (this.isStanding && !AFTER_POSTING.test(path) && !hasOutletPart(address)) {
      this.isStanding = false;
      this.orderManager.takeCartBack();
    }
  }
}
