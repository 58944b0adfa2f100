import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { catchError, map, of, Subject, switchMap } from 'rxjs';
import { DirectoryContext } from '../../core/context/directory/directory-context';
import { DirectoryContextManager } from '../../core/context/directory/directory-context-manager';
import { scheduledTime } from '../../core/context/directory/directory-state';
import { OrderContext } from '../../core/context/order/order-context';
import { ScheduleService } from '../../engine/directory/time/schedule.service';
import { TimeSlotsService } from '../../engine/directory/time/time-slots.service';
import { BasePage } from '../../core/ui/base-page';
import { Store } from '../../engine/models/store/store';
import type { Slot } from '../../engine/models/time/slot';
import type { TimeSelectionResult } from '../../engine/selection/order-flow-manager';
import { DialogFrameComponent } from '../../ordering';

/** A plain choice of the order time: a day, and one of the times at which the store serves then. */
@Component({
  selector: 'app-time-selection-page',
  imports: [DialogFrameComponent, TranslatePipe],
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

  private readonly storeId = this.orderContext.storeId ?? '';
  private readonly mode = this.orderContext.mode ?? '';
  private readonly now = this.directoryContext.storeClock(
    this.orderContext.store,
    this.timeService.getTime(),
  );
  private readonly chosenDays = new Subject<string>();

  private readonly ahead = this.directoryContext.canAdvanceOrder(
    this.mode,
    !!this.orderContext.spot,
  );

  /** Without a close button the way out is a step back, which leaves the time as it was. */
  protected readonly canClose = this.navParams.input['showCloseButton'] !== false;
  /** Where nothing can be ordered ahead it is the only time there is, and cannot be left out. */
  protected readonly offersAsap =
    !(this.navParams.input['disallowAsap'] && this.ahead.canAdvanceOrder) &&
    this.servesAt(this.now);
  /** As "YYYY-MM-DD". */
  protected days: string[] = [];
  protected day = '';
  /** Nothing while they are being fetched. */
  protected slots?: Slot[];

  constructor() {
    super();
    this.chosenDays
      .pipe(
        switchMap((day) =>
          this.timeSlots
            .getNewTimeSlot(this.storeId, day, this.mode)
            .pipe(catchError(() => of([]))),
        ),
        map((slots) => slots.filter((slot) => this.isOnOffer(slot))),
        takeUntilDestroyed(),
      )
      .subscribe((slots) => (this.slots = slots));
  }

  override ngOnInit(): void {
    super.ngOnInit();
    void this.loadDays();
  }

  protected showDay(day: string): void {
    this.day = day;
    this.slots = undefined;
    this.chosenDays.next(day);
  }

  protected labelOf(day: string): string {
    const ahead = dayjs(day).diff(dayjs(this.now).startOf('day'), 'day');
    if (ahead === 0) return this.t.instant('directory.pages.time-selection-page.today');
    if (ahead === 1) return this.t.instant('directory.pages.time-selection-page.tomorrow');
    const format = { weekday: 'short', day: 'numeric', month: 'short' } as const;
    return dayjs(day).toDate().toLocaleDateString(this.getISOLangCode(), format);
  }

  protected isChosen(slot: Slot): boolean {
    return scheduledTime(this.directoryContext.state) === this.timeOf(slot);
  }

  /** Without a slot, as soon as possible. The opener confirms it once the cart has been checked. */
  protected async choose(slot?: Slot): Promise<void> {
    const { directoryContext, day } = this;
    await this.scheduleService.announceArrival(slot, day);
    this.directoryContextManager.setSchedule(!slot, slot && day, slot);
    directoryContext.setNoServiceOk();
    this.answer({ userSelectTime: directoryContext.getUnixTime(directoryContext.tempState) });
  }

  protected answer(result: TimeSelectionResult): void {
    this.dialogService.submitAuxDialog(result);
  }

  private async loadDays(): Promise<void> {
    const { ahead } = this;
    const dates =
      ahead.canAdvanceOrder && this.takesOrders
        ? await this.timeSlots.getDateSlot(this.storeId, this.mode).catch(() => [])
        : [];
    this.days = dates
      .flatMap(({ startDate }) => startDate ?? [])
      .slice(0, ahead.totalAdvOrderDays + 1);
    const chosen = dayjs(scheduledTime(this.directoryContext.state) ?? this.now).format(
      'YYYY-MM-DD',
    );
    if (this.days.length) this.showDay(this.days.includes(chosen) ? chosen : this.days[0]);
    else this.slots = [];
  }

  /** A store that has closed, or has suspended all ordering, opens at no time. */
  private get takesOrders(): boolean {
    const { store } = this.orderContext;
    return !store?.closed && !store?.suspended?.includes('byod');
  }

  private isOnOffer(slot: Slot): boolean {
    const time = this.timeOf(slot);
    return time > this.now && this.servesAt(time);
  }

  private servesAt(time: number): boolean {
    const { store } = this.orderContext;
    const { timeCutoffMode, orderCutOffTime } = this.timeSlots;
    const cutoff = timeCutoffMode.includes(this.mode) ? orderCutOffTime : 0;
    return (
      !!store &&
      this.takesOrders &&
      Store.isOpeningHours(store, time) &&
      Store.isStoreActiveForOrder(store, time, cutoff)
    );
  }

  private timeOf(slot: Slot): number {
    return scheduledTime({ scheduleDate: this.day, scheduleTime: slot }) ?? 0;
  }
}
