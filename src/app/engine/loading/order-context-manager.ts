import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  catchError,
  defer,
  EMPTY,
  forkJoin,
  map,
  type Observable,
  of,
  retry,
  skip,
  tap,
  throwError,
} from 'rxjs';
import { latestOnly } from '../../core/answers';
import { ConfigService } from '../../core/backend/profile/config.service';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { MemberContext } from '../../core/context/member/member-context';
import { OrderContext } from '../../core/context/order/order-context';
import type { OrderSession } from '../../core/context/order/order-session';
import { SettingManager } from '../../core/context/setting-manager';
import { injectLater } from '../../core/inject-later';
import { type Id, sameId } from '../../model/id';
import type { Category } from '../../model/menu/category';
import { isAtTable, type OrderMode } from '../../model/order/order-mode';
import type { Store } from '../../model/store/store';
import { cloneDeep } from '../../util/clone-deep';
import { MenuManager } from '../menu/menu-manager';
import type { RebuildOptions } from '../order/lines/saved-lines';
import { OrderManager } from '../order/order-manager';
import { MenuService } from './menu.service';
import { PreOrderSaver } from './pre-order-saver';
import { PriceManager } from './price-manager';
import { RecommendationManager } from './recommendation-manager';
import { LinkSignIn } from './session/link-sign-in';
import { MenuRequests } from './session/menu-requests';
import { OrderSessions } from './session/order-sessions';

/** How a menu is entered. A `sid` opens the session for that member. */
interface MenuVisit {
  locale?: string;
  forceSession?: boolean;
  sid?: string | null;
}

/** What a new look at a menu's price rules has changed: all prices, or some by the member's tier. */
type PriceChange = 'level' | 'tier' | 'none';

/**
 * Loads what an ordering screen needs into the order context: the store with its menu at the prices
 * in force, the order session, and the categories that can be ordered from.
 */
@Injectable({ providedIn: 'root' })
export class OrderContextManager {
  private readonly bus = inject(SubscribeService);
  private readonly configs = inject(ConfigService);
  private readonly settings = inject(SettingManager);
  private readonly memberContext = inject(MemberContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderContext = inject(OrderContext);
  private readonly menuManager = inject(MenuManager);
  private readonly menuService = inject(MenuService);
  private readonly orderManager = inject(OrderManager);
  private readonly priceManager = inject(PriceManager);
  private readonly recommendations = inject(RecommendationManager);
  private readonly menus = inject(MenuRequests);
  private readonly sessions = inject(OrderSessions);
  private readonly linkSignIn = inject(LinkSignIn);
  private readonly preOrders = injectLater(PreOrderSaver);

  /** A slow answer must not replace the menu that a later load has brought. */
  private readonly latestLoad = latestOnly();

  constructor() {
    this.bus
      .getObservable('order')
      // The first value is no change, and saving "no order" would delete the cart of the last visit.
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => void this.orderContext.save());
    this.bus
      .getObservable('member')
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => this.orderManager.updateMember());
  }

  /**
   * Loads menu and session side by side, after signing in whom the address names. The stream just
   * completes when a later call overtakes it. The caller works out the available categories.
   */
  getMenuWithSession(
    storeId: Id,
    mode: OrderMode,
    { locale = 'multi', forceSession = false, sid }: MenuVisit = {},
  ): Observable<[Store, OrderSession | null]> {
    const openSession = () => {
      const held = !forceSession && this.sessions.reusable(storeId, mode, sid);
      return held ? of(held) : this.sessions.open(storeId, mode, sid);
    };
    return defer(() =>
      forkJoin([this.loadMenu(storeId, mode, locale, true), this.linkSignIn.before(openSession)]),
    ).pipe(
      // A member whose session has ended may have a new one by now. Only once: some links bring one at
      // each load.
      retry({
        count: 1,
        delay: (error: unknown) => (this.isOutdated(error) ? of(null) : throwError(() => error)),
      }),
      this.latestLoad,
      tap(() => {
        this.setPassMarkers();
        this.linkSignIn.forget();
      }),
    );
  }

  /** Always a new session, which binds the member of `sid` to the table of the address. */
  getOrderSessionByod(storeId: Id, mode: OrderMode, sid?: string | null): Observable<OrderSession> {
    return this.sessions.open(storeId, mode, sid, true);
  }

  /** Loads the menu and works out the available categories. */
  getMenu(storeId: Id, mode: OrderMode): Observable<Store> {
    return this.loadMenu(storeId, mode).pipe(
      tap(() => {
        this.setPassMarkers();
        this.recalculateAavailableCategories();
      }),
    );
  }

  /** Another store with its prepared menu, just to look at. */
  getMenuWithoutChangeAnyContext(
    storeId: Id,
    mode: OrderMode,
    locale = 'multi',
  ): Observable<Store> {
    return this.menus
      .forBrowsing(storeId, mode, locale)
      .pipe(tap((store) => this.prepare(store, mode)));
  }

  /** Fills the order context's `slimMenu` as the answers come; a store that fails is left out. */
  fetchAndStoreSlimMenu(storeIds: readonly Id[], mode: OrderMode, locale = 'multi'): void {
    const slimMenu: Record<Id, Store> = (this.orderContext.slimMenu = {});
    for (const storeId of storeIds) {
      this.menus
        .forBrowsing(storeId, mode, locale, { fetchExtra: false, slim: true })
        .pipe(
          tap((store) => this.prepare(store, mode)),
          catchError(() => EMPTY),
        )
        .subscribe((store) => (slimMenu[storeId] = store));
    }
  }

  /** Takes a newly loaded store: prepares its menu, prices it and adopts its settings. */
  setMenuData(store: Store): Store {
    this.orderContext.setMenu(store);
    this.applyPriceRule(store);
    this.settings.setStoreMenu(store);
    this.orderContext.next('settingManagerDataChange', true);
    return store;
  }

  recalculateAavailableCategories(): void {
    const { store, mode } = this.orderContext;
    if (!store) return;
    // This follows a change of time, mode or customer, and the memos hold none of the three.
    this.menuManager.clearAvailableMap();
    const categories = this.personalizeMenu(this.menuService.processCats(store, mode));
    this.orderContext.availableCategories = categories;
    this.orderContext.next('availableCategories', categories);
    this.orderContext.initMenuCatGroup();
  }

  /**
   * Brings categories and prices up to date, those of all stores in the order. True when the cart was
   * rebuilt at the new prices.
   */
  refreshPriceRule(force = false, options?: RebuildOptions | null): boolean {
    const { store } = this.orderContext;
    const ordered = this.orderManager.getManagers().map((manager) => manager.store);
    const priced = new Set(store ? [...ordered, store] : ordered);
    const changes = [...priced].map((each) => this.applyPriceRule(each));
    this.recalculateAavailableCategories();
    const changed = changes.some((change) => change !== 'none');
    if (!store?.menu || !(changed || force)) return false;

    const tierOnly = changed && !changes.includes('level');
    const cart = cloneDeep(this.orderManager.order);
    if (cart) {
      this.orderManager.clearOrderItems();
      this.orderManager.reconstructOrder(
        cart,
        true,
        tierOnly ? { keepUnlockItems: true } : options,
      );
    }
    return true;
  }

  /** Shows the menu as it would be at another time and in another mode, until the next start. */
  initByodPreView(mode: OrderMode | undefined, time: number, spotOpenTime?: number | null): void {
    this.priceManager.setDebugTime(time);
    this.priceManager.setDebugSpotOpenTime(spotOpenTime);
    this.directoryContext.setDebugTime(time);
    this.menuManager.setDebugTime(time);
    this.menuManager.debugMode = mode;
  }

  setAllConfirmed(): void {
    this.orderContext.confirmedMode = this.orderContext.confirmedStore = true;
  }

  /** Whether an order was prepared ahead for a table of this store. */
  hasPreorder(storeId: Id | null | undefined, mode: OrderMode | null | undefined): boolean {
    const saved = this.orderContext.preOrderContext;
    return isAtTable(mode) && !!saved.order && sameId(saved.storeId, storeId);
  }

  /** Keeps the cart for a later visit. A failure is shown, and answered with false. */
  savePreOrder(): Promise<boolean> {
    return this.preOrders().save();
  }

  /** Whether the session of a failed request has made way for another since. */
  private isOutdated(error: unknown): boolean {
    const refused = this.configs.refusedSession(error);
    return !!refused && refused !== this.configs.getSessionId();
  }

  /** Loads the menu into the order context. */
  private loadMenu(
    storeId: Id,
    mode: OrderMode,
    locale = 'multi',
    useMenuHost = false,
  ): Observable<Store> {
    return this.menus
      .forOrdering(storeId, this.menuManager.debugMode || mode, locale, useMenuHost)
      .pipe(map((store) => this.setMenuData(store)));
  }

  /** Lets the table's passes, such as a buffet's, open their parts of the menu. */
  private setPassMarkers(): void {
    const passes = this.orderContext.session?.passes;
    this.menuService.setMarkers(passes?.flatMap((pass) => pass.item?.marker || []));
  }

  /** Sorts categories and items by the customer's taste, where that is switched on. */
  private personalizeMenu(categories: Category[]): Category[] {
    if (!this.orderContext.personalMenu && this.settings.get('menu.sorting') !== 'ai') {
      return categories;
    }
    const { member } = this.memberContext;
    const food = this.orderContext.behavior?.food;
    const { cats } = this.recommendations.sortCategories(categories, member, food);
    for (const [main] of cats.map(({ groups }) => groups)) {
      if (!main?.parentItems) continue;
      main.parentItems = this.recommendations.sortItems(main.parentItems, member, food);
    }
    return cats;
  }

  /** Puts the prices for the order's time, its mode and the member in force. */
  private applyPriceRule(store: Store, orderMode = this.orderContext.mode): PriceChange {
    const { menu } = store;
    if (!menu) return 'none';
    const prices = this.priceManager;
    const mode = this.menuManager.debugMode || orderMode;
    const { member } = this.memberContext;
    prices.directoryUnixTime = this.directoryContext.storeClock(store);
    prices.updateBasePrice(menu, mode, member, store);
    prices.memberTierPrice(menu, mode, member, store);
    prices.updateMinMaxPrice(menu);
    if (prices.priceLevelChange) return 'level';
    return prices.tierPriceChange ? 'tier' : 'none';
  }

  /** The list of member-exclusive items stays that of the store being ordered from. */
  private prepare(store: Store, mode: OrderMode): void {
    if (!store.menu) return;
    this.menuManager.processMenu(store.menu, null, true);
    this.applyPriceRule(store, mode);
  }
}
