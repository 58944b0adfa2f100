/*
 * Turns a request for the menu into one chain: choose the session, fetch store and session,
 * prepare what surrounds the menu, then let MenuOpener open it. Requests pass through a subject,
 * and a newer one cancels the chain still under way. The chain reads and changes the address
 * object held by MenuState, from which MenuOpener later takes the mode. Failures end inside the
 * chain, so the page can load again after one.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, defer, EMPTY, type Observable, Subject, switchMap } from 'rxjs';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import type { OrderSession } from '../../../core/context/order/order-session';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { InventoryService } from '../../../engine/menu/inventory.service';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import type { Store } from '../../../model/store/store';
import { OrderTimerService } from '../../checkout/order-timer.service';
import { MemberBinding } from '../actions/member/member-binding';
import { MenuPrompts } from '../page/state/menu-prompts';
import { MenuState } from '../page/state/menu-state';
import { MenuView } from '../page/state/menu-view';
import { ServiceState } from '../service/service-state';
import { ContainerSession } from './container-session';
import { DirectorySelection } from './directory-selection';
import { LoadFailure } from './load-failure';
import { MenuOpener } from './menu-opener';

/** Loads the store and the guest's session for the address, and has the menu opened. */
@Injectable()
export class MenuLoader {
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly orderTimerService = inject(OrderTimerService);
  private readonly inventoryService = inject(InventoryService);
  private readonly hotelService = inject(HotelService);
  private readonly containerSession = inject(ContainerSession);
  private readonly selection = inject(DirectorySelection);
  private readonly state = inject(MenuState);
  private readonly service = inject(ServiceState);
  private readonly prompts = inject(MenuPrompts);
  private readonly view = inject(MenuView);
  private readonly binding = inject(MemberBinding);
  private readonly opener = inject(MenuOpener);
  private readonly failure = inject(LoadFailure);

  private readonly loads = new Subject<string | undefined>();

  /**
   * Without a DestroyRef argument, takeUntilDestroyed works only in an injection context, so the
   * stream is set up here. Its end also cancels a load still under way.
   */
  constructor() {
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

  private load(sessionId?: string): Observable<unknown> {
    const { orderContextManager } = this;
    const { address } = this.state;
    this.service.beginLoad();
    this.selection.showModeBar(false, address);
    // Questions left over from an earlier load must not appear over the new one.
    this.prompts.drop('mode', 'member', 'table', 'time', 'articles');

    const { defaultStoreMode } = this.context;
    // Worked out before the mode is overwritten, because the question after loading depends on it.
    // With mode "pickup" and a default of "takeaway", the shared address becomes "takeaway" and
    // the guest is asked later. Without a default, "pickup" stays and nothing is asked.
    const fromPickup = address.mode === 'pickup' && !!defaultStoreMode;
    if (fromPickup) address.mode = defaultStoreMode;
    // Affects only the mode sent with the request: a "preorder" address, or one seen in a view
    // mode, fetches the "byod" menu, while address.mode keeps its value for the steps that follow.
    const isPlain = !this.orderContext.viewMode && address.mode !== 'preorder';
    const mode = isPlain ? address.mode : 'byod';

    // Deferred so that an exception thrown while choosing the session reaches catchError below,
    // just as a failed request does.
    return defer(() => this.containerSession.choose(sessionId)).pipe(
      switchMap((sid) => orderContextManager.getMenuWithSession(address.storeId, mode, { sid })),
      switchMap(([store, session]) => {
        this.prepare(store, session);
        if (fromPickup) this.askForMode();
        // Returned into the chain rather than subscribed to here, so that a newer load also
        // cancels the opening, and its errors are caught below.
        return this.opener.open(store, session);
      }),
      catchError((error: unknown) => {
        // The retry goes through the subject again, without the session id, so the session is
        // chosen anew.
        this.failure.tell(error, () => this.getMenuWithSession());
        this.view.uncover();
        // Completes only this load. An error let through would end the outer subscription, and
        // later requests would do nothing.
        return EMPTY;
      }),
    );
  }

  /** What follows the store on show, whether it takes orders or not. */
  private prepare(store: Store, session: OrderSession | null): void {
    // Runs before MenuOpener has OrderStarter set the store in MainContext, which is why the store
    // is passed on explicitly here. The session may be null.
    this.hotelService.handleHotelRoomData();
    this.view.pickLayout();
    this.binding.handelBindMemberEvent(session);
    this.orderTimerService.startTimer();
    this.inventoryService.listen(store, store.menu);
  }

  /** A pickup's link does not say which of the store's ways to collect is meant. */
  private askForMode(): void {
    this.prompts.add('mode', () => this.orderFlowManager.showModeSelector({}, false));
  }
}
