import { type Id, sameId } from '../../../model/id';
import { MathUtil } from '../../../model/math-util';
import { Order } from '../../../model/order/order';
import type { OrderItem } from '../../../model/order/order-item';
import type { Store } from '../../../model/store/store';
import { cloneDeep } from '../../../util/clone-deep';
import type { StoreOrderManager } from '../store-order-manager';
import { sumLines } from '../totals';
import { addUp, calculateOrderSafe, partTerms } from './part-pricing';

/**
 * An order whose lines belong to several stores. One of them, the master, sets its charges, taxes
 * and currency. It can be split into an order for each store.
 */
export class MultiStoreOrder {
  stores: Store[] = [];
  /** They tell the parts of an order apart. */
  readonly letter = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';

  constructor(private readonly manager: StoreOrderManager) {}

  setStores(stores: Store[], masterStoreId?: Id): void {
    this.stores = stores;
    if (this.manager.order) this.manager.order.multi = true;
    if (masterStoreId) this.manager.master = this.getStore(masterStoreId);
  }

  /** One of the `stores`, else the one at which the order began. */
  getStore(id: Id | undefined): Store {
    return this.stores.find((store) => sameId(store.id, id)) ?? this.manager.store;
  }

  /** A priced order for each store. Together they come to what the whole order does. */
  getMultiOrders(order: Order, masterStoreId?: Id): Order[] {
    if (!order.multi) return [order];
    const master = masterStoreId ? this.getStore(masterStoreId) : this.manager.getMasterStore();
    const terms = { ...this.manager.terms, menu: master.menu, currency: master.currency };
    const whole = calculateOrderSafe(cloneDeep(order), terms, true);
    const parts = linesByStore(whole).map((lines, index) =>
      calculateOrderSafe(this.makePart(whole, lines, index), partTerms(terms), index === 0),
    );
    addUp(parts, whole);
    return parts;
  }

  /** The number of the part at `index`: "12A", "12B". */
  getOrderNumber(orderNo: string, index: number): string {
    return orderNo + this.letter.charAt(index);
  }

  private makePart(whole: Order, orderitems: OrderItem[], index: number): Order {
    const storeId = orderitems[0].storeId ?? whole.storeId;
    const part = Object.assign(new Order(), cloneDeep({ ...whole, orderitems: [] }), {
      orderitems,
      storeId,
      backendId: whole.orderNo,
      orderNo: this.getOrderNumber(whole.orderNo ?? '', index),
      printers: this.getStore(storeId).printers ?? [],
    });
    const share = whole.total && sumLines(part).total / whole.total;
    part.discount = MathUtil.round(whole.discount * share, 2);
    // The first part bears what the order pays once.
    if (index > 0) part.shipping = part.usedPointsToMoney = 0;
    return part;
  }
}

function linesByStore(order: Order): OrderItem[][] {
  const lists = new Map<string, OrderItem[]>();
  for (const line of order.orderitems) {
    const store = String(line.storeId ?? order.storeId);
    lists.set(store, [...(lists.get(store) ?? []), line]);
  }
  return [...lists.values()];
}
