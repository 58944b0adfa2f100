import { inject, Injectable } from '@angular/core';
import { NavigationStart } from '@angular/router';
import { filter, Subscription, take } from 'rxjs';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../../core/context/directory/directory-context-manager';
import type { DirectoryState } from '../../../core/context/directory/directory-state';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import type { SavedCart } from '../../../core/context/order/order-session';
import { SettingManager } from '../../../core/context/setting-manager';
import { PlatformService } from '../../../core/shell/platform.service';
import { CART_DIALOG } from '../../../core/upper-services';
import { Data } from '../../../model/data';
import { sameId } from '../../../model/id';
import { Store } from '../../../model/store/store';
import { DeepLinkService } from '../../../platform/container/deep-link.service';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { CateringService } from '../../menu/catering.service';
import { OrderFlowManager } from '../../selection/order-flow-manager';
import { TimeSelection } from '../../selection/time-selection';
import { ScheduleService } from '../time/schedule.service';
import { DirectoryNavigation } from './directory-navigation';

/** Confirms the selection that the directory's screens have edited, and starts ordering with it. */
@Injectable({ providedIn: 'root' })
export class HandOverService {
  private readonly context = inject(MainContext);
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly settingManager = inject(SettingManager);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly loadCartDialog = inject(CART_DIALOG);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly cateringService = inject(CateringService);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly timeSelection = inject(TimeSelection);
  private readonly scheduleService = inject(ScheduleService);
  private readonly navigation = inject(DirectoryNavigation);

  private cartOnItsWay = Subscription.EMPTY;

  /**
   * @param copyOrder Takes the cart along to the new store and mode.
   * @param backToRoot First goes back to the history entry at which the application started.
   * @param tapped The record of the chosen store, which names it until its menu has come.
   */
  confirmAndNavigateToStartOrder(
    copyOrder = false,
    backToRoot = false,
    tapped?: Partial<Store>,
  ): void {
    const { directoryContext, orderContext } = this;
    const timeChanges = directoryContext.isTimeStateChange(directoryContext.tempState);
    this.confirmSelection();
    if (directoryContext.isCatering()) return this.confirmCateringHandle();

    const { store, deliveryAddress } = this.state;
    const storeId = this.state.storeId ?? this.context.storeId ?? '';
    const mode = this.state.mode ?? directoryContext.DELIVERY;
    const keepsStore = sameId(storeId, orderContext.storeId);
    // No load follows then, which would bring the menu to the new time and restore a copy.
    const keepsMenu = keepsStore && mode === orderContext.mode && !!orderContext.menu;
    if (keepsMenu && timeChanges) this.timeSelection.followOrderTime();
    if (keepsMenu) void this.scheduleService.updateArrival();
    const cart = copyOrder && orderContext.copyOrderDataToContextId(storeId, mode);

    const addressId = deliveryAddress?.id;
    const destination = { storeId, mode, ...(addressId && { addressId }) };
    if (this.routingService.canOpenSdkBrowser(destination)) return;

    const path = `/order/store/${storeId}/mode/${mode}`;
    this.cartOnItsWay.unsubscribe();
    if (cart && !keepsMenu) this.saveAgainOnArrival(cart, path);
    // A list's record has no menu, so it must not replace a store that stays on show.
    if (tapped && !keepsStore) orderContext.store = Data.toData(Store, tapped);

    const brandId = store?.brand?.id ?? store?.brandId ?? this.context.brandId;
    const selectTime =
      this.settingManager.get('popupTimeSelectModalAfterSelectStore') &&
      directoryContext.canAdvanceOrder(mode).canAdvanceOrder;
    const query = { brandId, ...(selectTime && { selectTime }) };
    this.navigation.navigateToOrderPage(path, this.replaces(), query, backToRoot && !selectTime);
  }

  /** A catering order has its place now, and goes on to the time selection. */
  confirmCateringHandle(): void {
    const { state, cateringService } = this;
    if (state.mode === this.directoryContext.DELIVERY) {
      cateringService.setDistributeMethod('delivery');
      cateringService.setDeliveryAddress(state.deliveryAddress);
    } else {
      cateringService.setDistributeMethod('takeaway');
      if (state.storeId) cateringService.setPickupStoreId(state.storeId);
    }
    state.mode = this.directoryContext.CATERING;
    this.orderFlowManager.showTimeSelection(
      this.loadCartDialog,
      null,
      null,
      /* forceSetDefault */ true,
      /* disallowAsap */ true,
      /* showCloseButton */ false,
    );
  }

  /** Whether a catering order has both its day and its place. */
  hasCateringCompleted(): boolean {
    return this.cateringService.isCompleted(this.directoryContext.state);
  }

  private get state(): DirectoryState {
    return (this.directoryContext.state ??= {});
  }

  private confirmSelection(): void {
    const { directoryContext, deepLinkService } = this;
    this.directoryContextManager.setFinalState();
    directoryContext.pendingHomeDeliveryRefresh = null;
    // Handed over once, ahead of whatever has been queued since the directory opened.
    const waiting = directoryContext.tempPendingAction ?? [];
    deepLinkService.orderActions = [...new Set([...waiting, ...deepLinkService.orderActions])];
    directoryContext.tempPendingAction = null;
  }

  /** Every calculation saves the running order over the copy, and so does a menu passed on the way. */
  private saveAgainOnArrival(cart: SavedCart, path: string): void {
    const { routingService } = this;
    this.cartOnItsWay = routingService.router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        filter(({ url }) => routingService.getPrimaryPath(url) === path),
        take(1),
      )
      .subscribe(() => this.orderContext.saveCopy(cart));
  }

  /** Whether the menu takes the place of the present history entry. */
  private replaces(): boolean {
    if (this.routingService.getAuxInput()['noReplaceUrl']) return false;
    const asked = this.directoryContext.replaceUrlNavToOrderPage;
    this.directoryContext.replaceUrlNavToOrderPage = null;
    return asked ?? !this.platformService.isOnPremise();
  }
}
