import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import dayjs, { type ConfigType } from 'dayjs';
import { firstValueFrom, map, type Observable } from 'rxjs';
import { DataService } from '../../../core/backend/data.service';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../../core/context/directory/directory-context-manager';
import { storeClock } from '../../../core/context/directory/store-clock';
import { MainContext } from '../../../core/context/main-context';
import { SettingManager } from '../../../core/context/setting-manager';
import { Data } from '../../../model/data';
import type { Id } from '../../../model/id';
import type { OrderMode } from '../../../model/order/order-mode';
import { Store } from '../../../model/store/store';
import { Slot } from '../../../model/time/slot';
import { TimeService } from '../../../util/time/time.service';
import { DeliveryService } from '../delivery/delivery.service';
import { EstimatedTimeService } from '../estimated-time.service';
import { applyCutOff, ASAP, asapSlot, placeOnDay } from './slot-rules';

const SLOTS = '/api/v1/shop/slots.json';

/** There are no times on a day, in the form in which `showError` tells it. */
export class EmptyDay {
  constructor(
    readonly status: string,
    readonly error: string,
  ) {}
}

/** The days and times that a store offers. "Now" and "today" are the store's. */
@Injectable({ providedIn: 'root' })
export class TimeSlotsService {
  private readonly t = inject(TranslateService);
  private readonly dataService = inject(DataService);
  private readonly timeService = inject(TimeService);
  private readonly context = inject(MainContext);
  private readonly settingManager = inject(SettingManager);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly deliveryService = inject(DeliveryService);
  private readonly getEstimatedtimeService = inject(EstimatedTimeService);

  /** Minutes before closing from which no order is taken. */
  get orderCutOffTime(): number {
    return this.context.store?.orderCutoffTime || this.context.brand?.orderCutoffTime || 0;
  }

  /** The modes to which the cut-off applies. */
  get timeCutoffMode(): OrderMode[] {
    return this.settingManager.get('timeCutoffMode', ['takeaway', 'delivery']);
  }

  /** The server's time on the store's clock. */
  now(store = this.context.store): number {
    const zoned = { timezone: store?.timezone, brand: this.context.brand };
    return storeClock(zoned, this.timeService.getTime());
  }

  /** The days on which the store takes orders. */
  getDateSlot(storeId: Id, mode: OrderMode, useCache = false): Promise<Slot[]> {
    return firstValueFrom(this.fetch(SLOTS, { storeId, mode, type: 'date' }, useCache));
  }

  /**
   * The times of a day, which is given as "YYYY-MM-DD". A day without any fails as an `EmptyDay`,
   * unless the order can be had as soon as possible: then that is selected.
   */
  getNewTimeSlot(storeId: Id, date: string, mode: OrderMode, cutsOff = false): Observable<Slot[]> {
    return this.fetch(SLOTS, { storeId, date, mode, type: 'time' }).pipe(
      map((answer) => {
        const { store } = this.context;
        const now = this.now();
        const isToday = dayjs(date).isSame(now, 'day');
        const isCutOffMode = this.timeCutoffMode.includes(mode);
        const reference = isToday ? now : dayjs(date).valueOf();
        const takesOrders =
          !store || Store.isStoreActiveForOrder(store, reference, this.orderCutOffTime);

        let slots = answer.map((slot) => placeOnDay({ ...slot, storeId }, date));
        if (cutsOff && isCutOffMode && isToday) slots = applyCutOff(slots, this.orderCutOffTime);
        const onlyAsap = slots.length === 1 && slots[0].startTime === ASAP;
        if (cutsOff && !takesOrders && onlyAsap) slots = [];
        if (slots.length) return slots;

        const isOpen = !store || this.directoryContext.isStoreOpenWithEstTime(store, mode);
        if (!isOpen || (isCutOffMode && (cutsOff || !takesOrders))) throw this.emptyDay();
        this.fallBackToAsap(storeId);
        return [];
      }),
    );
  }

  /** Marks the slots that have room, and puts "as soon as possible" in front while that can be had. */
  async getEligibleTimeSlots(
    slots: Slot[],
    day: ConfigType,
    _mode: OrderMode,
    store: Store,
    withoutAsap = false,
  ): Promise<Slot[]> {
    const now = this.now(store);
    const offersAsap =
      !withoutAsap &&
      !this.directoryContext.isHideTodayOrder() &&
      dayjs(day).isSame(now, 'day') &&
      Store.isOpeningHours(store, now) &&
      !Store.stoppedPreOrder(store, now)[0];
    if (offersAsap) slots.unshift(await this.createSlotTimeAsap());
    for (const slot of slots) slot.available = this.isAvailablePickupSlot(slot, store);
    return slots;
  }

  /** The slot "as soon as possible": for a store and mode with its ready time, else with a label. */
  async createSlotTimeAsap(storeId?: Id | null, mode?: OrderMode | null): Promise<Slot> {
    await this.getEstimatedtimeService.getEstimatedTime();
    if (!storeId || !mode) {
      return asapSlot({ startTime: this.t.instant('directory.pages.time-selection-page.asap') });
    }
    const byCourier = mode === 'delivery' && (await this.deliveryService.getCourierTime());
    const minutes = byCourier || this.getEstimatedtimeService.getEstimatedTimeInMinutes;
    const ready = dayjs(this.now()).add(minutes, 'minute');
    return asapSlot({ startDate: ready.format('DD/MM/YYYY'), startTime: ready.format('H:mm') });
  }

  isStoreHasFeaturePickupQuota(store: Store | null | undefined): boolean {
    return Store.hasFeature(store, 'pickup-quota');
  }

  isAvailablePickupSlot({ used = 0, quota = 0 }: Slot, store: Store | null | undefined): boolean {
    return !this.isStoreHasFeaturePickupQuota(store) || used < quota;
  }

  getOnlyAvailableTimeSlot(slots: Slot[]): Slot[] {
    return slots.filter((slot) => slot.available);
  }

  /** "Today", "Tomorrow", or in how many days. */
  getSelectedTimeDurationText(day: ConfigType): string {
    const duration = dayjs(day).startOf('day').diff(dayjs(this.now()).startOf('day'), 'day');
    if (duration === 0) return this.t.instant('directory.pages.time-selection-page.today');
    if (duration === 1) return this.t.instant('directory.pages.time-selection-page.tomorrow');
    return this.t.instant('directory.pages.time-selection-page.n-days-later', { duration });
  }

  /** The days or times at an address, as the back end has them. */
  fetch(url: string, query: object, useCache = false): Observable<Slot[]> {
    return this.dataService
      .get<unknown>(url, query, useCache)
      .pipe(map((slots) => (Array.isArray(slots) ? Data.toDataArray(Slot, slots) : [])));
  }

  private emptyDay(): EmptyDay {
    return new EmptyDay(
      this.t.instant('directory.pages.time-selection-page.date-slot-unavailable-title'),
      this.t.instant('directory.pages.time-selection-page.date-slot-unavailable-msg'),
    );
  }

  private fallBackToAsap(storeId: Id): void {
    const { state, tempState } = this.directoryContext;
    if (tempState.mode === 'delivery') {
      this.directoryContextManager.setExpectedDeliveryTime(ASAP);
    } else {
      this.directoryContext.estTime = this.createSlotTimeAsap(storeId, state?.mode);
      this.directoryContextManager.setSchedule(true, null, null);
    }
  }
}
