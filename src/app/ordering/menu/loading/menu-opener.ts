/*
 * Takes a loaded store through its opening: check the table, start the order, ask whether the
 * store serves, and then either show the menu or prompt for the reason it can't. Showing it
 * includes a check of the time slot, after which prices and service are looked at again before the
 * menu is announced. Apart from that path, two subscriptions follow later changes to the service
 * code and the categories. The mode comes from the address in MenuState, which the loader may have
 * changed just before.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, from, type Observable, skip, tap } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MemberContext } from '../../../core/context/member/member-context';
import { OrderContext } from '../../../core/context/order/order-context';
import type { OrderSession } from '../../../core/context/order/order-session';
import { SettingManager } from '../../../core/context/setting-manager';
import { FavoriteItemService } from '../../../engine/loading/favorite-item.service';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { isAtTable } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { TimeService } from '../../../util/time/time.service';
import { EntryArticles } from '../actions/entry-articles';
import { LinkActions } from '../actions/links/link-actions';
import { TableStep } from '../actions/table-step';
import { MenuPrompts } from '../page/state/menu-prompts';
import { MenuState } from '../page/state/menu-state';
import { MenuView } from '../page/state/menu-view';
import { tableRefusal } from '../service/service-decision';
import { ServicePrompts } from '../service/service-prompts';
import { ServiceState } from '../service/service-state';
import { DirectorySelection } from './directory-selection';
import { OrderStarter } from './order-starter';

/** Starts the order in a store that has been loaded, and opens its menu if the store serves. */
@Injectable()
export class MenuOpener {
  private readonly routingService = inject(RoutingService);
  private readonly settingManager = inject(SettingManager);
  private readonly timeService = inject(TimeService);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly memberContext = inject(MemberContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly favoriteItemService = inject(FavoriteItemService);
  private readonly orderStarter = inject(OrderStarter);
  private readonly selection = inject(DirectorySelection);
  private readonly state = inject(MenuState);
  private readonly service = inject(ServiceState);
  private readonly prompts = inject(MenuPrompts);
  private readonly view = inject(MenuView);
  private readonly articles = inject(EntryArticles);
  private readonly table = inject(TableStep);
  private readonly links = inject(LinkActions);
  private readonly servicePrompts = inject(ServicePrompts);

  constructor() {
    // Both streams begin with their last value, which is not news and may be about another store.
    this.directoryContext
      .listen('sharedData')
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((data) => this.follow(data?.noServiceCode));
    // Only an empty list counts as an empty menu. A missing list gives undefined for its length
    // and is ignored.
    this.orderContext
      .listen('availableCategories')
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((categories) => categories?.length === 0 && this.service.noticeEmptyMenu());
  }

  /** Ends when the menu is open. */
  open(store: Store, session: OrderSession | null): Observable<unknown> {
    const { service } = this;
    const { address } = this.state;
    // Comes first, so that a refused table gets no order: nothing has been started when this
    // returns.
    const refusal = this.tableRefusal(session);
    if (refusal) {
      service.refuse(refusal);
      this.view.uncover();
      return EMPTY;
    }

    this.articles.getArticles();
    // Must precede the rest, since it puts store, session and a fresh order into the shared
    // contexts.
    this.orderStarter.start(store, session, address);
    const code = service.checkNoService(store, address.mode, false);
    // Not awaited: the menu opens, or is refused, without waiting for the selection to be
    // restored.
    if (address.fromPartner) void this.resumeCheckout();
    if (code === 'ok') return this.showMenu(store, session);

    // The store is loaded but doesn't serve, so the load ends and the page is uncovered before the
    // guest is told why. EMPTY then completes the loader's chain without an error.
    service.endLoad();
    this.view.uncover();
    this.servicePrompts.promptFor(code);
    return EMPTY;
  }

  /** Another time, or the clock, may bring the menu back. */
  private follow(code?: string): void {
    // When the code is not adopted, nothing else happens. Otherwise an open question about the
    // time is dropped, and the link actions still waiting get their turn.
    if (!this.service.adopt(code)) return;
    this.prompts.drop('time');
    this.links.runProcessPendingActions();
    this.orderContext.next('menuLoaded', true);
  }

  private showMenu(store: Store, session: OrderSession | null): Observable<unknown> {
    const { selection, service, orderContext, orderContextManager } = this;
    const { mode } = this.state.address;
    // Before the first tile is drawn: the menu as it came holds what is not on offer, too. And a food
    // court's other stores have the prices of the time and mode in which the guest was there.
    orderContextManager.refreshPriceRule();
    service.loadingMenuReload = true;
    service.endLoad();
    selection.showModeBar(true, { mode, spot: orderContext.spot });
    if (this.settingManager.get('menu.showFav') && !this.memberContext.isGuest()) {
      // Bookmarks load alongside; the menu does not wait for them.
      void this.favoriteItemService.getBookmarks();
    }

    // Everything in the tap waits for the slot check. If a newer load starts meanwhile, the
    // switchMap in MenuLoader unsubscribes, and none of it runs for the old store.
    return from(selection.checkTimeSlot(store, mode, orderContext.spot)).pipe(
      tap((timeMoved) => {
        // The refresh above used the earlier time. If the check moved it, say from noon to
        // evening, prices have to be worked out again before the grid is redrawn.
        if (timeMoved) orderContextManager.refreshPriceRule();
        // Service is checked a second time because the slot check may have changed the time on
        // which the first answer rested.
        service.checkNoService(store, mode);
        service.endLoad();
        selection.broadcast(store, mode, orderContext.spot);
        this.view.uncover();
        this.view.itemGrid?.redraw();
        orderContext.next('menuLoaded', true);
        // Last, because link actions and the time question need a menu that is already drawn and
        // announced.
        this.greet(store, session);
      }),
    );
  }

  /** What the guest is asked, and then given, once the menu is there. */
  private greet(store: Store, session: OrderSession | null): void {
    // When the table step fails, the menu is taken away again, and neither the time question nor
    // the waiting link actions are reached.
    if (!this.table.doSpot(session, store)) {
      this.orderContext.menu = null;
      this.service.refuse('urlInvalid');
      return;
    }
    const asksForTime = this.settingManager.get('popupTimeSelectModalAfterSelectStore');
    // Needs both the address's wish for a time and the setting; either one alone asks nothing.
    if (this.state.address.selectTime && asksForTime) this.servicePrompts.askForTime();
    this.links.runProcessPendingActions();
  }

  private tableRefusal(session: OrderSession | null): string | undefined {
    // Undefined lets the opening go on. That is the result for modes away from the table, and for
    // all modes when the setting ignores table status.
    const isMinded =
      isAtTable(this.state.address.mode) && !this.settingManager.get('byodIgnoreTableStatus');
    // This calls the imported function, not the method of the same name. A null session passes an
    // undefined spot.
    return isMinded ? tableRefusal(session?.spot, this.timeService.getTime()) : undefined;
  }

  /** The partner programme's sign-in was started at the checkout. */
  private async resumeCheckout(): Promise<void> {
    // The address is taken before the wait, so the route is that of the store being opened, even
    // if MenuStarter has put a new address into the state since. For store 5 it is
    // /order/store/5/checkout?back=true.
    const { address } = this.state;
    await this.selection.restore(address);
    // Filed under "mode", one of the keys that MenuLoader drops when the next load begins.
    this.prompts.add('mode', () =>
      this.routingService.navigate(`/order/store/${address.storeId}/checkout`, {
        queryParams: { back: true },
      }),
    );
  }
}
