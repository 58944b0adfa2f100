import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { v4 as uuid } from 'uuid';
import { ConfigService } from '../../core/backend/profile/config.service';
import { StorageService } from '../../core/backend/storage/storage.service';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { memberOf, type MemberRecord } from '../../core/context/member/member-record';
import { OrderContext } from '../../core/context/order/order-context';
import { injectLater } from '../../core/inject-later';
import { PlatformService } from '../../core/shell/platform.service';
import { type Id, sameId } from '../../model/id';
import type { Member } from '../../model/member/member';
import type { Item } from '../../model/menu/item';
import type { Order } from '../../model/order/order';
import type { OrderItem } from '../../model/order/order-item';
import type { OrderMode } from '../../model/order/order-mode';
import { pick } from '../../model/pick';
import type { Court } from '../../model/store/court';
import type { Store } from '../../model/store/store';
import type { OrderAction } from '../../platform/container/links/order-action';
import { linesOf } from '../cart/order-lines';
import { InventoryManager } from '../menu/inventory-manager';
import type { RebuildOptions, SavedOrder } from './lines/saved-lines';
import { newOrder, type OrderOptions } from './new-order';
import { OrderChoices } from './order-choices';
import { setOrderMember } from './order-member';
import { sumUp } from './pricing/court-sums';
import { deleteSavedCart, deleteSavedCarts } from './saved-carts';
import { StoreOrderManager } from './store-order-manager';

/** The arguments of an operation of the store manager. */
type Args<Name extends keyof StoreOrderManager> = StoreOrderManager[Name] extends (
  ...args: infer A
) => unknown
  ? A
  : never;

/** What belongs to the running cart, and steps aside with it. */
const CART_MEMBERS = [
  'order', 'store', 'mode', 'court', 'multi', 'managers', 'manager',
  'selectedOffers', 'bundledOffer', 'promoCode', 'promoCodes',
] as const; // prettier-ignore

type Cart = Pick<OrderManager, (typeof CART_MEMBERS)[number]>;

const withoutOrder = () => ({
  ...{ order: null, manager: null, mode: null, promoCode: null },
  ...{ managers: [], selectedOffers: [], promoCodes: [] },
});

/**
 * The current order, and the choices that the checkout collects for it. The lines are kept by one
 * `StoreOrderManager` per store; in a food court `order` only sums up its `subs`. Operations on
 * lines go to the active manager, and answer nothing while there is none.
 */
@Injectable({ providedIn: 'root' })
export class OrderManager extends OrderChoices {
  private readonly injector = inject(Injector);
  private readonly configs = inject(ConfigService);
  private readonly bus = inject(SubscribeService);
  private readonly platform = inject(PlatformService);
  private readonly inventory = inject(InventoryManager);
  private readonly storage = inject(StorageService);
  private readonly orderContext = injectLater(OrderContext);

  order?: Order | null;
  /** In a food court, the store last switched to. */
  store?: Store;
  mode?: OrderMode | null;
  court?: Court;
  /** Whether the order is a food court's. */
  multi = false;
  managers: StoreOrderManager[] = [];
  manager?: StoreOrderManager | null;
  /** Set on the manager in which rewards are being chosen: its `findOrderItem` finds those. */
  findsUnlockLines = false;

  private cartAside?: Cart;

  /** `order` is a bill or a placed order for now, and must not be saved in the cart's place. */
  get isCartAside(): boolean {
    return !!this.cartAside;
  }

  /** The order is the cart, or was placed from the one that waits aside: it ends that, too. */
  get isFromCart(): boolean {
    const waiting = this.cartAside?.order ?? this.orderContext().previousOrder;
    return !this.cartAside || sameId(waiting?.uuid, this.order?.uuid);
  }

  /** Starts an empty order at one store. */
  createOrder(
    store: Store,
    mode: OrderMode,
    options: OrderOptions | null = {},
    member?: Pick<Member, 'membership'> | null,
  ): Order {
    this.managers = [];
    this.multi = false;
    this.store = store;
    this.mode = mode;
    const manager = (this.manager = this.newManager());
    this.managers.push(manager);
    const order = manager.createOrder(store, mode, this.fillDefaultOptions(options ?? {}));
    manager.setUserPoints(member);
    return (this.order = order);
  }

  /** Starts a food-court order or turns it to another store. A cart never spans two courts. */
  createSwitchCourtOrder(
    court: Court,
    store: Store,
    mode: OrderMode,
    options: OrderOptions | null = {},
  ): void {
    const continues = this.multi && sameId(this.court?.id, court.id);
    if (this.multi && !continues && !this.isEmpty()) {
      console.log('ERROR: CANNOT SUPPORT CHANGE COURT');
      return;
    }
    const filled = this.fillDefaultOptions(options ?? {});
    // What was ordered from this very store on its own moves into the court's order.
    const own = this.multi ? null : this.findOm(store.id);
    if (!continues || !this.order) {
      this.managers = own ? [own] : [];
      this.order = newOrder(mode, filled, this.configs.getDeviceId());
      this.order.courtId = court.id;
      this.order.storeId = store.id;
      setOrderMember(this.order, this.member);
    }
    this.court = court;
    this.store = store;
    this.mode = this.order.type = mode;
    this.multi = true;

    this.manager = this.findOm(store.id) ?? this.addCourtManager(store, mode, filled);
    for (const manager of this.managers) {
      manager.mode = mode;
      if (manager.order) manager.order.type = mode;
    }
    this.manager.store = store;
    this.calculateCourtOrder();
    if (own?.order?.orderitems.length) void this.saveInCourt(own.order.uuid);
  }

  /** Brings a food court's order to what its stores' orders come to. */
  calculateCourtOrder(): void {
    if (!this.multi || !this.order) return;
    const subs = this.managers.flatMap(({ order }) => order ?? []);
    sumUp(this.order, subs);
  }

  /** Somebody has signed in or out: tells every order, also that of a cart which waits aside. */
  updateMember(): void {
    for (const { managers, multi, order } of this.carts) {
      for (const manager of managers) manager.setMember(this.member);
      if (multi && order) setOrderMember(order, this.member);
    }
  }

  /** Tells every order what the member can spend. Lines that were paid with points stay. */
  setMemberPoints(...args: Args<'setUserPoints'>): void {
    for (const { managers } of this.carts) {
      for (const manager of managers) manager.setUserPoints(...args);
    }
  }

  /** Makes room for a table's bill or a placed order. The cart waits, and stays the saved one. */
  putCartAside(): void {
    this.cartAside ??= pick(this, CART_MEMBERS);
    this.forgetOrder();
    this.bundledOffer = [];
    this.multi = false;
  }

  /** Holds an order that stands, to pay for it again. Its lines and figures stay as they came. */
  holdPlacedOrder(order: Order, store: Store | undefined): void {
    this.putCartAside();
    this.order = order;
    this.store = store;
    this.mode = order.type;
  }

  /** Drops the bill or the placed order; the cart is as it was. Does nothing when none waits. */
  takeCartBack(): void {
    if (!this.cartAside) return;
    Object.assign(this, this.cartAside);
    // Published while it still counts as aside: saving "no order" would delete an unopened cart.
    this.bus.next('order', this.order ?? null);
    this.cartAside = undefined;
  }

  /**
   * Ends the order, and its saved cart with it; before any order is open, every saved cart. A cart that
   * waits aside comes back instead, unless the ended order was placed from it.
   */
  clear(): void {
    if (!this.isFromCart) return this.takeCartBack();
    const uuid = this.order?.uuid;
    this.cartAside = undefined;
    this.forgetOrder();
    this.bus.next('order', null);
    const deleting = uuid ? deleteSavedCart(this.storage, uuid) : this.deleteEverySavedCart();
    deleting.catch((error) => console.warn('Saved carts were not deleted', error));
    this.orderContext().clearPreviousOrder();
  }

  /** A member's carts, also those that wait, are not for whoever comes next. The open order goes on. */
  async emptyEveryCart(): Promise<void> {
    this.clearOrderItems();
    await this.deleteEverySavedCart();
    // Only now: as a visit begins, it is still being read.
    this.orderContext().clearPreviousOrder();
  }

  /** Ends the cart that has become the order with this `uuid`, also one that waits, and no other. */
  async endCart(uuid: string): Promise<void> {
    const cart: Cart = this.cartAside ?? this;
    if (cart.order?.uuid === uuid) {
      Object.assign(cart, withoutOrder());
      if (cart === this) this.bus.next('order', null);
    }
    await deleteSavedCart(this.storage, uuid);
    // Only now: as a visit begins, it is still being read.
    if (this.orderContext().previousOrder?.uuid === uuid) this.orderContext().clearPreviousOrder();
  }

  private deleteEverySavedCart(): Promise<void> {
    // Lines that are added while the saved carts are being listed save a new one, which stays.
    const inUse = () => (this.isEmpty() ? null : this.orderContext().contextId);
    return deleteSavedCarts(this.storage, inUse);
  }

  /** Empties the order of every store. */
  clearOrderItems(track = false): void {
    for (const manager of this.managers) manager.clearOrderItems(track);
    this.calculateCourtOrder();
    this.endRemarkOfNothing();
  }

  /** What a member has written is not for whoever comes next. */
  forgetRemark(): void {
    for (const { order } of this.carts) if (order) order.note = undefined;
  }

  /**
   * Adds the lines of a saved order, and takes its remark over. The `subs` of a food court replace
   * those of their stores.
   */
  reconstructOrder(
    record: SavedOrder | null | undefined,
    dropUnlock = true,
    options?: RebuildOptions | null,
  ): void {
    const { uuid: savedUuid, note } = record ?? {};
    if (this.order && note) this.order.note = note;
    if (this.multi && record?.subs?.length) {
      for (const sub of record.subs) {
        this.courtManagerOf(sub.storeId)?.reconstructOrder(sub, true, dropUnlock, options);
      }
      if (this.order && savedUuid) this.order.uuid = savedUuid;
    } else {
      const manager = this.findOm(record?.storeId) ?? this.manager;
      manager?.reconstructOrder(record, false, dropUnlock, options);
      if (this.multi) void this.saveInCourt(savedUuid);
    }
    this.calculateCourtOrder();
    // Each line has saved the cart under a new `uuid`. The next start must find this one again.
    if (savedUuid && savedUuid === this.order?.uuid) void this.orderContext().save();
  }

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

  /** The manager of a store. */
  findOm(storeId: Id | null | undefined): StoreOrderManager | null {
    return this.managers.find(({ store }) => sameId(store.id, storeId)) ?? null;
  }

  /** Makes the store's manager the active one, if it has one. */
  switchManager(storeId: Id | null | undefined): void {
    this.manager = this.findOm(storeId) ?? this.manager;
  }

  getActiveManager(): StoreOrderManager | null | undefined {
    return this.manager;
  }

  getManagers(): StoreOrderManager[] {
    return this.managers;
  }

  getStoreFromActiveManager(): Store | undefined {
    return this.manager?.store;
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

  isEmpty(): boolean {
    return linesOf(this.order).length === 0;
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

  /** To an order, a guest who is known by the device alone is nobody. */
  private get member(): MemberRecord | null {
    return memberOf(this.bus.get('member'));
  }

  /** A store's own cart has moved into its court's order. There it is saved now, and nowhere else. */
  private async saveInCourt(formerUuid?: string): Promise<void> {
    if (!formerUuid) return;
    await this.orderContext().save();
    await deleteSavedCart(this.storage, formerUuid);
  }

  private get carts(): Cart[] {
    return this.cartAside ? [this, this.cartAside] : [this];
  }

  private forgetOrder(): void {
    Object.assign(this, withoutOrder());
  }

  /** Notes in the options where the order comes from. */
  private fillDefaultOptions(options: OrderOptions): OrderOptions {
    const source = this.platform.getSource();
    const container = this.platform.getContainer();
    if (source) options.source = source;
    if (container) options.container = container;
    return options;
  }

  /** To the back end, a new `uuid` is a new order. */
  private renewCourtUuid(): void {
    if (this.multi && this.order) this.order.uuid = uuid();
  }

  private change<T>(operation: (manager: StoreOrderManager) => T): T | undefined {
    if (!this.manager) return undefined;
    const result = operation(this.manager);
    this.calculateCourtOrder();
    this.endRemarkOfNothing();
    return result;
  }

  /** The dishes that it was about have gone. Who rebuilds the order brings it back with them. */
  private endRemarkOfNothing(): void {
    if (this.order && this.isEmpty()) this.order.note = undefined;
  }

  private newManager(): StoreOrderManager {
    const create = () =>
      new StoreOrderManager({
        onLinesChanged: () => this.renewCourtUuid(),
        onMenuArrived: () => this.calculateCourtOrder(),
        pointsUsedElsewhere: () => this.pointsUsedBeside(manager),
      });
    const manager: StoreOrderManager = runInInjectionContext(this.injector, create);
    manager.setMember(this.member);
    return manager;
  }

  private pointsUsedBeside(manager: StoreOrderManager): number {
    const others = this.managers.filter((other) => other !== manager);
    return others.reduce((sum, { order }) => sum + (order?.usedPoints ?? 0), 0);
  }

  private addCourtManager(
    store: Store,
    mode: OrderMode,
    options?: OrderOptions,
  ): StoreOrderManager {
    const manager = this.newManager();
    const order = manager.createOrder(store, mode, options);
    // What the member can spend is known from the first store on.
    order.usablePoints = this.managers[0]?.order?.usablePoints ?? 0;
    this.managers.push(manager);
    // The cart is saved with each change of a line; it must list this store by then.
    this.calculateCourtOrder();
    return manager;
  }

  private courtManagerOf(storeId: Id | null | undefined): StoreOrderManager | null {
    const existing = this.findOm(storeId);
    if (existing) return existing;
    const store = this.court?.stores?.find(({ id }) => sameId(id, storeId));
    if (store && this.mode) return this.addCourtManager(store, this.mode);
    console.log('FAIL TO RECONSTRUCT SUB ORDER MISSING STORE');
    return null;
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
