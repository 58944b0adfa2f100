/*
 * Shows the mode, place, table and time of the order, and turns taps into calls on the order flow
 * manager or into an event for the parent. The getters are worked out anew whenever they are read,
 * from the page's mode, the order context and the directory state. The table number has two
 * sources, the table service and the order itself, and the one that changed last is shown.
 * `ngOnInit` subscribes first, then `ngDoCheck` compares the order with what it last saw, because
 * changes in the order context are looked for rather than announced here.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type DoCheck,
  EventEmitter,
  inject,
  Input,
  type OnInit,
  Output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { DirectoryContext } from '../../../../core/context/directory/directory-context';
import { TimeSlotsService } from '../../../../engine/directory/time/time-slots.service';
import { CateringService } from '../../../../engine/menu/catering.service';
import { HotelService } from '../../../../engine/hotel/hotel.service';
import { OrderFlowManager } from '../../../../engine/selection/order-flow-manager';
import { TableNoService } from '../../../../engine/selection/table-no.service';
import { isAtTable, type OrderMode } from '../../../../model/order/order-mode';
import { clockText } from '../../../../model/rules/time/clock';
import type { Slot } from '../../../../model/time/slot';
import { loadCartDialog } from '../../../../shared/dialogs/cart/load-cart-dialog';
import { IconComponent } from '../../../../shared/pictures/icon.component';
import { addressName } from '../../../../ui/pipes/address-name.pipe';
import { LocaleStringPipe } from '../../../../ui/pipes/locale-string.pipe';
import { localized } from '../../../../util/localized';
import { toBrandClock } from '../../../../util/time/time-zone';
import { OrderPageBase } from '../../../base/order-page-base';
import { ModeFieldComponent } from './mode-field.component';
import { type Lines, modeAndPlaceLines, scheduleLines, timeLines } from './mode-lines';
import { ModeReminder } from './mode-reminder';

/** Tells how, where and when the order is served. Each part is also the button that changes it. */
@Component({
  selector: 'app-mode-selector',
  imports: [AsyncPipe, IconComponent, LocaleStringPipe, ModeFieldComponent, TranslatePipe],
  templateUrl: './mode-selector.component.html',
  styleUrl: './mode-selector.component.scss',
  providers: [ModeReminder],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModeSelectorComponent extends OrderPageBase implements OnInit, DoCheck {
  readonly timeSlots = inject(TimeSlotsService);
  readonly directoryContext = inject(DirectoryContext);
  readonly orderFlowManager = inject(OrderFlowManager);
  readonly cateringService = inject(CateringService);
  readonly tableNoService = inject(TableNoService);
  protected readonly hotelService = inject(HotelService);
  protected readonly reminder = inject(ModeReminder);
  private readonly destroyRef = inject(DestroyRef);

  /** The mode in the page's address. */
  @Input() mode?: OrderMode | null;
  /** The guest wants to enter or change the table number. */
  @Output() readonly openInputDialog = new EventEmitter<void>();

  /**
   * Both flags stay false until the first shared data arrives, so no time is offered before that.
   */
  isStoreOpen = false;
  canAdvanceOrder = false;

  /**
   * A template reaches only members of its class, so the imported function is handed on as a
   * field.
   */
  protected readonly scheduleLines = scheduleLines;

  /**
   * The table on show. Both the table service and `ngDoCheck` write it, and the later write wins.
   */
  private spot?: string | null;
  /** The order's table when it was last looked at. */
  private orderSpot?: string | null;
  /** The store and mode that the earliest slot was asked for. */
  private estimatedFor?: string;

  /**
   * Judged by the page's mode, which is a separate value from the order's mode that
   * `directoryClicked` uses.
   */
  get byodMode(): boolean {
    return isAtTable(this.mode);
  }

  get courtMode(): boolean {
    return !!this.context.court;
  }

  get groupMode(): boolean {
    return !!this.route.snapshot.queryParams['groupId'];
  }

  /**
   * A table counts only at the table or for dine-in: a takeaway order with spot "12" gives null.
   * An empty text also becomes null, so callers can test for a plain value.
   */
  get tableNo(): string | null {
    return this.byodMode || this.mode === 'dinein' ? this.spot || null : null;
  }

  protected get storeName(): string {
    const { store } = this.orderContext;
    const { userLang } = this.context;
    return localized(store, userLang, 'hint') || localized(store, userLang);
  }

  /**
   * A named table binds the guest to its store, and an e-shop offers no choice. `directoryClicked`
   * checks this too, before it counts the click.
   */
  protected get directoryLocked(): boolean {
    return !!this.tableNo || this.isEShop;
  }

  /**
   * A group order shows its place even where the table, the court or a single store would
   * otherwise hide it.
   */
  protected get showsPlace(): boolean {
    return this.groupMode || !(this.byodMode || this.courtMode || this.context.singleStore);
  }

  /**
   * Leaves the table out here when the "byod" mode or the table block already covers it, so that
   * it is not named twice.
   */
  protected get showsCompactTable(): boolean {
    return !!this.tableNo && !this.byodMode && !this.showsTableBlock;
  }

  /**
   * Being asked is not enough: the flow manager must also let the guest name a table.
   */
  protected get showsTableBlock(): boolean {
    const isAsked = this.mode === 'dinein' && this.tableDemands.some(Boolean);
    return isAsked && this.orderFlowManager.canNameTable();
  }

  /**
   * The order of the checks matters. A delivery with an address shows its time at once, before the
   * table and court checks could hide it. Catering shows none until it has a delivery address or a
   * pickup store.
   */
  protected get showsTime(): boolean {
    if (!this.canAdvanceOrder || this.isEShop) return false;
    const { state } = this.directoryContext;
    if (state?.mode === 'delivery' && state.deliveryAddress) return true;

    const catering = this.cateringService;
    const lacksCateringPlace =
      state?.mode === 'catering' &&
      !catering.getDeliveryAddressId() &&
      !catering.getPickupStoreId();
    return !this.byodMode && !this.courtMode && !lacksCateringPlace;
  }

  /**
   * `getExpire` answers with a time or the word "EXPIRED"; the word is dropped here so that it
   * never appears as a time.
   */
  protected get lastOrderTime(): string | undefined {
    const expire = this.byodMode ? this.getExpire() : undefined;
    return expire === 'EXPIRED' ? undefined : expire;
  }

  private get isEShop(): boolean {
    return !!this.context.store?.extra?.['isEShop'];
  }

  /** Both the menu and the till can ask for a table number. */
  private get tableDemands(): boolean[] {
    return [this.settingManager.get('menu.userTable'), !!this.context.store?.pos?.requireSpot];
  }

  ngOnInit(): void {
    // `ngOnInit` runs outside the injection context, so `takeUntilDestroyed` needs the
    // `DestroyRef` passed in. The subscription ends with the component.
    this.tableNoService
      .getTableNo()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ text }) => (this.spot = text));

    // Empty values are filtered out first, because the subscriber takes the message apart and
    // would throw on null.
    this.directoryContext
      .listen('sharedData')
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(({ isStoreOpen, canAdvanceOrder }) => {
        // Each message replaces both flags. One that leaves out `canAdvanceOrder` switches it off
        // rather than keeping the earlier value.
        this.isStoreOpen = !!isStoreOpen;
        this.canAdvanceOrder = !!canAdvanceOrder;
      });
  }

  /**
   * Runs at every change detection, so it only compares unless something has changed.
   */
  ngDoCheck(): void {
    // The order's table is compared with its own last value, not with the table on show. If the
    // service sends "7" while the order's spot stays the same, "7" remains until the order's spot
    // changes.
    const { storeId, mode, spot } = this.orderContext;
    // The table is the order's: the address can name one that the order does not go to.
    if (spot !== this.orderSpot) this.spot = this.orderSpot = spot;

    // Store and mode together form the key, such as "1/takeaway". The earliest slot is asked for
    // again only when either changes; without this guard each check would start a new request for
    // it.
    const occasion = `${storeId}/${mode}`;
    if (occasion === this.estimatedFor) return;
    this.estimatedFor = occasion;
    this.directoryContext.estTime = this.timeSlots.createSlotTimeAsap(storeId, mode);
  }

  directoryClicked(): void {
    if (this.directoryLocked) return;
    this.analyticsService.trackClickOpenDirectory();
    // The order's mode picks the dialog, but a food court comes first, whatever the mode.
    const { mode } = this.orderContext;
    if (this.courtMode) this.orderFlowManager.showCourtModeStoreSelector();
    else if (mode === 'delivery' || mode === 'takeaway')
      this.orderFlowManager.showModeStoreSelector();
    else this.orderFlowManager.smartShowModeSelector();
  }

  directorySelectTimeClicked(): void {
    if (!this.canAdvanceOrder) return;
    // The store has to be settled before the time, so an unconfirmed one leads to the mode
    // selector, and the click is counted as opening the directory.
    if (!this.isStoreConfirmed()) {
      this.analyticsService.trackClickOpenDirectory();
      return this.orderFlowManager.smartShowModeSelector();
    }
    this.analyticsService.trackClickOpenTimeSelection();
    this.orderFlowManager.showTimeSelection(
      loadCartDialog,
      null,
      null,
      /* forceSetDefault */ true,
      /* disallowAsap */ true,
      /* showCloseButton */ false,
    );
  }

  storesClicked(): void {
    this.orderFlowManager.showStoreSelector();
  }

  /**
   * Only tells the parent, which owns the input dialog.
   */
  onSelectTableClicked(): void {
    this.openInputDialog.emit();
  }

  /** When the table stops taking orders, as "HH:mm" of the store, or "EXPIRED" once it has. */
  getExpire(): string | undefined {
    const { session, store } = this.orderContext;
    const expire = session?.spot?.expire;
    // No session, no table in it and a limit of 0 all mean that there is no last order time.
    if (!expire) return undefined;
    // The comparison is strict, so the table still takes orders at the very moment of its limit.
    const isOver = expire < this.timeService.getTime();
    return isOver ? 'EXPIRED' : clockText(toBrandClock(expire, store?.timezone));
  }

  isModeConfirmed(): boolean {
    return this.orderFlowManager.isModeConfirmed();
  }

  isStoreConfirmed(): boolean {
    return this.orderFlowManager.isStoreConfirmed();
  }

  /**
   * An address still being edited in `tempState` counts as well, so the prompt goes away before
   * the address is taken over into `state`.
   */
  isShowSelectDeliveryAddress(): boolean {
    const { state, tempState } = this.directoryContext;
    return state?.mode === 'delivery' && !state.deliveryAddress && !tempState.deliveryAddress;
  }

  isShowDeliveryAddress(): boolean {
    return !this.isShowStoreName() && !this.isShowSelectDeliveryAddress();
  }

  /**
   * True also while there is no directory state yet.
   */
  isShowStoreName(): boolean {
    return this.directoryContext.state?.mode !== 'delivery';
  }

  protected placeLines(): Lines {
    const { state, tempState } = this.directoryContext;
    const [chosen, edited] = [state?.deliveryAddress, tempState.deliveryAddress];
    // Names go before full texts: a name on the edited address wins over the full text of the
    // chosen one. With neither, the text is empty.
    const address = chosen?.name || edited?.name || chosen?.full || edited?.full || '';
    const { distributeMethod, pickupStore, deliveryAddress } = this.cateringService;
    // The modes of the page, the order and the directory can differ, so all three are passed on.
    // The address is null unless this is a delivery for which one has been chosen or edited.
    const facts = {
      modeConfirmed: this.isModeConfirmed(),
      storeConfirmed: this.isStoreConfirmed(),
      eShop: this.isEShop,
      pageMode: this.mode,
      orderMode: this.orderContext.mode,
      selectedMode: state?.mode,
      storeName: this.storeName,
      address: this.isShowDeliveryAddress() ? addressName(this.t, address) : null,
      cateringPlace: distributeMethod === 'takeaway' ? pickupStore?.name : deliveryAddress?.full,
    };
    return modeAndPlaceLines(facts, (key) => this.t.instant(key));
  }

  /**
   * The bare `timeLines` in the body is the imported function, as a method is reached only through
   * `this`, so this does not call itself.
   */
  protected timeLines(earliest?: Partial<Slot> | null): Lines {
    return timeLines(this.directoryContext.state, earliest, (key) => this.t.instant(key));
  }
}
