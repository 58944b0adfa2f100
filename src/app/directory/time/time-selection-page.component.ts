import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { DateAdapter, MAT_DATE_FORMATS } from '@angular/material/core';
import {
  type MatDatepickerInputEvent,
  MatDatepicker,
  MatDatepickerInput,
} from '@angular/material/datepicker';
import { MatOption, MatSelect } from '@angular/material/select';
import { TranslatePipe } from '@ngx-translate/core';
import type { Dayjs } from 'dayjs';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import { OrderContext } from '../../core/context/order/order-context';
import { ScheduleService } from '../../engine/directory/time/schedule.service';
import { ASAP_ID } from '../../engine/directory/time/slot-rules';
import { TimeSlotsService } from '../../engine/directory/time/time-slots.service';
import type { TimeSelectionResult } from '../../engine/selection/time-selection';
import type { Slot } from '../../model/time/slot';
import { DialogFrameComponent } from '../../ordering';
import { isPageShown } from '../../platform/navigation/pages/page-shown';
import { LoadFailedComponent } from '../../shared/page/load-failed.component';
import { IconComponent } from '../../shared/pictures/icon.component';
import { BasePage } from '../../ui/base-page';
import { DIRECTORY_DATE_FORMATS, DirectoryDateAdapter } from './directory-date-adapter';
import { isChoosable, OfferedTimes } from './offered-times';

const TITLES: Record<string, string> = {
  takeaway: 'directory.pages.time-selection-page.takeaway-time',
  delivery: 'directory.pages.time-selection-page.delivery-time',
  dinein: 'directory.pages.time-selection-page.desire-dine-in-time',
};
/** How a confirmed delivery names its day. */
const CONFIRMED_ARRIVAL = 'DD/MM/YYYY HH:mm';

/** When the order is wanted: a day on which the store takes orders, and a time of that day. */
@Component({
  selector: 'app-time-selection-page',
  imports: [
    DialogFrameComponent,
    IconComponent,
    LoadFailedComponent,
    MatDatepicker,
    MatDatepickerInput,
    MatOption,
    MatSelect,
    TranslatePipe,
  ],
  providers: [
    OfferedTimes,
    { provide: DateAdapter, useClass: DirectoryDateAdapter },
    { provide: MAT_DATE_FORMATS, useValue: DIRECTORY_DATE_FORMATS },
  ],
  templateUrl: './time-selection-page.component.html',
  styleUrl: './time-selection-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TimeSelectionPageComponent extends BasePage implements OnInit {
  private readonly orderContext = inject(OrderContext);
  private readonly directoryContext = inject(DirectoryContext);
  private readonly directoryContextManager = inject(DirectoryContextManager);
  private readonly timeSlots = inject(TimeSlotsService);
  private readonly scheduleService = inject(ScheduleService);
  protected readonly offered = inject(OfferedTimes);

  /** The page must end with a time. */
  private forceSetDefault = false;
  protected showCloseButton = true;
  protected showTimeIntervalFlag = false;
  protected timeTouched = false;
  protected isConfirming = false;
  /** When an order for "as soon as possible" would be ready. */
  protected estimatedTime = '';
  protected readonly isChoosable = isChoosable;

  override ngOnInit(): void {
    super.ngOnInit();
    const { input } = this.navParams;
    const { directoryContext, offered, orderContext } = this;
    this.forceSetDefault = !!input['forceSetDefault'];
    this.showCloseButton = !('showCloseButton' in input) || !!input['showCloseButton'];
    offered.disallowAsap = !!input['disallowAsap'];
    directoryContext.cloneStateToTemp();
    if (input['resetSelection']) this.directoryContextManager.setSchedule(false);

    if (!offered.isCatering) {
      this.showTimeIntervalFlag = this.settingManager.get('showTimeRangeInAdvanceOrder');
      const ahead = directoryContext.canAdvanceOrder(offered.mode, !!orderContext.spot);
      offered.canAdvanceOrder = ahead.canAdvanceOrder;
      offered.disabledDateSelection = !ahead.totalAdvOrderDays;
    }
    void this.loadDays();
  }

  protected async loadDays(): Promise<void> {
    const hasDays = await this.offered.dateSelectHandle();
    if (!hasDays && this.isShown) this.showDateSlotUnavailableAlert(!this.forceSetDefault);
  }

  protected get title(): string {
    const title = TITLES[this.offered.mode];
    return title ? this.t.instant(title) : '';
  }

  /** What the store says about orders ahead while it takes none. */
  protected get suspension(): string {
    const setting = this.orderContext.store?.suspendAdvanceOrderSetting;
    if (!setting?.suspendTakeawayMessage && !setting?.suspendDeliveryMessage) return '';
    const { mode } = this.offered;
    const suffix = this.context.userLang === 'zh' ? '_zh' : '';
    const messages: Record<string, string | undefined> = {
      takeaway: setting[`suspendTakeawayMessage${suffix}`],
      delivery: setting[`suspendDeliveryMessage${suffix}`],
    };
    return (
      messages[mode] ||
      this.t.instant(`directory.pages.time-selection-page.bad-weather-suspend.${mode}`)
    );
  }

  /** The only time is no choice. */
  protected get isTimeSlotSelectionDisabled(): boolean {
    return !this.offered.canAdvanceOrder || this.offered.availableSlotTime.length === 1;
  }

  protected get isValidForContinue(): boolean {
    const { chosen, selectedDate } = this.offered;
    return !!selectedDate && !!chosen && isChoosable(chosen) && !this.isConfirming;
  }

  /** What closes this dialog would else close the one that is open by then, such as a dish. */
  private get isShown(): boolean {
    return isPageShown(this.router, this.route);
  }

  protected labelOf(slot: Slot): string {
    const { courierMinutes, mode } = this.offered;
    let start = slot.startTime ?? '';
    if (slot.id === ASAP_ID && this.offered.canAdvanceOrder)
      start = this.t.instant('directory.pages.time-selection-page.asap');
    else if (mode === 'delivery' && slot.id !== ASAP_ID)
      start = this.scheduleService.setTimeWithCourierMinutes(slot.startTime, courierMinutes);
    const hasEnd = this.showTimeIntervalFlag && slot.id !== ASAP_ID && slot.endTime;
    const interval = hasEnd ? `${start} to ${slot.endTime}` : start;
    return isChoosable(slot)
      ? interval
      : `${interval} (${this.t.instant('directory.pages.time-selection-page.full')})`;
  }

  protected dateChanged({ value }: MatDatepickerInputEvent<Dayjs>): void {
    if (value) this.offered.onDateChange(value);
  }

  protected timeChange(): void {
    const { chosen, isAsapChosen, selectedDate } = this.offered;
    this.timeTouched = true;
    if (isAsapChosen) void this.estimate();
    else void this.scheduleService.announceArrival(chosen, selectedDate);
  }

  /** Answers the time. The opener confirms it, once the cart has been checked against it. */
  protected async scheduleConfirmed(): Promise<void> {
    const { directoryContext, offered, orderContext } = this;
    const { isAsapChosen, selectedDate } = offered;
    const slot = isAsapChosen ? undefined : offered.chosen;
    this.isConfirming = true;
    await this.scheduleService.announceArrival(slot, selectedDate, CONFIRMED_ARRIVAL);
    this.isConfirming = false;
    if (!this.isShown) return;
    this.directoryContextManager.setSchedule(isAsapChosen, slot && selectedDate, slot);
    if (isAsapChosen) {
      directoryContext.estTime = this.timeSlots.createSlotTimeAsap(
        orderContext.storeId,
        orderContext.mode,
      );
    } else if (slot?.startTime) {
      const day = selectedDate?.format('YYYYMMDD');
      this.analyticsService.trackChangeAdvanceTime(day, slot.startTime, slot.endTime);
    }
    directoryContext.setNoServiceOk();
    this.answer({ userSelectTime: directoryContext.getUnixTime(directoryContext.tempState) });
    // The next time may ask for other proofs.
    orderContext.verified = [];
  }

  protected closeClicked(): void {
    const { offered } = this;
    if (!this.forceSetDefault) return this.answer({ cancelled: true });
    if (!offered.chosen) {
      const [first] = offered.availableSlotTime;
      if (!first) return this.answer({ error: 'timeSlotUnavailable' });
      offered.selectedTimeId = first.id;
    }
    void this.scheduleConfirmed();
  }

  private async estimate(): Promise<void> {
    const { mode, storeId } = this.orderContext;
    const slot = await this.timeSlots.createSlotTimeAsap(storeId, mode);
    this.estimatedTime = slot.startTime ?? '';
  }

  private showDateSlotUnavailableAlert(goBack: boolean): void {
    const title = this.t.instant(
      'directory.pages.time-selection-page.date-slot-unavailable-header',
    );
    const message = this.t.instant('directory.pages.time-selection-page.date-slot-unavailable-msg');
    this.dialogService.showAlert(title, message, () => {
      if (goBack) this.routingService.navigateCloseModal();
    });
  }

  private answer(result: TimeSelectionResult): void {
    this.dialogService.submitAuxDialog(result);
  }
}
