import { inject } from '@angular/core';
import { v4 as uuid } from 'uuid';
import { ConfigService } from '../../core/backend/profile/config.service';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import type { MemberRecord } from '../../core/context/member/member-record';
import { injectLater } from '../../core/inject-later';
import { cloneOrderItem } from '../../model/builders/copies';
import { unitTotal } from '../../model/builders/unit-total';
import { Data } from '../../model/data';
import type { Id } from '../../model/id';
import type { Member } from '../../model/member/member';
import type { Category } from '../../model/menu/category';
import type { Item } from '../../model/menu/item';
import type { ItemGroup } from '../../model/menu/item-group';
import type { Order } from '../../model/order/order';
import { OrderItem } from '../../model/order/order-item';
import type { OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import { AnalyticsService } from '../../platform/tracking/analytics.service';
import { ExclusiveItemService } from '../menu/exclusive-item.service';
import { holds, insertLine, lineToJoin, singleItemLine } from './lines/lines';
import { findPackageItem, packingCount } from './lines/package-item';
import {
  completeLine,
  restoreLine,
  type RebuildOptions,
  type SavedOrder,
} from './lines/saved-lines';
import { newOrder, type OrderOptions } from './new-order';
import { setOrderMember } from './order-member';
import { isPacked } from './pricing/charges';
import type { Settings, Terms } from './pricing/terms';
import { calculateTotals, type LineSums } from './totals';

const DEFAULT_PREPARATION_MINUTES = 15;

/** What the order of a food court hears of its stores' orders, and tells them of each other. */
interface StoreOrderListener {
  onLinesChanged(): void;
  /** An order that began without a menu has been priced with one. Its lines are the same. */
  onMenuArrived(): void;
  /** The member has one balance for all stores. */
  pointsUsedElsewhere(): number;
}

/**
 * The order that a guest builds at one store. Every change of its lines prices it anew and
 * publishes it. `OrderManager` makes one for each store, within an injection context.
 */
export class StoreOrderManager {
  private readonly bus = inject(SubscribeService);
  private readonly configs = inject(ConfigService);
  private readonly analytics = inject(AnalyticsService);
  private readonly exclusives = injectLater(ExclusiveItemService);

  order?: Order | null;
  mode?: OrderMode | null;
  /** In an order over several stores, the one whose charges, containers, taxes and currency hold. */
  master?: Store;
  /** The money value of one point. */
  pointsFactor?: number;

  private member?: MemberRecord | null;
  private ownStore!: Store;
  private awaitsMenu = false;
  /** Those of the first menu that the order saw. They decide on trimming and what is taxable. */
  private menuSettings: Settings = {};
  private sums?: LineSums;
  private isTracking = true;

  constructor(private readonly listener?: StoreOrderListener) {}

  get store(): Store {
    return this.ownStore;
  }

  /** A food-court order is brought back before its menus load; the first menu completes it. */
  set store(store: Store) {
    this.ownStore = store;
    if (!this.awaitsMenu || !store.menu || !this.order) return;
    this.takeSettings();
    for (const line of this.order.orderitems) {
      completeLine(line, store.menu);
      priceUnit(line);
    }
    this.price();
    this.listener?.onMenuArrived();
  }

  /** The `master`, else the order's only store. */
  getMasterStore(): Store {
    return this.master ?? this.store;
  }

  /** What the order is priced by. */
  get terms(): Terms {
    const { menu, currency } = this.getMasterStore();
    return {
      menu,
      currency,
      settings: this.menuSettings,
      taxIgnoreDiscount: this.store.menu?.settings?.taxIgnoreDiscount,
      pointsFactor: this.pointsFactor,
    };
  }

  /** The units in the order, without accessories. */
  get count(): number {
    return this.sums?.count ?? 0;
  }

  createOrder(store: Store, mode: OrderMode, options: OrderOptions | null = {}): Order {
    this.ownStore = store;
    this.mode = mode;
    this.order = newOrder(mode, options, this.configs.getDeviceId());
    if (store.id) this.order.storeId = store.id;
    setOrderMember(this.order, this.member);
    this.takeSettings();
    return this.order;
  }

  /** Prices the order anew, gives it a new `uuid` and publishes it. */
  calculate(): void {
    this.listener?.onLinesChanged();
    this.price();
  }

  /** Who orders, also the next time. */
  setMember(member?: MemberRecord | null): void {
    this.member = member;
    if (this.order) setOrderMember(this.order, member);
  }

  /** Lets the order spend the member's points, as far as they are known; a guest has none. */
  setUserPoints(member?: Pick<Member, 'membership'> | null): void {
    const points = member ? member.membership?.usablePoints : 0;
    if (this.order && points != null) this.order.usablePoints = points;
  }

  /**
   * Whether the member's points cover that many more units of an item or a line. What costs none
   * can always be had, also beside lines that the points have ceased to cover.
   */
  isUsablePointsEnough(wanted: { points?: number }, units = 1): boolean {
    const { usablePoints = 0, usedPoints = 0 } = this.order ?? {};
    const cost = (wanted.points ?? 0) * units;
    const elsewhere = this.listener?.pointsUsedElsewhere() ?? 0;
    return cost <= 0 || usablePoints >= usedPoints + elsewhere + cost;
  }

  /** Throws unless they do. */
  requirePoints(wanted: { points?: number }, units = 1): void {
    // The error handler shows this record as a toast.
    if (!this.isUsablePointsEnough(wanted, units)) {
      throw { name: 'points-not-enough', layout: 'toast' };
    }
  }

  addOrderItem(line: OrderItem, recommended = false, discountId?: Id): void {
    this.requirePoints(line, line.quantity);
    this.insert(line, recommended, discountId);
    this.calculate();
    this.trackAdd(line);
  }

  /** One more unit of a line. */
  addExistingOrderItem(line: OrderItem): void {
    this.requirePoints(line);
    this.setUnits(line, line.quantity + 1);
    if (this.current.orderitems.includes(line)) this.trackAdd(line);
  }

  /** Adds a copy of the line, with its modifiers, and answers it. */
  duplicateOrderItem(line: OrderItem): OrderItem {
    const copy = cloneOrderItem(line, true);
    this.addOrderItem(copy);
    return copy;
  }

  /** Gives a line the choices of another. */
  replaceOrderItem(line: OrderItem, other: OrderItem, quantity = 1): void {
    line.groups = other.groups;
    line.points = other.points;
    line.modifiable = other.modifiable;
    line.quantity = quantity;
    this.refreshOrderItem(line);
  }

  /** Prices a line anew after its groups or modifiers were edited. */
  refreshOrderItem(line: OrderItem): void {
    OrderItem.flattenItems(line);
    this.setUnits(line, line.quantity);
  }

  /** A line of one unit of the item; it is not added. */
  createOrderItem(category: Category, group: ItemGroup, item: Item): OrderItem {
    return singleItemLine(this.store, category, group, item);
  }

  /** One more unit of the item: in the line that holds it, else in a new one. Coupons never join. */
  addSingleItem(
    category: Category,
    group: ItemGroup,
    item: Item,
    anyModifiers = true,
    recommended = false,
    discountId?: Id,
    useMinimum?: boolean,
  ): OrderItem {
    this.requirePoints(item);
    const held = lineToJoin(this.current.orderitems, category, item, anyModifiers);
    if (held) return this.setUnits(held, held.quantity + 1);

    const units = useMinimum ? Math.max(1, item.min ?? 1) : 1;
    const line = singleItemLine(this.store, category, group, item, units);
    this.addOrderItem(line, recommended, discountId);
    return line;
  }

  /** The category (`c`), group (`ig`) and item (`i`) of an item id or back-end id. */
  reverseLookupItem(id: Id) {
    const rimap = this.store.menu?.rimap;
    if (!rimap) console.log('no rimap');
    return rimap?.[id] ?? null;
  }

  addSingleItemById(id: Id): OrderItem | null {
    const entry = this.reverseLookupItem(id);
    return entry && this.addSingleItem(entry.c, entry.ig, entry.i);
  }

  /** The first line of the single item. */
  findOrderItem(item: Item, anyModifiers = true, skipRewards = false): OrderItem | null {
    const matches = (line: OrderItem) =>
      holds(line, item, anyModifiers) && !(skipRewards && OrderItem.isUnlockOrderItem(line));
    return this.current.orderitems.find(matches) ?? null;
  }

  /** One unit less, or none at all; a line without units leaves the order. */
  minusOrderItem(line: OrderItem | null | undefined, removeAll?: boolean): void {
    if (!line) return;
    line.quantity = removeAll ? 0 : line.quantity - 1;
    if (line.quantity <= 0) Data.remove(this.current.orderitems, line);
    this.trackRemove(line);
    this.calculate();
  }

  removeUnlockItems(category: Pick<Category, 'id'>): void {
    this.removeUnlocked((line) => line.categoryId === category.id);
  }

  removeUnlockByItemId(id: Item['id']): void {
    this.removeUnlocked((line) => OrderItem.getMainItem(line)?.id === id);
  }

  removeUnlockByDiscountId(id: Id | undefined): void {
    this.removeUnlocked((line) => line.discountId === id);
  }

  clearOrderItems(track = false): void {
    const former = this.current.orderitems;
    this.current.orderitems = [];
    this.calculate();
    if (track) former.forEach((line) => this.trackRemove(line));
  }

  /** The units of the lines whose main item this is. */
  getQuantity(item: Pick<Item, 'id'>): number {
    return this.sums?.quantities[item.id] ?? 0;
  }

  /** True when `extra` more units would be too many for a table order. */
  checkOrderMaxItem(extra = 0): boolean {
    const limit = this.store.menu?.maxItems;
    return !!limit && limit < this.count + extra && ['byod', 'preorder'].includes(this.mode ?? '');
  }

  /** True when `extra` more units would be too many of this item. Only a `max` of 0 is no limit. */
  checkAddItemMax(item: Item | null | undefined, extra: number): boolean {
    if (item?.max == null) return true;
    return item.max !== 0 && this.getQuantity(item) + extra > item.max;
  }

  /** The minutes that the kitchen needs: the base time, and as much for each `prepScale` of the bill. */
  getPreparetionTime(): number {
    const { pos } = this.store;
    if (!pos) return DEFAULT_PREPARATION_MINUTES;
    const { basePrep = 0, prepScale = 0 } = pos;
    return this.order && prepScale > 0
      ? basePrep * (1 + this.order.grandTotal / prepScale)
      : basePrep;
  }

  /**
   * Adds the lines of a saved order at today's prices. A line that can no longer be ordered is left
   * out. Without a menu the lines are taken as saved, and only in place of the present ones.
   */
  reconstructOrder(
    record: SavedOrder | null | undefined,
    clearFirst = false,
    dropUnlock = true,
    options?: RebuildOptions | null,
  ): void {
    const { order } = this;
    if (!record?.orderitems || !order || !(this.store.menu || clearFirst)) return;
    // The record may be this very order, which changes with each line.
    const savedLines = [...record.orderitems];
    const { uuid: savedUuid } = record;

    this.isTracking = false;
    if (clearFirst) this.clearOrderItems();
    for (const saved of savedLines) {
      try {
        const line = restoreLine(saved, this.store, dropUnlock, options);
        if (!line || this.isSecondPackageLine(line)) continue;
        if (this.exclusives().isBarred(OrderItem.getMainItem(line)?.id)) continue;
        this.addOrderItem(line, Number(saved.recommended) === 1, saved.discountId);
      } catch (error) {
        console.warn('A saved line was left out', error);
      }
    }
    this.isTracking = true;
    if (savedUuid && this.store.menu && order.orderitems.length) order.uuid = savedUuid;
  }

  /** The order, for operations that make no sense without one. */
  private get current(): Order {
    if (!this.order) throw new Error('There is no order yet');
    return this.order;
  }

  private price(): void {
    const order = this.current;
    this.updatePackageLine();
    this.sums = calculateTotals(order, this.terms);
    order.uuid = uuid();
    this.bus.next('order', order);
  }

  /** Brings the line of takeaway containers to what the other lines need, and takes it away with them. */
  private updatePackageLine(): void {
    const order = this.current;
    const store = this.getMasterStore();
    const offer = findPackageItem(store.menu);
    if (!offer) return;
    const count = isPacked(order) ? packingCount(order, offer.item) : 0;
    const held = this.findOrderItem(offer.item);
    if (!count) {
      if (held) Data.remove(order.orderitems, held);
      return;
    }
    const line = held ?? singleItemLine(store, offer.category, offer.group, offer.item);
    Object.assign(line, { quantity: count, isContainer: true });
    if (held) return;
    this.insert(line);
    this.trackAdd(line);
  }

  private takeSettings(): void {
    this.menuSettings = this.store.menu?.settings ?? {};
    this.awaitsMenu = !this.store.menu;
  }

  private insert(line: OrderItem, recommended = false, discountId?: Id): void {
    OrderItem.flattenItems(line);
    line.setRecommended(recommended);
    line.setDicountcode(discountId);
    priceUnit(line);
    insertLine(this.current.orderitems, line);
  }

  private setUnits(line: OrderItem, quantity: number): OrderItem {
    line.quantity = quantity;
    priceUnit(line);
    this.calculate();
    return line;
  }

  private removeUnlocked(matches: (line: OrderItem) => boolean): void {
    this.current.orderitems
      .filter((line) => OrderItem.isUnlockOrderItem(line) && matches(line))
      .forEach((line) => this.minusOrderItem(line, true));
    this.calculate();
  }

  /** The lines restored so far may have brought their containers along already. */
  private isSecondPackageLine(line: OrderItem): boolean {
    const item = findPackageItem(this.store.menu)?.item;
    return !!item && holds(line, item) && !!this.findOrderItem(item);
  }

  private trackAdd(line: OrderItem): void {
    if (this.isTracking) this.analytics.trackAddToCart(line);
  }

  private trackRemove(line: OrderItem): void {
    if (this.isTracking) this.analytics.trackRemoveFromCart(line);
  }
}

function priceUnit(line: OrderItem): void {
  line.total = unitTotal(line.items);
}
