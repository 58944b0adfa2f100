import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import dayjs, { type Dayjs } from 'dayjs';
import { defer, firstValueFrom } from 'rxjs';
import { latestOnly } from '../../core/answers';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { OrderContext } from '../../core/context/order/order-context';
import { DeliveryService } from '../../engine/directory/delivery/delivery.service';
import { ASAP_ID, DAY_FORMAT } from '../../engine/directory/time/slot-rules';
import { EmptyDay, TimeSlotsService } from '../../engine/directory/time/time-slots.service';
import { type Id, sameId } from '../../model/id';
import type { OrderMode } from '../../model/order/order-mode';
import type { Slot } from '../../model/time/slot';
import { DialogService } from '../../ui/dialogs/dialog.service';

/** Days at a table have slots of their own. */
const DINE_IN_AT_TABLE = 'dineinWithSpot';

export function isChoosable({ available, quota = 0 }: Slot): boolean {
  // The one time of a mode that takes no order ahead has not been judged.
  return available !== false && quota > 0;
}

/** The days and times at which the edited selection can be had, and the guest's choice among them. */
@Injectable()
export class OfferedTimes {
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly timeSlots = inject(TimeSlotsService);
  private readonly deliveryService = inject(DeliveryService);
  private readonly dialogService = inject(DialogService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly latestDay = latestOnly();

  readonly isCatering = this.directoryContext.isCatering();
  /** Whether "as soon as possible" is left out where it can be chosen at all. */
  disallowAsap = false;
  canAdvanceOrder = true;
  /** The day is shown, and cannot be changed. */
  disabledDateSelection = false;

  availableSlotDate: Slot[] = [];
  availableSlotTime: Slot[] = [];
  selectedDate?: Dayjs;
  selectedTimeId?: Id | null;
  courierMinutes?: number;
  isLoadingDate = false;
  isLoadingTime = false;
  /** Days or times could not be asked for. That says nothing about the store. */
  hasFailed = false;

  get mode(): OrderMode {
    return this.directoryContext.tempState.mode ?? this.orderContext.mode ?? '';
  }

  get minDate(): Dayjs {
    return dayjs(this.availableSlotDate[0]?.startDate ?? this.timeSlots.now()).startOf('day');
  }

  get maxDate(): Dayjs {
    return dayjs(this.availableSlotDate.at(-1)?.startDate ?? this.timeSlots.now()).endOf('day');
  }

  /** The time on show that is chosen, whether or not it still has room. */
  get chosen(): Slot | undefined {
    return this.availableSlotTime.find(({ id }) => sameId(id, this.selectedTimeId));
  }

  get isAsapChosen(): boolean {
    return this.selectedTimeId === ASAP_ID;
  }

  readonly dateSelectionFilter = (day: Dayjs | null): boolean =>
    !this.availableSlotDate.length ||
    this.availableSlotDate.some(
      ({ startDate, quota = 0 }) => quota > 0 && dayjs(startDate).isSame(day, 'day'),
    );

  /** False when the store has no day to choose. */
  async dateSelectHandle(): Promise<boolean> {
    const { scheduleDate, scheduleTime } = this.directoryContext.tempState;
    this.isLoadingDate = true;
    this.hasFailed = false;
    const fail = () => {
      this.hasFailed = true;
      return [];
    };
    const days = this.takesOrders
      ? await this.timeSlots.getDateSlot(this.storeId, this.slotMode).catch(fail)
      : [];
    this.isLoadingDate = false;
    if (this.hasFailed) return true;
    if (!days?.length) {
      this.disabledDateSelection = true;
      return false;
    }
    this.availableSlotDate = days;
    // The guest has chosen a day already when its times could not be had.
    const wanted = this.selectedDate ?? (scheduleDate && dayjs(scheduleDate).startOf('day'));
    this.selectedTimeId = scheduleTime?.id;
    this.onDateChange(wanted && this.dateSelectionFilter(wanted) ? wanted : this.minDate);
    return true;
  }

  /** Shows the times of that day. The answer for a day that has been left is dropped. */
  onDateChange(day: Dayjs): void {
    this.selectedDate = day;
    this.availableSlotTime = [];
    this.isLoadingTime = true;
    defer(() => this.timesOf(day))
      .pipe(this.latestDay, takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (times) => this.offer(times),
        error: (error: unknown) => {
          this.offer([]);
          this.hasFailed = !(error instanceof EmptyDay);
          this.dialogService.showError(error);
        },
      });
  }

  private offer(times: Slot[]): void {
    this.isLoadingTime = false;
    this.availableSlotTime = times;
    if (this.chosen) return;
    // Caterers are asked for a time on purpose.
    this.selectedTimeId = this.isCatering ? null : times.find(isChoosable)?.id;
  }

  private async timesOf(day: Dayjs): Promise<Slot[]> {
    const { mode, store } = this.orderContext;
    if (this.mode === this.directoryContext.DELIVERY) {
      this.courierMinutes = await this.deliveryService.getCourierTime();
    }
    if (!this.canAdvanceOrder) return [await this.timeSlots.createSlotTimeAsap(this.storeId, mode)];
    const date = day.format(DAY_FORMAT);
    const slots = await firstValueFrom(
      this.timeSlots.getNewTimeSlot(this.storeId, date, this.slotMode, true),
    );
    const withoutAsap = this.disallowAsap && !this.isCatering;
    return store
      ? this.timeSlots.getEligibleTimeSlots(slots, day, mode ?? '', store, withoutAsap)
      : slots;
  }

  private get storeId(): Id {
    return this.directoryContext.tempState.storeId ?? this.orderContext.storeId ?? '';
  }

  private get slotMode(): OrderMode {
    if (this.isCatering) return this.directoryContext.CATERING;
    const namesTable = this.mode === this.directoryContext.DINE_IN && !!this.orderContext.spot;
    return namesTable ? DINE_IN_AT_TABLE : this.mode;
  }

  /** A time chosen at a store that is closed would pass for its opening. */
  private get takesOrders(): boolean {
    const { store } = this.orderContext;
    return !store?.closed && !store?.suspended?.includes('byod');
  }
}
