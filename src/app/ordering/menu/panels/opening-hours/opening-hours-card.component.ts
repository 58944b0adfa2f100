/*
 * Fills three lists for the template from the inputs, with `errorType` deciding which. Codes about
 * periods or time slots give meal texts, and all others give the week's hours, joined by the
 * mode's periods for `modeUnavailable`. Each input change rebuilds the lists. A language change
 * rebuilds the meal texts alone, because they are stored already translated, while the other lists
 * hold times and day names.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Input,
  type OnChanges,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { merge } from 'rxjs';
import { SubscribeService } from '../../../../core/context/bus/subscribe.service';
import type { OrderMode } from '../../../../model/order/order-mode';
import type { Store } from '../../../../model/store/store';
import type { OpeningHoursRecord } from '../../../../model/time/opening-hours';
import type { Period } from '../../../../model/time/period';
import { BaseComponent } from '../../../../ui/base.component';
import { type DayRun, foldWeek, hoursToday } from './opening-hours';

/**
 * Kept apart from `MEALS` because it also serves as the fallback for a stopped period whose code
 * is missing or unknown.
 */
const DINNER = {
  name: 'byod.pages.order-page.dinner',
  stopped: 'byod.pages.order-page.dinner-close',
};

/** The texts of the meal periods, by their codes. */
const MEALS: Record<string, typeof DINNER | undefined> = {
  B: { name: 'byod.pages.order-page.breakfast', stopped: 'byod.pages.order-page.breakfast-close' },
  L: { name: 'byod.pages.order-page.lunch', stopped: 'byod.pages.order-page.lunch-close' },
  T: { name: 'byod.pages.order-page.tea-time', stopped: 'byod.pages.order-page.tea-time-close' },
  D: DINNER,
};

/** Tells when ordering is possible: the week's hours, today's meals, or the periods of a mode. */
@Component({
  selector: 'app-opening-hours-card',
  imports: [TranslatePipe],
  templateUrl: './opening-hours-card.component.html',
  styleUrl: './opening-hours-card.component.scss',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class OpeningHoursCardComponent extends BaseComponent implements OnChanges {
  readonly subscribeService = inject(SubscribeService);
  private readonly destroyRef = inject(DestroyRef);

  @Input() openings?: OpeningHoursRecord | null;
  /** The no-service code that the card explains. */
  @Input() errorType?: string | null;
  /** The meal period that has stopped. */
  @Input() period?: Period | null;
  @Input() servicePeriod?: readonly Period[] | null;
  @Input() store?: Store | null;
  /** Accepted without effect. */
  @Input() mode?: OrderMode | null;
  /** Accepted without effect. */
  @Input() checkMode?: OrderMode | null;

  /**
   * Runs of days with equal hours, starting on Monday; empty when there are no weekdays or the
   * store is always open.
   */
  weekdayDisplay: DayRun[] = [];
  stoppedPeriodMessage: string[] = [];
  periodDisplay: string[] = [];

  constructor() {
    super();
    // Subscribed once per card. The inputs are not set yet, but the handler reads them when a
    // language event arrives.
    this.subscribeLanguage();
  }

  private get explainsMeals(): boolean {
    return this.errorType === 'periodUnavailable' || this.errorType === 'timeSlotUnavailable';
  }

  /**
   * All lists are emptied first, since each code fills just some of them and texts of the previous
   * code would otherwise remain.
   */
  ngOnChanges(): void {
    this.weekdayDisplay = [];
    this.stoppedPeriodMessage = [];
    this.periodDisplay = [];
    // Not an alternative to the branch below: `modeUnavailable` gets its periods and the week's
    // hours as well.
    if (this.errorType === 'modeUnavailable') this.initPeriodDisplay();
    if (this.explainsMeals) this.initPeriodMessageDisplay();
    else this.initWeekdayDisplay();
  }

  subscribeLanguage(): void {
    // The bus may name the new language before its texts have arrived.
    merge(this.subscribeService.getObservable('language'), this.t.onLangChange)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        // One switch of language can trigger this twice. The later run overwrites the list, so the
        // texts that have arrived by then win.
        if (this.explainsMeals) this.initPeriodMessageDisplay();
      });
  }

  /**
   * Takes the times as they stand, whether or not a period serves today: 07:00 and 11:00 become
   * "07:00 - 11:00".
   */
  initPeriodDisplay(): void {
    const periods = this.servicePeriod ?? [];
    this.periodDisplay = periods.map(({ startTime, endTime }) => `${startTime} - ${endTime}`);
  }

  initWeekdayDisplay(): void {
    const { always, weekdays } = this.openings ?? {};
    // `always` wins over `weekdays`: a store that is open around the clock gets no runs even if
    // its days are listed.
    this.weekdayDisplay = weekdays && !always ? foldWeek(weekdays) : [];
  }

  initPeriodMessageDisplay(): void {
    this.stoppedPeriodMessage = this.arrangeMessage(this.store, this.period);
  }

  /** That the period has stopped; without one, when the store serves each meal today. */
  arrangeMessage(store?: Store | null, period?: Period | null): string[] {
    if (period) return [this.t.instant((MEALS[period.code ?? ''] ?? DINNER).stopped)];
    // A store without a list of periods yields no text at all, unlike a list in which nothing is
    // served today.
    if (!store?.menu?.periods) return [];

    // An entry gives one line or none. It is dropped if its code is not in `MEALS` or if
    // `hoursToday` finds no hours, so `B` from 07:00 to 11:00 gives a line and `ALL` does not.
    const lines = store.menu.periods.flatMap((entry) => {
      const meal = MEALS[entry.code ?? ''];
      const hours = meal && hoursToday(entry);
      return hours ? [`${this.t.instant(meal.name)}: ${hours}`] : [];
    });
    // Reached with an empty result when periods exist but none of them is a meal served today, for
    // example when each is closed all week.
    return lines.length ? lines : [this.t.instant('global.no-service-message')];
  }
}
