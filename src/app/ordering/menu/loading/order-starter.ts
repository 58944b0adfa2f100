import { inject, Injectable, Injector } from '@angular/core';
import { catchError, EMPTY, type Observable, tap } from 'rxjs';
import { onlyWhile, unchanged } from '../../../core/answers';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { LastVisitedStoreContext } from '../../../core/context/directory/last-visited-store-context';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import type { OrderSession } from '../../../core/context/order/order-session';
import { PlatformService } from '../../../core/shell/platform.service';
import { filterDiscountsByBenefitType } from '../../../engine/cart/unlock/unlock-entry';
import { DeliveryService } from '../../../engine/directory/delivery/delivery.service';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { MenuManager } from '../../../engine/menu/menu-manager';
import type { OrderOptions } from '../../../engine/order/new-order';
import { OrderManager } from '../../../engine/order/order-manager';
import { AWAITED_ORDER } from '../../../engine/order/saved-carts';
import type { SentOrder } from '../../../engine/order/sent-order';
import { DigitalCouponService } from '../../../engine/selection/digital-coupon.service';
import { type Id, sameId } from '../../../model/id';
import { Order } from '../../../model/order/order';
import { isAtTable, type OrderMode } from '../../../model/order/order-mode';
import type { Court } from '../../../model/store/court';
import type { Store } from '../../../model/store/store';
import { SentryService } from '../../../platform/tracking/sentry.service';
import { DirectorySelection } from './directory-selection';

/** Starts the order for a freshly loaded store, with what the guest had in the cart there. */
@Injectable({ providedIn: 'root' })
export class OrderStarter {
  private readonly injector = inject(Injector);
  private readonly context = inject(MainContext);
  private readonly configService = inject(ConfigService);
  private readonly platformService = inject(PlatformService);
  private readonly sentryService = inject(SentryService);
  private readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly orderManager = inject(OrderManager);
  private readonly menuManager = inject(MenuManager);
  private readonly digitalCouponService = inject(DigitalCouponService);
  private readonly deliveryService = inject(DeliveryService);
  private readonly hotelService = inject(HotelService);
  private readonly lastVisitedStoreContext = inject(LastVisitedStoreContext);
  private readonly selection = inject(DirectorySelection);

  /** Makes the store the one that every screen orders from. */
  start(
    store: Store,
    session: OrderSession | null,
    address: { storeId: Id; mode: OrderMode },
  ): void {
    const { orderContext, selection } = this;
    this.lastVisitedStoreContext.recordLastVisitStore(store);
    this.context.store = store;
    Object.assign(orderContext, { pos: store.pos, session });
    orderContext.currentCategory = store.menu?.categories?.[0];
    selection.ensureDirectoryOrderState(address, store);
    this.newOrder(store, address.mode);
    selection.estimateAsap(orderContext);
  }

  private newOrder(store: Store, mode: OrderMode): void {
    const { court } = this.context;
    const cart = this.orderContext.previousOrder ?? this.orderManager.order;
    if (court) this.turnCourtOrder(court, store, mode);
    else this.startOrder(store, mode);
    this.hotelService.keepRoomOf(cart);
    this.loadMissingMenus();
    void this.openAwaitedOrder();

    this.sentryService.setTag('sourceUrl', location.href);
    this.sentryService.setTag('menuChannel', this.platformService.getMenuChannel());
  }

  /** Loads the food court, and the menus of the stores from which its discounts unlock items. */
  loadCourt(mode: OrderMode): Observable<Court> {
    return this.deliveryService.getCourtMenu().pipe(
      onlyWhile(unchanged(() => this.context.courtId)),
      tap((court) => {
        this.orderContext.court = court;
        const unlocking = filterDiscountsByBenefitType('unlock', court.discounts);
        const storeIds = unlocking.flatMap(({ benefits }) => benefits?.[0]?.possibleStoreIds ?? []);
        if (!storeIds.length) return;
        this.orderContextManager.fetchAndStoreSlimMenu([...new Set(storeIds)], mode);
      }),
      catchError(() => EMPTY),
    );
  }

  /** The cart may be an order by now, whose answer was lost, or came when the page was loaded anew. */
  async openAwaitedOrder(): Promise<void> {
    const { order } = this.orderManager;
    if (!order) return;
    const sentLast = this.configService.getLocal<SentOrder>(AWAITED_ORDER);
    const isKnown = order.sent?.uuid === order.uuid;
    if (!isKnown && sentLast && sentLast.uuid === order.uuid) order.sent = sentLast;
    if (!order.sent) return;
    const { AwaitedOrder } = await import('./awaited-order');
    await this.injector.get(AwaitedOrder).open();
  }

  /** The order in memory goes before the saved one, which may lag behind. */
  private startOrder(store: Store, mode: OrderMode): void {
    const { order, multi } = this.orderManager;
    const isRunning = order && !multi && order.type === mode && sameId(order.storeId, store.id);
    const hasCart = isRunning && !this.orderManager.isEmpty();
    const cart = hasCart && { ...Order.toOrderData(order), sent: order.sent };
    if (isRunning) this.orderContext.clearPreviousOrder();
    else this.digitalCouponService.clearSelectedOffers();

    this.orderManager.createOrder(store, mode, this.tableOptions(mode), this.context.member);
    if (cart) this.orderManager.reconstructOrder(cart);
    else this.orderContext.checkRestoreOrder();
  }

  /** A food court's order keeps its lines while the guest goes from store to store. */
  private turnCourtOrder(court: Court, store: Store, mode: OrderMode): void {
    const orders = this.orderManager;
    const { previousOrder: saved } = this.orderContext;
    // A court that has a cart goes on with that. What the store has sold on its own waits there.
    const hasCart = saved?.type === mode && saved.subs?.some((sub) => sub.orderitems.length);
    const goesOn = orders.multi
      ? sameId(orders.court?.id, court.id)
      : !hasCart && orders.findOm(store.id);
    if (orders.order && goesOn) this.orderContext.clearPreviousOrder();
    else this.digitalCouponService.clearSelectedOffers();
    const options = this.tableOptions(mode);
    // No cart spans two places. That of the one that was left ends here, and stays saved there.
    if (orders.order && !goesOn) orders.createOrder(store, mode, options);
    orders.createSwitchCourtOrder(court, store, mode, options);
    // Before the saved lines come back: some may be paid with them.
    orders.setMemberPoints(this.context.member);
    this.orderContext.checkRestoreOrder();
  }

  private tableOptions(mode: OrderMode): OrderOptions {
    const { spot, key } = this.orderContext;
    const atTable = isAtTable(mode) || (mode === 'dinein' && spot);
    if (!atTable) return {};
    return { spot: spot ?? undefined, session: key || this.configService.getDeviceId() };
  }

  /** The other stores of a restored food-court order come without their menus. */
  private loadMissingMenus(): void {
    const mode = this.menuManager.debugMode || this.orderManager.mode || '';
    for (const manager of this.orderManager.getManagers().filter(({ store }) => !store.menu)) {
      this.orderContextManager
        .getMenuWithoutChangeAnyContext(manager.store.id, mode)
        .pipe(catchError(() => EMPTY))
        .subscribe((store) => (manager.store = store));
    }
  }
}
