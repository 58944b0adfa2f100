import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { OrderMode } from '../../../model/order/order-mode';
import { Store } from '../../../model/store/store';
import type { Slot } from '../../../model/time/slot';
import type { OrderAction } from '../../../platform/container/links/order-action';
import { MINUTE } from '../../../util/time/clock-text';
import { TimeService } from '../../../util/time/time.service';
import { BaseContext } from '../base-context';
import { MainContext } from '../main-context';
import { onSignOut } from '../member/sign-outs';
import { scopedKey } from '../saving/storage-keys';
import { SettingManager } from '../setting-manager';
import { type AdvanceOrder, advanceOrder } from './advance-order';
import {
  copySelection,
  type DeliveryAddress,
  type DirectorySharedData,
  type DirectoryState,
  fitToPage,
  type GeoPosition,
  previewSchedule,
  scheduledTime,
} from './directory-state';
import { storeClock, type Zoned } from './store-clock';

const SYNCED_WHEN_SET = ['mode', 'storeId', 'deliveryAddress', 'asap', 'store'] as const;
const SYNCED_UNLESS_NULL = [
  'scheduleDate',
  'scheduleTime',
  'humanScheduleTime',
  'expectedDeliveryTime',
  'estimatedTimeInMins',
] as const;

/** The user's choice of ordering mode, store, address and time. */
@Injectable({ providedIn: 'root' })
export class DirectoryContext extends BaseContext<DirectoryState> {
  readonly DINE_IN = 'dinein';
  readonly TAKEAWAY = 'takeaway';
  readonly DELIVERY = 'delivery';
  readonly BYOD = 'byod';
  readonly CATERING = 'catering';
  readonly WEB = 'web';
  readonly PREORDER = 'preorder';
  readonly VIEW_MODE_SELECT_DELIVERY_ADDRESS = 'selectDeliveryAddress';
  readonly VIEW_MODE_SELECT_STORE = 'selectStore';

  private readonly mainContext = inject(MainContext);
  private readonly settingManager = inject(SettingManager);
  private readonly timeService = inject(TimeService);
  private catering = false;
  /** A no-service code is good for one broadcast. */
  private codePublished = false;

  /** The confirmed selection. */
  state: DirectoryState | null = null;
  /** The selection that is being edited. */
  tempState: DirectoryState = {};
  sharedData: DirectorySharedData = {};
  position?: GeoPosition;
  readonly position$ = new BehaviorSubject<GeoPosition | null>(null);

  changeLocationMode = false;
  autoSelectSingleStore = false;
  replaceUrlNavToOrderPage: boolean | null = null;
  fromStoreHome = false;
  fromHomeType = '';
  savedMissingFieldsAddressId: string | number | null = null;
  /** The member home is to offer delivery again, to that address if the guest comes back without a choice. */
  pendingHomeDeliveryRefresh: { addressId?: string | number } | null = null;
  stores?: Store[] | null;
  lastSid?: string | null;
  /** The slot of an order that is wanted as soon as possible. */
  estTime?: Promise<Slot> | null;
  courierId?: string | number | null;
  savedAddress?: DeliveryAddress[] | null;
  /** What the guest wanted to order when the directory opened. It waits for the hand-over. */
  tempPendingAction?: OrderAction[] | null;
  /** Preview times, set by the debug tools of the menu page. */
  debugTime?: number | null;
  debugTimestamp?: number | null;

  constructor() {
    super();
    this.initContextId();
    // A link or the host app can put another member in, without a sign-out between the two.
    onSignOut(() => void this.forgetDeliveryAddress());
  }

  initContextId(): void {
    this.contextId = scopedKey('directory', this.mainContext);
  }

  /**
   * Restores the selection for a page that opens at a store and mode. When there was none, the
   * callback also runs once before the new one is fitted to the page.
   */
  async restoreFromStorage(
    mode?: OrderMode | null,
    spot?: string | number | null,
    storeId?: string | number | null,
    _brandId?: string | number | null,
    callback?: () => void,
  ): Promise<void> {
    this.initContextId();
    await this.restore();
    if (!this.state) {
      this.state = { asap: true };
      callback?.();
    }
    fitToPage(this.state, { mode, spot, storeId }, this.isSelectedTimeOutdated());
    if (this.debugTimestamp) Object.assign(this.state, previewSchedule(this.debugTimestamp));
    callback?.();
    void this.save();
  }

  override makeSaveData(): DirectoryState | null {
    return this.state;
  }

  override restoreSavedData(record: DirectoryState): void {
    this.state = record.scheduleDate && this.hasPassed(record) ? { asap: true } : record;
  }

  /** The order time: the scheduled one, or now. */
  getUnixTime(state: DirectoryState | null = this.state): number {
    const selection = state ?? this.state;
    if (selection?.asap) return this.timeService.getTime();
    return this.scheduleOf(selection) ?? Date.now();
  }

  setDebugTime(time: number | null): void {
    this.debugTime = time;
  }

  /** The time to test the store's hours with: shifted to its zone, unless the user has picked it. */
  storeClock(store: Zoned | null | undefined, time: number = this.getUnixTime()): number {
    return storeClock(store, time, this);
  }

  isSelectedTimeOutdated(): boolean {
    return this.hasPassed(this.state);
  }

  isTimeStateChange(other: DirectoryState | null | undefined): boolean {
    const selection = other ?? this.state;
    // Compared by schedule, since two readings of "now" may be a millisecond apart.
    return (
      !!selection?.asap !== !!this.state?.asap ||
      this.scheduleOf(selection) !== this.scheduleOf(this.state)
    );
  }

  resetTempState(): void {
    const cleared = [...SYNCED_WHEN_SET, ...SYNCED_UNLESS_NULL].map(
      (name) => [name, null] as const,
    );
    this.tempState = { ...Object.fromEntries(cleared), asap: false };
  }

  cloneStateToTemp(): void {
    this.tempState = copySelection(this.state ?? {});
  }

  /** Lays what the confirmed selection has over the one being edited. */
  syncDeliveryContextFromState(): void {
    const { state } = this;
    if (!state) return;
    const names = [
      ...SYNCED_WHEN_SET.filter((name) => state[name]),
      ...SYNCED_UNLESS_NULL.filter((name) => state[name] != null),
    ];
    Object.assign(this.tempState, Object.fromEntries(names.map((name) => [name, state[name]])));
  }

  clear(): void {
    this.resetTempState();
    this.state = null;
    this.stores = [];
  }

  /** Takes the address out of both selections and the saved one: it belongs to whoever has left. */
  async forgetDeliveryAddress(): Promise<void> {
    this.tempState.deliveryAddress = this.savedAddress = this.courierId = null;
    if (this.state) {
      this.state.deliveryAddress = null;
      return this.save();
    }
    // No page has restored the selection yet, and the next one would bring the address back.
    const key = this.contextId;
    const saved = key && (await this.storageService.getStorage<DirectoryState>(key));
    if (saved) await this.storageService.setStorage(key, { ...saved, deliveryAddress: null });
  }

  setPosition(position: GeoPosition | null | undefined): void {
    if (!position) return;
    const known = this.position;
    if (position.latitude === known?.latitude && position.longitude === known?.longitude) return;
    this.position = position;
    this.position$.next(position);
  }

  canAdvanceOrder(mode: OrderMode | null | undefined, withSpot = false): AdvanceOrder {
    return advanceOrder(this.settingManager, { mode, withSpot, fromStoreHome: this.fromStoreHome });
  }

  /** Works out the shared data for a store at the order time and publishes it. */
  publishDefaultSharedData(
    store: Store,
    mode: OrderMode | null | undefined,
    withSpot = false,
  ): void {
    this.sharedData.canAdvanceOrder = this.canAdvanceOrder(mode, withSpot).canAdvanceOrder;
    this.sharedData.isStoreOpen = Store.isOpeningHours(store, this.storeClock(store));
    if (!this.sharedData.isStoreOpen) this.setNoServiceCode('openinghours');
    this.publishSharedData();
  }

  publishSharedData(): void {
    if (this.codePublished) delete this.sharedData.noServiceCode;
    this.codePublished = true;
    // A copy, and past our own `next`, which would put it in place of what is set until then.
    this.subscribeService.nextLater('sharedData', { ...this.sharedData });
  }

  setNoServiceOk(): void {
    this.setNoServiceCode('ok');
  }

  /** The minutes from the order time until the order would be ready. */
  leadMinutes(store: Store, mode: OrderMode | null | undefined): number {
    if (mode === this.TAKEAWAY || mode === this.DELIVERY) {
      return this.tempState.estimatedTimeInMins ?? 0;
    }
    if (mode !== this.BYOD && mode !== this.PREORDER) return 0;
    const [, period] = Store.stoppedPreOrder(store, storeClock(store, Date.now()));
    return period?.prestop ?? 0;
  }

  isStoreOpenWithEstTime(store: Store, mode: OrderMode | null | undefined): boolean {
    const ready = this.storeClock(store) + this.leadMinutes(store, mode) * MINUTE;
    return Store.isOpeningHours(store, ready);
  }

  isHideTodayOrder(): boolean {
    return this.settingManager.get('hideTodayOrder');
  }

  setIsCatering(catering: boolean): void {
    this.catering = catering;
  }

  isCatering(): boolean {
    return this.catering;
  }

  /** Some selections come with the display text alone; they get their slot from it. */
  private scheduleOf(selection: DirectoryState | null): number | undefined {
    const text = selection?.humanScheduleTime;
    if (text && !selection.asap && !selection.scheduleTime?.startTime) {
      selection.scheduleTime = { startTime: text.slice(text.indexOf(' ') + 1) };
    }
    return scheduledTime(selection);
  }

  private hasPassed(selection: DirectoryState | null): boolean {
    const time = this.scheduleOf(selection);
    const { store, brand } = this.mainContext;
    return (
      time !== undefined && time < storeClock({ timezone: store?.timezone, brand }, Date.now())
    );
  }

  private setNoServiceCode(code: DirectorySharedData['noServiceCode']): void {
    this.sharedData.noServiceCode = code;
    this.codePublished = false;
  }
}
