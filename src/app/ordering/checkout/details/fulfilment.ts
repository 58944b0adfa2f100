/*
 * Answers what the checkout asks about handing over the order, and opens the dialogs that alter
 * it. Answers from the dialogs are written to CheckoutState or OrderContext, which the getters and
 * other components read again, so little is kept here. What the field initialisers work out is
 * fixed for the life of the instance. The class is not provided in root, so an injector above its
 * users has to provide it.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ConfigService } from '../../../core/backend/profile/config.service';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { MainContext } from '../../../core/context/main-context';
import { OrderContext } from '../../../core/context/order/order-context';
import { PlatformService } from '../../../core/shell/platform.service';
import { DirectoryService } from '../../../engine/directory/directory.service';
import { HotelService } from '../../../engine/hotel/hotel.service';
import { OrderFlowManager } from '../../../engine/selection/order-flow-manager';
import { TableNoService } from '../../../engine/selection/table-no.service';
import { sameId } from '../../../model/id';
import { RoutingService } from '../../../platform/navigation/routing.service';
import { DialogService } from '../../../ui/dialogs/dialog.service';
import { BUILD_SETTINGS } from '../../../util/build-settings';
import { CheckoutState, type PickupChoice } from '../page/checkout-state';
import { CheckoutPayments } from '../pricing/checkout-payments';

/** Where and when the order is handed over, and the dialogs that change it. */
@Injectable()
export class Fulfilment {
  private readonly t = inject(TranslateService);
  private readonly context = inject(MainContext);
  /**
   * Stands above canAdvanceOrder and mapSrc because their initialisers read it, and fields are set
   * in the order they are written.
   */
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryService = inject(DirectoryService);
  private readonly dialogService = inject(DialogService);
  private readonly routingService = inject(RoutingService);
  private readonly platformService = inject(PlatformService);
  private readonly orderFlowManager = inject(OrderFlowManager);
  private readonly tableNoService = inject(TableNoService);
  private readonly hotelService = inject(HotelService);
  private readonly state = inject(CheckoutState);
  private readonly payments = inject(CheckoutPayments);

  /** The guest may pick another time. */
  readonly canAdvanceOrder = this.directoryContext.canAdvanceOrder(
    this.orderContext.mode,
    !!this.orderContext.spot,
  ).canAdvanceOrder;
  /**
   * Read once at creation: a later change of storeId does not reach this address. The inject call
   * works here because field initialisers run in an injection context.
   */
  readonly mapSrc = `${inject(ConfigService).getApi()}/api/v1/asset/map.jpg?storeId=${this.orderContext.storeId}&width=250&height=307&zoom=17`;

  /** How long the kitchen needs for an order that is wanted at once, in words. */
  get delayTime(): string | null {
    const { mode, store } = this.orderContext;
    // Brands listed in the build settings show no delay for dine-in, though they still do for
    // takeaway.
    const isSilentBrand = BUILD_SETTINGS.brandsWithoutDineinDelay.some((id) =>
      sameId(id, this.context.brandId),
    );
    const tellsDelay = mode === 'takeaway' || (mode === 'dinein' && !isSilentBrand);
    // A guest who chose a later time gets null, as do modes such as delivery, and an order without
    // a store.
    if (!tellsDelay || !store || !this.state.isASAP()) return null;
    const minutes = this.directoryService.getDelayTime(mode, store);
    // Nothing, zero and negative minutes all count as no delay; 15 gives "15" followed by the
    // translated word for minutes.
    if (!minutes || minutes < 0) return null;
    return `${minutes} ${this.t.instant('byod.components.order-card.minutes')}`;
  }

  /** Works out the earliest time, which the order details then show. */
  start(): void {
    const { storeId, mode } = this.orderContext;
    this.directoryContext.estTime = this.directoryService.createSlotTimeAsap(storeId, mode);
  }

  /** Leads to the stores and addresses of the brand, or of the food court. Mode and time stay. */
  changeOrderMode(): void {
    const { context, orderFlowManager, platformService } = this;
    // The food court is checked first, so its selector opens on every platform. After that, only a
    // native app that is not the SDK goes to the directory page; the rest get the mode and store
    // selector.
    if (context.courtId) return orderFlowManager.showCourtModeStoreSelector();
    if (platformService.isSDK() || !platformService.isNative()) {
      return orderFlowManager.showModeStoreSelector();
    }
    const page = `/app/directory/brand/${this.orderContext.brand?.id ?? context.brandId}`;
    this.routingService.navigate(page, { queryParams: { action: 'changeLoc' } });
  }

  /** The ways to pay depend on how the order is picked up, so they are loaded again. */
  editPickupMethod(): void {
    const { state, payments } = this;
    const input = { pickupMethod: state.pickupMethod, selectedConfig: payments.selectedConfig };
    this.ask<PickupChoice>('pickup-method', input, '450px', (choice) => {
      // The choice is stored before the payments load, so that the load starts from the new
      // method. The load is not awaited, and the alert appears at once.
      state.pickupMethod = choice;
      void payments.initPayments();
      const message = this.t.instant('byod.pages.checkout-page.payment-refreshed');
      this.dialogService.showAlert('', message);
    });
  }

  /**
   * Opens the same dialog as editPickupMethod but at stage 2, and leaves the payments alone.
   */
  editVehicleDetail(): void {
    const { state } = this;
    const input = { pickupMethod: state.pickupMethod, stage: 2 };
    this.ask<PickupChoice>('pickup-method', input, '600px', (choice) => {
      state.pickupMethod = choice;
    });
  }

  editPickupPoint(): void {
    this.ask<CheckoutState['pickupPoint']>('pickup-point', {}, '450px', (point) => {
      this.state.pickupPoint = point;
    });
  }

  openInputTableDialog(): void {
    // Where the hotel service asks for a room, no table dialog opens.
    if (this.hotelService.asksForRoom()) return;
    const onAnswer = (answer?: { spot?: string }) => {
      const spot = answer?.spot;
      // A closed dialog or an empty table number changes nothing.
      if (!spot) return;
      // The order is seated and the number sent before the check for seats, so that lacksSeats is
      // asked with the table already known.
      this.orderContext.sitAt(spot);
      this.tableNoService.sendTableNo(spot);
      if (this.orderFlowManager.lacksSeats()) this.orderFlowManager.showInputSeat();
    };
    const { storeId } = this.orderContext;
    this.dialogService.openAux('order/dialog/input-table-no', { storeId }, {}, onAnswer);
  }

  onEditAddress(): void {
    this.dialogService.openAux('order/dialog/address-details');
  }

  /**
   * Opens a dialog that answers with an object holding a result, and hands that result to keep. A
   * dismissed dialog gives no result, so keep does not run and the former choice stands.
   */
  private ask<T>(dialog: string, input: object, width: string, keep: (result: T) => void): void {
    const onAnswer = (answer?: { result?: T }) => answer?.result && keep(answer.result);
    this.dialogService.openAux(`order/dialog/${dialog}`, input, { state: { width } }, onAnswer);
  }
}
