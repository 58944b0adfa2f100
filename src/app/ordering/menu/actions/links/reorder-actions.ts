/*
 * Turns lines of earlier orders back into cart lines: it checks what can be had now, asks the
 * guest, lets the item gate decide and only then calls `reconstructOrder`. A refusal at any of
 * these steps leaves before the cart is touched. For a food court's order it first gathers the
 * open stalls, judges each line by its own stall and fills the cart stall by stall. Elsewhere,
 * reordered lines have their quantities converted by `countIncluded`; preorders go in as the
 * availability check returns them.
 */
import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, firstValueFrom } from 'rxjs';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { MainContext } from '../../../../core/context/main-context';
import { OrderContext } from '../../../../core/context/order/order-context';
import { SettingManager } from '../../../../core/context/setting-manager';
import { CartAvailability } from '../../../../engine/cart/cart-availability';
import { OrderContextManager } from '../../../../engine/loading/order-context-manager';
import { MenuManager } from '../../../../engine/menu/menu-manager';
import { OrderLimits } from '../../../../engine/order/order-limits';
import { OrderManager } from '../../../../engine/order/order-manager';
import { Data } from '../../../../model/data';
import { sameId } from '../../../../model/id';
import { Order } from '../../../../model/order/order';
import { OrderItem } from '../../../../model/order/order-item';
import { Store } from '../../../../model/store/store';
import { cloneDeep } from '../../../../util/clone-deep';
import { DELAYS } from '../../../../util/delays';
import { localized } from '../../../../util/localized';
import { wait } from '../../../../util/time/wait';
import { ItemGate } from '../../grid/item-gate';
import { MenuPrompts } from '../../page/state/menu-prompts';
import { CheckoutEntry } from '../checkout-entry';
import { Questions } from '../questions';

/** Brings earlier orders, or single lines of them, into the cart, as far as they can be had. */
export class ReorderActions {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  private readonly settingManager = inject(SettingManager);
  private readonly menuManager = inject(MenuManager);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly orderLimits = inject(OrderLimits);
  private readonly orderManager = inject(OrderManager);
  private readonly availability = inject(CartAvailability);
  private readonly prompts = inject(MenuPrompts);
  private readonly checkoutEntry = inject(CheckoutEntry);
  private readonly questions = new Questions();
  private readonly gate = new ItemGate();

  async addOrderItem(line: OrderItem): Promise<void> {
    const { t, context, orderManager } = this;
    // The first item of the first group lends the line its name; each step may be missing.
    const name = localized(line.groups?.[0]?.items?.[0], context.userLang);
    const question = t.instant('byod.pages.order-page.reorder-item-message');
    if (!(await this.questions.confirmAdding(name, question))) return;
    // Checked only after the guest has agreed, so a line that cannot be had is reported as the
    // answer to his yes.
    if (!this.isOnOffer(line, this.orderContext.store)) {
      return this.questions.tellUnavailable(name);
    }
    if (!(await this.gate.admitsLines([line]))) return;
    // Lines in a food court already count in full; converting them too would add the included
    // units twice.
    orderManager.reconstructOrder({ orderitems: [context.court ? line : countIncluded(line)] });
  }

  async addOrder(order: Order): Promise<void> {
    const { t, prompts, orderManager } = this;
    // The delay runs beside the fetching, not after it: the step lasts as long as the longer of
    // the two.
    const [stalls] = await Promise.all([this.fetchStalls(order), wait(DELAYS.reorder)]);
    // The whole method is queued again, not just its rest, so the stalls are fetched and checked
    // anew when the guest returns.
    if (!prompts.isPageShown) return prompts.add('link', () => this.addOrder(order));

    const { valid, invalid } = this.split(order, stalls);
    // Nothing is left to add, so the dialog only informs and its answer is ignored.
    if (invalid.length && !valid.length) {
      await this.questions.mayDrop(invalid, 'reorder');
      return;
    }
    // The order counts, as `&&` stops at the first refusal: first the reorder itself, then the
    // loss of lines if there are any, and the gate last, for the valid lines only.
    const agreed =
      (await this.questions.confirm(
        t.instant('byod.pages.order-page.reorder'),
        t.instant('byod.pages.order-page.reorder-message'),
      )) &&
      (!invalid.length || (await this.questions.mayDrop(invalid, 'reorder'))) &&
      (await this.gate.admitsLines(valid, stalls));
    if (!agreed) return;
    if (!order.subs?.length) {
      return orderManager.reconstructOrder({ orderitems: valid.map(countIncluded) });
    }
    // The stalls have to join the court's order before the loop addresses them by their store id.
    this.joinStalls(stalls);
    for (const { storeId } of order.subs) {
      const orderitems = valid.filter((line) => sameId(line.storeId, storeId));
      // With parts for stores 1, 2 and 3 and valid lines for 1, 1 and 3, store 1 gets two lines,
      // store 3 gets one, and no call is made for store 2.
      if (orderitems.length) orderManager.reconstructOrder({ storeId, orderitems });
    }
  }

  async addPreorder(order: Order): Promise<void> {
    const { availability, orderManager } = this;
    const time = this.directoryContext.getUnixTime();
    const checked = availability.checkAvailabilityOrderItemOnCart(time, null, null, order);
    if (!(await this.gate.admitsLines(checked.validOrder.orderitems))) return;
    if (checked.invalidOrderItems.length) {
      if (!(await this.questions.mayDrop(checked.invalidOrderItems, 'checkout'))) return;
      // Reached only when lines are dropped and the guest has agreed; a refusal above leaves the
      // cart as it was.
      orderManager.clearOrderItems();
    }
    orderManager.reconstructOrder(checked.validOrder);
    this.checkPreorderFlagAndNavigateToCheckout();
  }

  private checkPreorderFlagAndNavigateToCheckout(): void {
    const isDirect = this.settingManager.get('preorderDirectToCheckout');
    // Both must hold: the setting asks for it and the order limits allow a checkout. Otherwise the
    // cart is filled and no navigation follows.
    if (isDirect && !this.orderLimits.disableCheckout()) this.checkoutEntry.fromCartPanel();
  }

  /** The further stalls of a food court's order that are open, so that it comes back whole in its court. */
  private async fetchStalls(order: Order): Promise<Store[]> {
    const { orderContext, orderContextManager, orderManager, menuManager } = this;
    const { mode } = orderManager;
    if (!mode || !this.isInCourtOf(order)) return [];
    const fetched = (order.subs ?? []).map(({ storeId }) => {
      const known = orderManager.findOm(storeId)?.store;
      // A stall whose menu is already held needs no request, and a part without a store id cannot
      // make one.
      if (known?.menu || !storeId) return known;
      const menu = orderContextManager.getMenuWithoutChangeAnyContext(storeId, mode);
      // A failed request becomes an empty stream, and `firstValueFrom` would reject on that
      // without a default value. With undefined, one failing stall is filtered out below and does
      // not bring down `Promise.all` for the others.
      return firstValueFrom(menu.pipe(catchError(() => EMPTY)), { defaultValue: undefined });
    });
    const stalls = await Promise.all(fetched);
    // Asked again because the guest may have moved to another court while the menus were loading.
    if (!this.isInCourtOf(order)) return [];
    // The open store is left out because `split` and `joinStalls` add it themselves.
    return stalls.filter(
      (stall): stall is Store =>
        !!stall?.menu &&
        !sameId(stall.id, orderContext.storeId) &&
        !stall.closed &&
        Store.isOpeningHours(stall, menuManager.getTime(stall)),
    );
  }

  private isInCourtOf({ courtId }: Order): boolean {
    return sameId(this.context.court?.id, courtId);
  }

  /** Gives each of them its part of the court's order, and leaves the open one active. */
  private joinStalls(stalls: Store[]): void {
    const { context, orderContext, orderManager } = this;
    const { mode } = orderManager;
    if (!context.court || !orderContext.store || !mode) return;
    // The open store has to stay last; a stall after it would end up as the active one.
    for (const stall of [...stalls, orderContext.store]) {
      orderManager.createSwitchCourtOrder(context.court, stall, mode);
    }
  }

  /** Without a menu no line is either. A food court's order has plain records for its lines. */
  private split(order: Order, stalls: Store[]): { valid: OrderItem[]; invalid: OrderItem[] } {
    const { store } = this.orderContext;
    // An order without parts serves as its own single part, so both kinds take the same path
    // below.
    const parts = order.subs?.length ? order.subs : [order];
    const lines = (store?.menu ? parts : []).flatMap(({ storeId, orderitems }) =>
      Data.toDataArray(OrderItem, orderitems).map((line) => Object.assign(line, { storeId })),
    );
    lines.forEach((line) => OrderItem.flattenItems(line));
    const short = this.availability.checkOutOfStockOrder(
      Object.assign(new Order(), { orderitems: lines }),
    );
    // The line keeps what it is short of, though it counts as invalid below.
    for (const { oi, oosItems } of short) if (OrderItem.isSet(oi)) oi.oosItems = oosItems;

    // Stalls may share the ids of their dishes: the open one does not serve for one that is closed.
    const isByStall = !!order.subs?.length && this.isInCourtOf(order);
    // With store 1 open and stall 3 fetched, a line of store 2 finds no store, and `isOnOffer`
    // then returns false for it.
    const storeOf = ({ storeId }: OrderItem) =>
      isByStall ? [store, ...stalls].find((stall) => sameId(stall?.id, storeId)) : store;
    // The stock check's entries are matched by identity, so the lines must not be copied between
    // that check and this one.
    const isValid = (line: OrderItem) =>
      !short.some(({ oi }) => oi === line) &&
      this.isOnOffer(line, storeOf(line)) &&
      this.hasMainItem(line);
    const valid = lines.filter(isValid);
    return { valid, invalid: lines.filter((line) => !valid.includes(line)) };
  }

  /** A parent of variations does not say which of them is meant. */
  private hasMainItem({ items: [item] }: OrderItem): boolean {
    const { orderManager } = this;
    // Only the line's first item is looked at; a line without one is invalid.
    if (!item || item.variations?.length) return false;
    return orderManager.checkInventory(item, orderManager.getQuantity(item));
  }

  private isOnOffer(line: OrderItem, store?: Store | null): boolean {
    const { orderManager, availability, menuManager } = this;
    if (!store?.menu) return false;
    // Taken from the line's own store, since each stall is judged by its own time.
    const time = menuManager.getTime(store);
    return availability.isOrderItemValid(store, store.menu, orderManager.mode, line, time);
  }
}

/**
 * A placed order counts only the units beyond those that an item includes, as it was sent; a cart
 * counts them all. The orders of a food court's stores travel in full.
 */
function countIncluded(placed: OrderItem): OrderItem {
  // The copy keeps the placed order as it was; adding to the original would raise its counts again
  // with each reorder.
  const line = cloneDeep(placed);
  // An item sent with quantity 1 and a `baseQty` of 2 becomes 3 in the cart; without a `baseQty`
  // it stays at 1.
  for (const item of OrderItem.getFlattenItems(line, true)) item.quantity += item.baseQty || 0;
  return line;
}
