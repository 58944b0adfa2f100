import { inject, Injectable } from '@angular/core';
import dayjs, { type ConfigType } from 'dayjs';
import { firstValueFrom } from 'rxjs';
import { unchanged } from '../../../core/answers';
import { DirectoryContext } from '../../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../../core/context/directory/directory-context-manager';
import {
  describeSchedule,
  type DirectoryState,
} from '../../../core/context/directory/directory-state';
import type { OrderMode } from '../../../model/order/order-mode';
import type { Store } from '../../../model/store/store';
import type { Slot } from '../../../model/time/slot';
import { DeliveryService } from '../delivery/delivery.service';
import { arrivalText, ASAP, ASAP_ID, asapSlot, DAY_FORMAT, revalidate } from './slot-rules';
import { TimeSlotsService } from './time-slots.service';

/** How the bars and the checkout name the arrival of a delivery for later. */
const ARRIVAL = 'DD/MM/YYYY HH:mm';
const NO_SCHEDULE = { asap: true, scheduleDate: null, scheduleTime: null, humanScheduleTime: '' };

/** Keeps the confirmed order time one that the store still offers. */
@Injectable({ providedIn: 'root' })
export class ScheduleService {
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly deliveryService = inject(DeliveryService);
  private readonly timeSlots = inject(TimeSlotsService);

  /** Makes the slot of that day the confirmed order time, and saves it. */
  async setAndSaveState(slot: Slot, day?: ConfigType, allowsAsap = true): Promise<void> {
    if (slot.id === ASAP_ID && allowsAsap) {
      this.write(NO_SCHEDULE);
    } else {
      this.write({
        asap: false,
        scheduleDate: dayjs(day).startOf('day').format(),
        scheduleTime: slot,
        humanScheduleTime: describeSchedule(day, slot),
      });
    }
    await this.updateArrival();
  }

  /** A chosen time stays when the order goes elsewhere; when it arrives there may change. */
  async updateArrival(): Promise<void> {
    const context = this.directoryContext;
    const { state } = context;
    if (state && this.delivers) {
      const { asap, scheduleDate, scheduleTime } = state;
      const isSame = this.rememberSelection();
      const text = asap ? ASAP : await this.arrival(scheduleTime, scheduleDate, ARRIVAL);
      if (!isSame()) return;
      this.write({ expectedDeliveryTime: text });
      this.directoryContextManager.setExpectedDeliveryTime(text);
    }
    await context.save();
  }

  /**
   * Compares the order time with the store's slots, and moves it where it has to. The callback gets
   * false when there is no time to move it to. It is not called when the days cannot be fetched.
   */
  async checkTimeAgainstTimeSlot(
    time: number,
    mode: OrderMode,
    spot: string | boolean | null | undefined,
    store: Store,
    callback?: (valid: boolean) => void,
  ): Promise<void> {
    const context = this.directoryContext;
    const needsSlot =
      !context.state?.asap ||
      context.isHideTodayOrder() ||
      this.timeSlots.isStoreHasFeaturePickupQuota(store);

    let valid = true;
    if (!context.canAdvanceOrder(mode, !!spot).canAdvanceOrder) {
      // The menu waits for the answer, and need not wait for the storage.
      void this.setAndSaveState(asapSlot());
    } else if (needsSlot) {
      valid = await this.fitToSlots(context.storeClock(store, time), mode, store);
    } else {
      this.directoryContextManager.setExpectedDeliveryTime(ASAP);
    }
    callback?.(valid);
  }

  /** Announces when a delivery for that slot would arrive, as the edited selection's. */
  async announceArrival(
    slot: Partial<Slot> | null | undefined,
    day: ConfigType,
    format = 'D MMM HH:mm',
  ): Promise<void> {
    if (!this.delivers) return;
    const text = await this.arrival(slot, day, format);
    this.directoryContextManager.setExpectedDeliveryTime(text);
  }

  /** "HH:mm", or "ASAP" for a start that is no clock time. */
  setTimeWithCourierMinutes(startTime: string | null | undefined, minutes?: number | null): string {
    return arrivalText(this.timeSlots.now(), startTime, minutes, 'HH:mm');
  }

  private async fitToSlots(time: number, mode: OrderMode, store: Store): Promise<boolean> {
    const { state } = this.directoryContext;
    const isSame = this.rememberSelection();
    const orderDay = dayjs(time).format(DAY_FORMAT);
    const days = (await this.timeSlots.getDateSlot(store.id, mode)).map((slot) => slot.startDate);
    const day = days.includes(orderDay) ? orderDay : days[0];
    if (!day) return false;

    const available = await firstValueFrom(this.timeSlots.getNewTimeSlot(store.id, day, mode))
      .then((slots) => this.timeSlots.getEligibleTimeSlots(slots, orderDay, mode, store))
      .then((slots) => this.timeSlots.getOnlyAvailableTimeSlot(slots))
      .catch(() => []);
    // These slots say nothing of another selection.
    if (!isSame()) return true;

    const slot = state?.scheduleTime;
    const outcome = revalidate(available, { time, slot, allowsAsap: day === orderDay });
    if (outcome === 'stands') await this.updateArrival();
    else if (outcome) await this.setAndSaveState(outcome, day);
    return !!outcome;
  }

  /** Tells later whether the guest has confirmed another selection, or turned to another store. */
  private rememberSelection(): () => boolean {
    const context = this.directoryContext;
    const isConfirmed = unchanged(() => context.state);
    const isAtStore = unchanged(() => String(context.state?.storeId));
    return () => isConfirmed() && isAtStore();
  }

  private get delivers(): boolean {
    return this.directoryContext.state?.mode === 'delivery';
  }

  private async arrival(slot: Partial<Slot> | null | undefined, day: ConfigType, format: string) {
    return arrivalText(day, slot?.startTime, await this.deliveryService.getCourierTime(), format);
  }

  /** Into the edited selection too, or its next confirmation would bring the old time back. */
  private write(schedule: DirectoryState): void {
    const context = this.directoryContext;
    Object.assign((context.state ??= {}), schedule);
    Object.assign(context.tempState, schedule);
  }
}
