import { inject, Injectable } from '@angular/core';
import type { OrderManager } from '../../../engine/order/order-manager';
import { Data } from '../../../model/data';
import { type Id, sameId } from '../../../model/id';
import type { Category } from '../../../model/menu/category';
import type { CategoryGroup, Menu } from '../../../model/menu/menu';
import { type Courier, Order } from '../../../model/order/order';
import { isAtTable, type OrderMode } from '../../../model/order/order-mode';
import type { OrderData } from '../../../model/order/order-record';
import type { PlacedOrder } from '../../../model/order/placed-order';
import { pickSet } from '../../../model/pick';
import type { Brand } from '../../../model/store/brand';
import type { Court } from '../../../model/store/court';
import type { Pos } from '../../../model/store/pos';
import type { Store } from '../../../model/store/store';
import { CacheMapService } from '../../../util/caching/cache-map.service';
import { cloneDeep } from '../../../util/clone-deep';
import { globalContext } from '../../../util/tessaly';
import { injectLater } from '../../inject-later';
import { DEEP_LINK_SERVICE, MENU_MANAGER, ORDER_MANAGER } from '../../upper-services';
import { BaseContext } from '../base-context';
import type { BusEvents, BusValue } from '../bus/bus-events';
import type { PaymentConfig } from '../init/init-document';
import { ecreditOf } from '../member/ecredit';
import { MemberContext } from '../member/member-context';
import { onSignOut } from '../member/sign-outs';
import {
  type Behavior,
  groupCategories,
  includesId,
  type OrderSession,
  type SavedCart,
} from './order-session';
import { PreOrderContext } from './pre-order-context';

/**
 * The current ordering session: store, menu, mode, table and payment. It saves the cart, so that
 * it survives a reload, and must not exist before the first init document, which gives its key.
 */
@Injectable({ providedIn: 'root' })
export class OrderContext extends BaseContext<SavedCart> {
  private readonly memberContext = inject(MemberContext);
  private readonly menuManager = injectLater(MENU_MANAGER);
  private readonly deepLinkService = injectLater(DEEP_LINK_SERVICE);
  private readonly findOrderManager = injectLater(ORDER_MANAGER);
  private readonly findPreOrderContext = injectLater(PreOrderContext);
  private readonly courtStores = new Map<string, Store>();

  store?: Store | null;
  storeId?: string | number | null;
  court?: Court | null;
  courtId?: string | number | null;
  brand?: Brand;
  pos?: Pos;
  mode?: OrderMode | null;
  /** The session only shows the menu. */
  viewMode = false;
  /** The flow is bound to one store. */
  fixedStoreId = false;
  confirmedStore = false;
  confirmedMode = false;

  /** The table. */
  spot?: string | null;
  seats?: number | null;
  /** The key of the table's link. */
  key?: string | null;
  session?: OrderSession | null;
  behavior?: Behavior | null;

  menu?: Menu | null;
  slimMenu?: Record<string | number, Store> | null;
  availableCategories: Category[] | null = null;
  cgroups: CategoryGroup[] = [];
  currenCatGroup: CategoryGroup | null = null;
  currentCategory?: Category | null;
  /** The verification groups that the user has passed. */
  verified: (string | number)[] = [];
  personalMenu = false;
  /** The order was rebuilt, and the menu page must refresh. */
  refreshMenu = false;
  /** The store whose menu was prepared last. */
  lastStoreId: string | number | null = null;

  /** The saved order, until it is offered back. */
  previousOrder?: SavedCart['order'] | null;
  private saved: SavedCart = {};
  /** The last order that was placed and paid. */
  completedOrder?: PlacedOrder | null;
  /** The `uuid` of the order that the guest has last seen standing, on its own page. */
  seenOrder?: string;
  /** Saved in place of the current order while a copy is being made. */
  copyOrder: SavedCart | null = null;

  payments: PaymentConfig[] = [];
  currentPayment?: PaymentConfig | null;
  /** The partner programme's member code that is linked to the order. */
  memberCode?: string | null;
  /** The partner card that a guest has given in the cart. */
  kavriloId?: string | null;
  courier?: Courier | null;
  /** What was entered into the checkout's contact form. */
  guestInfoValues?: object | null;
  /** The cash that the guest will hand over on delivery. */
  codCashNumber?: number | null;
  threeSecureVerifyBody: string | null = null;
  submitingRedirectForm = false;
  responsePostedOrderJson?: BusValue<'responsePostedOrderJson'>;

  constructor() {
    super();
    this.initFromContext();
    onSignOut(() => {
      this.memberCode = this.behavior = null;
      // At once: the next member's taste may be waiting its turn.
      this.subscribeService.next('behavior', null);
      this.orderManager.forgetRemark();
      this.orderManager.forgetBenefits();
      if (this.orderManager.order) void this.save();
    });
  }

  /** The guest orders from the table where they sit. */
  get isAtTable(): boolean {
    return isAtTable(this.mode);
  }

  get orderManager(): OrderManager {
    return this.findOrderManager();
  }

  get preOrderContext(): PreOrderContext {
    return this.findPreOrderContext();
  }

  initFromContext(): void {
    const context = globalContext();
    if (context.store) {
      this.store = context.store;
      this.storeId = context.store.id;
    }
    this.contextId = this.makeGenericKey(context, this.keyType(), context.locale);
    void this.restore();
  }

  /** Takes a store with its menu. With `keep`, the menu prepared last is not prepared again. */
  setMenu(store: Store, keep = false): void {
    CacheMapService.clearAllMap();
    this.store = store;
    if (!keep || !sameId(store.id, this.lastStoreId)) {
      if (store.menu) this.menuManager().processMenu(store.menu);
      this.reconfig();
    }
    this.menu = store.menu;
    this.availableCategories = store.menu?.categories ?? [];
    this.lastStoreId = store.id ?? null;
  }

  /** Sorts the available categories into the menu's groups, if it has any, and shows the first. */
  initMenuCatGroup(): void {
    const menu = this.store?.menu;
    if (!menu?.catGroup) return;
    this.cgroups = groupCategories(menu.cgroups ?? [], this.availableCategories ?? []);
    this.currenCatGroup = this.cgroups[0] ?? null;
  }

  /** Takes brand and payment methods from the store. */
  reconfig(): void {
    this.brand = this.store?.brand;
    this.payments = this.brand?.payments ?? [];
  }

  /**
   * Whose table it is that an address names without a store: that of the last menu. One that has been
   * opened since, at another table or at none, does not say.
   */
  storeOfTable(spot: string | null): Id | null {
    if (this.mode && this.spot !== spot) return null;
    return this.storeId ?? this.lastStoreId;
  }

  clear(): void {
    CacheMapService.clearAllMap();
    this.store = this.storeId = this.menu = this.currentCategory = this.guestInfoValues = null;
    this.availableCategories = [];
    this.cgroups = [];
  }

  /** Brings the saved order, or a pre-order for this table's store, back if it fits the session. */
  checkRestoreOrder(): void {
    const { previousOrder, saved } = this;
    const { remarkBy, benefits } = saved;
    const isForGuest = (by?: Id) => !by || sameId(by, this.memberContext.memberId);
    if (previousOrder && !isForGuest(remarkBy)) previousOrder.note = undefined;
    const order = previousOrder ?? this.preOrderForTable();
    if (order && order.type === this.mode) {
      // The court's own record may still be on its way.
      const courtId = globalContext().courtId ?? this.court?.id;
      const here = sameId(order.storeId, this.store?.id) || sameId(order.courtId, courtId);
      // Before the lines, with each of which the cart is saved anew.
      const isTheirs = here && order === previousOrder && isForGuest(benefits?.by);
      if (isTheirs && benefits) this.orderManager.takeBenefits(benefits);
      if (here) this.orderManager.reconstructOrder(order);
    } else if (order?.type === 'preorder') {
      this.deepLinkService().addPendingPreorder(Data.toData(Order, order), false);
    }
    this.clearPreviousOrder();
  }

  clearPreviousOrder(): void {
    this.previousOrder = null;
  }

  /** The guest has named their table. The order goes there, with those of a food court's stores. */
  sitAt(spot: string): void {
    this.spot = spot;
    const { order } = this.orderManager;
    for (const part of [order, ...(order?.subs ?? [])]) if (part) part.spot = spot;
  }

  getCompletedOrder(orderId: string | number | null | undefined): PlacedOrder | null {
    return this.completedOrder && sameId(this.completedOrder.id, orderId)
      ? this.completedOrder
      : null;
  }

  /** The food court's store with that id. */
  getOrderByStoreId(storeId: string | number): Store | undefined {
    const store =
      this.courtStores.get(String(storeId)) ??
      this.court?.stores?.find(({ id }) => sameId(id, storeId));
    if (store) this.courtStores.set(String(storeId), store);
    return store;
  }

  /**
   * Saves the cart as one of another store and mode, whose menu page will then restore it. A food
   * court's stays there: its stores share it, and no other has their dishes.
   */
  copyOrderDataToContextId(storeId: string | number, mode: OrderMode): SavedCart | null {
    const copy = cloneDeep(this.makeSaveData());
    if (!copy?.order || copy.order.courtId) return null;
    if (copy.benefits && !sameId(copy.order.storeId, storeId)) copy.benefits.selectedOffers = [];
    copy.storeId = copy.order.storeId = storeId;
    copy.order.type = mode;
    this.saveCopy(copy);
    return copy;
  }

  /** Saves the copy in place of the running order, until that is calculated again. */
  saveCopy(copy: SavedCart): void {
    this.copyOrder = copy;
    void this.save();
    this.copyOrder = null;
  }

  /** Hands a posted order that still needs payment to the payment components. */
  setResponsePostedOrderJson(answer: BusEvents['responsePostedOrderJson']): void {
    this.next('responsePostedOrderJson', answer);
  }

  clearResponsePostedOrderJson(): void {
    this.next('responsePostedOrderJson', null);
  }

  /** Tells the checkout what to show after payment. */
  setCheckoutPageHandleParams(params: BusEvents['checkoutPageHandleParams']): void {
    this.next('checkoutPageHandleParams', params);
  }

  clearCheckoutPageHandleParams(): void {
    this.next('checkoutPageHandleParams', null);
  }

  /** An order that costs something has no price in e-wallet units until the back end names one. */
  checkCanPayByEwalletBalance(): boolean {
    const { eqvEcreditAmt: price, chargeAmount, grandTotal } = this.orderManager.order ?? {};
    if (price == null || (!price && (chargeAmount || grandTotal))) return false;
    return (ecreditOf(this.memberContext)?.balance ?? 0) >= price;
  }

  /** Whether the user has seen the category's warning and passed all its verifications. */
  isVerified({ warning, isWarningViewed, verificationGroupIds }: Category): boolean {
    if (warning && !isWarningViewed) return false;
    return (verificationGroupIds ?? []).every((id) => includesId(this.verified, id));
  }

  /** A bill or a placed order in the order manager leaves the saved cart alone. */
  override async save(): Promise<void> {
    if (!this.orderManager.isCartAside) await super.save();
  }

  override makeSaveData(): SavedCart | null {
    if (this.copyOrder) return this.copyOrder;
    const { order, benefits } = this.orderManager;
    if (!order) return null;
    const by = this.memberContext.memberId;
    return {
      order: { ...Order.toOrderData(order), ...pickSet(order, ['sent']) },
      ...(this.court ? { courtId: this.court.id } : { storeId: this.storeId }),
      ...(this.verified.length > 0 && { verified: [...this.verified] }),
      ...(order.note && { remarkBy: by }),
      ...(benefits && { benefits: { ...benefits, by } }),
    };
  }

  override restoreSavedData(cart: SavedCart): void {
    const { order, verified } = cart;
    this.previousOrder = order;
    this.saved = cart;
    this.verified = verified ?? this.verified;
    if (order?.courtId) void this.moveToCourt(cart, order.courtId);
  }

  /** The type in the storage key. An operation, because a subclass's fields are set too late. */
  protected keyType(): string {
    return 'order';
  }

  /** An older version kept a food court's cart as the brand's, where it outlasts the order it becomes. */
  private async moveToCourt(cart: SavedCart, courtId: Id): Promise<void> {
    const context = { ...globalContext(), courtId };
    const key = this.makeGenericKey(context, this.keyType(), context.locale);
    if (!key || !this.contextId || this.contextId === key) return;
    // At once: the brand's next cart is saved there.
    const removed = this.storageService.removeItem(this.contextId);
    if (!(await this.storageService.getStorage(key)))
      await this.storageService.setStorage(key, cart);
    await removed;
  }

  private preOrderForTable(): OrderData | null {
    if (!this.isAtTable) return null;
    const { order, storeId } = this.preOrderContext;
    return sameId(storeId, this.storeId) ? order : null;
  }
}
