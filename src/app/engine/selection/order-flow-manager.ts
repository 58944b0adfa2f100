/*
 * Decides which questions an order still has to put to the guest and opens the matching dialogs.
 * `process` runs first: from the address and the brand's settings it writes the confirmation
 * flags, the fixed store and the view mode that the later checks and selectors read. That state
 * lives in the shared order and directory contexts, not in this class. The selectors are opened
 * through the routing service, while the table dialog returns its answer to a callback that stores
 * the table and may go on to ask for seats. The choice of a time is handed to `TimeSelection`.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { filter, take } from 'rxjs';
import { ConfigService } from '../../core/backend/profile/config.service';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { OrderContext } from '../../core/context/order/order-context';
import { SettingManager } from '../../core/context/setting-manager';
import { PlatformService } from '../../core/shell/platform.service';
import type { Id } from '../../model/id';
import { isAtTable, type OrderMode } from '../../model/order/order-mode';
import { CrmRoutingService } from '../../platform/navigation/crm-routing.service';
import { RoutingService } from '../../platform/navigation/routing.service';
import { BRAND_MODES, filterModes, STORE_MODES } from '../../platform/navigation/targets/order-now';
import { BaseService } from '../../ui/base.service';
import { DialogService, type FetchDialog } from '../../ui/dialogs/dialog.service';
import { HotelService } from '../hotel/hotel.service';
import { leavesRouterIdle, TimeSelection, type TimeSelectionResult } from './time-selection';

type SelectorInput = Record<string, unknown>;

/** Knows what an order still lacks (mode, store, table, seats, time) and which dialog asks for it. */
@Injectable({ providedIn: 'root' })
export class OrderFlowManager extends BaseService {
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly configService = inject(ConfigService);
  private readonly settingManager = inject(SettingManager);
  private readonly platformService = inject(PlatformService);
  private readonly routingService = inject(RoutingService);
  private readonly crmRoutingService = inject(CrmRoutingService);
  private readonly dialogService = inject(DialogService);
  private readonly t = inject(TranslateService);
  private readonly timeSelection = inject(TimeSelection);
  private readonly hotelService = inject(HotelService);

  /**
   * Emits when a navigation has ended and no other has replaced it, so a dialog opened on this
   * signal does not cut off a running navigation.
   */
  private readonly navigationOver = inject(Router).events.pipe(filter(leavesRouterIdle));

  /** Settles the state of the flow from the address at which the menu page opened. */
  process(
    confirmedMode: boolean,
    confirmedStore: boolean,
    brandId?: Id | null,
    courtId?: Id | null,
    groupId?: Id | null,
  ): void {
    const order = this.orderContext;
    // A known store narrows the choice to its own modes; before that the brand's modes count. The
    // two go through different lists of allowed modes, so the same input can leave one mode here
    // and two there.
    const modes = confirmedStore
      ? this.getValidModeForStore(this.context.store?.modes)
      : this.getValidModeForBrand(this.context.brand?.modes);
    // A single remaining mode needs no question, but it must be the one the order already has.
    // With dinein as the only mode and an order in takeaway, the mode remains unconfirmed.
    const isOnlyMode = modes.length === 1 && modes[0] === order.mode;
    // With "beforeMenu" the guest has chosen before arriving here, so both flags become true
    // whatever the arguments say.
    const wasAsked = !this.isMenuFirstFlow();
    order.confirmedMode = confirmedMode || isOnlyMode || wasAsked;
    order.confirmedStore = confirmedStore || wasAsked;

    const onPremise = this.platformService.isOnPremise();
    // Set to true and not reset here: an address with a brand but no court or group leaves an
    // earlier value as it was, unless the platform is on premise.
    if (courtId || groupId || !brandId || onPremise) order.fixedStoreId = true;
    this.directoryContext.fromStoreHome = !(brandId || groupId || courtId) || onPremise;
    order.viewMode = order.mode === 'view';
  }

  isAllConfirmed(): boolean {
    return this.isModeConfirmed() && this.isStoreConfirmed();
  }

  isModeConfirmed(): boolean {
    return this.orderContext.confirmedMode;
  }

  isStoreConfirmed(): boolean {
    return this.orderContext.confirmedStore;
  }

  /** When the brand asks for the mode: "beforeMenu", "onItemClick" or "onCheckOut". */
  getOrderModeSelection(): string {
    return this.context.brand?.orderModeSelection || 'beforeMenu';
  }

  /** Whether the guest sees the menu before choosing mode and store. */
  isMenuFirstFlow(): boolean {
    // Any value other than "beforeMenu" counts as menu first, while an empty or absent setting
    // falls back to "beforeMenu".
    return this.getOrderModeSelection() !== 'beforeMenu';
  }

  isMenuFirstFlowAndNotConfirmed(): boolean {
    return this.isMenuFirstFlow() && !this.isAllConfirmed();
  }

  isOrderModeSelectionOnItemClick(): boolean {
    return this.getOrderModeSelection() === 'onItemClick';
  }

  isOrderModeSelectionOnCheckOut(): boolean {
    return this.getOrderModeSelection() === 'onCheckOut';
  }

  isModePickup(): boolean {
    return this.orderContext.mode === 'pickup';
  }

  canEditCartInCheckoutPage(): boolean {
    return this.settingManager.get('menu.checkoutFlow', 'default') === 'checkout';
  }

  isSkipMobileCartPageFlow(): boolean {
    return this.orderContext.isAtTable;
  }

  getValidModeForBrand(modes?: OrderMode[] | null): string[] {
    return this.filterModes(modes, BRAND_MODES);
  }

  getValidModeForStore(modes?: OrderMode[] | null): string[] {
    return this.filterModes(modes, STORE_MODES);
  }

  filterModes(modes: OrderMode[] | null | undefined, allowed: string[]): string[] {
    return filterModes(modes, allowed);
  }

  /** Offers the modes of a fixed store, else the brand's directory; nothing where the brand forbids a change. */
  smartShowModeSelector(extras?: SelectorInput): void {
    const { fixedStoreId, mode } = this.orderContext;
    // Without a fixed store the guest may still change the store along with the mode, so the
    // brand's directory opens. Catering takes this way from a fixed store too.
    if (!fixedStoreId || mode === 'catering') return this.showModeStoreSelector(extras);

    // Two separate locks: coming from the store's home with mode selection disabled, or being on
    // premise without the setting that allows the store selector. Either one makes the call end
    // without a dialog.
    const isLocked =
      (this.directoryContext.fromStoreHome && this.settingManager.get('disableModeSelection')) ||
      (this.platformService.isOnPremise() &&
        !this.settingManager.get('storeLevelDisplayStoreSelect'));
    if (!isLocked) this.showModeSelector(extras);
  }

  showModeSelector(extras?: SelectorInput, close = true): void {
    this.routingService.navigateModal(`popup/store/${this.orderContext.storeId}`, extras, {
      queryParams: { action: 'changeLoc', close },
      skipLocationChange: false,
    });
  }

  showModeStoreSelector(extras?: SelectorInput): void {
    // The order's own brand goes before the brand of the surrounding context, which serves as
    // fallback while the order has none.
    const brand = this.orderContext.brand ?? this.context.brand;
    this.openDirectory(`directory/brand/${brand?.id}`, extras);
  }

  showCourtModeStoreSelector(extras?: SelectorInput): void {
    // Its record may not have come, or be that of a former one.
    const { court, courtId } = this.orderContext;
    // The context's id comes first, then the order's, and the loaded record last. With `courtId` 3
    // in the context and no record, the path is `directory/court/3`.
    this.openDirectory(`directory/court/${this.context.courtId ?? courtId ?? court?.id}`, extras);
  }

  /** The present choice of where an order goes cannot stay. */
  askWhereTo(): void {
    if (this.context.court) this.showCourtModeStoreSelector();
    else this.showModeStoreSelector();
  }

  showStoreSelector(): void {
    this.routingService.navigateModal('popup/store', {});
  }

  /** Opens the `TimeSelection`, which never closes on a tap beside it, whatever the options. */
  showTimeSelection(
    confirmDialog?: FetchDialog | null,
    onAnswer?: ((result: TimeSelectionResult) => void) | null,
    _options?: object | null,
    forceSetDefault = false,
    disallowAsap = false,
    showCloseButton = true,
    resetSelection = false,
  ): void {
    const input = { forceSetDefault, disallowAsap, showCloseButton, resetSelection };
    this.timeSelection.open(input, confirmDialog, onAnswer);
  }

  openInputTableDialog(): void {
    const order = this.orderContext;
    // An empty or cancelled answer changes nothing. Otherwise the order matters: the wait for the
    // router is set up before the navigation starts, because router events are not replayed to a
    // late subscriber.
    const onAnswer = (result?: { spot?: string }) => {
      const spot = result?.spot;
      if (!spot) return;
      // Opened at once, the next dialog would cancel the navigation that puts the table into the address.
      if (this.lacksSeats())
        this.navigationOver.pipe(take(1)).subscribe(() => this.showInputSeat());
      this.routingService.navigate(`/order/store/${order.storeId}/mode/${order.mode}`, {
        queryParams: { spot },
      });
      // The table is stored without waiting for the navigation, so `showInputSeat` finds it in the
      // order context when the router signal arrives.
      order.sitAt(spot);
    };
    this.dialogService.openAux(
      'order/dialog/input-table-no',
      { storeId: order.storeId },
      {},
      onAnswer,
    );
  }

  showInputSeat(): void {
    const { spot, storeId } = this.orderContext;
    this.routingService.navigateModal('order/dialog/input-seats', {
      spot,
      session: this.configService.getSessionId(),
      storeId,
    });
  }

  /** True while the order lacks its table or its seats. The guest is then asked, or told. */
  isOrderContextSeatsNotConfirmed(): boolean {
    const { mode, pos, spot } = this.orderContext;
    const guestEntersTable = this.settingManager.get('menu.userTable');
    // A mode at the table needs a table in any case. For dinein it takes the point of sale's
    // demand or the `menu.userTable` setting, so a plain dinein order passes without a table.
    const needsTable =
      isAtTable(mode) || (mode === 'dinein' && (pos?.requireSpot || guestEntersTable));
    // Seats are looked at only for orders that need a table: a takeaway order is complete even
    // when `menu.inputSeats` is on.
    if (!needsTable || (spot && !this.lacksSeats())) return false;

    // The table comes before the seats: without one the guest is asked for it or told that it is
    // missing, and the seats follow later. The room branch opens no dialog of its own here.
    // Calling this check can therefore show something, so it is no plain getter.
    if (spot) this.showInputSeat();
    else if (this.hotelService.asksForRoom()) return true;
    else if (this.canNameTable()) this.openInputTableDialog();
    else this.showTableMissing();
    return true;
  }

  /** Whether the guest may say at which table they sit, or in which of a hotel's rooms. */
  canNameTable(): boolean {
    const isTyped = !!this.orderContext.pos?.inputSpot || this.settingManager.get('menu.userTable');
    return isTyped || this.hotelService.servesRoom();
  }

  /** Zero seats is an answer too. */
  lacksSeats(): boolean {
    // `?? null` folds an undefined count into null, so both mean unanswered, while 0 passes as
    // given.
    return this.settingManager.get('menu.inputSeats') && (this.orderContext.seats ?? null) === null;
  }

  /** Invites the member to complete their profile. */
  displayFillProfileAlert(): void {
    const okText = this.t.instant('crm.reward.fill-profile-btn');
    this.dialogService
      .showConfirm('', this.t.instant('crm.reward.need-fill-profile-msg'), { okText })
      .subscribe((answer) => {
        if (answer === 'confirm') this.crmRoutingService.goFillProfile();
      });
  }

  private showTableMissing(): void {
    const error = this.t.instant('byod.pages.order-page.spot-invalid');
    this.dialogService.showError({ status: '400', error });
  }

  private openDirectory(path: string, input?: SelectorInput): void {
    const { state } = this.directoryContext;
    // An unconfirmed mode is not copied into the directory's state, so the directory is not handed
    // a mode that the guest has yet to settle.
    if (state && this.isModeConfirmed()) state.mode = this.orderContext.mode;
    this.routingService.navigateModal(path, input, { queryParams: { action: 'changeLoc' } });
  }
}
