import { inject, Injector, runInInjectionContext } from '@angular/core';
import { v4 as uuid } from 'uuid';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { PlatformService } from '../../../core/shell/platform.service';
import { type Id, sameId } from '../../../model/id';
import type { Member } from '../../../model/member/member';
import type { Order } from '../../../model/order/order';
import type { OrderMode } from '../../../model/order/order-mode';
import { pickSet } from '../../../model/pick';
import type { Court } from '../../../model/store/court';
import type { Store } from '../../../model/store/store';
import type { RebuildOptions, SavedOrder } from '../lines/saved-lines';
import { newOrder, type OrderOptions } from '../new-order';
import { setOrderMember } from '../order-member';
import { StoreOrderManager } from '../store-order-manager';
import { OpenOrder } from './open-order';

/**
 * The part of `OrderManager` that starts an order, at one store or in a food court, and brings a
 * saved one back. It makes the manager of each store.
 */
export abstract class StoreOrders extends OpenOrder {
  private readonly injector = inject(Injector);
  private readonly configs = inject(ConfigService);
  private readonly platform = inject(PlatformService);

  /** Starts an empty order at one store. */
  createOrder(
    store: Store,
    mode: OrderMode,
    options: OrderOptions | null = {},
    member?: Pick<Member, 'membership'> | null,
  ): Order {
    const manager = this.newManager();
    this.managers = [manager];
    this.manager = manager;
    this.multi = false;
    this.store = store;
    this.mode = mode;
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

  /**
   * Adds the lines of a saved order, and takes its remark over. The `subs` of a food court replace
   * those of their stores.
   */
  reconstructOrder(
    record: SavedOrder | null | undefined,
    dropUnlock = true,
    options?: RebuildOptions | null,
  ): void {
    const { uuid: savedUuid, ...kept } = record ?? {};
    if (this.order) Object.assign(this.order, pickSet(kept, ['note', 'sent']));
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

  private courtManagerOf(storeId: Id | null | undefined): StoreOrderManager | null {
    const existing = this.findOm(storeId);
    if (existing) return existing;
    const store = this.court?.stores?.find(({ id }) => sameId(id, storeId));
    if (store && this.mode) return this.addCourtManager(store, this.mode);
    console.log('FAIL TO RECONSTRUCT SUB ORDER MISSING STORE');
    return null;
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

  private newManager(): StoreOrderManager {
    const create = () =>
      new StoreOrderManager({
        onLinesChanged: () => {
          // To the back end, a new `uuid` is a new order.
          if (this.multi && this.order) this.order.uuid = uuid();
        },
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

  /** Notes in the options where the order comes from. */
  private fillDefaultOptions(options: OrderOptions): OrderOptions {
    const source = this.platform.getSource();
    const container = this.platform.getContainer();
    if (source) options.source = source;
    if (container) options.container = container;
    return options;
  }
}
