import { inject } from '@angular/core';
import { v4 as uuid } from 'uuid';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { unitTotal } from '../../model/builders/unit-total';
import { type Id, sameId } from '../../model/id';
import type { Order } from '../../model/order/order';
import type { OrderItem } from '../../model/order/order-item';
import type { Store } from '../../model/store/store';
import { isPacked } from './pricing/charges';
import { payable } from './pricing/precision';
import {
  priceSubOrder,
  splitByStore,
  subOrderDeliveryCharge,
  subOrderTakeawayCharge,
} from './pricing/split-order';
import { pointsValue } from './pricing/taxes';
import type { Settings, Terms } from './pricing/terms';
import { calculateTotals } from './totals';

/** The money half of `StoreOrderManager`: it applies the rules of `totals.ts` to one store's order. */
export abstract class OrderCalculator {
  protected readonly bus = inject(SubscribeService);

  order?: Order | null;
  abstract store: Store;
  /** The store whose charges, taxes and currency hold for an order over several stores. */
  master?: Store;
  stores: Store[] = [];
  /** The settings of the first menu that the order saw. */
  menuSettings: Settings = {};
  /** The money value of one point. */
  pointsFactor?: number;
  /** The suffixes of sub-order numbers. */
  letter = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';

  /** Units in the order, without accessories. */
  count = 0;
  /** The items total. */
  total = 0;
  /** Units by the id of the main item. */
  quantities: Record<string, number> = {};

  /** Brings the line of takeaway containers to what the other lines need. */
  protected abstract updatePackageLine(): void;

  /** The order, for operations that make no sense without one. */
  protected get current(): Order {
    if (!this.order) throw new Error('There is no order yet');
    return this.order;
  }

  private get terms(): Terms {
    const { menu, currency } = this.getMasterStore();
    return {
      menu,
      currency,
      settings: this.menuSettings,
      taxIgnoreDiscount: this.store.menu?.settings?.taxIgnoreDiscount,
      pointsFactor: this.pointsFactor,
    };
  }

  getMasterStore(): Store {
    return this.master ?? this.store;
  }

  /** One of the `stores`, else the order's own. */
  getStore(id: Id | undefined): Store {
    return this.stores.find((store) => sameId(store.id, id)) ?? this.store;
  }

  isEmpty(): boolean {
    return !this.order?.orderitems.length;
  }

  /** Prices the order anew, gives it a new `uuid` and publishes it. */
  calculate(_track = true): void {
    const order = this.current;
    if (isPacked(order)) this.updatePackageLine();
    const { count, total, quantities } = calculateTotals(order, this.terms);
    this.count = count;
    this.total = total;
    this.quantities = quantities;
    order.uuid = uuid();
    this.bus.next('order', order);
  }

  /** The same as `calculate`: it is always the manager's own order that is priced. */
  calculateOrder(_order?: Order | null, track = true): void {
    this.calculate(track);
  }

  /** Brings the totals up to date after the order's discount has changed. */
  calcDiscountGrandTotal(order?: Order): void {
    this.calculateOrder(order);
  }

  /** Sets the price of one unit of the line. */
  calculateOrderItem(line: OrderItem): void {
    line.total = unitTotal(line.items);
  }

  /** What is left to pay after the points; may be negative. */
  getNetAmount(): number {
    return payable(this.current.grandTotal - pointsValue(this.current, this.terms), this.terms);
  }

  /** An order over several stores as one priced sub order per store. */
  getMultiOrders(order: Order, masterStoreId?: Id): Order[] {
    if (!order.multi) return [order];
    const subs = splitByStore(order, (index) => this.getOrderNumber(order.orderNo ?? '', index));
    for (const [index, sub] of subs.entries()) {
      this.calculateOrderSafe(sub, this.getStore(masterStoreId), index === 0);
      sub.printers = this.getStore(sub.storeId).printers ?? [];
    }
    return subs;
  }

  /** The number of the sub order at `index`: "12A", "12B". */
  getOrderNumber(orderNo: string, index: number): string {
    return orderNo + this.letter.charAt(index);
  }

  /** Prices a sub order. Only the `first` pays what is charged once per order. */
  calculateOrderSafe(order: Order, store: Store, first: boolean): Order {
    return priceSubOrder(order, this.getHandlingSafe(order, store, first), store.menu);
  }

  getHandlingSafe(order: Order, store: Store, first: boolean): number {
    if (this.isEmpty()) return 0;
    const takeaway = this.handleTakeawayChargeSafe(order, store, first);
    return takeaway + this.handleDeliveryChargeSafe(order, store, first);
  }

  handleTakeawayChargeSafe(order: Order, store: Store, first: boolean): number {
    return subOrderTakeawayCharge(order, store.menu, first);
  }

  handleDeliveryChargeSafe(order: Order, store: Store, first: boolean): number {
    return subOrderDeliveryCharge(order, store.menu, first);
  }
}
