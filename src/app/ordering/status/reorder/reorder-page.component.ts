/*
 * Loads the latest orders and shows them as today's and earlier groups, beside a short list of
 * recent dishes. The route's data picks one of two variants, which decides the query, the default
 * limits and the choice of dishes. Loads start on init for a signed-in member, after a change of
 * member id, and after a change of language. They meet in `getOrderHistory`, which passes a
 * request to the page's own `LiveOrderList` and rebuilds both displayed lists from the answer.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, type OnInit, type Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, distinctUntilChanged, map, skip, tap } from 'rxjs';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import { OrderManager } from '../../../engine/order/order-manager';
import type { PlacedOrder, PlacedOrderItem } from '../../../model/order/placed-order';
import { EmptyListComponent } from '../../../shared/page/empty-list.component';
import { ContainerLayoutComponent } from '../../../shared/page/layout/container-layout.component';
import { LoadFailedComponent } from '../../../shared/page/load-failed.component';
import { NavBarComponent } from '../../../shared/page/nav-bar/nav-bar.component';
import { UsesPatterns } from '../../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../../ui/base-page';
import { DELAYS } from '../../../util/delays';
import { OrderAgain } from '../detail/order-again';
import { HISTORY, type ListRequest, startOfDaysAgo } from '../history/history-request';
import { LiveOrderList } from '../history/live-order-list';
import { UpdateLineComponent } from '../history/update-line.component';
import { RecentItemGridComponent } from './recent/recent-item-grid.component';
import { RecentOrderCardComponent } from './recent/recent-order-card.component';
import { RecentPlaceholderComponent } from './recent/recent-placeholder.component';
import { BRAND_EDITION, MEMBER_AREA, recentItems } from './reorder-variants';
import { Reordering } from './reordering';

/** What the mounting route may say. */
interface ReorderRouteData {
  variant?: 'member-area';
  /** Stands beside the list on a desktop, and takes the input `activeRoute`. */
  sideNav?: Type<unknown>;
}

/**
 * An order without `create` gets NaN, whose date string is "Invalid Date" and equals no real day,
 * so it counts as past. Days are calendar days in the device's time zone: at 00:10, an order from
 * 23:50 the evening before is already past.
 */
function isToday({ create = NaN }: PlacedOrder): boolean {
  return new Date(create).toDateString() === new Date().toDateString();
}

/** The latest orders and dishes, each of which can be ordered again. */
@Component({
  selector: 'app-reorder-page',
  imports: [
    ContainerLayoutComponent,
    EmptyListComponent,
    LoadFailedComponent,
    NavBarComponent,
    NgComponentOutlet,
    RecentItemGridComponent,
    RecentOrderCardComponent,
    RecentPlaceholderComponent,
    TranslatePipe,
    UpdateLineComponent,
  ],
  templateUrl: './reorder-page.component.html',
  styleUrl: './reorder-page.component.scss',
  providers: [LiveOrderList, OrderAgain, Reordering],
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ReorderPageComponent extends BasePage implements OnInit {
  protected readonly list = inject(LiveOrderList);
  protected readonly reordering = inject(Reordering);
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly orderManager = inject(OrderManager);

  /**
   * Read once from the snapshot. The next two fields build on it, so these three initializers must
   * keep their order.
   */
  protected readonly routeData: ReorderRouteData = this.route.snapshot.data;
  protected readonly memberArea = this.routeData.variant === 'member-area';
  protected readonly variant = this.memberArea ? MEMBER_AREA : BRAND_EDITION;
  protected readonly showsItems = !this.settingManager.get('hideReorderButton');

  /**
   * Holds only groups that have orders, so a heading never stands above nothing.
   */
  protected days: { title: string; orders: PlacedOrder[] }[] = [];
  protected recentItemList: PlacedOrderItem[] = [];

  /**
   * Both subscriptions are made here because `takeUntilDestroyed()` without an argument needs the
   * injection context. The member stream compares ids only, so a changed record of the same member
   * loads nothing. Clearing stands before the debounce: the former member's orders vanish at once,
   * while several quick changes of id end in a single load.
   */
  constructor() {
    super();
    // A guest's first list waits for the device's sign-in; a member's is loaded at once.
    this.context
      .listen('member')
      .pipe(
        map((member) => member?.id),
        distinctUntilChanged(),
        skip(this.memberContext.isGuest() ? 0 : 1),
        tap(() => this.list.clear()),
        debounceTime(DELAYS.memberSettled),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.getOrderHistory());

    this.t.onLangChange.pipe(takeUntilDestroyed()).subscribe(() => {
      // `MEMBER_AREA` empties the list at once; `BRAND_EDITION` keeps the old texts on screen
      // until the new answer comes.
      if (this.variant.emptiesForLanguage) this.list.clear();
      this.getOrderHistory();
    });
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.memberContextManager.checkDeviceLogin();
    // This is the load that the constructor's `skip(1)` counts on for a member. Dropping either
    // one alone would load a member's list twice or not at all.
    if (!this.memberContext.isGuest()) this.getOrderHistory();
  }

  protected getOrderHistory(): void {
    const { list } = this;
    // The request goes in as a function, so language, session and settings are read when it is
    // called. A failure leaves `days` and `recentItemList` as they were, and opens a dialog only
    // if the list still holds orders.
    list.load(list.ask(() => this.request())).subscribe({
      next: (orders) => {
        list.noteUpdate();
        // The first line found for a dish wins, so "recent" rests on the answer being sorted with
        // the newest order first.
        this.recentItemList = recentItems(orders, this.variant);
        this.days = [
          { title: 'miniapp.pages.reorder.today-order', orders: orders.filter(isToday) },
          { title: 'miniapp.pages.reorder.past-order', orders: orders.filter((o) => !isToday(o)) },
        ].filter((day) => day.orders.length);
      },
      // Without a list, the page itself tells.
      error: (error: unknown) => list.orders?.length && this.dialogService.showError(error),
    });
  }

  private request(): ListRequest {
    const { variant, context } = this;
    // An order of type `byod` brings its own session; without one, the session of the
    // configuration is used. The variant then takes what it needs from these values: `MEMBER_AREA`
    // ignores both session and brand.
    const { order } = this.orderManager;
    const whose = variant.query({
      locale: context.userLang,
      brandId: this.navParams.get('brandId'),
      groupId: context.groupId,
      session: order?.type === 'byod' ? order.session : this.configService.getSessionId(),
    });
    // With `||`, a setting of 0 also falls back to the variant's limit, 10 or 50.
    const limit = this.settingManager.get('orderHistoryInLimits') || variant.limit;
    const since = startOfDaysAgo(this.settingManager.get('orderHistoryInDays', variant.days));
    // Limit and start stand after the spread, so a variant's query cannot replace them.
    return { path: HISTORY, query: { ...whose, limit, since } };
  }
}
