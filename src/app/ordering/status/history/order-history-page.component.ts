/*
 * Shows the guest's placed orders and, at a table whose store has the checkout feature, the
 * table's unpaid bill. A load first opens the store if its settings are missing, then asks for the
 * list and, where there can be a bill, for the table's session. When both have answered, the bill
 * goes to TableBill and the orders go to LiveOrderList, which lets a newer load end an older one.
 * Loads start when the page is initialised, when the member changes while it is in the document,
 * and on some returns to a kept page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, map, type Observable, of, switchMap, takeWhile, tap } from 'rxjs';
import { memberChanges } from '../../../core/context/member/member-changes';
import { OrderContext } from '../../../core/context/order/order-context';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { OrderManager } from '../../../engine/order/order-manager';
import { sameId } from '../../../model/id';
import { isAtTable, type OrderMode } from '../../../model/order/order-mode';
import type { PlacedOrder } from '../../../model/order/placed-order';
import type { Store } from '../../../model/store/store';
import type { OnAttach } from '../../../platform/navigation/pages/custom-route-reuse-strategy';
import { CancelledPayment } from '../../../shared/page/cancelled-payment';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { type PageTab, PageTabsComponent } from '../../../shared/page/tabs/page-tabs.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { LocaleStringPipe } from '../../../ui/pipes/locale-string.pipe';
import { laterFrames } from '../../../util/page/later-frames';
import { OrderCardComponent } from '../card/order-card.component';
import { hasCheckoutFeature, historyRequest, type ListRequest } from './history-request';
import { LiveOrderList } from './live-order-list';
import { TableBill, type TableSession } from './table-bill';
import { UpdateLineComponent } from './update-line.component';

/** Closed cards fill a screen with so many. */
const CARDS_PER_FRAME = 4;

/**
 * 'current' belongs to the unpaid bill, 'paid' to the list of orders.
 */
type Tab = 'current' | 'paid';

const TABS: PageTab<Tab>[] = [
  { key: 'current', text: 'byod.pages.order-history-page.current' },
  { key: 'paid', text: 'status.any.paid' },
];

/** The guest's orders. At a table whose guests pay their own bill, that bill stands before them. */
@Component({
  selector: 'app-order-history-page',
  imports: [
    ContainerLayoutComponent,
    EmptyListComponent,
    LoadFailedComponent,
    LocaleStringPipe,
    NavBarComponent,
    OrderCardComponent,
    PageTabsComponent,
    TranslatePipe,
    UpdateLineComponent,
  ],
  templateUrl: './order-history-page.component.html',
  styleUrls: ['../../../shared/styles/foot-bar.scss', './order-history-page.component.scss'],
  providers: [LiveOrderList, TableBill],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OrderHistoryPageComponent extends BasePage implements OnInit, OnAttach {
  protected readonly list = inject(LiveOrderList);
  protected readonly bill = inject(TableBill);
  private readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly orderManager = inject(OrderManager);
  private readonly cancelledPayment = inject(CancelledPayment);
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  /**
   * With a court there is no store to fetch before the list, and the list's query names the court
   * in place of the table.
   */
  protected readonly courtId = this.route.snapshot.paramMap.get('courtId');
  protected readonly offersReload = this.settingManager.get('showReloadPageOrderHistory');
  /**
   * The page's own parameter goes before the context. It is read once, so a kept page holds on to
   * its store even when the context moves on to another.
   */
  private readonly storeId = this.navParams.get('storeId') ?? this.context.storeId;
  /**
   * Runs during construction, so it has to stay below orderContext, which it reads.
   */
  private readonly mode = this.listingMode();

  protected hasTabs = false;
  protected readonly TABS = TABS;
  protected currentTab: Tab = 'paid';
  /** How many cards of the list are drawn by now. */
  protected drawn = 0;

  constructor() {
    super();
    memberChanges(this.memberContext)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        // Clearing comes before the check below, so a kept page drops the former member's orders
        // and bill too. The missing list then makes ngOnAttach load again.
        this.list.clear();
        this.bill.take(undefined);
        // A page that is only kept must not load its store under the one that shows.
        if (this.element.isConnected) this.initOrdersNSettings();
      });
  }

  /**
   * A failure counts as empty even if an earlier list is still held, because LiveOrderList keeps
   * its orders on an error. A bill alone is enough for the page not to be empty, and while a load
   * runs this is false.
   */
  protected get isEmptyOrder(): boolean {
    const { isLoading, hasError, orders } = this.list;
    return !isLoading && (hasError || (!orders?.length && !this.bill.order));
  }

  /**
   * The context may by now hold another store than this page's, and that one's modes must not
   * decide whether there is a bill here.
   */
  private get loadedStore(): Store | undefined {
    const { store } = this.orderContext;
    return store && sameId(store.id, this.storeId) ? store : undefined;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.initOrdersNSettings();
    void this.cancelledPayment.tell(this.navParams);
  }

  /** Meanwhile the member may have changed, or the bill may have been paid. */
  ngOnAttach(): void {
    // No list means that none has come yet or that a change of member has cleared it. With tabs
    // the bill has to be fetched anew, while a plain list can stay, as its open orders follow
    // their live documents.
    if (!this.list.orders || this.hasTabs) this.initOrdersNSettings();
    void this.cancelledPayment.tell(this.navParams);
  }

  protected initOrdersNSettings(): void {
    // Only the store can tell whether there is a bill, and with that which list to ask for.
    const lacksStore = this.storeId && !this.courtId && !this.loadedStore?.menu?.settings;
    // Without a fetch the source still emits one undefined, so the switchMap runs either way and
    // learns that no session is at hand yet.
    const store = lacksStore ? this.openTable() : of(undefined);
    this.list.load(store.pipe(switchMap((table) => this.ordersAndBill(table)))).subscribe({
      next: (orders) => {
        // With tabs, the bill of this load has been taken by now. Each load sets the tab by this
        // rule again, whichever one the guest had chosen.
        this.currentTab = this.bill.order ? 'current' : 'paid';
        if (!this.hasTabs) this.list.noteUpdate();
        this.drawByFrames(orders.length);
      },
      error: (error: unknown) => console.warn('The orders were not loaded', error),
    });
  }

  private ordersAndBill(opened: TableSession | undefined): Observable<PlacedOrder[]> {
    // Worked out for each load, after the store has come. Modes of 'byod', 'checkout' give tabs at
    // a table; 'checkout', 'byod' do not, as the first place is not counted.
    this.hasTabs = isAtTable(this.mode) && hasCheckoutFeature(this.loadedStore);
    const orders = this.list.ask(() => this.request());
    if (!this.hasTabs) return orders;
    // A store fetched just before has brought its session along, which is used here rather than
    // asked for twice. forkJoin emits once both sides have completed, so if either fails, the
    // whole load fails and the bill stays as it was.
    return forkJoin([orders, opened ? of(opened) : this.openTable()]).pipe(
      map(([paid, table]) => {
        this.bill.take(table);
        return paid;
      }),
    );
  }

  private openTable(): Observable<TableSession | undefined> {
    const { orderContextManager: manager, storeId, mode } = this;
    return manager.getMenuWithSession(storeId ?? '', mode, { locale: '', forceSession: true }).pipe(
      // A menu page that is kept below shows this load from now on.
      tap(() => manager.recalculateAavailableCategories()),
    );
  }

  /**
   * Handed to ask() as a function, so the session and the loaded store are read when the list is
   * asked for, not when the page is built.
   */
  private request(): ListRequest {
    const { context, configService, courtId, storeId } = this;
    // This is the address's own mode, unlike this.mode, where a missing one has become 'byod'. The
    // address's key goes before the session of the order in hand, and historyRequest falls back to
    // the general session if both are missing.
    const { mode, spot, key } = this.route.snapshot.queryParams;
    const table = { storeId, spot, key: key || this.orderManager.order?.session };
    return historyRequest({
      brandId: this.navParams.get('brandId'),
      groupId: context.groupId,
      session: configService.getSessionId(),
      deviceId: configService.getDeviceId(),
      court: courtId ? { id: courtId, stores: context.court?.stores } : undefined,
      table: isAtTable(mode)
        ? { ...table, hasBill: hasCheckoutFeature(this.loadedStore) }
        : undefined,
      days: this.settingManager.get('orderHistoryInDays', null),
      limit: this.settingManager.get('orderHistoryInLimits', null),
    });
  }

  /**
   * The mode in which the store is opened. A missing mode and 'preorder' become 'byod', and so
   * does any mode while viewMode is set; otherwise 'takeaway', for one, stays as it is.
   */
  private listingMode(): OrderMode {
    const mode = this.navParams.get('mode');
    return !mode || mode === 'preorder' || this.orderContext.viewMode ? 'byod' : mode;
  }

  /**
   * Spreads the drawing of a long list over several frames. For 10 orders, drawn goes 4, 8, 12,
   * and the next frame finds 12 < 10 false and ends the series. The count may thus pass the length
   * of the list.
   */
  private drawByFrames(count: number): void {
    this.drawn = CARDS_PER_FRAME;
    laterFrames(this.destroyRef)
      .pipe(takeWhile(() => this.drawn < count))
      .subscribe(() => (this.drawn += CARDS_PER_FRAME));
  }
}
