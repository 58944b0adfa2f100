import { inject } from '@angular/core';
import { yieldToScheduler } from '../../core/backend/storage/json-worker-pool';
import { NativeStorageService } from '../../core/shell/native-storage.service';
import type { Id } from '../../model/id';
import type { Order } from '../../model/order/order';
import type { TrackedRecord } from '../../util/tracked-values';
import { AnalyticsBase } from './analytics-base';
import {
  itemRecord,
  type Listing,
  newStyleItemRecord,
  orderItemRecord,
  orderRecord,
} from './records/ecommerce-records';
import {
  formatDateDDMMYY,
  formatTimeHHMM,
  purchaseRecord,
  type PurchaseRecord,
  purchaseWebForm,
  visitRecord,
} from './records/purchase-records';
import { asOrderIds, withOrderId } from './records/reported-orders';
import {
  getEnName,
  getName,
  type TrackedOrder,
  type TrackedOrderItem,
} from './records/tracked-things';
import { TuneService } from './tune.service';

type PurchaseEvent = 'purchase' | 'payment_success' | 'order_success';

/** The records of items and orders, and the three events that a placed order sends once each. */
export abstract class EcommerceAnalytics extends AnalyticsBase {
  private readonly nativeStorageService = inject(NativeStorageService);
  private readonly tuneService = inject(TuneService);

  /** Checks wait for each other, or two screens that report an order at once would both pass. */
  private lastCheck: Promise<unknown> = Promise.resolve();

  readonly getName = getName;
  readonly getEnName = getEnName;
  readonly formatDateDDMMYY = formatDateDDMMYY;
  readonly formatTimeHHMM = formatTimeHHMM;

  makeItemJo(
    category: Listing[0],
    group: Listing[1],
    item: Listing[2],
    withAddons = true,
  ): TrackedRecord {
    return itemRecord(this.context, [category, group, item], withAddons);
  }

  makeNewItemJo(...listing: Listing): TrackedRecord {
    return newStyleItemRecord(this.context, listing);
  }

  makeOrderItemJo(orderItem: TrackedOrderItem, newStyle = false) {
    return orderItemRecord(this.context, orderItem, newStyle);
  }

  makeOrderJo(order: TrackedOrder, newStyle = false) {
    return orderRecord(this.context, order, newStyle);
  }

  makePurchaseOrderJo(order: Order, newStyle = false): PurchaseRecord {
    const { currency, store } = this.context;
    return purchaseRecord(
      { currency, store, native: this.platformService.isNative() },
      order,
      newStyle,
    );
  }

  trackPaymentSuccess(order: Order): Promise<void> {
    return this.reportOnce('payment_success', order, (purchase) =>
      this.track('event', 'payment_success', purchase),
    );
  }

  trackOrderSuccess(order: Order): Promise<void> {
    return this.reportOnce('order_success', order, (purchase) => {
      // In this order: tracking adds the user to the record, and the conversion reads it there.
      this.track('event', 'order_success', purchase);
      this.tuneService.convertOrder(order.id, purchase);
    });
  }

  trackPurchase(order: Order): Promise<void> {
    return this.reportOnce('purchase', order, (purchase) => {
      const webForm = purchaseWebForm(order, this.makePurchaseOrderJo(order, true));
      if (this.canNewWebTrack('purchase', webForm)) return;
      this.engage('GES', visitRecord(order, purchase));
      this.track('event', 'purchase', purchase);
    });
  }

  /** Answers true the first time that an order is named for an event on this device, and notes it. */
  checkSetDup(kind: string, orderId: Id | null | undefined): Promise<boolean> {
    const check = this.lastCheck.then(async () => {
      const key = `${kind}-ga`;
      const reported = await this.reportedOrders(key);
      if (reported.includes(orderId)) return false;
      const orderIds = withOrderId(reported, orderId);
      this.configService.setLocal(key, orderIds);
      await this.nativeStorageService.setStorage(key, orderIds).catch(() => null);
      return true;
    });
    this.lastCheck = check.catch(() => null);
    return check;
  }

  /** The app's storage comes first there: the phone app and its ordering browser share only that. */
  private async reportedOrders(key: string): Promise<unknown[]> {
    const shared = this.inApp
      ? await this.nativeStorageService.getStorage(key).catch(() => null)
      : null;
    return asOrderIds(shared) ?? asOrderIds(this.configService.getLocal(key)) ?? [];
  }

  private reportOnce(
    kind: PurchaseEvent,
    order: Order,
    send: (purchase: PurchaseRecord) => void,
  ): Promise<void> {
    return this.zone.runOutsideAngular(async () => {
      try {
        await yieldToScheduler();
        if (!(await this.checkSetDup(kind, order.id))) return;
        const purchase = this.makePurchaseOrderJo(order);
        if (String(purchase.value) === '0') console.warn('order.grandTotal = 0');
        else send(purchase);
      } catch {
        // The order is placed; a lost report must not disturb the guest.
      }
    });
  }
}
