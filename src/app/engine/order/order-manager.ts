import { inject, Injectable } from '@angular/core';
import type { Id } from '../../model/id';
import type { Item } from '../../model/menu/item';
import type { OrderItem } from '../../model/order/order-item';
import type { OrderAction } from '../../platform/container/links/order-action';
import { linesOf } from '../cart/order-lines';
import { InventoryManager } from '../menu/inventory-manager';
import { StoreOrders } from './manager/store-orders';
import type { StoreOrderManager } from './store-order-manager';

/** The arguments of an operation of the store manager. */
type Args<Name extends keyof StoreOrderManager> = StoreOrderManager[Name] extends (
  ...args: infer A
) => unknown
  ? A
  : never;

/**
 * The current order, and the choices that the checkout collects for it. The lines are kept by one
 * `StoreOrderManager` per store; in a food court `order` only sums up its `subs`. Operations on
 * lines go to the active manager, and answer nothing while there is none. How an order starts
 * stands in `StoreOrders`; how it waits and ends, in `OpenOrder`.
 */
@Injectable({ providedIn: 'root' })
export class OrderManager extends StoreOrders {
  private readonly inventory = inject(InventoryManager);

  /** Set on the manager in which rewards are being chosen: its `findOrderItem` finds those. */
  findsUnlockLines = false;

  /**
   * Lets `move` put rewards into the order. A reload drops them and they are taken anew, so only
   * giving one up for another makes a new order.
   */
  takeRewards(move: () => void): void {
    const { order } = this;
    const [formerUuid, formerLines] = [order?.uuid, [...linesOf(order)]];
    move();
    this.calculateCourtOrder();
    if (!order || !formerLines.every((line) => linesOf(order).includes(line))) return;
    order.uuid = formerUuid;
    void this.orderContext().save();
  }

  /** Runs the actions marked `auto` and hands the others to the callback. */
  processActions(
    actions: readonly OrderAction[] | null | undefined,
    callback?: (action: OrderAction) => void,
  ): void {
    for (const action of actions ?? []) {
      if (action.auto) this.runAction(action);
      else callback?.(action);
    }
  }

  addOrderItem(...args: Args<'addOrderItem'>) {
    return this.change((manager) => manager.addOrderItem(...args));
  }

  addExistingOrderItem(line: OrderItem) {
    return this.change((manager) => manager.addExistingOrderItem(line));
  }

  duplicateOrderItem(line: OrderItem) {
    return this.change((manager) => manager.duplicateOrderItem(line));
  }

  replaceOrderItem(...args: Args<'replaceOrderItem'>) {
    return this.change((manager) => manager.replaceOrderItem(...args));
  }

  refreshOrderItem(line: OrderItem) {
    return this.change((manager) => manager.refreshOrderItem(line));
  }

  addSingleItem(...args: Args<'addSingleItem'>) {
    return this.change((manager) => manager.addSingleItem(...args));
  }

  addSingleItemById(id: Id) {
    return this.change((manager) => manager.addSingleItemById(id));
  }

  reverseLookupItem(id: Id) {
    return this.change((manager) => manager.reverseLookupItem(id));
  }

  minusOrderItem(...args: Args<'minusOrderItem'>) {
    return this.change((manager) => manager.minusOrderItem(...args));
  }

  /** The paid line of a single item, which further units may join. */
  findOrderItem(item: Item, anyModifiers = true): OrderItem | null {
    return this.manager?.findOrderItem(item, anyModifiers, !this.findsUnlockLines) ?? null;
  }

  createOrderItem(...args: Args<'createOrderItem'>) {
    return this.manager?.createOrderItem(...args);
  }

  /** True when it would be too many. */
  checkAddItemMax(...args: Args<'checkAddItemMax'>) {
    return this.manager?.checkAddItemMax(...args);
  }

  /** True when it would be too many. */
  checkOrderMaxItem(extra = 0) {
    return this.manager?.checkOrderMaxItem(extra);
  }

  getQuantity(item: Pick<Item, 'id'>) {
    return this.manager?.getQuantity(item);
  }

  getPreparetionTime() {
    return this.manager?.getPreparetionTime();
  }

  /** The units in the active store's order. */
  getCount(): number {
    return this.manager?.count ?? 0;
  }

  isTakeout(): boolean {
    return this.mode === 'takeaway';
  }

  /** True when there is enough of the item. */
  checkInventory(item: Item | null | undefined, quantity?: number): boolean {
    return !item || !this.inventory.isSoldout(item, quantity);
  }

  getInv(item: Item) {
    return this.inventory.getInv(item);
  }

  /** Whether this order, which comes to nothing, may go to the checkout all the same. */
  isAllowCheckoutZeroTotal(amount: number | undefined): boolean {
    if (amount !== 0 || this.isEmpty()) return false;
    const allowed = (this.multi ? this.court : this.store?.menu)?.allowZeroTotalType;
    if (allowed?.some((type) => type === 'all' || type === this.mode)) return true;
    const types = new Set(linesOf(this.order).flatMap((line) => line.categoryType || []));
    return types.size === 1 && types.has('points');
  }

  isAllItemPoints(): boolean {
    const lines = linesOf(this.order);
    return lines.length > 0 && lines.every((line) => line.categoryType === 'points');
  }

  private change<T>(operation: (manager: StoreOrderManager) => T): T | undefined {
    if (!this.manager) return undefined;
    const result = operation(this.manager);
    this.followLines();
    return result;
  }

  private runAction({ action, params }: OrderAction): void {
    if (action === 'addItem' && params.itemId) this.addSingleItemById(params.itemId);
    if (action === 'addOrder') this.reconstructOrder(params.order);
    if (action === 'addOrderItem' && params.orderitem) {
      this.reconstructOrder({ orderitems: [params.orderitem] });
    }
    if (action === 'addDiscount' && params.code) this.setPromoCode(params.code);
  }
}
