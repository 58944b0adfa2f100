/*
 * Resets the menu page and starts its load. It reads the address afresh into MenuState, clears
 * what the page and the order context hold from before, sets up mode, selection and preview, and
 * only then calls MenuLoader. That call runs its first steps synchronously, so all the preparation
 * has to stand before it. Tracking comes last and sees the address as the loader left it.
 */
import { inject, Injectable } from '@angular/core';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { OrderContextManager } from '../../../engine/loading/order-context-manager';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { sameId } from '../../../model/id';
import { isAtTable } from '../../../model/order/order-mode';
import { AnalyticsService } from '../../../platform/tracking/analytics.service';
import { MemberBinding } from '../actions/member/member-binding';
import { type MenuAddress, readPreview } from '../page/state/menu-address';
import { MenuState } from '../page/state/menu-state';
import { MenuView } from '../page/state/menu-view';
import { ServiceState } from '../service/service-state';
import { DirectorySelection } from './directory-selection';
import { MenuLoader } from './menu-loader';

/** Starts the menu page afresh from its address. */
@Injectable()
export class MenuStarter {
  private readonly context = inject(MainContext);
  private readonly platformService = inject(PlatformService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly orderContext = inject(OrderContext);
  private readonly orderContextManager = inject(OrderContextManager);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly selection = inject(DirectorySelection);
  private readonly state = inject(MenuState);
  private readonly service = inject(ServiceState);
  private readonly view = inject(MenuView);
  private readonly binding = inject(MemberBinding);
  private readonly loader = inject(MenuLoader);

  init(sessionId?: string): void {
    const { state } = this;
    // State and local variable share one object, so a later change to its mode shows in both. The
    // values destructured below are copies and keep the original mode.
    const address = (state.address = state.readAddress());
    const { brandId, courtId, groupId, mode, confirmedMode, confirmedStore } = address;
    this.service.reset(address);
    this.view.reset();
    this.binding.reset();
    this.resetOrderContext(address);

    if (isAtTable(mode)) this.platformService.checkLimited(['mobile', 'tablet']);
    this.selection.ensureDirectoryOrderState(address);
    this.orderFlowManager.process(confirmedMode, confirmedStore, brandId, courtId, groupId);
    const preview = readPreview(state.navParams, mode);
    // The preview is a list of arguments, spread into the call; without one, the step is skipped.
    if (preview) this.orderContextManager.initByodPreView(...preview);
    this.loader.getMenuWithSession(sessionId);
    // The loader may already have replaced the mode: "pickup" with a default of "takeaway" is
    // tracked as "takeaway".
    this.track(address);
  }

  private resetOrderContext({ storeId, courtId, mode, key, spot }: MenuAddress): void {
    const { orderContext } = this;
    // Compared before the context is cleared and overwritten below, when the old values would be
    // gone. Going from spot 12 to spot 14 in the same store drops the seats.
    const isSameTable =
      sameId(orderContext.storeId, storeId) &&
      orderContext.mode === mode &&
      orderContext.spot === spot;
    // Whoever sat at the table before says nothing about this one.
    if (!isSameTable) orderContext.seats = null;
    // Clearing has to come before the assignment, or it could wipe the new address.
    orderContext.clear();
    Object.assign(orderContext, { storeId, mode, key, spot });
    // An address without a court leaves the court alone while MainContext still has one. Only when
    // both lack it are the court and its id set to null.
    if (courtId) orderContext.courtId = courtId;
    else if (!this.context.courtId) orderContext.court = orderContext.courtId = null;
  }

  private track({ storeId, mode, confirmedStore }: MenuAddress): void {
    const { analyticsService } = this;
    analyticsService.setMode(mode);
    analyticsService.trackStartOrder(mode);
    analyticsService.trackSelectMode(mode);
    // The store is reported only once the guest has confirmed it; the mode is reported either way.
    if (!confirmedStore) return;
    analyticsService.setCurrentStoreId(storeId);
    analyticsService.trackSelectLocation();
  }
}
