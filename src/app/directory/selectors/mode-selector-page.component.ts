/*
 * Offers the modes in which a store serves and starts an order in the one that is tapped. On init
 * the page puts pending actions into the shared directory context and works out the modes. A tap
 * runs through chooseMode(), which records the choice, asks before a cart is lost and ends in
 * startOrder(). Delivery goes another way: chooseDelivery() opens the address panel or leads to
 * the page for a new address, depending on the number that noteSavedAddresses() was last given.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import { OrderContext } from '../../core/context/order/order-context';
import { DirectoryService } from '../../engine/directory/directory.service';
import { HotelService } from '../../engine/hotel/hotel.service';
import { OrderManager } from '../../engine/order/order-manager';
import { type Id, sameId } from '../../model/id';
import type { OrderMode } from '../../model/order/order-mode';
import { Store } from '../../model/store/store';
import { DialogFrameComponent } from '../../ordering';
import { DeepLinkService } from '../../platform/container/deep-link.service';
import type { OrderAction } from '../../platform/container/links/order-action';
import {
  ClearInvalidCartItemConfirmDialogComponent,
  type InvalidCartAnswer,
} from '../../shared/dialogs/cart/clear-invalid-cart-item-confirm-dialog.component';
import { IconComponent } from '../../shared/pictures/icon.component';
import { UsesPatterns } from '../../shared/styles/patterns/uses-patterns.directive';
import { BasePage } from '../../ui/base-page';
import { DeliveryComponent } from '../delivery/tab/delivery.component';
import { servedModes } from './served-modes';

/** The ways in which one store serves now. A tap starts ordering; delivery first asks where to. */
@Component({
  selector: 'app-mode-selector-page',
  imports: [DeliveryComponent, DialogFrameComponent, IconComponent, TranslatePipe],
  templateUrl: './mode-selector-page.component.html',
  styles: `
    :host {
      --dialog-ground: var(--ground);
    }

    /* The panel has a layout of its own, which the attribute alone would not take away. */
    app-delivery[hidden] {
      display: none;
    }
  `,
  hostDirectives: [UsesPatterns],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModeSelectorPageComponent extends BasePage implements OnInit {
  protected readonly orderContext = inject(OrderContext);
  private readonly orderManager = inject(OrderManager);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly directoryService = inject(DirectoryService);
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly hotelService = inject(HotelService);

  /**
   * The parameter is compared as text, so a page opened without it can be closed.
   */
  protected readonly canClose = this.navParams.get('close') !== 'false';
  protected modes: OrderMode[] = [];
  protected showsDelivery = false;
  protected isDeliveryOpen = false;
  private savedAddresses = 0;

  private get storeId(): Id {
    return this.navParams.get<Id>('storeId') ?? '';
  }

  override ngOnInit(): void {
    super.ngOnInit();
    const { deepLinkService, directoryContext, navParams } = this;
    // Set on every visit, so a value from an earlier one does not linger. startOrder() reads it
    // again to decide about the schedule.
    directoryContext.changeLocationMode = navParams.get('action') === 'changeLoc';
    if (directoryContext.changeLocationMode) directoryContext.cloneStateToTemp();
    // Actions handed over with the navigation go before those of a deep link. They have to be read
    // before the removal below, which is there so that they are not taken up a second time.
    directoryContext.tempPendingAction =
      navParams.handedOver<OrderAction[]>('pendingAction') ?? deepLinkService.orderActions;
    deepLinkService.removePendingActions();

    const { court, orderContext } = this;
    // In a court the store is looked up by the id in the parameters and may not be found.
    // Elsewhere the store of the order goes before that of the context.
    const store = court
      ? court.stores?.find(({ id }) => sameId(id, this.storeId))
      : (orderContext.store ?? this.context.store);
    this.modes = servedModes(store, this.currentPeriods());
    // Delivery is offered only within a court or a group, and only if the store itself lists that
    // mode.
    const offersDelivery = !!court || !!navParams.get('groupId');
    this.showsDelivery = offersDelivery && !!store?.modes?.includes(directoryContext.DELIVERY);
  }

  protected chooseMode(mode: OrderMode): void {
    const { directoryContext, orderManager } = this;
    this.analyticsService.trackSelectMode(mode);
    this.edit(mode);
    // A cart with a total of 50 in one mode is lost by choosing another; the same mode, or a total
    // of 0, goes straight on. The comparison comes after edit(), so it relies on setSelectedMode()
    // leaving state.mode alone. If that were changed at once, nobody would be asked.
    const losesCart = (orderManager.order?.total ?? 0) > 0 && mode !== directoryContext.state?.mode;
    if (!losesCart) return this.startOrder(mode);
    this.dialogService
      .openComponent<ClearInvalidCartItemConfirmDialogComponent, InvalidCartAnswer>(
        ClearInvalidCartItemConfirmDialogComponent,
        { trigger: 'changeModeClearAll' },
      )
      .afterClosed()
      .subscribe((answer) => {
        // A dialog closed without an answer gives undefined, which counts as a no: the cart is
        // kept and no order starts.
        if (answer?.action !== 'yes') return;
        orderManager.clearOrderItems();
        this.startOrder(mode);
      });
  }

  protected chooseDelivery(): void {
    this.edit(this.directoryContext.DELIVERY);
    // With addresses saved, each tap opens or closes the panel. With none it stays closed, and the
    // next line leads to the page for adding one.
    this.isDeliveryOpen = this.savedAddresses > 0 && !this.isDeliveryOpen;
    if (!this.savedAddresses) this.directoryService.navigateToAddAddressPage();
  }

  protected noteSavedAddresses(count: number): void {
    this.savedAddresses = count;
    // An order that is already for delivery opens the panel by itself, if there is an address to
    // show. The timeout puts this off until the drawing is over, since Angular objects in
    // development to a bound value that changes while it is being checked.
    const isOrderMode = this.orderContext.mode === this.directoryContext.DELIVERY;
    // The tab reports while this page is being drawn.
    if (isOrderMode && count) setTimeout(() => (this.isDeliveryOpen = true));
  }

  private edit(mode: OrderMode): void {
    this.directoryContextManager.setSelectedMode(mode);
    this.directoryContextManager.setSelectedStoreId(this.context.store);
  }

  private startOrder(mode: OrderMode): void {
    // Dining in a hotel room is left to the hotel service, before the store or the schedule is
    // touched.
    if (mode === this.directoryContext.DINE_IN && this.hotelService.authRoomDining()) {
      return this.hotelService.dineInRoom();
    }
    this.directoryContext.tempState.storeId = this.storeId;
    // When only the location is being changed, the schedule is not set anew.
    if (!this.directoryContext.changeLocationMode) {
      this.directoryContextManager.setSchedule(true, null, null);
    }
    // Comes last because it is given neither store nor mode; both have to be in the shared context
    // by then.
    this.directoryService.confirmAndNavigateToStartOrder(true, true);
  }

  /**
   * Without a store in the order there are no periods. Otherwise they are checked against the
   * store's clock, which can differ from that of the device.
   */
  private currentPeriods() {
    const { store } = this.orderContext;
    if (!store) return [];
    const now = this.directoryContext.storeClock(store, this.timeService.getTime());
    return Store.checkTimeWithinPeriods(store, now);
  }
}
