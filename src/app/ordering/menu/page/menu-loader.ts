/*
 * Takes the menu page from an address to a menu that is open, shut, refused or failed. Requests
 * for a load go through one stream, where load() withdraws what the last one had asked, settles
 * mode and session id, and asks for the store. takeAnswer() then refuses the table or starts the
 * order, and hands over to open() or stayShut() by the service code. Errors on the way end in
 * fail(). Questions for the guest are mostly queued in the page's prompts. The steps share the
 * page's address object, and some of them write to it.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, defer, EMPTY, from, type Observable, Subject, switchMap, tap } from 'rxjs';
import { MemberContextManager } from '../../../core/context/member/member-context-manager';
import type { OrderSession } from '../../../core/context/order/order-session';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { LastVisitedStoreContext } from '../../../core/context/directory/last-visited-store-context';
import { readFailure } from '../../../ui/failure';
import { FavoriteItemService } from '../../../engine/loading/favorite-item.service';
import { InventoryService } from '../../../engine/menu/inventory.service';
import type { Store } from '../../../model/store/store';
import { LazyService } from '../../../platform/container/lazy.service';
import { PageQuery } from '../../../platform/navigation/page-query';
import { Questions } from '../actions/questions';
import type { OrderPageComponent } from './order-page.component';
import { OrderStarter } from './order-starter';
import { tableRefusal } from './service-decision';

const SESSION_EXPIRED = 406;

/** Loads the menu page's store and session, starts the order, and has the service state decided. */
export class MenuLoader {
  private readonly memberContextManager = inject(MemberContextManager);
  private readonly inventoryService = inject(InventoryService);
  private readonly favoriteItemService = inject(FavoriteItemService);
  private readonly hotelService = inject(HotelService);
  private readonly lastVisitedStoreContext = inject(LastVisitedStoreContext);
  private readonly lazyService = inject(LazyService);
  private readonly orderStarter = inject(OrderStarter);
  private readonly pageQuery = inject(PageQuery);
  private readonly questions = new Questions();

  private readonly loads = new Subject<string | undefined>();
  /**
   * Set with the first notice, so that a reload which fails with 406 again does not queue a second
   * one.
   */
  private hasPopupSessionExpiredDialog = false;

  constructor(private readonly page: OrderPageComponent) {
    this.loads
      // A new load ends the one before at whatever step, so that no late answer is taken.
      .pipe(
        switchMap((sessionId) => this.load(sessionId)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  getMenuWithSession(sessionId?: string): void {
    this.loads.next(sessionId);
  }

  /** The wish to choose a time is fulfilled, and must not come back with a reload. */
  completeTimeSelection({ userSelectTime }: { userSelectTime?: number } = {}): void {
    // Zero is a valid choice, so the type is tested and not the truth of the value; without a
    // number the wish stays.
    if (typeof userSelectTime !== 'number') return;
    Object.assign(this.page.address, { selectTime: false, resetTime: false });
    this.page.prompts.drop('time');
    void this.pageQuery.remove('selectTime', 'resetTime');
  }

  private load(sessionId?: string): Observable<unknown> {
    console.log('initialized GET MENU with session2');
    const { address, service, prompts, orderContext, orderContextManager } = this.page;
    service.beginLoad();
    this.page.selection.showModeBar(false, address);
    // Withdraws what the previous load has asked. 'notice' is not among these, so the message
    // about an expired session can outlast a reload.
    prompts.drop('mode', 'member', 'table', 'time', 'articles');

    const { defaultStoreMode } = this.page.context;
    // Worked out before the mode is overwritten, since takeAnswer() uses it to queue the mode
    // selector. With 'pickup' and a default of 'takeaway', the address says 'takeaway' from here
    // on. Without a default, 'pickup' is passed on as it is.
    const fromPickup = address.mode === 'pickup' && !!defaultStoreMode;
    if (fromPickup) address.mode = defaultStoreMode;
    // The || binds more tightly than the ?, so either condition asks for the 'byod' menu. Just the
    // request uses this value: address.mode stays 'preorder' for the steps that follow.
    const mode = orderContext.viewMode || address.mode === 'preorder' ? 'byod' : address.mode;

    return defer(() => this.containerSession(sessionId)).pipe(
      switchMap((sid) =>
        orderContextManager.getMenuWithSession(address.storeId, mode, 'multi', false, false, sid),
      ),
      switchMap(([store, session]) => this.takeAnswer(store, session, fromPickup)),
      catchError((error: unknown) => {
        // Caught inside the inner stream: an error that got through to the constructor's stream
        // would end it, and later loads would do nothing.
        this.fail(error);
        return EMPTY;
      }),
    );
  }

  /** Inside the app container the menu is asked for as the host's member, or else as a guest. */
  private async containerSession(given?: string): Promise<string | undefined> {
    const { page } = this;
    if (!page.platformService.isSDK()) return given;
    // Asked first: until the host app has answered, the member of the last container is still here.
    const hostSession = await page.deepLinkService.getDeeplinkMemberSid();
    const signedInHere = page.isLoggedIn() && !page.context.member?.isSdkMember;
    if (signedInHere) return given;
    const sessionId = given || hostSession;
    if (!sessionId) await this.memberContextManager.checkGuestLogin();
    return sessionId;
  }

  /**
   * The table is judged before the store is put into the context and the order is started, so a
   * refused table gets no new order. Returns the rest of the load, which is empty when refused or
   * shut.
   */
  private takeAnswer(store: Store, session: OrderSession | null, fromPickup: boolean) {
    console.log('getMenuWithSession completed callback');
    const { page } = this;
    const { address, service, orderContext } = page;
    this.hotelService.handleHotelRoomData();
    page.pickLayout();
    page.binding.handelBindMemberEvent(session);
    if (fromPickup)
      page.prompts.add('mode', () => page.orderFlowManager.showModeSelector({}, false));
    page.orderTimerService.startTimer();
    this.inventoryService.listen(store, store.menu);

    const minds = address.mode === 'byod' && !page.getSetting('byodIgnoreTableStatus', false);
    const refusal = minds && tableRefusal(session?.spot, page.timeService.getTime());
    if (refusal) {
      service.refuse(refusal);
      this.uncover();
      return EMPTY;
    }

    this.lastVisitedStoreContext.recordLastVisitStore(store);
    page.context.store = store;
    Object.assign(orderContext, { pos: store.pos, session });
    orderContext.currentCategory = store.menu?.categories?.[0];
    page.selection.ensureDirectoryOrderState(address, store);
    page.articles.getArticles();
    this.orderStarter.newOrder(store, address.mode);
    page.selection.estimateAsap(orderContext);

    const code = service.checkNoService(store, address.mode, false);
    // Runs beside the rest of the load and whatever the code is, so the way to the checkout is
    // queued even if the menu stays shut.
    if (address.fromPartner) void this.resumeCheckout();
    return code === 'ok' ? this.open(store, session) : this.stayShut(code);
  }

  private open(store: Store, session: OrderSession | null): Observable<unknown> {
    const { page } = this;
    const { address, service, orderContext, orderContextManager } = page;
    // Before the first tile is drawn: the menu as it came holds what is not on offer, too.
    orderContextManager.recalculateAavailableCategories();
    service.loadingMenuReload = true;
    // Ends the load before the time check, so that the menu need not wait for it; called again
    // once the answer is in.
    service.endLoad();
    page.selection.showModeBar(true, { mode: address.mode, spot: orderContext.spot });
    if (page.getSetting('menu.showFav', false) && page.isLoggedIn()) {
      void this.favoriteItemService.getBookmarks();
    }

    // A newer load unsubscribes from this, so a late answer of the check does nothing here. A
    // rejected check skips the steps below and goes to fail().
    return from(page.selection.checkTimeSlot(store, address.mode, orderContext.spot)).pipe(
      tap((timeMoved) => {
        if (timeMoved) orderContextManager.refreshPriceRule();
        service.checkNoService(store, address.mode);
        service.endLoad();
        page.selection.broadcast(store, address.mode, orderContext.spot);
        this.uncover();
        page.redraw();
        orderContext.next('menuLoaded', true);

        // A spot that is turned down closes the menu again, and the return keeps the time question
        // and the pending actions from running.
        if (!page.table.doSpot(session, store)) {
          orderContext.menu = null;
          service.refuse('urlInvalid');
          return;
        }
        if (address.selectTime && page.getSetting('popupTimeSelectModalAfterSelectStore', false)) {
          this.askForTime();
        }
        page.links.runProcessPendingActions();
      }),
    );
  }

  private stayShut(code: string): Observable<never> {
    const { address, service, prompts } = this.page;
    service.endLoad();
    this.uncover();
    // 'needLogin' asks for a sign-in, 'closed' for another time. For the remaining codes the
    // service state puts the question itself.
    if (code === 'needLogin') prompts.add('member', () => this.askToSignIn());
    else if (code === 'closed') this.askForTime();
    else prompts.add('time', () => service.promptForTime(address.resetTime));
    return EMPTY;
  }

  private fail(error: unknown): void {
    const { service, orderContext, prompts } = this.page;
    const { status, text } = readFailure(error);
    // Without a status it may be an exception from the steps above, which would otherwise leave no
    // trace but the general message.
    if (status === undefined) console.warn('The menu could not be loaded', error);
    const fallback = orderContext.store?.menu
      ? 'byod.components.no-service.unable-process-menu'
      : 'byod.components.no-service.restaurant-not-have-menu';
    service.fail(text || fallback);
    this.uncover();
    if (status !== SESSION_EXPIRED || this.hasPopupSessionExpiredDialog) return;
    this.hasPopupSessionExpiredDialog = true;
    prompts.add('notice', () => this.handleSessionExpiredError(text));
  }

  private async handleSessionExpiredError(message: string): Promise<void> {
    const { configService, platformService } = this.page;
    // Each step waits for the one before: the message is told, then the member is signed out, then
    // the configuration is cleared. Inside the app container the routing service is told to finish
    // as well.
    await this.questions.tell('', message);
    await this.memberContextManager.signOut();
    configService.clearAll();
    if (!platformService.isSDK()) return;
    await this.lazyService.getService('RoutingService')?.finish({ logout: true });
  }

  private async askToSignIn(): Promise<void> {
    const { t, service, routingService } = this.page;
    const agreed = await this.questions.confirm(
      t.instant('byod.components.no-service.need-login'),
      t.instant('byod.components.no-service.need-login-message'),
    );
    service.loadingMenuReload = false;
    if (agreed) routingService.goLogin();
  }

  private askForTime(): void {
    const { address, prompts } = this.page;
    if (address.fromPartner) return;
    // resetTime is read when the question is put, not when it is queued, so a change in between is
    // seen.
    prompts.add('time', () =>
      this.questions.askForTime((answer) => this.completeTimeSelection(answer), address.resetTime),
    );
  }

  /** The partner programme's sign-in was started at the checkout. */
  private async resumeCheckout(): Promise<void> {
    const { address, selection, prompts, routingService } = this.page;
    await selection.restore(address);
    prompts.add('mode', () =>
      routingService.navigate(`/order/store/${address.storeId}/checkout`, {
        queryParams: { back: true },
      }),
    );
  }

  /** Takes the start-up picture and the busy overlay off the page. */
  private uncover(): void {
    // Called on each way out of a load, whether opened, shut, refused or failed; a path without it
    // would leave the page covered.
    this.page.dialogService.dismissPreLoader();
    this.page.dialogService.superloading(false);
  }
}
