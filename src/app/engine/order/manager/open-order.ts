import { inject } from '@angular/core';
import { StorageService } from '../../../core/backend/storage/storage.service';
import { SubscribeService } from '../../../core/context/bus/subscribe.service';
import { memberOf, type MemberRecord } from '../../../core/context/member/member-record';
import { OrderContext } from '../../../core/context/order/order-context';
import { injectLater } from '../../../core/inject-later';
import { sameId } from '../../../model/id';
import type { Member } from '../../../model/member/member';
import type { Order } from '../../../model/order/order';
import type { OrderMode } from '../../../model/order/order-mode';
import { pick } from '../../../model/pick';
import type { Court } from '../../../model/store/court';
import type { Store } from '../../../model/store/store';
import { linesOf } from '../../cart/order-lines';
import { setOrderMember } from '../order-member';
import { sumUp } from '../pricing/court-sums';
import { deleteCartsWhere, deleteSavedCart, deleteSavedCarts } from '../saved-carts';
import type { StoreOrderManager } from '../store-order-manager';
import { BENEFITS, OrderChoices } from './order-choices';

/** What belongs to the running cart, and steps aside with it. */
const CART_MEMBERS = [
  'order', 'store', 'mode', 'court', 'multi', 'managers', 'manager', ...BENEFITS,
] as const; // prettier-ignore

type Cart = Pick<OpenOrder, (typeof CART_MEMBERS)[number]>;

const withoutBenefits = () => ({
  selectedOffers: [],
  promoCode: null,
  promoCodes: [],
  couponSets: {},
  declined: [],
});

const withoutOrder = () => ({
  order: null,
  mode: null,
  managers: [],
  manager: null,
  ...withoutBenefits(),
});

/**
 * The part of `OrderManager` that holds the open order, and knows how it ends. Mostly that is the
 * cart. While a table's bill or a placed order is being paid, the cart waits aside.
 */
export abstract class OpenOrder extends OrderChoices {
  private readonly storage = inject(StorageService);
  private readonly bus = inject(SubscribeService);
  protected readonly orderContext = injectLater(OrderContext);

  /** In a food court it only sums up its `subs`, the orders of the stores. */
  order?: Order | null;
  /** In a food court, the store last switched to. */
  store?: Store;
  mode?: OrderMode | null;
  court?: Court;
  /** Whether the order is a food court's. */
  multi = false;
  /** One for each store; they keep the lines. */
  managers: StoreOrderManager[] = [];
  /** The active one. */
  manager?: StoreOrderManager | null;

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

  isEmpty(): boolean {
    return linesOf(this.order).length === 0;
  }

  /** Makes room for a table's bill or a placed order. The cart waits, and stays the saved one. */
  putCartAside(): void {
    this.cartAside ??= pick(this, CART_MEMBERS);
    Object.assign(this, withoutOrder());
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
    Object.assign(this, withoutOrder());
    this.bus.next('order', null);
    const deleting = uuid ? deleteSavedCart(this.storage, uuid) : this.deleteEverySavedCart();
    deleting.catch((error) => console.warn('Saved carts were not deleted', error));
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

  /** A member's carts, also those that wait, are not for whoever comes next. The open order goes on. */
  async emptyEveryCart(): Promise<void> {
    this.emptyOrder();
    await this.deleteEverySavedCart();
    // Only now: as a visit begins, it is still being read.
    this.orderContext().clearPreviousOrder();
  }

  /** Ends each cart, also one that waits, that was filled for such a room of a hotel. */
  async emptyCartsOfRooms(isTheirs: (room: string) => boolean): Promise<void> {
    const isMeant = ({ type, spot }: Pick<Order, 'type' | 'spot'>) =>
      type === 'dinein' && !!spot && isTheirs(String(spot));
    const { previousOrder } = this.orderContext();
    if (this.order && isMeant(this.order)) {
      this.forgetBenefits();
      this.emptyOrder();
    }
    await deleteCartsWhere(this.storage, isMeant);
    if (previousOrder && isMeant(previousOrder)) this.orderContext().clearPreviousOrder();
  }

  /** Empties the order of every store. */
  clearOrderItems(track = false): void {
    for (const manager of this.managers) manager.clearOrderItems(track);
    this.followLines();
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
  setMemberPoints(member?: Pick<Member, 'membership'> | null): void {
    for (const { managers } of this.carts) {
      for (const manager of managers) manager.setUserPoints(member);
    }
  }

  /** What a member has written is not for whoever comes next. */
  forgetRemark(): void {
    for (const { order } of this.carts) if (order) order.note = undefined;
  }

  /** Codes and coupons go with the order for which they were sent, not with the next. */
  forgetBenefits(): void {
    for (const cart of this.carts) Object.assign(cart, withoutBenefits());
  }

  /** To an order, a guest who is known by the device alone is nobody. */
  protected get member(): MemberRecord | null {
    return memberOf(this.bus.get('member'));
  }

  /** A store's own cart has moved into its court's order. There it is saved now, and nowhere else. */
  protected async saveInCourt(formerUuid?: string): Promise<void> {
    if (!formerUuid) return;
    await this.orderContext().save();
    await deleteSavedCart(this.storage, formerUuid);
  }

  /** Brings the order as a whole to what the guest has made of its lines. */
  protected followLines(): void {
    this.calculateCourtOrder();
    if (!this.order || !this.isEmpty()) return;
    // A remark goes with its dishes. Who rebuilds the order brings both back.
    this.order.note = undefined;
    // The next ones are not for the room whose cart had come back.
    if (this.order.spot) this.order.spot = this.orderContext().spot ?? undefined;
  }

  /** For somebody else, who must neither hear of what the former guest has sent, nor collect points for him. */
  private emptyOrder(): void {
    if (this.order) this.order.sent = this.order.kavriloId = undefined;
    this.clearOrderItems();
  }

  private deleteEverySavedCart(): Promise<void> {
    // Lines that are added while the saved carts are being listed save a new one, which stays.
    const inUse = () => (this.isEmpty() ? null : this.orderContext().contextId);
    return deleteSavedCarts(this.storage, inUse);
  }

  private get carts(): Cart[] {
    return this.cartAside ? [this, this.cartAside] : [this];
  }
}
