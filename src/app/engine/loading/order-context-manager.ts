import { inject, Injectable, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import {
  catchError,
  EMPTY,
  forkJoin,
  from,
  map,
  type Observable,
  of,
  skip,
  switchMap,
  tap,
} from 'rxjs';
import { latestOnly } from '../../core/answers';
import { ConfigService } from '../../core/backend/profile/config.service';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { MainContext } from '../../core/context/main-context';
import { MemberContext } from '../../core/context/member/member-context';
import { MemberContextManager } from '../../core/context/member/member-context-manager';
import type { MemberRecord } from '../../core/context/member/member-record';
import { OrderContext } from '../../core/context/order/order-context';
import type { OrderSession } from '../../core/context/order/order-session';
import { SettingManager } from '../../core/context/setting-manager';
import { SubscribeService } from '../../core/context/bus/subscribe.service';
import { DELAYS } from '../../util/delays';
import { injectLater } from '../../core/inject-later';
import { DialogService } from '../../ui/dialogs/dialog.service';
import { cloneDeep } from '../../util/clone-deep';
import { CateringService } from '../menu/catering.service';
import { MenuManager } from '../menu/menu-manager';
import { type Id, sameId } from '../../model/id';
import type { Category } from '../../model/menu/category';
import type { Store } from '../../model/store/store';
import type { RebuildOptions } from '../order/lines/saved-lines';
import { OrderManager } from '../order/order-manager';
import { MenuService } from './menu.service';
import { PreOrderSaver } from './pre-order-saver';
import { PriceManager } from './price-manager';
import { RecommendationManager } from './recommendation-manager';
import { MenuRequests } from './session/menu-requests';
import { OrderSessions } from './session/order-sessions';

/** The menu settings that limit the order's total, by mode. */
const AMOUNT_LIMITS = [
  { mode: 'takeaway', min: 'minTakeawayTotal', max: 'maxTakeawayTotal' },
  { mode: 'delivery', min: 'minDeliveryTotal', max: 'maxDeliveryTotal' },
  { mode: 'dinein', min: 'minDineinTotal', max: 'maxDineinTotal' },
] as const;

const PAY_LATER_MODES = ['byod', 'prekiosk', 'preorder'];

/**
 * Loads what an ordering screen needs into the order context: the store with its menu at the prices
 * in force, the order session, and the categories that can be ordered from.
 */
@Injectable({ providedIn: 'root' })
export class OrderContextManager {
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly bus = inject(SubscribeService);
  private readonly configs = inject(ConfigService);
  private readonly settings = inject(SettingManager);
  private readonly context = inject(MainContext);
  private readonly memberContext = inject(MemberContext);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly orderContext = inject(OrderContext);
  private readonly dialogService = inject(DialogService);
  private readonly injector = inject(Injector);
  private readonly menuManager = inject(MenuManager);
  private readonly menuService = inject(MenuService);
  private readonly cateringService = inject(CateringService);
  private readonly orderManager = inject(OrderManager);
  private readonly priceManager = inject(PriceManager);
  private readonly recommendations = inject(RecommendationManager);
  private readonly menus = inject(MenuRequests);
  private readonly sessions = inject(OrderSessions);
  private readonly preOrders = injectLater(PreOrderSaver);

  /** A slow answer must not replace the menu that a later load has brought. */
  private readonly latestLoad = latestOnly();

  constructor() {
    this.bus
      .getObservable('order')
      // The first value is no change, and saving "no order" would delete the cart of the last visit.
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => void this.orderContext.save());
  }

  /**
   * Loads menu and session side by side, after signing in whom the address names. The stream just
   * completes when a later call overtakes it. The caller works out the available categories.
   */
  getMenuWithSession(
    storeId: Id,
    mode: string,
    locale = 'multi',
    forceMenu = false,
    forceSession = false,
    sid?: string | null,
  ): Observable<[Store, OrderSession | null]> {
    const openSession = () => this.getOrderSession(storeId, mode, locale, false, forceSession, sid);
    const token = this.getQuery('sessionToken');
    const memberId = this.getQuery('memberId');

    let session: Observable<OrderSession | null>;
    if (token) session = this.sessionLogin(token).pipe(switchMap(openSession));
    else if (memberId) session = this.openAsMember(memberId, openSession);
    else session = openSession();

    const store = this.getMenuRaw(storeId, mode, locale, forceMenu, 'byod', true);
    return forkJoin([store, session]).pipe(
      this.latestLoad,
      tap(() => {
        this.postMenuProcesses(false);
        if (token) this.removeQueryParams({ sessionToken: null });
        else if (memberId) this.removeQueryParams({ memberId: null });
      }),
    );
  }

  /** Loads the menu and works out the available categories. */
  getMenu(storeId: Id, mode: string, locale = 'multi', forceMenu = false, kind = 'byod') {
    return this.getMenuRaw(storeId, mode, locale, forceMenu, kind).pipe(
      tap(() => this.postMenuProcesses()),
    );
  }

  /** Loads the menu into the order context. Every call fetches. */
  getMenuRaw(
    storeId: Id,
    mode: string,
    locale = 'multi',
    _forceMenu = false,
    _kind = 'byod',
    useMenuHost = false,
  ): Observable<Store> {
    return this.menus
      .forOrdering(storeId, this.menuManager.debugMode || mode, locale, useMenuHost)
      .pipe(map((store) => this.setMenuData(store)));
  }

  /** Another store with its prepared menu, just to look at. */
  getMenuWithoutChangeAnyContext(storeId: Id, mode: string, locale = 'multi'): Observable<Store> {
    return this.menus.forBrowsing(storeId, mode, locale).pipe(tap((store) => this.prepare(store)));
  }

  /** Fills the order context's `slimMenu` as the answers come; a store that fails is left out. */
  fetchAndStoreSlimMenu(storeIds: readonly Id[], mode: string, locale = 'multi'): void {
    const slimMenu: Record<Id, Store> = (this.orderContext.slimMenu = {});
    for (const storeId of storeIds) {
      this.menus
        .forBrowsing(storeId, mode, locale, { fetchExtra: false, slim: true })
        .pipe(
          tap((store) => this.prepare(store)),
          catchError(() => EMPTY),
        )
        .subscribe((store) => (slimMenu[storeId] = store));
    }
  }

  /** The session of this store, mode, table and customer; it is asked for only when needed. */
  getOrderSession(
    storeId: Id,
    mode: string,
    _locale = 'multi',
    _flag = false,
    forceSession = false,
    sid?: string | null,
  ): Observable<OrderSession> {
    const held = !forceSession && this.sessions.reusable(storeId, mode, sid);
    return held ? of(held) : this.sessions.open(storeId, mode, sid);
  }

  /** Always a new session, which binds the member of `sid` to the table of the address. */
  getOrderSessionByod(
    storeId: Id,
    mode: string,
    _locale = 'multi',
    _flag = false,
    _forceSession = false,
    sid?: string | null,
  ): Observable<OrderSession> {
    return this.sessions.open(storeId, mode, sid, true);
  }

  sessionLogin(token?: string | null): Observable<MemberRecord> {
    return this.sessions.signIn(token);
  }

  /** Takes a newly loaded store: prepares its menu, prices it and adopts its settings. */
  setMenuData(store: Store): Store {
    this.orderContext.setMenu(store);
    this.applyPriceRule();
    this.setMenuSetting(store);
    return store;
  }

  setMenuSetting(store: Store): void {
    this.settings.setStoreMenu(store);
    this.orderContext.next('settingManagerDataChange', true);
  }

  postMenuProcesses(recompute = true): void {
    this.setPassMarkers();
    if (recompute) this.recalculateAavailableCategories();
  }

  /** Lets the table's passes, such as a buffet's, open their parts of the menu. */
  setPassMarkers(): void {
    const passes = this.orderContext.session?.passes;
    this.menuService.setMarkers(passes?.flatMap((pass) => pass.item?.marker || []));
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

  /** Sorts categories and items by the customer's taste, where that is switched on. */
  personalizeMenu(categories: Category[]): Category[] {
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

  /** Puts the prices for the present time, mode and member in force; true when any changed. */
  applyPriceRule(): boolean {
    const { store } = this.orderContext;
    if (!store?.menu) return false;
    const prices = this.priceManager;
    const mode = this.menuManager.debugMode || this.orderContext.mode;
    const { member } = this.memberContext;
    prices.directoryUnixTime = this.directoryContext.storeClock(store);
    prices.updateBasePrice(store.menu, mode, member, store);
    prices.memberTierPrice(store.menu, mode, member, store);
    return prices.priceLevelChange || prices.tierPriceChange;
  }

  /** Brings prices and categories up to date. True when the cart was rebuilt at the new prices. */
  refreshPriceRule(force = false, options?: RebuildOptions | null): boolean {
    if (!this.orderContext.store?.menu) return false;
    const changed = this.applyPriceRule();
    this.recalculateAavailableCategories();
    if (!changed && !force) return false;

    const tierOnly = changed && !this.priceManager.priceLevelChange;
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
  initByodPreView(mode: string | undefined, time: number, spotOpenTime?: number | null): void {
    this.priceManager.setDebugTime(time);
    this.priceManager.setDebugSpotOpenTime(spotOpenTime);
    this.directoryContext.setDebugTime(time);
    this.menuManager.setDebugTime(time);
    this.menuManager.debugMode = mode;
  }

  /** The mode; for catering, the way in which the food reaches the customer. */
  getOrderMode(): string | null | undefined {
    const { mode } = this.orderContext;
    return mode === 'catering' ? this.cateringService.getDistributeMethod() : mode;
  }

  getMinOrderAmount(): number | undefined {
    return this.amountLimit('min');
  }

  getMaxOrderAmount(): number | undefined {
    return this.amountLimit('max');
  }

  /** `valid` is false when the order's total is above the maximum. */
  isMaxOrderAmountAllowedBreached(): { valid: boolean; maxAmountAllowed: number | undefined } {
    const max = this.getMaxOrderAmount();
    return { valid: !max || max >= (this.orderManager.order?.total ?? 0), maxAmountAllowed: max };
  }

  /** Whether there is nothing to check out. The minimum amount is for the cart to compare. */
  disableCheckout(): boolean {
    const orders = this.orderManager;
    if (this.settings.get('allowEmptyOrderToCart', false) || orders.hasOfferAlone()) return false;
    const total = orders.order?.total ?? 0;
    const nothingToPay = total <= 0 && !orders.isAllowCheckoutZeroTotal(total);
    if (this.getMinOrderAmount() != null) return nothingToPay;
    return orders.isEmpty() || (nothingToPay && !this.isPaylater());
  }

  isPaylater(): boolean {
    return PAY_LATER_MODES.includes(this.orderManager.mode ?? '');
  }

  setAllConfirmed(): void {
    this.orderContext.confirmedMode = this.orderContext.confirmedStore = true;
  }

  /** Whether an order was prepared ahead for a table of this store. */
  hasPreorder(storeId: Id | null | undefined, mode: string | null | undefined): boolean {
    const saved = this.orderContext.preOrderContext;
    return mode === 'byod' && !!saved.order && sameId(saved.storeId, storeId);
  }

  /** Keeps the cart for a later visit. A failure is shown, and answered with false. */
  savePreOrder(): Promise<boolean> {
    return this.preOrders().save();
  }

  getQuery(name: string): string | null {
    return this.bus.getQuery(name);
  }

  /** Merges the values into the address; null removes one. Going back does not bring it again. */
  removeQueryParams(queryParams: Record<string, string | null>): void {
    void this.router.navigate([], { queryParams, queryParamsHandling: 'merge', replaceUrl: true });
  }

  /** A link with a member id that does not work still leads to the menu. */
  private openAsMember(memberId: string, openSession: () => Observable<OrderSession>) {
    // Few links carry a member id, so the login service stays out of the first load.
    return from(import('../login/core-login.service')).pipe(
      map(({ CoreLoginService }) => this.injector.get(CoreLoginService)),
      switchMap((loginService) => loginService.loginWithMemberId(memberId, this.context.brandId)),
      switchMap((member) => {
        const greeting = this.translate.instant('byod.dialogs.loginSuccess');
        this.dialogService.showToast(greeting, DELAYS.toast, 'top');
        this.memberContextManager.setMemberData(member);
        return openSession();
      }),
      catchError(() => {
        this.configs.clearSessionId();
        return of(null);
      }),
    );
  }

  /** The list of member-exclusive items stays that of the store being ordered from. */
  private prepare({ menu }: Store): void {
    if (menu) this.menuManager.processMenu(menu, null, true);
  }

  private amountLimit(bound: 'min' | 'max'): number | undefined {
    const limits = AMOUNT_LIMITS.find(({ mode }) => mode === this.getOrderMode());
    return limits && this.orderContext.store?.menu?.settings?.[limits[bound]];
  }
}
